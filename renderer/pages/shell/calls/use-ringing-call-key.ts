import { useEffect, useRef } from "react";
import { answerOf, focusCallButton, RINGING_CALL_KEY } from "@/renderer/calls/buttons-in-reach";
import type { IncomingCallLines } from "@/renderer/calls/hooks/incoming-call-lines";
import { currentOpener, focusElement, isFocusLost } from "@/renderer/design/composites/dialogs/focus";
import { useHotkey } from "@/renderer/design/foundation/shortcuts/use-hotkeys";
import { useCommandChords } from "@/renderer/pages/window-context/commands/keymap";

/**
 * F6 leads to what has just come up, as it does to a toast: to the button that answers, or to the chat that rings where
 * that isn't in sight. Once the ringing has ended, the focus is where it was.
 */
export function useRingingCallKey(calls: IncomingCallLines, onOpenThread: (threadId: string) => void): void {
  const left = useRef<Readonly<{ element: Element | null; threadId: string }>>(undefined);
  const [threadId] = calls.keys();
  // The person may have given the key to a command.
  const isFree = ![...useCommandChords().values()].includes(RINGING_CALL_KEY);

  const goToCall = () => {
    if (threadId === undefined) return;
    const opener = currentOpener(document);
    if (!focusCallButton(answerOf(threadId))) onOpenThread(threadId);
    else if (!opener?.closest("[data-call-button]")) left.current = { element: opener, threadId };
  };
  useHotkey(RINGING_CALL_KEY, goToCall, {
    enabled: threadId !== undefined && isFree,
    inFields: true,
    nothingCovers: true,
  });

  const rings = calls.size > 0;
  useEffect(() => {
    if (rings || !left.current) return;
    const { element, threadId: rang } = left.current;
    left.current = undefined;
    // The list goes first, and gives the focus to the chat's row. Elsewhere, the button has yet to fold away.
    queueMicrotask(() => {
      const isAtCall = document.activeElement?.matches(`[data-thread-id="${rang}"], [data-call-button]`);
      if (isAtCall || isFocusLost(document)) focusElement(element);
    });
  }, [rings]);
}
