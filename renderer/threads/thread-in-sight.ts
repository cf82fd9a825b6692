import { useEffect, useLayoutEffect } from "react";
import { isPageCovered, subscribePageCovers } from "@/renderer/design/composites/dialogs/page-covers";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { isWindowFocused, subscribeWindowReturn } from "@/renderer/platform/page-attention";
import { anyOf } from "@/renderer/platform/state/emitter";
import { createObservableValue } from "@/renderer/platform/state/observable";

const shownThreadId = /* @__PURE__ */ createObservableValue<string | undefined>(undefined);

/**
 * The thread that somebody is looking at: its window is in front, and nothing lies over it. What counts as read and what
 * needs no notification are both asked here.
 */
export function threadInSight(): string | undefined {
  return isWindowFocused() && !isPageCovered() ? shownThreadId.getSnapshot() : undefined;
}

/** For a screen that shows a thread. */
export function useShownThread(threadId: string, isShown = true): void {
  useLayoutEffect(() => {
    if (!isShown) return;
    shownThreadId.set(threadId);
    return () => shownThreadId.set(undefined);
  }, [threadId, isShown]);
}

/** Runs `read` once somebody sees the thread's newest message, which is the one that `messageId` names. */
export function useReadInSight(
  threadId: string,
  messageId: string | undefined,
  read: (messageId: string) => void,
): void {
  const stableRead = useStableCallback(read);
  useEffect(() => {
    if (messageId === undefined) return;
    const readIfSeen = () => threadInSight() === threadId && stableRead(messageId);
    readIfSeen();
    const changes = anyOf(
      shownThreadId,
      { subscribe: subscribePageCovers },
      { subscribe: subscribeWindowReturn },
    );
    return changes.subscribe(readIfSeen);
  }, [threadId, messageId, stableRead]);
}
