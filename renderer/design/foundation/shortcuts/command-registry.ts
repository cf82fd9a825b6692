import type { RefObject } from "react";
import { createObservableValue, type Observable } from "@/renderer/platform/state/observable";
import { haveSameEntries } from "@/renderer/platform/state/shallow-equality";
import type { ShortcutString } from "./chord";
import { isUncovered, type NothingCovers } from "./scope-stack";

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
  /** It runs whatever covers the window or has the keyboard. */
  nothingCovers?: NothingCovers;
  /** All others that answer the command stay out of it, also while this one can't run. */
  overrules?: boolean;
}>;

/** Every command that can run now, with whether it is on. */
export type OfferedCommands = ReadonlyMap<string, boolean>;

/** For what a screen has twice, such as a second composer: its commands are for whoever has the focus in here. */
export type CommandArea = RefObject<HTMLElement | null>;

export type CommandRegistry = Observable<OfferedCommands> &
  Readonly<{
    /** Replaces the owner's entries. It keeps its place among the owners while it has any. */
    offer(owner: unknown, entries: readonly CommandShortcut[], area?: CommandArea): void;
    /** False also while a dialog or a menu has the keyboard and covers the command's entry. */
    canRun(command: string): boolean;
    /** Runs the command's entry, if it can. */
    run(command: string): void;
    /** Of several, the one whose area has the focus; then the last without an area; then any. */
    entryFor(command: string): CommandShortcut | undefined;
  }>;

type Offer = Readonly<{ command: string; entry: CommandShortcut; area?: CommandArea }>;

/** What the screens of one window can do, for the menu bar and the command menu. */
export function createCommandRegistry(): CommandRegistry {
  const byOwner = new Map<unknown, readonly Offer[]>();
  const { getSnapshot, subscribe, set } = createObservableValue<OfferedCommands>(new Map());
  const offers = () => {
    const all = [...byOwner.values()].flat();
    const overruled = new Set(all.flatMap(({ command, entry }) => (entry.overrules ? command : [])));
    return all.filter(
      ({ command, entry }) => entry.enabled !== false && (entry.overrules || !overruled.has(command)),
    );
  };

  return {
    getSnapshot,
    subscribe,
    offer(owner, entries, area) {
      const counting = entries.flatMap((entry) =>
        entry.command !== undefined && (entry.enabled !== false || entry.overrules)
          ? { command: entry.command, entry, area }
          : [],
      );
      if (counting.length > 0) byOwner.set(owner, counting);
      else byOwner.delete(owner);

      const offered = new Map(offers().map(({ command, entry: { on = false } }) => [command, on]));
      if (!haveSameEntries(offered, getSnapshot())) set(offered);
    },
    canRun: (command) => uncoveredEntryFor(command) !== undefined,
    run: (command) => uncoveredEntryFor(command)?.run(),
    entryFor,
  };

  function uncoveredEntryFor(command: string): CommandShortcut | undefined {
    const entry = entryFor(command);
    return isUncovered(undefined, entry?.nothingCovers) ? entry : undefined;
  }

  function entryFor(command: string): CommandShortcut | undefined {
    const some = offers().filter((offer) => offer.command === command);
    const chosen =
      some.findLast(({ area }) => hasFocus(area?.current)) ??
      some.findLast(({ area }) => !area) ??
      some.at(-1);
    return chosen?.entry;
  }
}

function hasFocus(element: HTMLElement | null | undefined): boolean {
  return element?.contains(element.ownerDocument.activeElement) ?? false;
}
