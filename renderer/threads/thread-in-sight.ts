import { useLayoutEffect, useMemo } from "react";
import { isPageCovered, subscribePageCovers } from "@/renderer/design/foundation/overlays/page-covers";
import { isWindowWatched, subscribeWindowFocus } from "@/renderer/platform/page-attention";
import { anyOf } from "@/renderer/platform/state/emitter";
import {
  createObservableValue,
  deriveFrom,
  type Observable,
  type ObservableValue,
  selectFrom,
} from "@/renderer/platform/state/observable";

const shownThreadId = /* @__PURE__ */ createObservableValue<string | undefined>(undefined);
const shownRootId = /* @__PURE__ */ createObservableValue<string | undefined>(undefined);

/**
 * The thread that somebody has before them, with nothing over it. What comes there needs no notification, and counts as
 * read. Before a computer that was left with its window in front, there is none.
 */
export const threadInSight = /* @__PURE__ */ inSight(shownThreadId);

/** The message whose replies need none, which may lie over their thread. */
export const repliesInSight = /* @__PURE__ */ inSight(shownRootId);

function inSight(shownId: Observable<string | undefined>): Observable<string | undefined> {
  const changes = anyOf(shownId, { subscribe: subscribePageCovers }, { subscribe: subscribeWindowFocus });
  const read = () => (isWindowWatched() && !isPageCovered() ? shownId.getSnapshot() : undefined);
  // Most of what happens around a thread leaves it in sight, and what tells of it there stays.
  return deriveFrom(changes, read);
}

/** For a screen that shows a thread. */
export function useShownThread(threadId: string, isShown = true): void {
  useShownId(shownThreadId, threadId, isShown);
}

/** For what shows the replies under a message. Gives whether somebody is looking at them. */
export function useShownReplies(rootId: string, isShown: boolean): Observable<boolean> {
  useShownId(shownRootId, rootId, isShown);
  return useMemo(() => selectFrom(repliesInSight, (id) => id === rootId), [rootId]);
}

function useShownId(shownId: ObservableValue<string | undefined>, id: string, isShown: boolean): void {
  useLayoutEffect(() => {
    if (!isShown) return;
    shownId.set(id);
    return () => shownId.set(undefined);
  }, [shownId, id, isShown]);
}

/** Whether somebody is looking at the thread's messages, which may lie under something else of its screen. */
export function useInSight(threadId: string, isInView = true): Observable<boolean> {
  return useMemo(() => selectFrom(threadInSight, (id) => isInView && id === threadId), [threadId, isInView]);
}
