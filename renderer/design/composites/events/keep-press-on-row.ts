import { isStill } from "./is-still";

const ROWS = "a, button, [role=option]";

/**
 * A list runs on for a moment after the wheel, and so takes a row away from under a press, whose click then comes to the list
 * alone. It is for the row on which the press began. As the list's `ref`, or in an effect.
 */
export function keepPressOnRow(list: HTMLElement | null): (() => void) | undefined {
  if (!list) return undefined;
  const listening = new AbortController();
  const options = { capture: true, signal: listening.signal };
  let begun: PointerEvent | undefined;
  let row: Element | null = null;
  list.addEventListener(
    "pointerdown",
    (event) => {
      begun = event;
      row = (event.target as Element).closest(ROWS);
    },
    options,
  );
  list.addEventListener(
    "click",
    (event) => {
      const hasSlidAway = event.detail > 0 && !(event.target as Element).closest(ROWS);
      if (!hasSlidAway || !begun || !row || !isStill(begun, event)) return;
      event.stopPropagation();
      row.dispatchEvent(new MouseEvent("click", event));
    },
    options,
  );
  return () => listening.abort();
}
