/*
 * Attaches a call video to a video element and covers it with a spinner until its first data has
 * loaded, or with the paused overlay. The picture's shape goes up through onAspect, at loading and
 * whenever it changes. The effect runs again only for another video, not for new callbacks.
 */
import { type RefCallback, useEffectEvent, useLayoutEffect, useRef, useState } from "react";
import { ScreenPausedOverlay } from "@/renderer/calls/controls/screen-paused-overlay";
import type { CallVideo } from "@/renderer/calls/records/call-media";
import { Spinner } from "@/renderer/design/composites/fields/spinner";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./screen-tile.module.css";

type Props = Readonly<{
  /** Gets the element that is scaled and moved. */
  layer: RefCallback<HTMLElement>;
  /**
   * While undefined nothing is attached, and the spinner shows unless the screen is muted.
   */
  video: CallVideo | undefined;
  /** Whose screen it is. */
  name: string;
  /** The width over the height. */
  onAspect(aspect: number): void;
  isMuted: boolean;
  isPaused: boolean;
  compact: boolean;
}>;

/** Somebody else's screen. */
export function RemoteScreen({ layer, video, name, onAspect, isMuted, isPaused, compact }: Props) {
  const element = useRef<HTMLVideoElement>(null);
  const [loaded, setLoaded] = useState<CallVideo>();
  // Remembers which video has loaded and not just that one has, so another video counts as loading
  // at once, without a reset.
  const hasLoaded = video !== undefined && loaded === video;

  const report = useEffectEvent(({ videoWidth, videoHeight }: HTMLVideoElement) => {
    // Without a known size the division would give no usable shape. 640 by 320 reports 2.
    if (videoWidth > 0 && videoHeight > 0) onAspect(videoWidth / videoHeight);
  });

  useLayoutEffect(() => {
    const shown = element.current;
    if (!shown || !video) return;
    const onLoaded = () => {
      report(shown);
      setLoaded(video);
    };
    const onResize = () => report(shown);
    // The listeners come before attach, so that no event it causes is missed.
    shown.addEventListener("loadeddata", onLoaded);
    shown.addEventListener("resize", onResize);
    video.attach(shown);
    // Uses the captured element and video, so what is detached is what was attached.
    return () => {
      shown.removeEventListener("loadeddata", onLoaded);
      shown.removeEventListener("resize", onResize);
      video.detach(shown);
    };
  }, [video]);

  return (
    <>
      <span ref={layer} className={styles.layer}>
        <video
          ref={element}
          muted
          playsInline
          autoPlay
          aria-label={rendererCopy["group_call.tile.screen"]({ name })}
          data-loaded={hasLoaded || undefined}
          className={styles.video}
        />
      </span>
      {!hasLoaded && !isMuted && (
        <span className={styles.waiting}>
          <Spinner size={20} label={rendererCopy["group_call.tile.screen_loading"]} />
        </span>
      )}
      {(isMuted || (hasLoaded && isPaused)) && <ScreenPausedOverlay compact={compact} />}
    </>
  );
}
