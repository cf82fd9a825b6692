import styles from "./video-picture.module.css";

type Props = Readonly<{
  /** Begins to play in the element, and returns the end of it. Another function begins anew. */
  play(element: HTMLVideoElement): () => void;
  /** Nothing of the picture is cut off. */
  whole?: boolean | undefined;
  /** People know their own face from the mirror. */
  mirrored?: boolean | undefined;
}>;

/** Fills its box with a video that is no more than a picture: it has no sound, no controls and no name. */
export function VideoPicture({ play, whole = false, mirrored = false }: Props) {
  return (
    // biome-ignore lint/a11y/noAriaHiddenOnFocusable: without controls a video takes no focus
    <video
      ref={play}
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
