import { KeyHint } from "@/renderer/design/composites/menus/key-hint";
import type { ShortcutString } from "@/renderer/design/foundation/shortcuts/chord";
import { formatShortcut } from "@/renderer/design/foundation/shortcuts/format-shortcut";
import { useShortcutHeld } from "@/renderer/design/foundation/shortcuts/use-shortcut-held";

/** The chord that opens a chat, shown while its modifiers are held. */
export function ShortcutHint({ chord }: Readonly<{ chord: ShortcutString }>) {
  return <KeyHint shown={useShortcutHeld(chord)}>{formatShortcut(chord)}</KeyHint>;
}
