import { useEffect, useRef } from "react";
import { answerOf, focusCallButton, RINGING_CALL_KEY } from "@/renderer/calls/buttons-in-reach";
import type { IncomingCallLines } from "@/renderer/calls/hooks/incoming-call-lines";
import { currentOpener, focusElement, isFocusLost } from "@/renderer/design/composites/dialogs/focus";
import { useHotkey } from "@/renderer/design/foundation/shortcuts/use-hotkeys";

/**
 * F6 leads to what has just come up, as it does to a toast: to the button that answers, or to the chat that rings where
 * that isn't in sight. Once the ringing has ended, the focus is where it was.
 */
export function useRingingCallKey(calls: IncomingCallLines, onOpenThread: (threadId: string) => void): void {
  const left = useRef<Readonly<{ element: Element | null; threadId: string }>>(undefined);
  const [threadId] = calls.keys();

  const goToCall = () => {
    if (threadId === undefined) return;
    const opener = currentOpener(document);
    if (!focusCallButton(answerOf(threadId))) onOpenThread(threadId);
    else if (!opener?.closest("[data-call-button]")) left.current = { element: opener, threadId };
  };
  useHotkey(RINGING_CALL_KEY, goToCall, {
    enabled: threadId !== undefined,
    inFields: true,
    nothingCovers: true,
  });

  const rings = calls.size > 0;
  useEffect(() => {
    if (rings || !left.current) return;
    const { element, threadId: rang } = left.current;
    left.current = undefined;
    // The list goes first, and gives the focus to the chat's row.
    queueMicrotask(() => {
      const isAtRow = document.activeElement?.getAttribute("data-thread-id") === rang;
      if (isAtRow || isFocusLost(document)) focusElement(element);
    });
  }, [rings]);
}
