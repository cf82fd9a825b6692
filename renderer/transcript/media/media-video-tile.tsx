/*
 * Shows a video as a button with a still frame, its length and a play mark, and may play it once
 * without sound when it is the only one. Events of the video element drive the phase, which
 * decides on the play mark and, with the failure state, on whether autoplay may start. A press
 * opens the video, or loads it again after a failure.
 */
import { type CSSProperties, useEffect, useRef, useState } from "react";
import type { MessageAttachment } from "@/renderer/chat/model/attachment";
import { useServiceReturn } from "@/renderer/design/foundation/hooks/use-service-return";
import { useReducedMotion } from "@/renderer/design/foundation/motion/reduced-motion";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { FOCUS_RINGS } from "@/renderer/design/foundation/styles/style-sets";
import { playableAddress } from "./media-addresses";
import { formatMediaDuration, mediaLabel } from "./media-label";
import styles from "./media-tile.module.css";
import { safeFilename } from "./safe-filename";
import { ClipLoadingShade, ClipPlayFace, MediaTileOverlay } from "./tile-faces";
import { useMediaRetry } from "./use-media-retry";
import { tryToPlay, watchVisibleShare } from "./video-playback";

/**
 * Serves both as the threshold to watch for and as the line between playing and pausing.
 */
const AUTOPLAY_VISIBLE_RATIO = 0.6;

type Props = Readonly<{
  video: MessageAttachment;
  /** Gives the tile its size. */
  frame: CSSProperties;
  /** Plays once without sound, the first time that it is mostly in view. */
  autoPlays: boolean;
  moreCount: number;
  onOpen(): void;
}>;

export function MediaVideoTile({ video, frame, autoPlays, moreCount, onOpen }: Props) {
  const element = useRef<HTMLVideoElement>(null);
  // A pause leads back to `ready`, also the one at the clip's end, so the play mark returns.
  const [phase, setPhase] = useState<"loading" | "ready" | "playing">("loading");
  const [duration, setDuration] = useState<string>();
  // Apart from `phase`, since the metadata comes before the first frame can be drawn.
  const [hasFrame, setHasFrame] = useState(false);
  const { attempt, isFailed, fail, retry } = useMediaRetry();
  const address = playableAddress(video.url);
  // Without a playable address there is no video element that could report an error, so this
  // counts as a failure at once.
  const failed = isFailed || !address;

  const isMotionReduced = useReducedMotion();
  // Stays true from `ready` to `playing`, so the effect below isn't torn down, and the clip
  // paused, by its own start.
  const mayPlay = autoPlays && phase !== "loading" && !failed && !isMotionReduced;
  useEffect(() => {
    if (mayPlay && element.current) return playOnceInView(element.current, video.id);
  }, [mayPlay, video.id]);

  // Phase and frame belong to the element that failed. The next one has to report its own.
  function loadAgain() {
    retry();
    setPhase("loading");
    setHasFrame(false);
  }
  useServiceReturn(isFailed, loadAgain);

  return (
    <button
      type="button"
      data-media-id={video.id}
      aria-label={mediaLabel(safeFilename(video.filename), { failed, more: moreCount, detail: duration })}
      className={classNames(styles.tile, FOCUS_RINGS.outside)}
      style={frame}
      onClick={() => (failed ? loadAgain() : onOpen())}
    >
      <ClipLoadingShade loading={phase === "loading" && !failed} />
      {!failed && (
        <video
          key={attempt}
          ref={element}
          src={address}
          muted
          playsInline
          preload="metadata"
          disablePictureInPicture
          tabIndex={-1}
          className={classNames(styles.fill, hasFrame ? styles.arriving : styles.waiting)}
          onLoadedMetadata={({ currentTarget }) => {
            // A recording that was written as a stream doesn't know its length.
            if (Number.isFinite(currentTarget.duration))
              setDuration(formatMediaDuration(currentTarget.duration));
            setPhase("ready");
          }}
          onLoadedData={() => setHasFrame(true)}
          onPlaying={() => setPhase("playing")}
          onPause={() => setPhase("ready")}
          onError={fail}
        />
      )}
      <MediaTileOverlay failed={failed} more={moreCount}>
        {phase === "ready" && <ClipPlayFace />}
        {duration && <span className={styles.duration}>{duration}</span>}
      </MediaTileOverlay>
    </button>
  );
}

/**
 * Outlives the tiles, so a clip doesn't start again when its message is mounted anew.
 */
const autoplayedIds = new Set<string>();

function playOnceInView(video: HTMLVideoElement, id: string): () => void {
  const stopWatching = watchVisibleShare(video, AUTOPLAY_VISIBLE_RATIO, (share) => {
    if (share < AUTOPLAY_VISIBLE_RATIO) {
      video.pause();
    } else if (!autoplayedIds.has(id)) {
      // Noted before playing: a clip that was paused on leaving the view doesn't start again when
      // it comes back.
      autoplayedIds.add(id);
      tryToPlay(video);
    }
  });
  // Pausing here also stops a running clip when reduced motion is turned on.
  return () => {
    stopWatching();
    video.pause();
  };
}
