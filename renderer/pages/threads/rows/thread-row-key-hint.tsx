/*
 * Renders the hint at all times and lets the held state of the chord drive both its `shown` prop
 * and the attribute on the span.
 */
import { KeyHint } from "@/renderer/design/composites/menus/key-hint";
import type { ShortcutString } from "@/renderer/design/foundation/shortcuts/chord";
import { formatShortcut } from "@/renderer/design/foundation/shortcuts/format-shortcut";
import { useShortcutHeld } from "@/renderer/design/foundation/shortcuts/use-shortcut-held";
import styles from "./row.module.css";

/** The chord that opens the row, shown while its modifiers are held. */
export function ThreadRowKeyHint({ chord }: Readonly<{ chord: ShortcutString }>) {
  const isHeld = useShortcutHeld(chord);
  // `undefined` leaves the attribute out, whereas false would be written as "false" and still
  // match a selector for its presence.
  return (
    <span className={styles.keyHint} data-key-hint={isHeld || undefined}>
      <KeyHint shown={isHeld}>{formatShortcut(chord)}</KeyHint>
    </span>
  );
}
