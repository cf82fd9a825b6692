import { BrandLogo } from "@/renderer/brands/brand-logo";
import type { LinkPreview } from "@/renderer/chat/model/link-preview";
import { LinkIcon } from "@/renderer/design/foundation/icons/icons";
import styles from "./link-card.module.css";
import { brandOf } from "./preview-facts";
import { PreviewImage } from "./preview-image";

/** A small picture of a link: its own, or else the mark of its site. */
export function LinkThumbnail({ preview }: Readonly<{ preview: LinkPreview | undefined }>) {
  const brand = preview && brandOf(preview);
  return (
    <span className={styles.siteMark}>
      <PreviewImage
        url={preview?.image?.url ?? (brand ? undefined : preview?.iconUrl)}
        placeholder={brand ? <BrandLogo brand={brand} size={20} /> : <LinkIcon size={16} />}
      />
    </span>
  );
}
