/*
 * Renders the words of a preview, for cards and embeds alike. A social post gets its author's name
 * and handle, and any other link gets a title with an optional subtitle under it. The texts come
 * from `preview-facts`, so the two layouts differ only in what they place around them.
 */
import { use } from "react";
import { BrandLogo } from "@/renderer/brands/brand-logo";
import type { LinkPreview } from "@/renderer/chat/model/link-preview";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { textLineStyles } from "@/renderer/design/foundation/styles/style-sets";
import { TimeFormatContext } from "@/renderer/platform/localization/time-format-context";
import styles from "./link-card.module.css";
import {
  brandOf,
  hasPicture,
  postAuthorOf,
  postTextOf,
  previewSubtitleOf,
  previewTitleOf,
} from "./preview-facts";
import { PreviewImage } from "./preview-image";

/** `marked` puts the site's sign beside the words, for a card that has it nowhere else. */
type Props = Readonly<{ preview: LinkPreview; marked: boolean }>;

export function LinkPreviewText({ preview, marked }: Props) {
  const timeFormat = use(TimeFormatContext);
  // A post's own text isn't drawn here, and `marked` has no effect on it. A compact post has no
  // post text, so it goes on as an ordinary title.
  if (postTextOf(preview)) return <PostAuthor preview={preview} />;
  const subtitle = previewSubtitleOf(preview, timeFormat);
  // The mark is drawn once: beside the subtitle if there is one, else beside the title. A blank
  // title with no time or detail leaves the subtitle empty, since the site has then become the
  // title.
  const mark = marked && <SmallMark preview={preview} />;
  return (
    <span className={styles.words}>
      <span className={styles.line}>
        {!subtitle && mark}
        <span className={styles.title} dir="auto" data-one-line={preview.compact || undefined}>
          {previewTitleOf(preview)}
        </span>
      </span>
      {subtitle && (
        <span className={styles.line}>
          {mark}
          {/* A time without its end could be any. */}
          <span
            className={classNames(preview.startsAt ? styles.twoLines : textLineStyles.line, styles.subtitle)}
            dir="auto"
          >
            {subtitle}
          </span>
        </span>
      )}
    </span>
  );
}

function SmallMark({ preview }: Readonly<{ preview: LinkPreview }>) {
  const brand = brandOf(preview);
  if (brand) return <BrandLogo brand={brand} size={14} />;
  // A logo needs no picture beside it, but a site icon does. This matters for embeds, which pass
  // `marked` even when the preview has no image.
  if (!hasPicture(preview) || !preview.iconUrl) return null;
  return (
    <span className={styles.siteIcon}>
      <PreviewImage url={preview.iconUrl} />
    </span>
  );
}

function PostAuthor({ preview }: Readonly<{ preview: LinkPreview }>) {
  const { name, handle } = postAuthorOf(preview);
  return (
    <>
      {preview.iconUrl && (
        <span className={styles.authorPicture}>
          <PreviewImage url={preview.iconUrl} />
        </span>
      )}
      <span className={styles.words}>
        <span className={styles.title} dir="auto" data-one-line>
          {name}
        </span>
        {handle && (
          <span className={classNames(textLineStyles.line, styles.subtitle)} dir="auto">
            {handle}
          </span>
        )}
      </span>
    </>
  );
}
