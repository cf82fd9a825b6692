import type { AppRecord, AppTile, ThreadAppsSnapshot } from "@/renderer/apps/records/app-record";
import { appDisplayTitle } from "@/renderer/apps/records/app-state";
import { orderAppTiles } from "@/renderer/apps/records/order-app-tiles";
import type { Thread } from "@/renderer/chat/model/thread";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { WidgetGridLayout } from "@/renderer/platform/settings/preferences";

/** A tile with the thread that it belongs to. */
export type WidgetCell = Readonly<{ thread: Thread; tile: AppTile }>;

/** An app on Home, as its pin has it. */
export type PinnedApp = Readonly<{ thread: Thread; app: AppRecord }>;

export type SnapshotOf = (threadId: string) => ThreadAppsSnapshot;

export function widgetCellKey({ thread, tile }: WidgetCell): string {
  return `${thread.id} ${tile.id}`;
}

export function widgetTitle(tile: AppTile): string {
  if (tile.kind === "app") return appDisplayTitle(tile.app);
  return tile.kind === "creating" ? tile.title : rendererCopy["miniapp.status.ready_soon"];
}

/** The listed threads that have apps, then those that only Home leads to. */
export function threadsWithWidgets(threads: readonly Thread[], pins: readonly PinnedApp[] = []): Thread[] {
  const byId = new Map<string, Thread>();
  for (const thread of threads) if (thread.appIds.length > 0) byId.set(thread.id, thread);
  for (const { thread } of pins) if (!byId.has(thread.id)) byId.set(thread.id, thread);
  return [...byId.values()];
}

/** Those that are still in their thread, each with its latest record. */
export function shownHomePins(pins: readonly PinnedApp[], snapshotOf: SnapshotOf): WidgetCell[] {
  return pins.flatMap(({ thread, app: pinned }) => {
    const { apps, departedIds } = snapshotOf(thread.id);
    if (departedIds.has(pinned.id)) return [];
    const app = apps.find(({ id }) => id === pinned.id) ?? pinned;
    return [{ thread, tile: { kind: "app", id: app.id, app } }];
  });
}

/** The listed threads' tiles, then what is only on Home. Nothing is there twice. */
export function shownWidgets(
  threads: readonly Thread[],
  pinned: readonly WidgetCell[],
  snapshotOf: SnapshotOf,
): WidgetCell[] {
  const listed = threads
    .filter(({ appIds }) => appIds.length > 0)
    .flatMap((thread) => tilesOf(thread, snapshotOf(thread.id)).map((tile) => ({ thread, tile })));
  const listedKeys = new Set(listed.map(widgetCellKey));
  return [...listed, ...pinned.filter((cell) => !listedKeys.has(widgetCellKey(cell)))];
}

function tilesOf({ appIds, appOrder }: Thread, { apps, departedIds }: ThreadAppsSnapshot): AppTile[] {
  return orderAppTiles({ apps, rowAppIds: appIds, departedIds, creations: [], appOrder });
}

export function sortWidgets(cells: readonly WidgetCell[], sort: WidgetGridLayout["sort"]): WidgetCell[] {
  if (sort === "name")
    return cells.toSorted((one, other) => widgetTitle(one.tile).localeCompare(widgetTitle(other.tile)));
  const timeOf = ({ tile }: WidgetCell) =>
    tile.kind === "app" ? tile.app[sort === "created" ? "createdAt" : "updatedAt"].getTime() : 0;
  return cells.toSorted((one, other) => timeOf(other) - timeOf(one));
}

/** In the order in which the threads first appear. */
export function groupByThread(
  cells: readonly WidgetCell[],
): (readonly [thread: Thread, cells: WidgetCell[]])[] {
  const threads = new Map(cells.map(({ thread }) => [thread.id, thread]));
  return [...threads.values()].map((thread) => [
    thread,
    cells.filter((cell) => cell.thread.id === thread.id),
  ]);
}

/** The shown ids of Home's order, and after them those that it doesn't name yet. */
export function orderOnHome(order: readonly string[], shownIds: readonly string[]): string[] {
  const shown = new Set(shownIds);
  return [...new Set([...order, ...shownIds])].filter((id) => shown.has(id));
}
