import { type FocusEvent, type KeyboardEvent, useEffect, useLayoutEffect, useRef } from "react";
import { flushSync } from "react-dom";
import { isFocusLost } from "@/renderer/design/composites/dialogs/focus";
import { isOwnEscape } from "@/renderer/design/composites/events/escape-key";
import { isFromPortal } from "@/renderer/design/composites/events/is-from-portal";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { isComposing } from "@/renderer/platform/localization/is-composing";
import type { RowMotionPlan } from "@/renderer/transcript/motion/use-row-motion";
import type { TranscriptRow } from "@/renderer/transcript/rows/transcript-row";
import type { DrawnRows } from "./drawn-window";
import type { ListController } from "./list-controller";

/** What takes the focus for a message. */
export const MESSAGE = "[data-message-row]";
const CONTROLS = "a[href], button, input, select, textarea, summary, iframe, [controls], [tabindex]";
const PASSED_KINDS: ReadonlySet<string> = new Set(["dateSeparator", "unreadDivider", "working", "typing"]);
/** How much of a message must show above the dock for it to count as in view. */
const GLIMPSE_PX = 40;

/**
 * Makes all messages one stop for Tab: the scroller, then one message, then that message's controls, then whatever
 * follows the list. The arrows move between the messages.
 */
export function useMessageFocus(
  list: ListController,
  drawn: DrawnRows,
  motionOf: RowMotionPlan["motionOf"],
  onLeave: (() => void) | undefined,
) {
  const { geometry, surface } = list;
  /** Stands after the list, where Tab leaves it and Shift+Tab comes in. */
  const doorRef = useRef<HTMLDivElement>(null);
  const state = useRef({ key: "", hasFocus: false, drawn }).current;

  const isStop = (row?: TranscriptRow) =>
    !!row && !PASSED_KINDS.has(row.kind) && motionOf(row.key) !== "leaves";

  function focusRow(key: string | undefined): boolean {
    const message = key ? surface.rowElement(key)?.querySelector<HTMLElement>(MESSAGE) : undefined;
    message?.focus({ preventScroll: true });
    return !!message;
  }

  function focusInView(): boolean {
    const { top, height } = list.clearView();
    const inView = drawn.items.filter(({ index, row }) => {
      const glimpse = Math.min(GLIMPSE_PX, geometry.heightOf(index));
      return (
        isStop(row) && geometry.topOf(index + 1) > top && geometry.topOf(index) + glimpse <= top + height
      );
    });
    return focusRow((inView.find(({ row }) => row.key === state.key) ?? inView.at(-1))?.row.key);
  }

  /** The beginning of a chat can have a button above all messages. */
  function focusHead(): boolean {
    const [control] = controlsIn(surface.headRef.current);
    if (!control || list.clearView().top > -GLIMPSE_PX) return false;
    control.focus({ preventScroll: true });
    return true;
  }

  function moveFocus(from: number, step: 1 | -1) {
    const rows = geometry.rows();
    let index = from;
    while (rows[index] && !isStop(rows[index])) index += step;
    if (rows[index]) {
      flushSync(() => list.reveal(index));
      focusRow(rows[index]?.key);
    }
    if (step > 0 || from === rows.length - 1) list.followIfAtEnd();
  }

  function onArrow(event: KeyboardEvent) {
    const index = drawn.items.find(({ row }) => row.key === state.key)?.index;
    if (index === undefined || event.shiftKey) return;
    if (event.key === "ArrowUp") moveFocus(index - 1, -1);
    else if (event.key === "ArrowDown") moveFocus(index + 1, 1);
    else if (event.key === "Home") moveFocus(0, 1);
    else if (event.key === "End") moveFocus(geometry.rows().length - 1, -1);
    else return;
    event.preventDefault();
    list.noteHandScroll();
  }

  function onTab(event: KeyboardEvent, target: HTMLElement) {
    const message = target.closest<HTMLElement>(MESSAGE);
    const hasControl = (side: number) =>
      controlsIn(message).some((control) => target.compareDocumentPosition(control) & side);

    if (event.shiftKey) {
      if (!message || hasControl(Node.DOCUMENT_POSITION_PRECEDING)) return;
      event.preventDefault();
      (target === message ? surface.scrollerRef.current : message)?.focus({ preventScroll: true });
    } else if (target === surface.scrollerRef.current && (focusHead() || focusInView()))
      event.preventDefault();
    else if (surface.headRef.current?.contains(target) && focusInView()) event.preventDefault();
    else if (!hasControl(Node.DOCUMENT_POSITION_FOLLOWING)) passOtherRows(event);
  }

  function passOtherRows(event: KeyboardEvent) {
    const [underRows] = controlsIn(surface.tailRef.current);
    if (underRows && underRows !== event.target) {
      event.preventDefault();
      return underRows.focus();
    }
    // The browser goes on from there.
    doorRef.current?.focus({ preventScroll: true });
    list.followIfAtEnd();
  }

  /** Many a control goes or is disabled with its press. The focus would fall on the page, and passes to the message. */
  const controlWatch = useRef<MutationObserver>(undefined);
  useEffect(() => () => controlWatch.current?.disconnect(), []);

  function watchControl(key: string, control: Element) {
    controlWatch.current?.disconnect();
    const row = surface.rowElement(key);
    if (!row?.contains(control) || control.matches(MESSAGE)) return;
    const watch = new MutationObserver(() => {
      if (control.isConnected && !control.matches(":disabled")) return;
      watch.disconnect();
      // A disabled control has the focus until the next frame.
      const { ownerDocument } = control;
      if (ownerDocument.activeElement === control || isFocusLost(ownerDocument)) focusRow(key);
    });
    watch.observe(row, { childList: true, subtree: true, attributeFilter: ["disabled"] });
    controlWatch.current = watch;
  }

  const focus = useStableCallback(() => {
    if (!focusInView()) surface.scrollerRef.current?.focus({ preventScroll: true });
  });

  // A row that leaves is inert from this commit on, and would drop the focus on the page.
  useLayoutEffect(() => {
    const before = state.drawn.items.map(({ row }) => row);
    state.drawn = drawn;
    const stays = (row: TranscriptRow) => isStop(row) && surface.rowElement(row.key) !== undefined;
    const at = before.findIndex((row) => row.key === state.key);
    const focused = before[at];
    if (!focused || stays(focused)) return;
    const neighbour = before.slice(at).find(stays) ?? before.slice(0, at).findLast(stays);
    state.key = neighbour?.key ?? "";
    if (state.hasFocus && !focusRow(state.key)) focus();
  });

  return {
    focus,
    /** Also hears of the popups and dialogs that the row has opened, which go with it. */
    onRowFocus: useStableCallback((key: string, target: Element) => {
      state.key = key;
      state.hasFocus = true;
      list.drawn.hold("focus", [key]);
      watchControl(key, target);
    }),
    scrollerHandlers: {
      onKeyDown(event: KeyboardEvent) {
        if (isOwnEscape(event) && onLeave) {
          event.preventDefault();
          list.followIfAtEnd();
          return onLeave();
        }
        if (isFromPortal(event) || event.defaultPrevented || event.metaKey || event.ctrlKey || event.altKey)
          return;
        if (isComposing(event.nativeEvent)) return;
        const target = event.target as HTMLElement;
        if (event.key === "Tab") onTab(event, target);
        else if (target.matches(MESSAGE)) onArrow(event);
      },
      onBlur({ target }: FocusEvent) {
        // When it is the window that loses the focus, the element keeps it.
        state.hasFocus = target.ownerDocument.activeElement === target;
      },
    },
    doorProps: {
      ref: doorRef,
      tabIndex: 0,
      onFocus({ relatedTarget }: FocusEvent) {
        if (!surface.scrollerRef.current?.contains(relatedTarget)) focus();
      },
    },
  };
}

function controlsIn(parent: Element | null): HTMLElement[] {
  return [...(parent?.querySelectorAll<HTMLElement>(CONTROLS) ?? [])].filter(
    (control) =>
      control.tabIndex >= 0 &&
      !control.matches(":disabled, [inert], [inert] *") &&
      control.checkVisibility({ visibilityProperty: true }),
  );
}
