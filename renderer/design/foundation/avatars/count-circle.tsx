import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./circles.module.css";

type Props = Readonly<{ count: number; side: number; tint?: string | null }>;

const MOST_COUNTED = 99;

/** "+3": the people for whose faces there is no room. */
export function CountCircle({ count, side, tint }: Props) {
  const text = rendererCopy["avatar.overflow"]({ count: Math.min(count, MOST_COUNTED) });
  return (
    <span
      dir="ltr"
      data-count={text}
      className={styles.count}
      style={{
        fontSize: side * (text.length > 2 ? 0.4 : 0.48),
        backgroundColor: tint ? `color-mix(in srgb, ${tint} 24%, var(--color-card))` : undefined,
      }}
    />
  );
}
