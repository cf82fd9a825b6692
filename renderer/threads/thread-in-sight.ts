import { useEffect, useLayoutEffect, useMemo } from "react";
import { isPageCovered, subscribePageCovers } from "@/renderer/design/composites/dialogs/page-covers";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { isWindowFocused, subscribeWindowFocus } from "@/renderer/platform/page-attention";
import { anyOf } from "@/renderer/platform/state/emitter";
import { createObservableValue, type Observable, selectFrom } from "@/renderer/platform/state/observable";

const shownThreadId = /* @__PURE__ */ createObservableValue<string | undefined>(undefined);

/**
 * The thread that somebody is looking at: its window is in front, and nothing lies over it. What counts as read and what
 * needs no notification are both asked here.
 */
export const threadInSight: Observable<string | undefined> = {
  getSnapshot: () => (isWindowFocused() && !isPageCovered() ? shownThreadId.getSnapshot() : undefined),
  subscribe: (listener) =>
    anyOf(shownThreadId, { subscribe: subscribePageCovers }, { subscribe: subscribeWindowFocus }).subscribe(
      listener,
    ),
};

/** For a screen that shows a thread. */
export function useShownThread(threadId: string, isShown = true): void {
  useLayoutEffect(() => {
    if (!isShown) return;
    shownThreadId.set(threadId);
    return () => shownThreadId.set(undefined);
  }, [threadId, isShown]);
}

/** Whether somebody is looking at the thread's messages, which may lie under something else of its screen. */
export function useInSight(threadId: string, isInView = true): Observable<boolean> {
  return useMemo(() => selectFrom(threadInSight, (id) => isInView && id === threadId), [threadId, isInView]);
}

/** Runs `read` once somebody sees the newest message of a thread, which is the one that `messageId` names. */
export function useReadInSight(
  isInSight: Observable<boolean>,
  messageId: string | undefined,
  read: (messageId: string) => void,
): void {
  const stableRead = useStableCallback(read);
  useEffect(() => {
    if (messageId === undefined) return;
    const readIfSeen = () => isInSight.getSnapshot() && stableRead(messageId);
    readIfSeen();
    return isInSight.subscribe(readIfSeen);
  }, [isInSight, messageId, stableRead]);
}
