import { type RefObject, useCallback, useEffect, useLayoutEffect, useRef, useState } from "react";
import { canTakeFocus, isFocusLost, tabStopsIn } from "@/renderer/design/composites/dialogs/focus";

type Place = Readonly<{ element: HTMLElement; row: number; button: number }>;

/** What moves up into a gap: rows with their buttons, or the next button where rows stay without theirs. */
type Moving = "li" | "button:enabled";

/**
 * Keeps the keyboard in a list whose rows go away: the focus passes to the same button of the row that moves up, and
 * after the last one to `container`, or to what follows where nothing of that is left to see. The result is the
 * `finalFocus` for a question that was asked from a row.
 */
export function useFocusSuccessor(
  container: RefObject<HTMLElement | null>,
  moving: Moving = "li",
): () => HTMLElement | null {
  const last = useRef<Place>(undefined);
  const successor = useCallback(
    () =>
      (container.current && last.current && holderOf(last.current, container.current, moving)) ??
      placeAt(container.current),
    [container, moving],
  );
  // It may come only with its first row.
  const [list, setList] = useState<HTMLElement | null>(null);
  useLayoutEffect(() => {
    setList(container.current);
    if (container.current?.hasAttribute("tabindex") === false) container.current.tabIndex = -1;
  });

  useEffect(() => {
    if (!list) return;
    const remember = () => {
      const element = list.querySelector<HTMLElement>(":focus");
      last.current = element ? placeOf(element, list, moving) : undefined;
    };
    // Lost focus falls to the body, or to the dialog around the list.
    const passOn = () => {
      const { ownerDocument } = list;
      if (isFocusLost(ownerDocument) || ownerDocument.activeElement?.contains(list)) successor()?.focus();
    };
    const removals = new MutationObserver(() => {
      if (!last.current) return;
      if (list.contains(last.current.element)) {
        last.current = placeOf(last.current.element, list, moving);
        return;
      }
      passOn();
      // A dialog that has lost its focus takes it once more in the next frame.
      requestAnimationFrame(passOn);
    });
    // What opens with the list takes the focus before this listens.
    remember();
    list.addEventListener("focusin", remember);
    removals.observe(list, { childList: true, subtree: true });
    return () => {
      list.removeEventListener("focusin", remember);
      removals.disconnect();
    };
  }, [list, moving, successor]);

  return successor;
}

function placeOf(element: HTMLElement, list: Element, moving: Moving): Place {
  const rows = [...list.querySelectorAll<HTMLElement>(moving)];
  const row = rows.findIndex((each) => each.contains(element));
  return { element, row, button: buttonsOf(rows[row]).indexOf(element) };
}

function holderOf({ element, row, button }: Place, list: Element, moving: Moving): HTMLElement | undefined {
  if (canTakeFocus(element)) return element;
  const rows = [...list.querySelectorAll<HTMLElement>(moving)];
  const buttons = buttonsOf(rows[Math.min(row, rows.length - 1)]);
  return buttons[button] ?? buttons[0];
}

function placeAt(list: HTMLElement | null): HTMLElement | null {
  if (list?.offsetHeight !== 0) return list;
  const around = list.parentElement?.closest("[tabindex]") ?? list.ownerDocument.body;
  const isNext = (stop: Element) => list.compareDocumentPosition(stop) & Node.DOCUMENT_POSITION_FOLLOWING;
  return tabStopsIn(around).find(isNext) ?? list;
}

function buttonsOf(row: HTMLElement | undefined): HTMLElement[] {
  if (!row) return [];
  return row.matches("button") ? [row] : [...row.querySelectorAll("button")];
}
