import type { ThreadListSnapshot } from "@/renderer/chat/threads/list-snapshot";
import type { Observable } from "@/renderer/platform/state/observable";
import { oncePer } from "@/renderer/platform/state/once-per";
import { useStore } from "@/renderer/platform/state/use-store";
import { onceAFrame } from "./once-a-frame";

type ListStore = Observable<ThreadListSnapshot>;

// Shared, so that all who follow a list show the same snapshot and are drawn in one pass.
const pacedList = /* @__PURE__ */ oncePer<ListStore, ListStore>(onceAFrame);

/** The engine's list, at most once a frame. What acts on a thread asks the store itself, which never lags. */
export function useThreadList(store: ListStore): ThreadListSnapshot {
  return useStore(pacedList(store));
}
