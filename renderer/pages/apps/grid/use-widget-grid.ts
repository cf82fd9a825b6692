import { useEffect, useMemo, useRef, useSyncExternalStore } from "react";
import type { AppRecord, AppTile, ThreadAppsSnapshot } from "@/renderer/apps/records/app-record";
import type { ThreadAppsStore } from "@/renderer/apps/records/thread-apps-store";
import type { Thread } from "@/renderer/chat/model/thread";
import type { Subscribable } from "@/renderer/platform/state/emitter";
import { areSameItems } from "@/renderer/platform/state/shallow-equality";
import {
  type PinnedApp,
  type SnapshotOf,
  shownHomePins,
  shownWidgets,
  threadsWithWidgets,
  type WidgetCell,
} from "./widget-cells";

export type WidgetGridState = Readonly<{
  /** Their apps are to be kept up to date. */
  followed: readonly Thread[];
  snapshotOf: SnapshotOf;
  pinned: readonly WidgetCell[];
  shown: readonly WidgetCell[];
  /** Also of those that their thread no longer has. */
  pinnedIds: ReadonlySet<string>;
  items: readonly AppTile[];
  apps: readonly AppRecord[];
  pinsLoaded: boolean;
}>;

/** Each thread's answer changes the grid, and every change draws all widgets anew. */
const LEAST_BETWEEN_CHANGES_MS = 500;

/** What the widgets of many threads look like together. It stays the same object until something in it changes. */
export function useWidgetGrid(
  apps: Pick<ThreadAppsStore, "getSnapshot" | "subscribe">,
  threads: readonly Thread[],
  pins: readonly PinnedApp[] | undefined,
): WidgetGridState {
  const followed = useMemo(() => threadsWithWidgets(threads, pins), [threads, pins]);
  const snapshots = useThreadAppSnapshots(apps, followed);
  return useMemo(() => {
    const byId = new Map(followed.map(({ id }, index) => [id, snapshots[index] as ThreadAppsSnapshot]));
    const snapshotOf: SnapshotOf = (threadId) => byId.get(threadId) ?? apps.getSnapshot(threadId);
    const pinned = shownHomePins(pins ?? [], snapshotOf);
    const shown = shownWidgets(threads, pinned, snapshotOf);
    return {
      followed,
      snapshotOf,
      pinned,
      shown,
      pinnedIds: new Set(pins?.map(({ app }) => app.id)),
      items: shown.map(({ tile }) => tile),
      apps: [...pinned, ...shown].flatMap(({ tile }) => (tile.kind === "app" ? [tile.app] : [])),
      pinsLoaded: pins !== undefined,
    };
  }, [apps, threads, pins, followed, snapshots]);
}

/** The same list for as long as every thread's snapshot is. */
function useThreadAppSnapshots(
  apps: Pick<ThreadAppsStore, "getSnapshot" | "subscribe">,
  threads: readonly Thread[],
): readonly ThreadAppsSnapshot[] {
  const held = useRef<readonly ThreadAppsSnapshot[]>([]);
  const subscribe = useMemo(() => subscribeSparingly(apps), [apps]);
  return useSyncExternalStore(subscribe, () => {
    const next = threads.map(({ id }) => apps.getSnapshot(id));
    if (!areSameItems(held.current, next)) held.current = next;
    return held.current;
  });
}

/** Tells of a single change at once, and of many together. */
function subscribeSparingly(source: Subscribable): Subscribable["subscribe"] {
  return (listener) => {
    let pause: ReturnType<typeof setTimeout> | undefined;
    let hasMore = false;
    const unsubscribe = source.subscribe(() => {
      if (pause === undefined) tell();
      else hasMore = true;
    });
    return () => {
      unsubscribe();
      clearTimeout(pause);
    };

    function tell(): void {
      hasMore = false;
      pause = setTimeout(() => {
        pause = undefined;
        if (hasMore) tell();
      }, LEAST_BETWEEN_CHANGES_MS);
      listener();
    }
  };
}

/** Keeps a thread's apps up to date while it is mounted. */
export function FollowThreadApps({
  apps,
  threadId,
}: Readonly<{ apps: Pick<ThreadAppsStore, "follow">; threadId: string }>) {
  useEffect(() => apps.follow(threadId), [apps, threadId]);
  return null;
}
