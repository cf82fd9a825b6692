import type { CSSProperties, ReactNode } from "react";
import { HUE_PALETTES } from "@/renderer/design/foundation/tokens/hue-palettes";
import type { ThemeHue } from "@/renderer/platform/chat-colors";
import styles from "./still-orb.module.css";

type Props = Readonly<{
  size: number;
  hasShadow?: boolean;
  /** Without one, the assistant's own colours. */
  palette?: ThemeHue;
  /** Lies over the glass. */
  children?: ReactNode;
}>;

/** The assistant's orb at rest: coloured light in a ball of glass. */
export function StillOrb({ size, hasShadow = false, palette, children }: Props) {
  const tint = palette && HUE_PALETTES[palette].tint;
  return (
    <span
      aria-hidden
      data-look={palette && (tint ? "tinted" : "sunset")}
      className={styles.orb}
      style={{ inlineSize: size, blockSize: size, "--size": `${size}px`, "--tint": tint } as CSSProperties}
    >
      {hasShadow && <span className={styles.shadow} />}
      <span className={styles.disc}>
        <span className={styles.gloss} />
      </span>
      {children}
    </span>
  );
}
