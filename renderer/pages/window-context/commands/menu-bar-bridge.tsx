import { useEffect } from "react";
import type { CommandRegistry } from "@/renderer/design/foundation/shortcuts/command-registry";
import type { MenuBar } from "@/renderer/platform/host/menu-bar";
import { useStore } from "@/renderer/platform/state/use-store";
import { chordForCommand, type Keymap } from "./keymap";
import { MENU_BAR_COMMAND_IDS } from "./workspace-commands";

type Props = Readonly<{
  menuBar: MenuBar | undefined;
  commands: CommandRegistry;
  keymap: Keymap;
  /** Of the open chat. It becomes the window's. */
  title: string | null;
}>;

/** Keeps the system's menu bar in step with the window. A component, so that an offer renders nothing but this. */
export function MenuBarBridge({ menuBar, commands, keymap, title }: Props) {
  const offered = useStore(commands);

  useEffect(() => menuBar?.attach(commands.run), [menuBar, commands]);
  useEffect(() => {
    menuBar?.show({
      keys: Object.fromEntries(MENU_BAR_COMMAND_IDS.map((id) => [id, chordForCommand(keymap, id)])),
      enabled: MENU_BAR_COMMAND_IDS.filter((id) => offered.has(id)),
      on: MENU_BAR_COMMAND_IDS.filter((id) => offered.get(id)),
      title,
    });
  }, [menuBar, keymap, offered, title]);
  return null;
}
