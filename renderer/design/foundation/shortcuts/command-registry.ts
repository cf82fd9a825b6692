import { createObservableValue, type Observable } from "@/renderer/platform/state/observable";
import { haveSameEntries } from "@/renderer/platform/state/shallow-equality";
import type { ShortcutString } from "./chord";
import { hasKeyboard } from "./scope-stack";

export type CommandShortcut = Readonly<{
  /** The id under which menus run it. Without one it is only a key. */
  command?: string;
  /** Null for a command that only menus run. */
  chord: ShortcutString | null;
  run(): void;
  enabled?: boolean;
  /** The state of a command that toggles. */
  on?: boolean;
  repeats?: boolean;
}>;

/** Every command that can run now, with whether it is on. */
export type OfferedCommands = ReadonlyMap<string, boolean>;

export type CommandRegistry = Observable<OfferedCommands> &
  Readonly<{
    /** Replaces the owner's entries. It keeps its place among the owners while it has any. */
    offer(owner: unknown, entries: readonly CommandShortcut[]): void;
    /** Runs the entry offered last, unless a dialog or a menu has the keyboard. */
    run(command: string): void;
  }>;

/** What the screens of one window can do, for the menu bar and the command menu. */
export function createCommandRegistry(): CommandRegistry {
  const byOwner = new Map<unknown, readonly (readonly [string, CommandShortcut])[]>();
  const { getSnapshot, subscribe, set } = createObservableValue<OfferedCommands>(new Map());
  let winners = new Map<string, CommandShortcut>();

  return {
    getSnapshot,
    subscribe,
    offer(owner, entries) {
      const counting = entries.flatMap((entry) =>
        entry.command !== undefined && entry.enabled !== false ? [[entry.command, entry] as const] : [],
      );
      if (counting.length > 0) byOwner.set(owner, counting);
      else byOwner.delete(owner);

      winners = new Map([...byOwner.values()].flat());
      const offered = new Map([...winners].map(([command, { on = false }]) => [command, on]));
      if (!haveSameEntries(offered, getSnapshot())) set(offered);
    },
    run(command) {
      if (hasKeyboard(undefined)) winners.get(command)?.run();
    },
  };
}
