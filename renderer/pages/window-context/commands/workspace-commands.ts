import { type MenuCommand, menuCommandSchema } from "@/packages/desktop-contract/window";
import type { ShortcutString } from "@/renderer/design/foundation/shortcuts/chord";

/** Something that the signed-in window can do by key, from the menu bar or from the command menu. */
export type WorkspaceCommand = Readonly<{
  id: CommandId;
  defaultChord: ShortcutString | null;
  /** The chord is written with the digit 1 and stands for those with 1 to 9. */
  digits?: true;
}>;

export type CommandId = ChordableCommandId | (typeof MENU_ONLY_COMMAND_IDS)[number];

/** A command that the person can give a chord. */
export type ChordableCommandId = (typeof CHORDABLE_COMMANDS)[number]["id"];

const CHORDABLE_COMMANDS = [
  { id: "open-settings", defaultChord: "Mod+," },
  { id: "show-shortcuts", defaultChord: "Mod+/" },
  { id: "sidebar", defaultChord: "Mod+B" },
  { id: "widgets", defaultChord: "Mod+Shift+W" },
  { id: "command-menu", defaultChord: "Mod+K" },
  { id: "search", defaultChord: null },
  { id: "new-chat", defaultChord: "Mod+N" },
  { id: "next-workspace", defaultChord: "Mod+`" },
  { id: "previous-workspace", defaultChord: "Mod+Shift+`" },
  { id: "next-chat", defaultChord: "Control+Tab" },
  { id: "previous-chat", defaultChord: "Control+Shift+Tab" },
  { id: "next-unread", defaultChord: "Alt+Shift+ArrowDown" },
  { id: "previous-unread", defaultChord: "Alt+Shift+ArrowUp" },
  { id: "mark-all-read", defaultChord: null },
  { id: "go-to-chat", defaultChord: "Mod+1", digits: true },
  { id: "back", defaultChord: "Mod+[" },
  { id: "forward", defaultChord: "Mod+]" },
  { id: "details", defaultChord: "Mod+I" },
  { id: "find", defaultChord: "Mod+F" },
  { id: "find-next", defaultChord: "Mod+G" },
  { id: "find-previous", defaultChord: "Mod+Shift+G" },
  { id: "copy-thread-id", defaultChord: "Mod+Shift+C" },
  { id: "attach", defaultChord: "Mod+U" },
  { id: "mark-unread", defaultChord: "Mod+Shift+U" },
  { id: "pin", defaultChord: "Mod+Shift+P" },
  { id: "mute", defaultChord: "Mod+Shift+M" },
  { id: "archive", defaultChord: "Mod+Shift+E" },
  { id: "call-mute", defaultChord: "Mod+D" },
  { id: "call-camera", defaultChord: "Mod+E" },
] as const;

const MENU_ONLY_COMMAND_IDS = [
  "new-group",
  "new-call",
  "new-call-later",
  "invite-people",
  "start-call",
  "call-vesk",
  "settings-privacy",
  "settings-connectors",
  "settings-notifications",
  "settings-appearance",
  "settings-calls",
  "settings-archived",
  "settings-developer",
  "profile",
  "vault",
  "invite-friends",
  "theme-system",
  "theme-light",
  "theme-dark",
  "pause-notifications-hour",
  "pause-notifications-8-hours",
  "pause-notifications-tomorrow",
  "resume-notifications",
  "sign-out",
  "restart-to-update",
] as const;

/** The order counts: of two commands that claim the same keys, the earlier keeps them. */
export const WORKSPACE_COMMANDS: readonly WorkspaceCommand[] = [
  ...CHORDABLE_COMMANDS,
  ...MENU_ONLY_COMMAND_IDS.map((id) => ({ id, defaultChord: null })),
];

/**
 * What the window answers wherever in it the keys are, also where an app, a PDF or a video would do something else with
 * them: the ways to another chat. The rest of the menu bar gets what those leave alone.
 */
export const LEADING_OUT: ReadonlySet<CommandId> = new Set([
  "search",
  "next-chat",
  "previous-chat",
  "go-to-chat",
]);

/**
 * The same for whoever is in a call, who must be able to end at any moment that they are heard or seen. Each with whether it is
 * on by then: what fills a column down in an app mustn't let others hear somebody again.
 */
export const ENDING_IN_CALLS: ReadonlyMap<CommandId, boolean> = new Map([
  ["call-mute", false],
  ["call-camera", true],
]);

export const MENU_BAR_COMMAND_IDS: readonly MenuCommand[] = menuCommandSchema.options satisfies CommandId[];
