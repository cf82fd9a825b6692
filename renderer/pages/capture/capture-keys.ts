import type { ShortcutString } from "@/renderer/design/foundation/shortcuts/chord";

/** Chords of the main window's commands, which choose a chat here too. Null for a command without one. */
export type CaptureKeys = Readonly<{
  chooseChat: ShortcutString | null;
  /** With the digit 1, for those with 1 to 9. */
  goToChat: ShortcutString | null;
}>;
