import { createContext, use, useEffect, useState } from "react";
import type { CommandArea, CommandRegistry, CommandShortcut } from "./command-registry";
import { ShortcutsEnabledContext } from "./shortcut-scope";
import { useHotkeys } from "./use-hotkeys";

export const CommandRegistryContext = createContext<CommandRegistry | undefined>(undefined);

export const CommandAreaContext = createContext<CommandArea | undefined>(undefined);

/** Makes the entries run by their chords and offers them to the window's menus, while the component is mounted. */
export function useCommandShortcuts(entries: readonly CommandShortcut[], given?: CommandRegistry): void {
  const [owner] = useState(() => ({}));
  const surrounding = use(CommandRegistryContext);
  const registry = given ?? surrounding;
  const area = use(CommandAreaContext);
  const areEnabled = use(ShortcutsEnabledContext);

  useHotkeys(
    entries.flatMap((entry) => {
      const { command, chord, run, enabled, repeats = false, nothingCovers } = entry;
      const options = { enabled, repeats, inFields: true, stopPropagation: false, nothingCovers };
      // A chord is heard by all who answer its command.
      const isChosen = () => !registry || command === undefined || registry.entryFor(command) === entry;
      return chord === null ? [] : [{ hotkey: chord, callback: () => isChosen() && run(), options }];
    }),
  );
  useEffect(
    () => registry?.offer(owner, areEnabled ? entries : [], area),
    [registry, owner, entries, area, areEnabled],
  );
  useEffect(() => () => registry?.offer(owner, []), [registry, owner]);
}
