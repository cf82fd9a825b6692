import { type FocusEvent, type KeyboardEvent, type RefObject, useEffect, useRef } from "react";
import { focusElement } from "@/renderer/design/composites/dialogs/focus";
import { isEscape } from "@/renderer/design/composites/events/escape-key";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { countEnterFromNow } from "@/renderer/design/foundation/overlays/guard-presses";
import { isComposing } from "@/renderer/platform/localization/is-composing";
import { MESSAGE_FIELD } from "@/renderer/platform/message-field";
import { leadTypingTo } from "@/renderer/platform/typing-ahead";

type Needs = Readonly<{
  field: RefObject<HTMLInputElement | null>;
  query: string;
  /** More may be found than is shown. */
  isSearching: boolean;
  openThreadId: string | undefined;
}>;

/**
 * What the search's keys do beside typing: Enter opens the first result, ↓ leads to the list, and Escape, once there is
 * nothing to clear, to where the person wrote in the open chat. Returns the same functions for the window's life.
 */
export function useSearchKeys({ field, query, isSearching, openThreadId }: Needs) {
  /** What Enter was pressed for before anything was found. */
  const awaited = useRef<string>(undefined);
  /** It may be that of a reply, beside the chat's own. */
  const writtenIn = useRef<Element>(undefined);

  useEffect(() => {
    if (awaited.current === undefined) return;
    const isWanted = awaited.current === query && field.current === document.activeElement;
    // Nobody has seen yet in which chat a message is, and what they write next would go there.
    const result = isWanted ? firstChat(field.current) : undefined;
    if (isWanted && isSearching && !result) return;
    awaited.current = undefined;
    if (!result) return;
    countEnterFromNow();
    // A link renders at once, which React can't while effects run.
    queueMicrotask(() => result.click());
  });

  const onFocus = useStableCallback(({ relatedTarget: before, currentTarget: search }: FocusEvent) => {
    if (before?.matches(MESSAGE_FIELD)) writtenIn.current = before;
    const forget = () => {
      // It keeps its place while another window is in front.
      if (document.activeElement !== search) writtenIn.current = undefined;
    };
    search.addEventListener("blur", forget, { once: true });
  });

  const onKeyDown = useStableCallback((event: KeyboardEvent<HTMLInputElement>) => {
    const { key, repeat, nativeEvent, altKey, ctrlKey, metaKey, shiftKey } = event;
    if (isComposing(nativeEvent) || altKey || ctrlKey || metaKey || shiftKey) return;
    if (key === "ArrowDown") {
      event.preventDefault();
      (
        rowsBeside(field.current, "nav :is([data-thread-id], [data-row-key])") ?? firstResult(field.current)
      )?.focus();
    } else if (key === "Enter" && !repeat && query.trim() !== "") {
      // The chat's field may have the focus before the key has done.
      event.preventDefault();
      const result = firstResult(field.current);
      if (result) result.click();
      else if (isSearching) awaited.current = query;
    } else if (isEscape(event) && !nativeEvent.defaultPrevented && openThreadId !== undefined) {
      const before = writtenIn.current;
      // Where nobody can write, no field takes the keys.
      field.current?.blur();
      if (!focusElement(before)) leadTypingTo(openThreadId);
    }
  });
  return { onFocus, onKeyDown };
}

const firstChat = (field: HTMLElement | null) => rowsBeside(field, "nav [data-thread-id]");

/** A chat by its name, before what waits for the person's yes, which may come from anybody, and before messages. */
function firstResult(field: HTMLElement | null): HTMLElement | undefined {
  return firstChat(field) ?? rowsBeside(field, "a[href]");
}

function rowsBeside(field: HTMLElement | null, selector: string): HTMLElement | undefined {
  const body = field?.closest("aside")?.querySelector("[data-sidebar-body]");
  return body?.querySelector<HTMLElement>(selector) ?? undefined;
}
