import { useLayoutEffect, useMemo } from "react";
import { isPageCovered, subscribePageCovers } from "@/renderer/design/foundation/overlays/page-covers";
import { isWindowFocused, isWindowWatched, subscribeWindowFocus } from "@/renderer/platform/page-attention";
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

/** The thread that needs no notification, since its window is in front and nothing lies over it. */
export const threadInSight = /* @__PURE__ */ inSight(shownThreadId);

/** The message whose replies need none, which may lie over their thread. */
export const repliesInSight = /* @__PURE__ */ inSight(shownRootId);

/** What is read there counts as read, which takes somebody who is still at the computer. */
const watchedThread = /* @__PURE__ */ inSight(shownThreadId, isWindowWatched);
const watchedReplies = /* @__PURE__ */ inSight(shownRootId, isWindowWatched);

function inSight(
  shownId: Observable<string | undefined>,
  isInFront = isWindowFocused,
): Observable<string | undefined> {
  const changes = anyOf(shownId, { subscribe: subscribePageCovers }, { subscribe: subscribeWindowFocus });
  const read = () => (isInFront() && !isPageCovered() ? shownId.getSnapshot() : undefined);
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
  return useMemo(() => selectFrom(watchedReplies, (id) => id === rootId), [rootId]);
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
  return useMemo(() => selectFrom(watchedThread, (id) => isInView && id === threadId), [threadId, isInView]);
}
