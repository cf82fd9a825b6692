/*
 * Builds the list of chords for display, as titled groups of rows. A command's row joins three
 * things by its id: the chord in force from the keymap, the default worked out without overrides,
 * and a label from the table at the end. The row for quick capture takes its chords from the
 * caller instead, since no keymap entry holds them. The order of the ids in the calls is the order
 * of the rows.
 */
import type { ShortcutString } from "@/renderer/design/foundation/shortcuts/chord";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { effectiveCommandChords } from "./command-chords";
import { chordForCommand, type Keymap } from "./keymap";
import { type ChordableCommandId, WORKSPACE_COMMANDS } from "./workspace-commands";

export type ShortcutGroup = Readonly<{ title: string; rows: readonly ShortcutRow[] }>;

export type ShortcutRow = Readonly<{
  id: string;
  label: string;
  detail?: string;
  /** Null when there is none, and absent while the host hasn't told it. */
  chord?: ShortcutString | null;
  /**
   * Stays the same whatever the person chooses, so a row whose `chord` differs from it has been
   * changed. Null when the command has no default here.
   */
  defaultChord: ShortcutString | null;
  digits?: true;
  /** Works while another app is in front. */
  global?: true;
}>;

/** No command of the window: the host holds this shortcut. */
export const QUICK_CAPTURE_SHORTCUT_ID = "quick-capture";

/** Every chord that the person can change, in the order in which they are listed. */
export function buildShortcutGroups(
  keymap: Keymap,
  quickCapture?: Pick<ShortcutRow, "chord" | "defaultChord">,
): readonly ShortcutGroup[] {
  // Needed only for `digits`, which neither the keymap nor the labels carry.
  const commands = new Map(WORKSPACE_COMMANDS.map((command) => [command.id, command]));
  // Without those that this platform keeps for itself.
  const defaults = effectiveCommandChords(WORKSPACE_COMMANDS, {});
  // Each call returns a new array that may be changed, which lets the general group take one more
  // row below.
  const rows = (...ids: ChordableCommandId[]) =>
    ids.map((id): ShortcutRow => {
      const defaultChord = chordForCommand(defaults, id);
      // An id that the list doesn't hold gives a row without digits instead of throwing.
      const { digits } = commands.get(id) ?? {};
      // For a command `chord` is never undefined, as `chordForCommand` turns a missing entry into
      // null. Only the quick capture row can be without an answer.
      return { id, label: COMMAND_LABELS[id], chord: chordForCommand(keymap, id), defaultChord, digits };
    });

  const general = rows("open-settings", "show-shortcuts", "sidebar", "widgets", "command-menu");
  if (quickCapture) {
    // The spread stands first, so that the fixed id and label win over anything else the object
    // carries. The row comes last, as the sixth of the group; without `quickCapture` the group
    // ends after five.
    general.push({
      ...quickCapture,
      id: QUICK_CAPTURE_SHORTCUT_ID,
      label: rendererCopy["settings.shortcuts.quick_capture"],
      detail: rendererCopy["settings.shortcuts.quick_capture_detail"],
      global: true,
    });
  }
  // The four groups together name each id in COMMAND_LABELS once. The type check asks for a label
  // for a new id but not for a row, so the id has to be added here too, or it won't be listed.
  return [
    { title: rendererCopy["settings.shortcuts.group.general"], rows: general },
    {
      title: rendererCopy["settings.shortcuts.group.navigation"],
      rows: rows(
        "search",
        "new-chat",
        "next-workspace",
        "previous-workspace",
        "next-chat",
        "previous-chat",
        "next-unread",
        "previous-unread",
        "mark-all-read",
        "go-to-chat",
        "back",
        "forward",
      ),
    },
    {
      title: rendererCopy["settings.shortcuts.group.chat"],
      rows: rows(
        "details",
        "find",
        "find-next",
        "find-previous",
        "copy-thread-id",
        "attach",
        "mark-unread",
        "pin",
        "mute",
        "archive",
      ),
    },
    { title: rendererCopy["command_menu.calls"], rows: rows("call-mute", "call-camera") },
  ];
}

/**
 * A full record, so a chordable command without a label fails the type check. The texts are read
 * once, when the module loads, and not again for each list.
 */
const COMMAND_LABELS: Readonly<Record<ChordableCommandId, string>> = {
  "open-settings": rendererCopy["settings.shortcuts.open_settings"],
  "show-shortcuts": rendererCopy["settings.shortcuts.show_shortcuts"],
  sidebar: rendererCopy["settings.shortcuts.sidebar"],
  widgets: rendererCopy["settings.shortcuts.widgets"],
  "command-menu": rendererCopy["command_menu.title"],
  search: rendererCopy["settings.shortcuts.search"],
  "new-chat": rendererCopy["settings.shortcuts.new_chat"],
  "next-workspace": rendererCopy["settings.shortcuts.next_workspace"],
  "previous-workspace": rendererCopy["settings.shortcuts.previous_workspace"],
  "next-chat": rendererCopy["settings.shortcuts.next_chat"],
  "previous-chat": rendererCopy["settings.shortcuts.previous_chat"],
  "next-unread": rendererCopy["settings.shortcuts.next_unread"],
  "previous-unread": rendererCopy["settings.shortcuts.previous_unread"],
  "mark-all-read": rendererCopy["threads.home.mark_all_read"],
  "go-to-chat": rendererCopy["settings.shortcuts.go_to_chat"],
  back: rendererCopy["settings.shortcuts.back"],
  forward: rendererCopy["settings.shortcuts.forward"],
  details: rendererCopy["settings.shortcuts.details"],
  find: rendererCopy["settings.shortcuts.find"],
  "find-next": rendererCopy["settings.shortcuts.find_next"],
  "find-previous": rendererCopy["settings.shortcuts.find_previous"],
  "copy-thread-id": rendererCopy["settings.shortcuts.copy_thread_id"],
  attach: rendererCopy["settings.shortcuts.attach"],
  "mark-unread": rendererCopy["settings.shortcuts.mark_unread"],
  pin: rendererCopy["settings.shortcuts.pin"],
  mute: rendererCopy["settings.shortcuts.mute"],
  archive: rendererCopy["settings.shortcuts.archive"],
  "call-mute": rendererCopy["settings.shortcuts.call_mute"],
  "call-camera": rendererCopy["settings.shortcuts.call_camera"],
};
