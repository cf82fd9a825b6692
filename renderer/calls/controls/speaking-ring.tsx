import styles from "./speaking-ring.module.css";

type Props = Readonly<{
  speaking: boolean;
  /** Around a face with rounded corners, as cameras have them. */
  squircle?: boolean;
  /** Around a picture in a frame. */
  media?: boolean;
}>;

/** Lights around whoever speaks. It lies over its positioned parent. */
export function SpeakingRing({ speaking, squircle = false, media = false }: Props) {
  return (
    <span
      aria-hidden="true"
      data-speaking={speaking || undefined}
      data-shape={media ? "media" : squircle ? "squircle" : undefined}
      className={styles.ring}
    />
  );
}
