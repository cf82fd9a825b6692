import { useEffect, useRef } from "react";
import { answerOf, focusCallButton, RINGING_CALL_KEY } from "@/renderer/calls/buttons-in-reach";
import type { IncomingCallLines } from "@/renderer/calls/hooks/incoming-call-lines";
import { currentOpener, focusElement, isFocusLost } from "@/renderer/design/composites/dialogs/focus";
import { useHotkey } from "@/renderer/design/foundation/shortcuts/use-hotkeys";
import { useCommandChords } from "@/renderer/pages/window-context/commands/keymap";

/**
 * F6 leads to what has just come up, as it does to a toast: to the button that answers, or to the chat that rings where
 * that isn't in sight. Whoever joins is then in the call, and otherwise the focus is where it was.
 */
export function useRingingCallKey(
  calls: IncomingCallLines,
  joinedThreadId: string | undefined,
  onOpenThread: (threadId: string) => void,
): void {
  const left = useRef<Readonly<{ element: Element | null; threadId: string }>>(undefined);
  const [threadId] = calls.keys();
  // The person may have given the key to a command.
  const isFree = ![...useCommandChords().values()].includes(RINGING_CALL_KEY);

  const goToCall = () => {
    if (threadId === undefined) return;
    const opener = currentOpener(document);
    if (!focusCallButton(answerOf(threadId))) onOpenThread(threadId);
    else if (!opener?.matches(placesOf(threadId))) left.current = { element: opener, threadId };
  };
  useHotkey(RINGING_CALL_KEY, goToCall, {
    enabled: threadId !== undefined && isFree,
    inFields: true,
    nothingCovers: true,
  });

  useEffect(() => {
    if (joinedThreadId === undefined) return;
    left.current = undefined;
    // The call's screen takes the focus once nothing else has it.
    queueMicrotask(() => focusedAt(joinedThreadId)?.blur());
  }, [joinedThreadId]);

  useEffect(() => {
    if (!left.current || calls.has(left.current.threadId)) return;
    const { element, threadId: rang } = left.current;
    left.current = undefined;
    queueMicrotask(() => {
      if (focusedAt(rang) || isFocusLost(document)) focusElement(element);
    });
  }, [calls]);
}

/**
 * What has the focus, if that is at the thread's call. By a microtask after the ringing, the list has given it to the chat's
 * row. Elsewhere, the button has yet to fold away.
 */
function focusedAt(threadId: string): HTMLElement | undefined {
  const { activeElement } = document;
  return activeElement instanceof HTMLElement && activeElement.matches(placesOf(threadId))
    ? activeElement
    : undefined;
}

const placesOf = (threadId: string) =>
  `[data-thread-id="${threadId}"], [data-call-button="${answerOf(threadId)}"]`;
