/*
 * Shows a GIF from a message as a tile that looks its clip up, plays it, and offers another try
 * when that fails. GifTile picks one of three faces from the lookup's state: a retry button, the
 * playing clip, or a still box for loading and unavailable. GifClipTile reports a clip that won't
 * play back up through onFail, which turns the tile into the retry button. All faces take their
 * label and frame through tileProps, so the tile keeps its size as it changes.
 */
import { type CSSProperties, useState } from "react";
import type { Gif } from "@/renderer/chat/model/content-block";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { useServiceReturn } from "@/renderer/design/foundation/hooks/use-service-return";
import { useReducedMotion } from "@/renderer/design/foundation/motion/reduced-motion";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { FOCUS_RINGS } from "@/renderer/design/foundation/styles/style-sets";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { GifClip } from "@/renderer/platform/media/gif-cache";
import { ClipPlayer } from "./clip-player";
import { pictureAddress, playableAddress } from "./media-addresses";
import { mediaLabel } from "./media-label";
import { MEDIA_STRIP_LIMITS, mediaAspectRatio } from "./media-metrics";
import { MEDIA_TILE_STYLES } from "./media-tile-styles";
import { ClipLoadingShade, ClipPlayFace, ClipUnavailableFace, MediaTileOverlay } from "./tile-faces";
import { useGifClip } from "./use-gif-clip";

const GIF_CLIP_RELEASE_MS = 1000;

type Props = Readonly<{
  gif: Gif;
  /** Gives the tile its size; by default it is that of a message's GIF. */
  frame?: CSSProperties;
}>;

/** Key it by its GIF. */
export function GifTile({ gif, frame = frameOf(gif) }: Props) {
  const track = useTrackAction();
  const { state, retry } = useGifClip(gif);
  // Kept apart from the lookup's state, which stays "ready" when the clip was found but can't be
  // played. It belongs to one GIF, which is why the tile needs a key.
  const [hasClipFailed, setHasClipFailed] = useState(false);
  const label = gif.title
    ? rendererCopy["chat.gif.label.titled"]({ title: gif.title })
    : rendererCopy["chat.gif.label.untitled"];

  const hasFailed = state.status === "failed" || hasClipFailed;
  // Clearing the flag mounts a new GifClipTile, which starts the clip afresh. The lookup is
  // repeated only if it was the lookup that failed.
  function tryAgain() {
    setHasClipFailed(false);
    if (state.status === "failed") retry();
  }
  useServiceReturn(hasFailed, tryAgain);

  if (hasFailed) {
    return (
      <button
        type="button"
        {...tileProps(mediaLabel(label, { failed: true }), frame)}
        onClick={track("gif_retry", tryAgain)}
      >
        <MediaTileOverlay failed />
      </button>
    );
  }

  if (state.status === "ready" && playableAddress(state.clip.video)) {
    return (
      <GifClipTile clip={state.clip} label={label} frame={frame} onFail={() => setHasClipFailed(true)} />
    );
  }

  // Reached while loading, when there is no clip, and when a clip was found at an address that may
  // not be played. The last two share the unavailable text; an undefined detail means loading.
  const detail = state.status === "loading" ? undefined : rendererCopy["chat.gif.unavailable"];
  return (
    <div role="img" {...tileProps(mediaLabel(label, { failed: false, detail }), frame)}>
      <ClipLoadingShade loading={!detail} />
      {detail && <ClipUnavailableFace label={detail} />}
    </div>
  );
}

type ClipProps = Readonly<{ clip: GifClip; label: string; frame: CSSProperties; onFail(): void }>;

/** Under reduced motion it stands still until the person presses it. */
function GifClipTile({ clip, label, frame, onFail }: ClipProps) {
  const track = useTrackAction();
  const isMotionReduced = useReducedMotion();
  const [isPressed, setIsPressed] = useState(false);
  const [hasFrame, setHasFrame] = useState(false);
  const [hasStill, setHasStill] = useState(false);
  const plays = !isMotionReduced || isPressed;
  // Undefined if the address isn't fit for an `img`; the shade then stays until the video has a
  // frame.
  const still = pictureAddress(clip.still);
  const { fill, arriving, waiting } = MEDIA_TILE_STYLES;

  // Later layers lie over earlier ones. The shade goes as soon as either the still or a video
  // frame is there, and a released clip clears hasFrame, so that without a still the shade comes
  // back.
  const layers = (
    <>
      <ClipLoadingShade loading={!hasFrame && !hasStill} />
      {still && (
        <img
          src={still}
          alt=""
          draggable={false}
          decoding="async"
          referrerPolicy="no-referrer"
          className={classNames(fill, hasStill ? arriving : waiting)}
          onLoad={() => setHasStill(true)}
        />
      )}
      <ClipPlayer
        url={clip.video}
        plays={plays}
        releaseAfterMs={GIF_CLIP_RELEASE_MS}
        onFrame={() => setHasFrame(true)}
        onRelease={() => setHasFrame(false)}
        onFail={onFail}
      />
      {!plays && <ClipPlayFace />}
    </>
  );

  if (!isMotionReduced) {
    return (
      <div role="img" {...tileProps(label, frame)}>
        {layers}
      </div>
    );
  }
  // Motion is reduced here, so plays equals isPressed and each press flips it.
  return (
    <button
      type="button"
      aria-pressed={plays}
      {...tileProps(label, frame)}
      onClick={track(plays ? "gif_pause" : "gif_play", () => setIsPressed(!plays))}
    >
      {layers}
    </button>
  );
}

/**
 * Only the width is computed, and the height follows from the ratio, so a narrow parent shrinks
 * the tile without distorting it. A wide GIF is held to the strip's width and ends up lower than
 * tileHeight.
 */
function frameOf(gif: Gif): CSSProperties {
  const aspectRatio = mediaAspectRatio(gif);
  const { tileHeight, width } = MEDIA_STRIP_LIMITS;
  return { inlineSize: Math.min(tileHeight * aspectRatio, width), maxInlineSize: "100%", aspectRatio };
}

function tileProps(label: string, frame: CSSProperties) {
  return {
    "aria-label": label,
    "data-glass-shape": "",
    className: classNames(MEDIA_TILE_STYLES.tile, FOCUS_RINGS.outside),
    style: frame,
  };
}
