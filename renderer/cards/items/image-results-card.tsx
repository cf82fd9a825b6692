/*
 * Lays out the pictures of a tool's invocation as a grid of buttons, each of which hands the whole
 * set and its own position to openImage. Several pictures share up to three columns. A picture
 * alone gets a fixed height and a width that follows its shape, which is known only once it has
 * loaded and measure has stored its ratio. Without openImage the buttons are disabled.
 */
import { useMemo, useState } from "react";
import { ToolCardImage } from "@/renderer/cards/kit/tool-card-image";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { FOCUS_RINGS } from "@/renderer/design/foundation/styles/style-sets";
import type { GalleryItem } from "@/renderer/transcript/media/gallery-request";
import type { ToolCardProps } from "@/renderer/transcript/tools/tool-card";
import styles from "./image-results.module.css";
import { type ImageResult, readImages } from "./item-records";

/**
 * Fewer pictures take fewer columns: two make 2, five make 3.
 */
const MAXIMUM_COLUMNS = 3;
/** Of one that stands alone. Panoramas and banners would leave the card. */
const SINGLE_HEIGHT_PX = 200;
/**
 * Width over height. At a height of 200 px the width stays between 100 and 340 px.
 */
const RATIOS = { least: 0.5, most: 1.7 };

/** Pictures that open in the chat's viewer. A single one keeps its shape. */
export function ImageResultsCard({ state: { invocation }, context: { openImage } }: ToolCardProps) {
  const images = useMemo(() => readImages(invocation), [invocation]);
  // The address is kept with the ratio, so that a ratio measured for one picture isn't applied to
  // another that takes its place.
  const [measured, setMeasured] = useState<Readonly<{ url: string; ratio: number }>>();
  const track = useTrackAction();
  const [single] = images;
  // Square until the picture has been measured.
  const ratio = measured && measured.url === single?.url ? measured.ratio : 1;
  // A ratio of 1.5 gives 300 by 200 px; a panorama of 4 is held at 1.7 and gives 340.
  const singleSize = {
    blockSize: SINGLE_HEIGHT_PX,
    inlineSize: SINGLE_HEIGHT_PX * Math.min(RATIOS.most, Math.max(RATIOS.least, ratio)),
  };

  function measure(url: string, { naturalWidth, naturalHeight }: HTMLImageElement): void {
    // Without a natural size this is 0 / 0, and NaN falls back to 1.
    const next = naturalWidth / naturalHeight || 1;
    // Returning the known object lets React skip the render when nothing has changed.
    setMeasured((known) => (known?.url === url && known.ratio === next ? known : { url, ratio: next }));
  }

  return (
    <div
      className={styles.grid}
      style={{ "--columns": Math.min(images.length, MAXIMUM_COLUMNS) } as React.CSSProperties}
      data-single={images.length === 1 || undefined}
    >
      {images.map(({ id, url, source, label }, index) => (
        <button
          key={id}
          type="button"
          aria-label={label}
          data-media-url={source}
          disabled={!openImage}
          className={classNames(styles.tile, FOCUS_RINGS.outside)}
          style={images.length === 1 ? singleSize : undefined}
          onClick={track("tool_card_image_open", (event: React.MouseEvent<HTMLButtonElement>) =>
            openImage?.({ images: images.map(galleryItem), index, origin: event.currentTarget }),
          )}
        >
          <ToolCardImage
            url={url}
            style={{ inlineSize: "100%", blockSize: "100%" }}
            onLoad={images.length === 1 ? (image) => measure(url, image) : undefined}
          />
        </button>
      ))}
    </div>
  );
}

/** Pictures of other sites can be shown and not read, so the viewer offers no copy of them. */
function galleryItem({ id, url, label }: ImageResult): GalleryItem {
  return { id, objectUrl: url, filename: label, mimeType: "image/jpeg", sizeBytes: 0 };
}
