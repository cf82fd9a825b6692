/*
 * Draws the hero as a fixed picture of DOM elements, without a canvas: a table of orbs, then the
 * lens with the symbol on it. Each orb's place and haze are passed to the stylesheet as custom
 * properties, and the stylesheet does the placing.
 */
import type { CSSProperties } from "react";
import { OrbPicture } from "@/renderer/design/foundation/brand/orb-picture";
import { VeskSymbol } from "@/renderer/design/foundation/brand/product-marks";
import { COLORS } from "@/renderer/design/foundation/tokens/tokens";
import styles from "./still-hero.module.css";

/** From the lens's centre, in pixels of the picture at its full size, `y` upwards. Far ones come first. */
const ORBS = [
  { x: -232, y: 262, size: 26, tint: COLORS.sky, haze: 0.7 },
  { x: 250, y: 200, size: 20, tint: COLORS.rose, haze: 0.7 },
  { x: 40, y: 296, size: 22, tint: COLORS.blush, haze: 0.7 },
  { x: -222, y: 112, size: 16, tint: COLORS.sun, haze: 0.5 },
  { x: 168, y: 270, size: 40, tint: COLORS.mint, haze: 0.4 },
  { x: -84, y: 256, size: 48, tint: COLORS.sun, haze: 0.3 },
  { x: 186, y: 78, size: 24, tint: COLORS.peach, haze: 0.2 },
  { x: -160, y: 172, size: 62, tint: COLORS.rose, haze: 0 },
  { x: 24, y: 186, size: 76, tint: COLORS.peach, haze: 0 },
  { x: 132, y: 148, size: 58, tint: COLORS.sky, haze: 0 },
  { x: -60, y: 118, size: 44, tint: COLORS.mint, haze: 0 },
  { x: -122, y: 66, size: 28, tint: COLORS.sky, haze: 0 },
  { x: 66, y: 84, size: 30, tint: COLORS.blush, haze: 0 },
  { x: -38, y: 28, size: 46, tint: COLORS.sun, haze: 0 },
  { x: 42, y: 10, size: 38, tint: COLORS.sky, haze: 0 },
];

/** Orbs that have risen from behind a lens of glass. */
export function StillHero() {
  // The picture is hidden from assistive technology, as it says nothing that the page doesn't. The
  // position serves as the key, so no two orbs may share both `x` and `y`. The first orb has the
  // key "-232 262" and the size `calc(26 * var(--size-unit))`, so it scales with that unit. The
  // cast is there because `CSSProperties` doesn't know custom properties.
  return (
    <div aria-hidden className={styles.hero}>
      <div className={styles.field}>
        {ORBS.map(({ x, y, size, tint, haze }) => (
          <OrbPicture
            key={`${x} ${y}`}
            size={`calc(${size} * var(--size-unit))`}
            tint={tint}
            className={styles.orb}
            style={{ "--x": x, "--y": y, "--haze": haze } as CSSProperties}
          />
        ))}
        <div className={styles.lens}>
          <VeskSymbol height={24} />
        </div>
      </div>
    </div>
  );
}
