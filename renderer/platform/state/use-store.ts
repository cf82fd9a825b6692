import { useSyncExternalStore } from "react";
import type { Observable } from "./observable";

export function useStore<Snapshot>(store: Observable<Snapshot>): Snapshot {
  return useSyncExternalStore(store.subscribe, store.getSnapshot);
}

/** Renders again only when the part changes, so `select` gives a plain value or something of the snapshot itself. */
export function useStorePart<Snapshot, Part>(
  store: Observable<Snapshot>,
  select: (snapshot: Snapshot) => Part,
): Part {
  return useSyncExternalStore(store.subscribe, () => select(store.getSnapshot()));
}

/** For a store that only some hosts have. */
export function useOptionalStore<Snapshot>(store: Observable<Snapshot> | undefined): Snapshot | undefined {
  return useStore<Snapshot | undefined>(store ?? NOTHING);
}

/** As `useStorePart`, for a store that only some hosts have. */
export function useOptionalStorePart<Snapshot, Part>(
  store: Observable<Snapshot> | undefined,
  select: (snapshot: Snapshot) => Part,
): Part | undefined {
  return useSyncExternalStore((store ?? NOTHING).subscribe, () => store && select(store.getSnapshot()));
}

const NOTHING: Observable<undefined> = { getSnapshot: () => undefined, subscribe: () => () => {} };
