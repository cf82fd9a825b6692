import { type ComponentProps, useRef } from "react";
import type { LinkPreview } from "@/renderer/chat/model/link-preview";
import { ClipPlayFace } from "@/renderer/transcript/media/tile-faces";
import { LinkActionButton, useLinkAction } from "./link-action-button";
import styles from "./link-card.module.css";
import { LinkPreviewText } from "./link-preview-text";
import { type EmbedPlayer, previewActionOf, previewTitleOf } from "./preview-facts";
import { PreviewImage } from "./preview-image";
import { useExclusivePlayback } from "./use-exclusive-playback";

/**
 * A player can't navigate the page, download or show dialogs. It keeps its own origin, which is never the page's,
 * and the host gives the windows that it opens to the browser.
 */
const PLAYER_SANDBOX = "allow-scripts allow-same-origin allow-popups";

type Props = Readonly<{ preview: LinkPreview; player: EmbedPlayer; link: ComponentProps<"a"> }>;

/** A poster, and in its place the player once it is pressed. Until then the player's site hears of nobody. */
export function LinkVideoEmbed({ preview, player, link }: Props) {
  const card = useRef<HTMLDivElement>(null);
  const { playing, play } = useExclusivePlayback(card);
  const action = previewActionOf(preview) ?? "play";
  const start = useLinkAction(preview, action, play);
  return (
    <div ref={card} className={styles.card} data-form="embed">
      <div className={styles.media} data-shape="video">
        {playing ? (
          <iframe
            src={player.url}
            title={previewTitleOf(preview)}
            sandbox={PLAYER_SANDBOX}
            allow="autoplay; encrypted-media; fullscreen; picture-in-picture"
            className={styles.player}
          />
        ) : (
          <button type="button" tabIndex={-1} aria-hidden className={styles.poster} onClick={start}>
            <PreviewImage url={preview.image?.url} />
            <ClipPlayFace />
          </button>
        )}
      </div>
      <div className={styles.row}>
        <a {...link} className={styles.link}>
          <LinkPreviewText preview={preview} marked />
        </a>
        <LinkActionButton
          action={action}
          data-hidden={playing || undefined}
          onClick={() => {
            // The button is about to go. From the link, the player is one step back.
            card.current?.querySelector("a")?.focus({ preventScroll: true });
            start();
          }}
        />
      </div>
    </div>
  );
}

export function LinkInlineEmbed({ preview, player, link }: Props) {
  return (
    <div className={styles.card} data-form="embed">
      <div className={styles.media} data-shape="inline">
        <PreviewImage url={preview.image?.url} />
        <iframe
          src={player.url}
          title={previewTitleOf(preview)}
          loading="lazy"
          sandbox={PLAYER_SANDBOX}
          allow="autoplay; encrypted-media"
          className={styles.player}
        />
      </div>
      <div className={styles.row}>
        <a {...link} className={styles.link}>
          <LinkPreviewText preview={preview} marked />
        </a>
      </div>
    </div>
  );
}
