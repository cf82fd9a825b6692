import type { AppCreation, AppRecord, AppTile } from "./app-record";
import { showsAppTile } from "./app-state";

type Listing = Readonly<{
  apps: readonly AppRecord[];
  /** As the thread's row names them, the newest last. */
  rowAppIds: readonly string[];
  departedIds: ReadonlySet<string>;
  creations: readonly AppCreation[];
  /** As the person has arranged them. */
  appOrder?: readonly string[];
}>;

/** The tiles of a thread's apps: what is being made, then what is new, then the person's own order. */
export function orderAppTiles({
  apps,
  rowAppIds,
  departedIds,
  creations,
  appOrder = [],
}: Listing): AppTile[] {
  const places = new Map([...new Set(rowAppIds.toReversed())].map((id, place) => [id, place]));
  const tiles: AppTile[] = apps.map((app) => ({ kind: "app", id: app.id, app }));
  const knownIds = new Set(apps.map(({ id }) => id));
  for (const [id, place] of places) {
    if (knownIds.has(id) || departedIds.has(id)) continue;
    const next = tiles.findIndex((tile) => (places.get(tile.id) ?? -1) > place);
    tiles.splice(next < 0 ? tiles.length : next, 0, { kind: "placeholder", id });
  }
  return [
    ...creations
      .toSorted(byCallId)
      .map(({ callId, title }): AppTile => ({ kind: "creating", id: `creating:${callId}`, title })),
    ...inOrder(
      tiles.filter((tile) => tile.kind !== "app" || showsAppTile(tile.app)),
      appOrder,
    ),
  ];
}

function byCallId(one: AppCreation, other: AppCreation): number {
  return one.callId < other.callId ? -1 : Number(one.callId > other.callId);
}

/** What the person hasn't arranged yet stays in front. */
function inOrder(tiles: readonly AppTile[], order: readonly string[]): AppTile[] {
  const ranks = new Map(order.map((id, rank) => [id, rank]));
  const rankOf = ({ id }: AppTile) => ranks.get(id) ?? -1;
  return tiles.toSorted((one, other) => rankOf(one) - rankOf(other));
}
