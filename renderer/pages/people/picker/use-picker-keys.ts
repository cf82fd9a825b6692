import { useQueryClient } from "@tanstack/react-query";
import { type KeyboardEvent, type RefObject, useEffect, useMemo, useRef } from "react";
import { DOUBLE_PRESS_MS } from "@/renderer/design/foundation/overlays/guard-presses";
import { isComposing } from "@/renderer/platform/localization/is-composing";
import type { Person } from "@/renderer/platform/people/person";
import { knownPeople } from "@/renderer/threads/members/known-people";
import { hasWords, wordsOf } from "@/renderer/threads/members/use-named";

/** For a field that collects recipients, where Enter chooses the first match that isn't chosen yet. */
type TokenFieldKeys = Readonly<{ hasQuery: boolean; onEmptyEnter?(): void }>;

export type PickerKeys = Readonly<{
  /** The container of the rows. */
  rows: RefObject<HTMLDivElement | null>;
  onSearchKey(event: KeyboardEvent, options?: TokenFieldKeys): void;
  onRowsKey(event: KeyboardEvent): void;
}>;

/** Lets the keyboard go from the search field to the rows and back. */
export function usePickerKeys(search?: RefObject<HTMLInputElement | null>): PickerKeys {
  const rows = useRef<HTMLDivElement>(null);
  const people = knownPeople(useQueryClient());
  const keys = useMemo((): PickerKeys & Readonly<{ chooseLate(): void }> => {
    /** Of an Enter that came before the people. It still counts, unless the person goes on. */
    let early: Readonly<{ field: HTMLInputElement; query: string }> | undefined;
    let choseLateAt = Number.NEGATIVE_INFINITY;

    const controls = () => [
      ...(rows.current?.querySelectorAll<HTMLElement>("button:enabled, input:enabled") ?? []),
    ];
    const isLoading = () => controls().length === 0 && rows.current?.querySelector("[role=status]");
    const choices = () =>
      controls().filter((control) => control.matches("input[type=checkbox]:not(:checked)"));

    function chooseFirst(options: TokenFieldKeys | undefined) {
      if (!options) controls()[0]?.click();
      else if (options.hasQuery) choices()[0]?.click();
      else options.onEmptyEnter?.();
    }

    return {
      rows,
      chooseLate() {
        if (!early || isLoading()) return;
        const { field, query } = early;
        early = undefined;
        if (field.value !== query || !field.matches(":focus")) return;
        const named = choices().find((row) => isNamed(row, query, people));
        if (named) choseLateAt = performance.now();
        named?.click();
      },
      onSearchKey(event, options) {
        if (isComposing(event.nativeEvent)) return;
        early = undefined;
        if (event.key === "Enter") {
          event.preventDefault();
          // Whoever has seen nothing happen presses again.
          if (event.repeat || event.timeStamp - choseLateAt < DOUBLE_PRESS_MS) return;
          if (options?.hasQuery && isLoading()) {
            const field = event.target as HTMLInputElement;
            early = { field, query: field.value };
            // What is typed next looks for somebody else.
            field.select();
          } else chooseFirst(options);
        } else if (event.key === "ArrowDown") {
          event.preventDefault();
          controls()[0]?.focus();
        }
      },
      onRowsKey(event) {
        if (event.key !== "ArrowDown" && event.key !== "ArrowUp") return;
        const all = controls();
        const index = all.indexOf(event.target as HTMLElement);
        if (index < 0) return;
        event.preventDefault();
        if (event.key === "ArrowDown") all[index + 1]?.focus();
        else (all[index - 1] ?? search?.current)?.focus();
      },
    };
  }, [search, people]);
  useEffect(keys.chooseLate);
  return keys;
}

/** Whether the query names whom the row offers. Somebody whom only their username has found can be a stranger. */
function isNamed(row: HTMLElement, query: string, people: ReadonlyMap<string, Person>): boolean {
  const displayName = row.ariaLabelledByElements?.[0]?.textContent ?? "";
  const username = row.ariaDescribedByElements?.[0]?.textContent ?? "";
  const isKnown =
    !username.startsWith("@") || [...people.values()].some((each) => `@${each.username}` === username);
  return isKnown && hasWords({ displayName, username }, wordsOf(query));
}
