/*
 * Gives the cards for built apps two hooks on a thread's apps, both of which keep the store
 * following that thread while the card is mounted.
 */
import { useEffect, useSyncExternalStore } from "react";
import type { ThreadAppsSnapshot } from "@/renderer/apps/records/app-record";
import type { ThreadAppsStore } from "@/renderer/apps/records/thread-apps-store";
import type { AppBuildHost } from "@/renderer/cards/apps/app-build-cards";
import { useStorePart } from "@/renderer/platform/state/use-store";
import type { CardHost } from "./build-workspace-pane-services";

export function builtAppsOf({ session: { apps, chat } }: CardHost): AppBuildHost {
  return {
    useApps: (threadId) => useThreadApps(apps, threadId).apps,
    // True between the thread's listing an app and the store's having it. If the thread lists "a1"
    // and the store has no such app, it is arriving, unless it is among the departed. Both hooks
    // run before any condition, which keeps their order fixed.
    useIsArriving(threadId, appId = "") {
      const known = useThreadApps(apps, threadId);
      const isListed = useStorePart(
        chat.threads,
        () => chat.threads.peek(threadId)?.appIds.includes(appId) ?? false,
      );
      return isListed && !known.departedIds.has(appId) && known.apps.every(({ id }) => id !== appId);
    },
  };
}

function useThreadApps(store: ThreadAppsStore, threadId: string): ThreadAppsSnapshot {
  // What `follow` returns becomes the effect's cleanup, run when the thread or store changes and
  // on unmounting.
  useEffect(() => store.follow(threadId), [store, threadId]);
  return useSyncExternalStore(store.subscribe, () => store.getSnapshot(threadId));
}
