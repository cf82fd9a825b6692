import { type KeyboardEvent, type RefObject, useEffect, useMemo, useRef } from "react";
import { DOUBLE_PRESS_MS } from "@/renderer/design/foundation/overlays/guard-presses";
import { isComposing } from "@/renderer/platform/localization/is-composing";

/** For a field that collects recipients. */
type TokenFieldKeys = Readonly<{ hasQuery: boolean; onEmptyEnter?(): void }>;

export type PickerKeys = Readonly<{
  /** The container of the rows. */
  rows: RefObject<HTMLDivElement | null>;
  onSearchKey(event: KeyboardEvent, options?: TokenFieldKeys): void;
  onRowsKey(event: KeyboardEvent): void;
}>;

/**
 * Lets the keyboard go from the search field to the rows and back. Enter takes the row that its list has marked as meant by the
 * query. Without one it leads to the first that isn't chosen yet, and the next Enter takes that.
 */
export function usePickerKeys(
  search?: RefObject<HTMLInputElement | null>,
  meant = "[data-meant]",
): PickerKeys {
  const rows = useRef<HTMLDivElement>(null);
  const keys = useMemo((): PickerKeys & Readonly<{ chooseLate(): void }> => {
    /** Of an Enter that came before the people. It still counts, unless the person goes on. */
    let early: Readonly<{ field: HTMLInputElement; query: string }> | undefined;
    /** When an Enter chose somebody, or led to them. Nothing follows from the second half of a double press. */
    let unseenSince = Number.NEGATIVE_INFINITY;

    const controls = () => [
      ...(rows.current?.querySelectorAll<HTMLElement>("button:enabled, input:enabled") ?? []),
    ];
    const isLoading = () => controls().length === 0 && rows.current?.querySelector("[role=status]");
    const findMeant = () => rows.current?.querySelector<HTMLElement>(meant);
    /** Whether the query names several. */
    const isUnclear = () => rows.current?.querySelector("[data-unclear]") != null;
    const isHasty = (event: KeyboardEvent) => event.repeat || event.timeStamp - unseenSince < DOUBLE_PRESS_MS;

    function takeOrLead(field: HTMLInputElement) {
      unseenSince = performance.now();
      const row = findMeant();
      if (row) return row.click();
      const first = controls().find((control) => !control.matches(":checked"));
      if (!first) return;
      // What is typed next looks for somebody else.
      field.select();
      first.focus();
    }

    return {
      rows,
      chooseLate() {
        if (!early || isLoading()) return;
        const { field, query } = early;
        early = undefined;
        if (field.value !== query || !field.matches(":focus")) return;
        unseenSince = performance.now();
        if (!isUnclear()) findMeant()?.click();
      },
      onSearchKey(event, options) {
        if (isComposing(event.nativeEvent)) return;
        early = undefined;
        if (event.key === "Enter") {
          event.preventDefault();
          if (isHasty(event)) return;
          const field = event.target as HTMLInputElement;
          if (options && !options.hasQuery) options.onEmptyEnter?.();
          else if (options && isLoading()) {
            early = { field, query: field.value };
            field.select();
          } else takeOrLead(field);
          return;
        }
        unseenSince = Number.NEGATIVE_INFINITY;
        if (event.key === "ArrowDown") {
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
        if (key === "Enter") {
          event.preventDefault();
          // A click leaves the focus on whom it chose, and an Enter after it takes nobody out again.
          if (isHasty(event) || row.matches(":checked")) return;
          unseenSince = performance.now();
          row.click();
          return;
        }
        unseenSince = Number.NEGATIVE_INFINITY;
        if (key === "ArrowDown" || key === "ArrowUp") {
          event.preventDefault();
          if (key === "ArrowDown") all[index + 1]?.focus();
          else (all[index - 1] ?? search?.current)?.focus();
        } else if (/^(\S|Backspace)$/u.test(key) && !ctrlKey && !metaKey) {
          search?.current?.focus();
        }
      },
    };
  }, [search, meant]);
  useEffect(keys.chooseLate);
  return keys;
}
