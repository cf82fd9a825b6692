/*
 * Offers the chat hues as swatches, each painted through the same style function and own-message
 * surface that `theme-appearance` exports, so a swatch shows the colour in the current finish. The
 * selected value, the disabled state and the change callback pass straight through to
 * `SwatchPicker`.
 */
import { useMemo } from "react";
import type { ThemeFinish } from "@/renderer/chat/model/thread";
import { SwatchPicker } from "@/renderer/design/composites/fields/swatch-picker";
import { paletteMarkColor } from "@/renderer/design/foundation/tokens/hue-palettes";
import { THEME_HUES, type ThemeHue } from "@/renderer/platform/chat-colors";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { THEME_SURFACE_STYLES, themeAppearanceStyle } from "./theme-appearance";

type Props = Readonly<{
  value: ThemeHue;
  /** In which the colours are shown. */
  finish: ThemeFinish;
  disabled?: boolean;
  onValueChange(hue: ThemeHue): void;
}>;

export function ThemeHuePicker({ finish, ...picker }: Props) {
  // Only `finish` alters a swatch, so picking another hue reuses these options. "original" passes
  // no selection colour.
  const options = useMemo(
    () =>
      THEME_HUES.map((hue) => ({
        value: hue,
        label: rendererCopy[`chat.theme.hue.${hue}`],
        selectionColor: hue === "original" ? undefined : paletteMarkColor(hue),
        swatch: (
          <div style={{ display: "grid", ...themeAppearanceStyle({ hue, finish }) }}>
            <div className={THEME_SURFACE_STYLES.own} />
          </div>
        ),
      })),
    [finish],
  );
  return <SwatchPicker {...picker} options={options} />;
}
