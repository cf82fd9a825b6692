import {
  type FocusEvent,
  type KeyboardEvent,
  type RefObject,
  useLayoutEffect,
  useMemo,
  useRef,
  useState,
} from "react";
import { focusElement, isFocusLost, tabStopsIn } from "@/renderer/design/composites/dialogs/focus";
import { isOwnEscape } from "@/renderer/design/composites/events/escape-key";
import { isFromPortal } from "@/renderer/design/composites/events/is-from-portal";
import { isFocusableChatListRow } from "@/renderer/pages/chat-list/model/chat-list-row";
import { nearestMessageField } from "@/renderer/pages/window-context/panes/use-keys-for-message";
import { cellKeyAt, rowElementIn } from "./row-elements";
import type { RowLayout } from "./row-layout";

/**
 * The list's one tab stop. Tab and the arrows walk from row to row, Home and End go to the ends, and Escape leaves.
 * The focus stays with its chat wherever that goes, and passes to a neighbour when the chat leaves.
 */
export function useRovingRowFocus(
  list: RefObject<HTMLElement | null>,
  layout: RowLayout,
  reveal: (key: string) => void,
  onLeaveUp?: () => void,
) {
  const [focusedKey, setFocusedKey] = useState<string>();
  const [request, setRequest] = useState<Readonly<{ key: string }>>();
  /** What has the focus, be it a row or an item of a row's menu. */
  const holder = useRef<Element>(undefined);
  const shown = useRef(layout);

  const first = focusableFrom(layout, 0, 1);
  const stop = layout.indexOf.get(focusedKey ?? "") ?? first;
  const firstKey = layout.keys[first];
  const tabStopKey = layout.keys[stop];
  const previousKey = layout.keys[focusableFrom(layout, stop - 1, -1)];
  const nextKey = layout.keys[focusableFrom(layout, stop + 1, 1)];
  const mounted = useMemo(
    () => [firstKey, previousKey, tabStopKey, nextKey].filter((key) => key !== undefined),
    [firstKey, previousKey, tabStopKey, nextKey],
  );

  /** The row may not be drawn yet. As the tab stop, it will be. */
  function focusRow(key: string) {
    setFocusedKey(key);
    setRequest({ key });
  }

  useLayoutEffect(() => {
    if (request) focusElement(rowElementIn(list.current, request.key));
  }, [list, request]);

  useLayoutEffect(() => {
    const before = shown.current;
    shown.current = layout;
    // A row that has left stays for its animation, inert.
    if (!holder.current || (holder.current.isConnected && !holder.current.closest("[inert]"))) return;
    const { ownerDocument } = holder.current;
    holder.current = undefined;
    if (focusedKey === undefined || !isFocusLost(ownerDocument)) return;
    const key = layout.indexOf.has(focusedKey) ? focusedKey : successorOf(focusedKey, before, layout);
    if (key !== undefined) focusRow(key);
  });

  function destinationOf({ key, shiftKey }: KeyboardEvent, from: number): number | undefined {
    if (key === "Tab")
      return shiftKey ? focusableFrom(layout, from - 1, -1) : focusableFrom(layout, from + 1, 1);
    if (shiftKey) return undefined;
    if (key === "ArrowUp") return focusableFrom(layout, from - 1, -1);
    if (key === "ArrowDown") return focusableFrom(layout, from + 1, 1);
    if (key === "Home") return focusableFrom(layout, 0, 1);
    if (key === "End") return focusableFrom(layout, layout.rows.length - 1, -1);
    return undefined;
  }

  return {
    tabStopKey,
    /** Always drawn, so that the focus has somewhere to be and to go. */
    mounted,

    onFocus(event: FocusEvent) {
      holder.current = event.target;
      const key = cellKeyAt(event.target);
      if (key !== undefined) setFocusedKey(key);
    },

    onBlur(event: FocusEvent) {
      // Neither a window that goes to the back nor a menu that closes takes the focus elsewhere.
      const { target, relatedTarget } = event;
      const stays = isFromPortal(event) ? !relatedTarget : target.ownerDocument.activeElement === target;
      if (!stays) holder.current = undefined;
    },

    onKeyDown(event: KeyboardEvent) {
      const target = event.target as HTMLElement;
      const from = layout.indexOf.get(cellKeyAt(target) ?? "");
      if (from === undefined || event.defaultPrevented || target.closest("[data-lifted]")) return;
      if (event.altKey || event.ctrlKey || event.metaKey) return;
      if (isOwnEscape(event)) return leave(event);
      if (event.key === "Tab" && hasControlBeside(target, event.shiftKey)) return;

      const to = destinationOf(event, from);
      if (to === undefined) return;
      const key = layout.keys[to];
      if (key !== undefined || event.key !== "Tab") event.preventDefault();
      if (key === undefined) {
        if (event.key === "ArrowUp") onLeaveUp?.();
        return;
      }
      reveal(key);
      focusRow(key);
    },
  };
}

/** The index of the nearest row that takes the focus, or -1. */
function focusableFrom({ rows }: RowLayout, start: number, step: 1 | -1): number {
  for (let index = start, row = rows[index]; row; index += step, row = rows[index]) {
    if (isFocusableChatListRow(row)) return index;
  }
  return -1;
}

/** The row that now stands where `key` stood, or the last one. */
function successorOf(key: string, before: RowLayout, after: RowLayout): string | undefined {
  const above = before.keys.slice(0, before.indexOf.get(key)).findLast((each) => after.indexOf.has(each));
  const place = (after.indexOf.get(above ?? "") ?? -1) + 1;
  return after.keys[focusableFrom(after, place, 1)] ?? after.keys[focusableFrom(after, place - 1, -1)];
}

/** Such as the buttons of a ringing row, which Tab must not skip. */
function hasControlBeside(target: HTMLElement, backwards: boolean): boolean {
  const stops = tabStopsIn(target.closest("[data-cell]") ?? target);
  return stops.includes(target) && target !== stops.at(backwards ? 0 : -1);
}

/** To the open chat, or to the control after the list, or else the one before it: nobody tabs through thousands of chats. */
function leave(event: KeyboardEvent) {
  const list = event.currentTarget;
  if (focusElement(nearestMessageField(list))) return event.preventDefault();
  const outside = tabStopsIn(list.ownerDocument.body).filter((stop) => !list.contains(stop));
  const next = outside.find((stop) => list.compareDocumentPosition(stop) & Node.DOCUMENT_POSITION_FOLLOWING);
  if (focusElement(next ?? outside.at(-1))) event.preventDefault();
}
