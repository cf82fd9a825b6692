import type { ReactNode } from "react";
import { ToolCardImage } from "@/renderer/cards/kit/tool-card-image";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { SCROLL_FADE_STYLES, textLineStyles } from "@/renderer/design/foundation/styles/style-sets";
import { dateTimeFormat } from "@/renderer/platform/localization/formats";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useSafeLink } from "@/renderer/transcript/rich-text/use-safe-link";
import styles from "./items.module.css";

const SHOWN_IMAGES = 3;

type Props = Readonly<{
  images: readonly string[];
  merchant?: string;
  selection?: string;
  price?: string;
  /** Says so when there is no price yet. */
  isPricePending?: boolean;
  options?: ReactNode;
  details?: string;
  url: string;
  checkedAt?: Date;
}>;

/** What a dialog says of something to buy. */
export function ProductDetail(props: Props) {
  const {
    images,
    merchant,
    selection,
    price,
    isPricePending = false,
    options,
    details,
    url,
    checkedAt,
  } = props;
  const { link } = useSafeLink(url);
  return (
    <div className={styles.detail}>
      {images.length > 0 && (
        <div className={classNames(SCROLL_FADE_STYLES.horizontal, styles.images)}>
          {images.slice(0, SHOWN_IMAGES).map((image) => (
            <ToolCardImage key={image} url={image} style={{ inlineSize: 220, blockSize: 165 }} />
          ))}
        </div>
      )}
      <div className={styles.facts}>
        {merchant && <span className={classNames(textLineStyles.line, styles.muted)}>{merchant}</span>}
        {selection && <span className={textLineStyles.line}>{selection}</span>}
        {price && <span className={classNames(textLineStyles.line, styles.price)}>{price}</span>}
        {!price && isPricePending && (
          <span className={styles.muted}>{rendererCopy["chat.price.unconfirmed"]}</span>
        )}
      </div>
      {options}
      {details && (
        <p className={styles.details} dir="auto">
          {details}
        </p>
      )}
      <a {...link} className={styles.link}>
        {rendererCopy["chat.tool.items.open_product"]}
      </a>
      {checkedAt && (
        <span className={styles.muted}>
          {rendererCopy["chat.tool.items.checked"]({ date: dateTimeFormat.format(checkedAt) })}
        </span>
      )}
    </div>
  );
}
