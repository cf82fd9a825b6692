import { createContext, use, useEffect, useState } from "react";
import type { CommandRegistry, CommandShortcut } from "./command-registry";
import { ShortcutsEnabledContext } from "./shortcut-scope";
import { useHotkeys } from "./use-hotkeys";

export const CommandRegistryContext = createContext<CommandRegistry | undefined>(undefined);

/** Makes the entries run by their chords and offers them to the window's menus, while the component is mounted. */
export function useCommandShortcuts(entries: readonly CommandShortcut[], given?: CommandRegistry): void {
  const [owner] = useState(() => ({}));
  const surrounding = use(CommandRegistryContext);
  const registry = given ?? surrounding;
  const areEnabled = use(ShortcutsEnabledContext);

  useHotkeys(
    entries.flatMap(({ chord, run, enabled, repeats = false }) => {
      const options = { enabled, repeats, inFields: true, stopPropagation: false };
      return chord === null ? [] : [{ hotkey: chord, callback: () => run(), options }];
    }),
  );
  useEffect(() => registry?.offer(owner, areEnabled ? entries : []), [registry, owner, entries, areEnabled]);
  useEffect(() => () => registry?.offer(owner, []), [registry, owner]);
}
