import { type ReactNode, type Ref, use } from "react";
import { CardStrip } from "@/renderer/cards/kit/card-strip";
import { ToolCardImage } from "@/renderer/cards/kit/tool-card-image";
import { siteOf } from "@/renderer/chat/model/link-preview";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { textLineStyles } from "@/renderer/design/foundation/styles/style-sets";
import { dateTimeFormat } from "@/renderer/platform/localization/formats";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { TimeFormatContext } from "@/renderer/platform/localization/time-format-context";
import { useSafeLink } from "@/renderer/transcript/rich-text/use-safe-link";
import styles from "./items.module.css";

const SHOWN_IMAGES = 3;

type Props = Readonly<{
  /** Where a dialog starts: the first control leads out of the client, and a second Enter would press it. */
  ref: Ref<HTMLDivElement>;
  title: string;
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
    ref,
    title,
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
  const timeFormat = use(TimeFormatContext);
  const { link } = useSafeLink(url);
  return (
    <div ref={ref} tabIndex={-1} className={styles.detail}>
      {images.length > 0 && (
        <CardStrip label={title}>
          {[...new Set(images)].slice(0, SHOWN_IMAGES).map((image) => (
            <ToolCardImage key={image} url={image} style={{ inlineSize: 220, blockSize: 165 }} />
          ))}
        </CardStrip>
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
      <div className={styles.facts}>
        <a {...link} className={styles.link}>
          {rendererCopy["chat.tool.items.open_product"]}
        </a>
        <span className={styles.muted}>{siteOf(url)}</span>
      </div>
      {checkedAt && (
        <span className={styles.muted}>
          {rendererCopy["chat.tool.items.checked"]({ date: dateTimeFormat.format(checkedAt, timeFormat) })}
        </span>
      )}
    </div>
  );
}
