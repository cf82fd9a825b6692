/*
 * Shows photos either one at a time, with buttons that go round, or as a single cover. Both take
 * their list from one hook, which drops repeats and leaves out an address once its image has
 * failed. A failure therefore shortens the list, and the next photo moves up without further
 * steps.
 */
import { useState } from "react";
import { ToolCardImage } from "@/renderer/cards/kit/tool-card-image";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { ArrowIcon, BackIcon } from "@/renderer/design/foundation/icons/icons";
import { VISUALLY_HIDDEN_STYLE } from "@/renderer/design/foundation/styles/style-sets";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./photo-carousel.module.css";

type Photos = Readonly<{ photos: readonly string[] }>;

/** One photo at a time, in a circle. Those that don't load are left out. */
export function PhotoCarousel({ photos }: Photos) {
  const { loading, reportFailed } = useLoadingPhotos(photos);
  const [position, setPosition] = useState(0);
  const total = loading.length;
  // A failure can leave the stored position past the end. At position 2 of three photos, losing
  // the last gives a total of 2 and an index of 1. An empty list gives -1, which finds no photo,
  // and nothing is drawn.
  const index = Math.min(position, total - 1);
  const photo = loading[index];
  if (!photo) return null;
  return (
    <div className={styles.carousel}>
      <ToolCardImage url={photo} style={{ aspectRatio: "3 / 2" }} onError={() => reportFailed(photo)} />
      {total > 1 && (
        <>
          <span aria-hidden className={styles.dots}>
            {loading.map((url) => (
              <span key={url} className={styles.dot} data-current={url === photo || undefined} />
            ))}
          </span>
          <span className={VISUALLY_HIDDEN_STYLE} role="status">
            {rendererCopy["chat.tool.items.photo_count"]({ index: index + 1, total })}
          </span>
          <div className={styles.buttons}>
            <IconButton
              label={rendererCopy["chat.tool.gallery.previous_photo"]}
              variant="glass"
              size="compact"
              onClick={() => setPosition((index - 1 + total) % total)}
            >
              <BackIcon size={16} />
            </IconButton>
            <IconButton
              label={rendererCopy["chat.tool.gallery.next_photo"]}
              variant="glass"
              size="compact"
              onClick={() => setPosition((index + 1) % total)}
            >
              <ArrowIcon size={16} />
            </IconButton>
          </div>
        </>
      )}
    </div>
  );
}

/** The first photo that loads. */
export function CoverPhoto({ photos }: Photos) {
  const { loading, reportFailed } = useLoadingPhotos(photos);
  // When this one fails it leaves the list and the next becomes first, until none is left.
  const [photo] = loading;
  return (
    photo && (
      <ToolCardImage url={photo} style={{ aspectRatio: "16 / 9" }} onError={() => reportFailed(photo)} />
    )
  );
}

function useLoadingPhotos(photos: readonly string[]) {
  // Kept by address and not by position, so it still holds when the list shrinks or other photos
  // come in.
  const [failed, setFailed] = useState<ReadonlySet<string>>(new Set());
  // The set keeps the first of equal addresses, in order. The dots use the address as key and to
  // find the current one, so a repeat would mark two.
  return {
    loading: [...new Set(photos)].filter((url) => !failed.has(url)),
    // Builds a new set, since React skips the redraw when it gets the same object. Starting from
    // `known` keeps both addresses when two fail before a redraw.
    reportFailed: (url: string) => setFailed((known) => new Set(known).add(url)),
  };
}
