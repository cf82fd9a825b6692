/*
 * Draws what lies over a tile's picture or clip: a shade while it loads, and then a retry face, a
 * count or the caller's own marks. The faces hold no state and take no presses of their own, which
 * leaves both to the tile.
 */
import type { ReactNode } from "react";
import { PictureIcon, PlayIcon, RetryIcon } from "@/renderer/design/foundation/icons/icons";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./media-tile.module.css";

// The layers of a tile. The tile's own name says all that they show.

const FACE = classNames(styles.fill, styles.face);

/**
 * `undefined` leaves the attribute out, where `false` would write it as the text "false", which a
 * selector for its presence still matches.
 */
export function ClipLoadingShade({ loading }: Readonly<{ loading: boolean }>) {
  return <span className={classNames(styles.fill, styles.shade)} data-loading={loading || undefined} />;
}

type OverlayProps = Readonly<{ failed: boolean; more?: number; children?: ReactNode }>;

/** The failure, or else how many more there are, or else the children. */
export function MediaTileOverlay({ failed, more = 0, children }: OverlayProps) {
  // Failure goes first, as in `mediaLabel`, so a last tile that failed offers the retry and not
  // its count.
  if (failed) return <ClipRetryFace />;
  if (more === 0) return children;
  return (
    <span className={classNames(FACE, styles.more)}>{rendererCopy["chat.media.more"]({ count: more })}</span>
  );
}

export function ClipUnavailableFace({ label }: Readonly<{ label: string }>) {
  return (
    <span className={FACE}>
      <PictureIcon size={18} />
      {label}
    </span>
  );
}

export function ClipPlayFace() {
  return (
    <span className={styles.play}>
      <PlayIcon size={18} fill="currentColor" />
    </span>
  );
}

function ClipRetryFace() {
  return (
    <span className={classNames(FACE, styles.shade)}>
      <RetryIcon size={18} className={styles.retryIcon} />
      {rendererCopy["common.action.retry"]}
    </span>
  );
}
