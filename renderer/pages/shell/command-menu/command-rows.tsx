/*
 * Builds the menu's rows for commands, in the order of COMMAND_MENU_ITEMS. An item yields a row
 * only if the offered commands hold it and the title it bears now matches the needle.
 */
import { namesMatch } from "@/renderer/chat/model/thread-names";
import type {
  CommandRegistry,
  OfferedCommands,
} from "@/renderer/design/foundation/shortcuts/command-registry";
import { COMMAND_MENU_ITEMS } from "@/renderer/pages/window-context/commands/command-menu-items";
import { chordForCommand, type Keymap } from "@/renderer/pages/window-context/commands/keymap";
import type { ResultRow } from "./result-row";

/** The commands that can run now and whose present name matches the needle, which is a `searchKey`. */
export function commandRows(
  offered: OfferedCommands,
  keymap: Keymap,
  needle: string,
  run: CommandRegistry["run"],
): ResultRow[] {
  return COMMAND_MENU_ITEMS.flatMap(({ command, checks, ...item }): ResultRow[] => {
    const isOn = offered.get(command);
    // The value false still means offered, only switched off, so the test is for undefined and not
    // for a falsy value.
    if (isOn === undefined) return [];
    // A command that is on and has no labelOn keeps its plain label, and the search sees only the
    // title chosen here.
    const title = (isOn && item.labelOn) || item.label;
    if (!namesMatch([title], needle)) return [];
    const Icon = (isOn && item.iconOn) || item.icon;
    return [
      {
        key: command,
        icon: <Icon size={16} />,
        title,
        chord: chordForCommand(keymap, command) ?? undefined,
        current: isOn && checks,
        tap: { id: "command", properties: { command_id: command } },
        run: () => run(command),
      },
    ];
  });
}
