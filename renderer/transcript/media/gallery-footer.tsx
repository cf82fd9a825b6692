/*
 * Draws the strip beneath the gallery's picture: a status line and, when there are several items,
 * a rail of thumbnails around the one that shows. The status is either the failure message or the
 * position, and stays empty for a single item that hasn't failed. The footer keeps no index
 * itself: a press reports the wanted one through `onSelect`, and the selection moves when the
 * parent passes a new `index`. Pictures and videos fill their thumbnails differently but share one
 * button, which scrolls itself into view once selected.
 */
import { type ReactNode, useEffect, useRef } from "react";
import { AlertIcon, PlayIcon } from "@/renderer/design/foundation/icons/icons";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { FOCUS_RINGS } from "@/renderer/design/foundation/styles/style-sets";
import { ValidationMessage } from "@/renderer/design/foundation/typography/validation-message";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./gallery.module.css";
import type { GalleryItem } from "./gallery-request";
import { playableAddress } from "./media-addresses";
import { isVideoMimeType } from "./media-kinds";
import { MEDIA_TILE_STYLES } from "./media-tile-styles";
import { safeFilename } from "./safe-filename";
import { useTilePicture } from "./use-tile-picture";

type Props = Readonly<{
  items: readonly GalleryItem[];
  index: number;
  /** Copying or saving the item that shows has failed. */
  failed: boolean;
  onSelect(index: number): void;
}>;

const THUMBNAIL_PX = 48;
/** Thumbnails on each side of the one that shows. A chat may have shared thousands of pictures. */
const REACH = 15;

export function GalleryFooter({ items, index, failed, onSelect }: Props) {
  const hasSeveral = items.length > 1;
  // Near either end the rail gets shorter instead of reaching further on the other side. At index
  // 100 of 1000 it runs from 85 to 115, which is 31 thumbnails. At index 4 it starts at 0 and ends
  // with 19, which is 20.
  const first = Math.max(index - REACH, 0);
  return (
    <div className={styles.footer}>
      <div className={styles.status}>
        {failed && <ValidationMessage>{rendererCopy["common.error.generic.desc"]}</ValidationMessage>}
        {!failed && hasSeveral && (
          <output>{rendererCopy["chat.gallery.position"]({ index: index + 1, total: items.length })}</output>
        )}
      </div>
      {hasSeveral && (
        <div className={styles.rail}>
          {items.slice(first, index + REACH + 1).map((item, offset) => {
            // The offset counts from the start of the slice, while `onSelect` and `index` count in
            // the whole list: with `first` at 85, offset 15 is item 100.
            const at = first + offset;
            const Thumbnail = isVideoMimeType(item.mimeType) ? VideoThumbnail : PictureThumbnail;
            return (
              <Thumbnail key={item.id} item={item} selected={at === index} onClick={() => onSelect(at)} />
            );
          })}
        </div>
      )}
    </div>
  );
}

type ThumbnailProps = Readonly<{ item: GalleryItem; selected: boolean; onClick(): void }>;

function PictureThumbnail({ item, selected, onClick }: ThumbnailProps) {
  const { objectUrl, isFailed, retry, fail } = useTilePicture(item, THUMBNAIL_PX);
  // One press on a failed thumbnail both loads it again and selects it.
  function press() {
    if (isFailed) retry();
    onClick();
  }
  return (
    <GalleryThumbnail item={item} selected={selected} onClick={press}>
      {isFailed && <AlertIcon size={16} />}
      {objectUrl && (
        <img
          src={objectUrl}
          alt=""
          draggable={false}
          decoding="async"
          className={MEDIA_TILE_STYLES.fill}
          onError={fail}
        />
      )}
    </GalleryThumbnail>
  );
}

function VideoThumbnail(props: ThumbnailProps) {
  return (
    <GalleryThumbnail {...props}>
      <video
        src={playableAddress(props.item.url)}
        muted
        playsInline
        preload="metadata"
        tabIndex={-1}
        aria-hidden
        className={MEDIA_TILE_STYLES.fill}
      />
      <PlayIcon size={14} fill="currentColor" className={styles.playGlyph} />
    </GalleryThumbnail>
  );
}

function GalleryThumbnail({
  item,
  selected,
  onClick,
  children,
}: ThumbnailProps & Readonly<{ children: ReactNode }>) {
  const button = useRef<HTMLButtonElement>(null);
  // This also runs on mounting, so a gallery opened far into a chat starts with its thumbnail in
  // sight. With "nearest" the rail stays put if the thumbnail is in full view already.
  useEffect(() => {
    if (selected) button.current?.scrollIntoView({ block: "nearest", inline: "nearest" });
  }, [selected]);
  return (
    <button
      ref={button}
      type="button"
      aria-label={safeFilename(item.filename)}
      aria-current={selected}
      className={classNames(styles.thumbnail, FOCUS_RINGS.outside)}
      onClick={onClick}
    >
      {children}
    </button>
  );
}
