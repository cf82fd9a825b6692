import { type KeyboardEvent, type RefObject, useMemo, useRef } from "react";
import { isComposing } from "@/renderer/platform/localization/is-composing";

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
  return useMemo(() => {
    const controls = () => [
      ...(rows.current?.querySelectorAll<HTMLElement>("button:enabled, input:enabled") ?? []),
    ];

    function chooseFirst(options: TokenFieldKeys | undefined) {
      if (!options) controls()[0]?.click();
      else if (options.hasQuery)
        controls()
          .find((control) => control.matches("input[type=checkbox]:not(:checked)"))
          ?.click();
      else options.onEmptyEnter?.();
    }

    return {
      rows,
      onSearchKey(event, options) {
        if (isComposing(event.nativeEvent)) return;
        if (event.key === "Enter") {
          event.preventDefault();
          if (!event.repeat) chooseFirst(options);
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
  }, [search]);
}
