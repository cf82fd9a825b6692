import type { CSSProperties } from "react";
import { DEFAULT_APPEARANCE, type ThreadAppearance } from "@/renderer/chat/model/thread";
import { HUE_PALETTES } from "@/renderer/design/foundation/tokens/hue-palettes";
import styles from "./theme-surface.module.css";

/** The ground and the text colour of a bubble. `own` follows the nearest `themeAppearanceStyle`. */
export const THEME_SURFACE_STYLES = { own: styles.own, other: styles.other };

/** Colours the viewer's own bubbles inside the element that takes this style. */
export function themeAppearanceStyle({ hue, finish }: ThreadAppearance = DEFAULT_APPEARANCE): CSSProperties {
  const { tint, mark } = HUE_PALETTES[hue];
  return {
    // Pale under dark text and deep under light text. A hue without a tint undoes a theme around it.
    "--theme-fill": tint ? `light-dark(${tint}, color-mix(in oklab, ${mark} 66%, black))` : "initial",
    "--theme-tinted": tint ? 1 : 0,
    "--theme-gloss": finish === "glossy" ? 1 : 0,
  } as CSSProperties;
}
