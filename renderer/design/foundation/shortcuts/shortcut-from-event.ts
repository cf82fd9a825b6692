import { writeChord } from "@/packages/shortcuts/chord";
import { chordOf, type KeyPress } from "@/packages/shortcuts/press";
import { currentPlatform, type OperatingSystem } from "@/renderer/design/foundation/current-platform";
import { isComposing } from "@/renderer/platform/localization/is-composing";
import type { ShortcutString } from "./chord";

/** The normalised chord of a key press. Nothing for a press that composes text or is a modifier alone. */
export function shortcutFromEvent(
  press: KeyPress & Parameters<typeof isComposing>[0],
  platform: OperatingSystem = currentPlatform(),
): ShortcutString | undefined {
  const chord = isComposing(press) ? undefined : chordOf(press, platform);
  return chord && writeChord(chord, platform);
}
