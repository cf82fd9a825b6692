import { type RefObject, use, useEffect, useState } from "react";
import { parseChord } from "@/packages/shortcuts/chord";
import { currentPlatform } from "@/renderer/design/foundation/current-platform";
import { useOwnerWindow } from "@/renderer/design/foundation/overlays/portal-container";
import type { ShortcutString } from "./chord";
import { type Registration, setHotkeys } from "./hotkey-engine";
import type { NothingCovers } from "./scope-stack";
import { ShortcutScopeContext, ShortcutsEnabledContext } from "./shortcut-scope";

export type HotkeyOptions = Readonly<{
  /** Where the key is heard; the whole window by default. An element that isn't there hears nothing. */
  target?: HTMLElement | RefObject<HTMLElement | null> | null;
  enabled?: boolean;
  preventDefault?: boolean;
  stopPropagation?: boolean;
  /** False runs the callback once for a held key. */
  repeats?: boolean;
  /** By default a field keeps its keys, except for chords with Control or Meta and those aimed at it. */
  inFields?: boolean;
  /** Fires under dialogs and menus, too. */
  nothingCovers?: NothingCovers;
}>;

export type Hotkey = Readonly<{
  hotkey: ShortcutString;
  callback(event: KeyboardEvent): void;
  options?: HotkeyOptions;
}>;

/**
 * Registers the hotkeys while the component is mounted. Neither the list nor a callback needs to be stable.
 * Throws on a text that is no chord, which would otherwise be a key that never works.
 */
export function useHotkeys(hotkeys: readonly Hotkey[]): void {
  const [owner] = useState(() => ({}));
  const scope = use(ShortcutScopeContext);
  const areEnabled = use(ShortcutsEnabledContext);
  const { document } = useOwnerWindow();

  // After every render, since a reference may hold another element by then.
  useEffect(() => {
    const registrations = hotkeys.flatMap(({ hotkey, callback, options = {} }): Registration[] => {
      const { enabled = true, preventDefault = true, stopPropagation = true, repeats = true } = options;
      const { target: aim = document, inFields, nothingCovers = false } = options;
      const target = aim && "current" in aim ? aim.current : aim;
      const chord = parseChord(hotkey, currentPlatform());
      if (!chord)
        throw new Error(`“${hotkey}” is no chord. A key without a name goes in brackets: “[Escape]”`);
      if (!areEnabled || !enabled || !target) return [];
      const manner = { preventDefault, stopPropagation, repeats, inFields, nothingCovers };
      return [{ chord, target, scope, callback, ...manner }];
    });
    setHotkeys(owner, registrations);
  });
  useEffect(() => () => setHotkeys(owner, []), [owner]);
}

export function useHotkey(
  hotkey: ShortcutString,
  callback: Hotkey["callback"],
  options?: HotkeyOptions,
): void {
  useHotkeys([{ hotkey, callback, options }]);
}
