/*
 * Holds the latest known turn state of each thread and derives from it an activity row that exists
 * while a turn or background work runs. A stored or forgotten state goes through `publish`, which
 * rewrites the row, touches the thread and emits `changed` in one batch.
 */
import type { TurnState } from "@/renderer/chat/model/turn";
import type { Changes } from "@/renderer/chat/store/changes";
import { keepUnchanged } from "@/renderer/chat/store/keep-unchanged";
import { createRowMap, type RowMap } from "@/renderer/chat/store/row-map";
import { createEmitter, type Subscribable } from "@/renderer/platform/state/emitter";

/** What the assistant is doing in each thread. */
export type Turns = Readonly<{
  get(threadId: string): TurnState | undefined;
  /** Only the threads in which a turn or background work runs. */
  activity: Pick<RowMap<AgentActivity>, "get" | "snapshot">;
  put(threadId: string, state: TurnState): void;
  forget(threadId: string): void;
  changed: Subscribable<string>;
}>;

export type AgentActivity = Readonly<{ hasActiveTurn: boolean; hasBackgroundWork: boolean }>;

export function createTurns(changes: Changes): Turns {
  const states = new Map<string, TurnState>();
  const activity = createRowMap<AgentActivity>(changes);
  const changed = createEmitter<string>();

  return {
    get: (threadId) => states.get(threadId),
    activity,
    put(threadId, state) {
      const held = states.get(threadId);
      // A lower revision than the held one came late and is dropped. With 5 held, 4 is ignored
      // while 5 and 6 are stored. After `forget` nothing is held, so whatever comes next is
      // accepted.
      if (held && state.revision < held.revision) return;
      states.set(threadId, keepUnchanged(held, state));
      publish(threadId);
    },
    forget(threadId) {
      if (states.delete(threadId)) publish(threadId);
    },
    changed,
  };

  function publish(threadId: string): void {
    // A forgotten thread has no state here, so both flags are false and its row is removed.
    const { activeTurn, hasBackgroundWork = false } = states.get(threadId) ?? {};
    const hasActiveTurn = activeTurn !== undefined;
    changes.batch(() => {
      activity.set(
        threadId,
        hasActiveTurn || hasBackgroundWork ? { hasActiveTurn, hasBackgroundWork } : undefined,
      );
      changes.touchThread(threadId);
      // Comes after the state is stored, so a listener that calls `get` finds the new turn.
      changed.emit(threadId);
    });
  }
}
