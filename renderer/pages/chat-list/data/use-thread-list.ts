import type { ThreadListSnapshot } from "@/renderer/chat/threads/list-snapshot";
import type { Observable } from "@/renderer/platform/state/observable";
import { useStore } from "@/renderer/platform/state/use-store";
import { onceAFrame } from "./once-a-frame";

type ListStore = Observable<ThreadListSnapshot>;

// Shared, so that all who follow a list show the same snapshot and are drawn in one pass.
const pacedLists = new WeakMap<ListStore, ListStore>();

/** The engine's list, at most once a frame. What acts on a thread asks the store itself, which never lags. */
export function useThreadList(store: ListStore): ThreadListSnapshot {
  const paced = pacedLists.get(store) ?? onceAFrame(store);
  pacedLists.set(store, paced);
  return useStore(paced);
}
