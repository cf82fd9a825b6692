import { useState } from "react";
import { MailIcon } from "@/renderer/design/foundation/icons/icons";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import styles from "./logo-drawing.module.css";

type LogoProps = Readonly<{ src: string; size: number }>;

/** A picture that doesn't load leaves nothing. */
export function LogoPicture({ src, size, className }: LogoProps & Readonly<{ className?: string }>) {
  const [failedSrc, setFailedSrc] = useState<string>();
  if (src === failedSrc) return null;
  return (
    <img
      alt=""
      src={src}
      draggable={false}
      className={classNames(styles.picture, className)}
      style={{ inlineSize: size, blockSize: size }}
      onError={() => setFailedSrc(src)}
    />
  );
}

/** The picture's shape, in the colour of the text or in the one that stands out most on the page. */
export function LogoSilhouette({ src, size, ink }: LogoProps & Readonly<{ ink: "text" | "monochrome" }>) {
  return (
    <span
      aria-hidden
      data-ink={ink}
      className={styles.silhouette}
      style={{ inlineSize: size, blockSize: size, maskImage: `url("${src}")` }}
    />
  );
}

/** One picture on a light page and the other on a dark one. */
export function LogoPair({ src, darkSrc, size }: LogoProps & Readonly<{ darkSrc: string }>) {
  return (
    <span aria-hidden className={styles.pair}>
      <LogoPicture src={src} size={size} />
      <LogoPicture src={darkSrc} size={size} className={styles.dark} />
    </span>
  );
}

export function MailGlyph({ size }: Pick<LogoProps, "size">) {
  return (
    <span aria-hidden className={styles.glyph} style={{ inlineSize: size, blockSize: size }}>
      <MailIcon size={Math.round(size * 0.8)} />
    </span>
  );
}
