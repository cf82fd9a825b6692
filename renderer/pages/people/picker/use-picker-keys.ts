import { type KeyboardEvent, type RefObject, useEffect, useMemo, useRef } from "react";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { DOUBLE_PRESS_MS } from "@/renderer/design/foundation/overlays/guard-presses";
import { isComposing } from "@/renderer/platform/localization/is-composing";
import type { Person } from "@/renderer/platform/people/person";
import { hasWords, wordsOf } from "@/renderer/threads/members/use-named";

/** For a field that collects recipients, where Enter chooses the first match that isn't chosen yet. */
type TokenFieldKeys = Readonly<{ hasQuery: boolean; onEmptyEnter?(): void }>;

export type PickerKeys = Readonly<{
  /** The container of the rows. */
  rows: RefObject<HTMLDivElement | null>;
  onSearchKey(event: KeyboardEvent, options?: TokenFieldKeys): void;
  onRowsKey(event: KeyboardEvent): void;
}>;

/**
 * Lets the keyboard go from the search field to the rows and back. Enter takes whom the query names, and only leads to anybody
 * else: they can be a stranger, or have these letters somewhere in their name.
 */
export function usePickerKeys(
  search?: RefObject<HTMLInputElement | null>,
  /** Whom only their username has found. */
  stranger?: Pick<Person, "username">,
): PickerKeys {
  const rows = useRef<HTMLDivElement>(null);
  const isStranger = useStableCallback((handle: string) => handle === `@${stranger?.username}`);
  const keys = useMemo((): PickerKeys & Readonly<{ chooseLate(): void }> => {
    /** Of an Enter that came before the people. It still counts, unless the person goes on. */
    let early: Readonly<{ field: HTMLInputElement; query: string }> | undefined;
    /** When somebody was chosen who may be a surprise. Nothing is submitted by the second half of a double press. */
    let unseenSince = Number.NEGATIVE_INFINITY;
    let ledAt = Number.NEGATIVE_INFINITY;

    const controls = () => [
      ...(rows.current?.querySelectorAll<HTMLElement>("button:enabled, input:enabled") ?? []),
    ];
    const isLoading = () => controls().length === 0 && rows.current?.querySelector("[role=status]");
    const choices = () =>
      controls().filter((control) => control.matches("input[type=checkbox]:not(:checked)"));

    function chooseNamed(query: string, options: TokenFieldKeys | undefined) {
      if (query.trim() === "") return options?.onEmptyEnter?.();
      const offered = options ? choices() : controls();
      const namedBy = (begins: boolean) => offered.filter((row) => isNamed(row, query, isStranger, begins));
      const whole = namedBy(false);
      const named = whole.length > 0 ? whole : namedBy(true);
      const [first] = offered;
      const [row = first] = named;
      // Among those who are chosen it shows who it was. Where the pick is all, nobody else may bear the name or have come late.
      const isMeant = options ? named.length > 0 : named.length === 1 && row === first;
      if (!isMeant) return leadTo(row);
      if (named.length > 1) unseenSince = performance.now();
      row?.click();
    }

    function leadTo(row: HTMLElement | undefined) {
      if (!row) return;
      ledAt = performance.now();
      search?.current?.select();
      row.focus();
    }

    return {
      rows,
      chooseLate() {
        if (!early || isLoading()) return;
        const { field, query } = early;
        early = undefined;
        if (field.value !== query || !field.matches(":focus")) return;
        const named = choices().find((row) => isNamed(row, query, isStranger, false));
        if (named) unseenSince = performance.now();
        named?.click();
      },
      onSearchKey(event, options) {
        if (isComposing(event.nativeEvent)) return;
        early = undefined;
        if (event.key !== "Enter") unseenSince = Number.NEGATIVE_INFINITY;
        if (event.key === "Enter") {
          event.preventDefault();
          // Whoever has seen nothing happen presses again.
          if (event.repeat || event.timeStamp - unseenSince < DOUBLE_PRESS_MS) return;
          const field = event.target as HTMLInputElement;
          if (options?.hasQuery && isLoading()) {
            early = { field, query: field.value };
            // What is typed next looks for somebody else.
            field.select();
          } else chooseNamed(field.value, options);
        } else if (event.key === "ArrowDown") {
          event.preventDefault();
          controls()[0]?.focus();
        }
      },
      onRowsKey(event) {
        const all = controls();
        const row = event.target as HTMLElement;
        const index = all.indexOf(row);
        if (index < 0) return;
        const { key, ctrlKey, metaKey } = event;
        if (/^(\S|Backspace)$/u.test(key) && !ctrlKey && !metaKey) {
          // It looks for somebody else.
          search?.current?.focus();
        } else if (/^(Enter| )$/.test(key) && event.timeStamp - ledAt < DOUBLE_PRESS_MS) {
          event.preventDefault();
        } else if (key === "Enter" && row.matches("input")) {
          event.preventDefault();
          if (!event.repeat) row.click();
        } else if (key === "ArrowDown" || key === "ArrowUp") {
          event.preventDefault();
          if (key === "ArrowDown") all[index + 1]?.focus();
          else (all[index - 1] ?? search?.current)?.focus();
        }
      },
    };
  }, [search, isStranger]);
  useEffect(keys.chooseLate);
  return keys;
}

/**
 * Whether the query names whom the row offers: by their names, whole or as far as one has typed them, by a number, or by their
 * username after an "@". Without that, a username may be meant for the name of somebody else.
 */
function isNamed(
  row: HTMLElement,
  query: string,
  isStranger: (handle: string) => boolean,
  begins: boolean,
): boolean {
  const texts = (row.closest("label") ?? row).querySelectorAll("bdi");
  const [displayName = "", username = ""] = Array.from(texts, ({ textContent }) => textContent ?? "");
  const handle = query.trim().toLowerCase();
  if (handle.startsWith("@")) return username.toLowerCase() === handle;
  const words = wordsOf(query);
  const isNumber = words.length > 0 && words.every((word) => /^\d+$/.test(word));
  return (
    !isStranger(username) && ((begins && isNumber) || hasWords({ displayName, username }, words, begins))
  );
}
