import { useEffect, useSyncExternalStore } from "react";
import type { CommandRegistry } from "@/renderer/design/foundation/shortcuts/command-registry";
import { onScopeChange } from "@/renderer/design/foundation/shortcuts/scope-stack";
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
  // A dialog, a menu or a question may cover some of them.
  const runnable = useSyncExternalStore(onScopeChange, () =>
    MENU_BAR_COMMAND_IDS.filter(commands.canRun).join(),
  );

  useEffect(() => menuBar?.attach(commands.run), [menuBar, commands]);
  useEffect(() => {
    const enabled = new Set(runnable.split(","));
    menuBar?.show({
      keys: Object.fromEntries(MENU_BAR_COMMAND_IDS.map((id) => [id, chordForCommand(keymap, id)])),
      enabled: MENU_BAR_COMMAND_IDS.filter((id) => enabled.has(id)),
      on: MENU_BAR_COMMAND_IDS.filter((id) => offered.get(id)),
      title,
    });
  }, [menuBar, keymap, offered, runnable, title]);
  return null;
}
