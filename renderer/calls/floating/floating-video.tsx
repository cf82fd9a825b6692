import { useCallback } from "react";
import type { CallVideo } from "@/renderer/calls/records/call-media";
import styles from "./floating-video.module.css";

type Props = Readonly<{
  video: CallVideo;
  /** Nothing of the picture is cut off. */
  whole?: boolean;
  mirrored?: boolean;
}>;

/** Fills its box with a call's video, in a window that the page itself can't observe. */
export function FloatingVideo({ video, whole = false, mirrored = false }: Props) {
  const attach = useCallback((element: HTMLVideoElement) => video.attachFloating(element), [video]);
  return (
    // biome-ignore lint/a11y/noAriaHiddenOnFocusable: without controls a video takes no focus
    <video
      ref={attach}
      muted
      playsInline
      autoPlay
      aria-hidden="true"
      data-whole={whole || undefined}
      data-mirrored={mirrored || undefined}
      className={styles.video}
    />
  );
}
