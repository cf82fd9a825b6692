/*
 * Lays out whichever parts it is given in a fixed order: image, title, subtitle, metadata,
 * excerpt, tags, footer. A part that is missing leaves no element behind, and `document` narrows
 * the choice further. The inner parts are spans, since the whole card may be a button, which can't
 * hold block elements.
 */
import type { CSSProperties, ReactNode } from "react";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { FOCUS_RINGS, textLineStyles, WASH_STYLES } from "@/renderer/design/foundation/styles/style-sets";
import styles from "./preview-card.module.css";

type Props = Readonly<{
  title: string;
  subtitle?: ReactNode;
  metadata?: ReactNode;
  excerpt?: string;
  /**
   * In a link's card repeated tags are shown once, in the order of their first appearance.
   */
  tags?: readonly string[];
  footer?: ReactNode;
  /**
   * The card only passes `onError` on. A caller that wants a failed image gone must render again
   * without `image`.
   */
  image?: Readonly<{ src: string; alt: string; onError?(): void }>;
  /** A document's card is terser: an excerpt only without an image, one tag, a footer only with metadata. */
  document?: boolean;
  /** Makes the card a button. */
  onClick?(): void;
  className?: string;
  style?: CSSProperties;
}>;

/** A link, an article or a document at a glance. */
export function PreviewCard({
  title,
  subtitle,
  metadata,
  excerpt,
  tags = [],
  footer,
  image,
  document: isDocument = false,
  onClick,
  className,
  style,
}: Props) {
  // Without `onClick` the card is a plain `div`, with no button role, focus ring or wash.
  const Card = onClick ? "button" : "div";
  // Tags serve as React keys, so they must be unique: ["a", "b", "a"] becomes ["a", "b"]. A
  // document's single tag can't repeat.
  const shownTags = isDocument ? tags.slice(0, 1) : [...new Set(tags)];
  return (
    <Card
      type={onClick && "button"}
      onClick={onClick}
      className={classNames(
        styles.card,
        onClick && classNames(WASH_STYLES.wash, FOCUS_RINGS.outside),
        className,
      )}
      style={style}
    >
      {image && (
        <img
          src={image.src}
          alt={image.alt}
          onError={image.onError}
          referrerPolicy="no-referrer"
          draggable={false}
          className={styles.image}
        />
      )}
      <span className={styles.texts}>
        <span dir="auto" className={styles.title}>
          {title}
        </span>
        {subtitle && (
          <span dir="auto" className={styles.detail}>
            {subtitle}
          </span>
        )}
        {metadata && <span className={styles.metadata}>{metadata}</span>}
        {excerpt && !(isDocument && image) && (
          <span dir="auto" className={styles.detail}>
            {excerpt}
          </span>
        )}
        {shownTags.length > 0 && (
          <span className={styles.tags}>
            {shownTags.map((tag) => (
              <span key={tag} className={classNames(styles.tag, textLineStyles.line)}>
                {tag}
              </span>
            ))}
          </span>
        )}
        {footer && (!isDocument || !!metadata) && <span className={styles.footer}>{footer}</span>}
      </span>
    </Card>
  );
}
