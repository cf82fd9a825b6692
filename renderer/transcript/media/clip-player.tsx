import { useEffect, useRef, useState } from "react";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { isWindowFocused, subscribeWindowFocus } from "@/renderer/platform/page-attention";
import { MEDIA_TILE_STYLES } from "./media-tile-styles";
import { useClipArrival } from "./use-clip-arrival";
import { tryToPlay, watchVisibleShare } from "./video-playback";

const PLAY_VISIBLE_RATIO = 0.25;

type Props = Readonly<{
  url: string;
  plays: boolean;
  /** How long it keeps what it has loaded while it is out of view. */
  releaseAfterMs: number;
  onFrame?(): void;
  onRelease?(): void;
  onFail?(): void;
}>;

/** A silent loop that fills its tile. A chat may hold many, so each loads and plays only while it is watched. */
export function ClipPlayer({ url, plays, releaseAfterMs, onFrame, onRelease, onFail }: Props) {
  const element = useRef<HTMLVideoElement>(null);
  const [shownUrl, setShownUrl] = useState<string>();
  const arrival = useClipArrival(shownUrl === url);
  const onReleased = useStableCallback(() => {
    setShownUrl(undefined);
    onRelease?.();
  });

  useEffect(() => {
    if (element.current) return playWhileWatched(element.current, { url, plays, releaseAfterMs, onReleased });
  }, [url, plays, releaseAfterMs, onReleased]);

  useEffect(() => {
    const video = element.current;
    return () => {
      if (video?.getAttribute("src") === url) dropSource(video);
    };
  }, [url]);

  return (
    <video
      ref={element}
      muted
      loop
      playsInline
      preload="none"
      disablePictureInPicture
      tabIndex={-1}
      aria-hidden
      className={classNames(MEDIA_TILE_STYLES.fill, arrival.style)}
      onPlaying={() => {
        setShownUrl(url);
        arrival.arrive();
        onFrame?.();
      }}
      onAnimationEnd={arrival.settle}
      onError={() => onFail?.()}
    />
  );
}

type Playback = Pick<Props, "url" | "plays" | "releaseAfterMs"> & Readonly<{ onReleased(): void }>;

function playWhileWatched(video: HTMLVideoElement, { url, plays, releaseAfterMs, onReleased }: Playback) {
  let visibleShare = 0;
  let releaseTimer: ReturnType<typeof setTimeout> | undefined;

  const stops = [
    watchVisibleShare(video, PLAY_VISIBLE_RATIO, (share, hasWidth) => {
      visibleShare = share;
      clearTimeout(releaseTimer);
      // Without a width it is folded away rather than scrolled away, and should be there when it unfolds.
      if (share === 0 && hasWidth) releaseTimer = setTimeout(release, releaseAfterMs);
      playOrPause();
    }),
    subscribeWindowFocus(playOrPause),
  ];
  return () => {
    for (const stop of stops) stop();
    clearTimeout(releaseTimer);
    video.pause();
  };

  function playOrPause() {
    if (!plays || visibleShare < PLAY_VISIBLE_RATIO || !isWindowFocused()) return video.pause();
    if (video.getAttribute("src") !== url) video.src = url;
    tryToPlay(video);
  }

  function release() {
    if (!video.hasAttribute("src")) return;
    dropSource(video);
    onReleased();
  }
}

function dropSource(video: HTMLVideoElement): void {
  video.removeAttribute("src");
  // Only a new load makes the element let go of its decoder.
  video.load();
}
