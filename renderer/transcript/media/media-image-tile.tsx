/*
 * Shows one picture of a message as a button that opens it, or loads it again after a failure.
 * useTilePicture supplies the address and the failed state, and useClipArrival steps the picture
 * from its load through its animation to "shown". The `img` events drive both.
 */
import type { CSSProperties } from "react";
import type { MessageAttachment } from "@/renderer/chat/model/attachment";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { FOCUS_RINGS } from "@/renderer/design/foundation/styles/style-sets";
import { mediaLabel } from "./media-label";
import { MEDIA_TILE_STYLES } from "./media-tile-styles";
import { safeFilename } from "./safe-filename";
import { ClipLoadingShade, MediaTileOverlay } from "./tile-faces";
import { useClipArrival } from "./use-clip-arrival";
import { useTilePicture } from "./use-tile-picture";

type Props = Readonly<{
  image: MessageAttachment;
  /** Gives the tile its size. */
  frame: CSSProperties;
  /** The longer side in CSS pixels. */
  previewSize: number;
  /**
   * Goes into both the spoken label and the overlay, so the two tell the same number.
   */
  moreCount: number;
  /**
   * Gets the button itself, which the viewer can take as its origin. A failed tile retries instead
   * and never calls it.
   */
  onOpen(tile: HTMLElement): void;
}>;

export function MediaImageTile({ image, frame, previewSize, moreCount, onOpen }: Props) {
  const { objectUrl, isFailed, retry, fail } = useTilePicture(image, previewSize);
  const arrival = useClipArrival(objectUrl !== undefined);
  // The shade lies beneath the picture until the arrival is over, not just until the address is
  // known. An address that can't be decoded ends in fail, which turns the next press into a retry.
  return (
    <button
      type="button"
      data-media-id={image.id}
      aria-label={mediaLabel(safeFilename(image.filename), { failed: isFailed, more: moreCount })}
      className={classNames(MEDIA_TILE_STYLES.tile, FOCUS_RINGS.outside)}
      style={frame}
      onClick={({ currentTarget }) => (isFailed ? retry() : onOpen(currentTarget))}
    >
      {!isFailed && arrival.phase !== "shown" && <ClipLoadingShade loading />}
      {objectUrl && (
        <img
          src={objectUrl}
          alt=""
          draggable={false}
          decoding="async"
          className={classNames(MEDIA_TILE_STYLES.fill, arrival.style)}
          onLoad={arrival.arrive}
          onAnimationEnd={arrival.settle}
          onError={fail}
        />
      )}
      <MediaTileOverlay failed={isFailed} more={moreCount} />
    </button>
  );
}
