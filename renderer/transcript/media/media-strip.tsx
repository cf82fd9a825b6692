/*
 * Lays out the first few pictures and videos of a message in one row and reports which was pressed
 * by its index in the whole list. Sizes come from the message's own numbers, so the row has its
 * shape before anything loads.
 */
import type { MessageAttachment } from "@/renderer/chat/model/attachment";
import { MediaImageTile } from "./media-image-tile";
import { isVideoMimeType } from "./media-kinds";
import { coveringSide, MEDIA_STRIP_LIMITS, mediaAspectRatio } from "./media-metrics";
import styles from "./media-tile.module.css";
import { MediaVideoTile } from "./media-video-tile";

type Props = Readonly<{
  /** Pictures and videos. */
  images: readonly MessageAttachment[];
  /** `origin` is a picture's tile. */
  onOpen(index: number, origin?: HTMLElement): void;
}>;

/** A message's pictures side by side at one height. The last tile also stands for those that don't fit. */
export function MediaStrip({ images, onOpen }: Props) {
  const { tiles, tileHeight, width, gap } = MEDIA_STRIP_LIMITS;
  const shown = images.slice(0, tiles);
  const ratios = shown.reduce((sum, image) => sum + mediaAspectRatio(image), 0);
  // Ratios of 2 and 1 want 6 + 192 × 3 = 582 pixels and get 560, so the tiles become lower than
  // 192.
  const inlineSize = Math.min(gap * (shown.length - 1) + tileHeight * ratios, width);
  return (
    <div className={styles.strip} style={{ inlineSize, gap }} data-glass-shape="">
      {shown.map((image, index) => {
        const ratio = mediaAspectRatio(image);
        // The shares add up to 1 and follow the ratios, which gives all tiles the same height.
        // With 5 images, the tile at index 2 counts 3, itself included.
        const tile = {
          frame: { flex: `${ratio / ratios} 1 0`, aspectRatio: ratio },
          moreCount: images.length > tiles && index === tiles - 1 ? images.length - index : 0,
        };
        return isVideoMimeType(image.mimeType) ? (
          <MediaVideoTile
            key={image.id}
            {...tile}
            video={image}
            autoPlays={images.length === 1}
            onOpen={() => onOpen(index)}
          />
        ) : (
          <MediaImageTile
            key={image.id}
            {...tile}
            image={image}
            previewSize={coveringSide(image, tileHeight)}
            onOpen={(origin) => onOpen(index, origin)}
          />
        );
      })}
    </div>
  );
}
