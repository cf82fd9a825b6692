import { useRef } from "react";
import type { UploadItem } from "@/renderer/composer/upload-item";
import { Spinner } from "@/renderer/design/composites/fields/spinner";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { FadeSwap } from "@/renderer/design/foundation/content/fade-swap";
import { PictureIcon, RefreshIcon } from "@/renderer/design/foundation/icons/icons";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { FOCUS_RINGS } from "@/renderer/design/foundation/styles/style-sets";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { MEDIA_TILE_STYLES } from "@/renderer/transcript/media/media-tile-styles";
import { useMediaObjectUrl } from "@/renderer/transcript/media/use-media-object-url";
import styles from "./upload-image-tile.module.css";

type Props = Readonly<{ item: UploadItem; onOpen(origin: HTMLElement): void; onRetry(): void }>;

export function UploadImageTile({ item, onOpen, onRetry }: Props) {
  const { filename, phase } = item;
  const picture = useMediaObjectUrl(item.receipt?.url, item.objectUrl);
  const tile = useRef<HTMLButtonElement>(null);
  const isBusy = phase === "preparing" || phase === "uploading";

  function retry(): void {
    // The button goes away with the failure.
    tile.current?.focus();
    onRetry();
  }

  return (
    <div className={styles.frame} data-phase={phase}>
      <button
        ref={tile}
        type="button"
        aria-label={phase === "failed" ? rendererCopy["chat.attach.upload_failed"]({ filename }) : filename}
        aria-busy={isBusy}
        className={classNames(MEDIA_TILE_STYLES.tile, styles.tile, FOCUS_RINGS.outside)}
        onClick={({ currentTarget }) => onOpen(currentTarget)}
      >
        {picture.objectUrl ? (
          <img
            src={picture.objectUrl}
            alt=""
            decoding="async"
            draggable={false}
            className={classNames(MEDIA_TILE_STYLES.fill, styles.picture)}
            onError={picture.fail}
          />
        ) : (
          phase === "uploaded" && picture.isFailed && <PictureIcon size={20} />
        )}
      </button>
      <FadeSwap id={isBusy ? "busy" : phase} className={styles.overlay}>
        {isBusy && <Spinner size={18} />}
        {phase === "failed" && (
          <IconButton
            label={rendererCopy["chat.composer.retry_upload"]}
            variant="inverse"
            size="compact"
            className={styles.retry}
            onClick={retry}
          >
            <RefreshIcon size={14} />
          </IconButton>
        )}
      </FadeSwap>
    </div>
  );
}
