import { createContext, use } from "react";
import type { ShortcutString } from "@/renderer/design/foundation/shortcuts/chord";
import type { CommandShortcut } from "@/renderer/design/foundation/shortcuts/command-registry";
import type { CommandId } from "./workspace-commands";

/** The chord that runs each command, with the person's own choices in it. Null for a command without one. */
export type Keymap = ReadonlyMap<CommandId, ShortcutString | null>;

export const CommandChordsContext = createContext<Keymap>(new Map());

export function useCommandChords(): Keymap {
  return use(CommandChordsContext);
}

export function useCommandChord(command: CommandId): ShortcutString | null {
  return chordForCommand(useCommandChords(), command);
}

export function chordForCommand(keymap: Keymap, command: CommandId): ShortcutString | null {
  return keymap.get(command) ?? null;
}

/** What a screen hands to `useCommandShortcuts` to answer a command, by key and from the menus. */
export function commandEntry(
  keymap: Keymap,
  command: CommandId,
  run: () => void,
  state?: Pick<CommandShortcut, "enabled" | "on" | "repeats" | "nothingCovers" | "overrules">,
): CommandShortcut {
  return { command, chord: chordForCommand(keymap, command), run, ...state };
}
