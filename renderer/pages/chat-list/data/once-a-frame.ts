import { createEmitter } from "@/renderer/platform/state/emitter";
import type { Observable } from "@/renderer/platform/state/observable";

/** A hidden window gets no frames, and what it follows must go on all the same. */
const FRAMELESS_MS = 100;

/** Follows `source` a frame at a time. It doesn't even ask for the snapshots in between. */
export function onceAFrame<Snapshot>(source: Observable<Snapshot>): Observable<Snapshot> {
  const changes = createEmitter();
  let following: { snapshot: Snapshot; unsubscribe(): void } | undefined;
  let cancelWait: (() => void) | undefined;

  return {
    getSnapshot: () => (following ? following.snapshot : source.getSnapshot()),
    subscribe(listener) {
      following ??= { snapshot: source.getSnapshot(), unsubscribe: source.subscribe(awaitFrame) };
      const unsubscribe = changes.subscribe(listener);
      return () => {
        unsubscribe();
        if (changes.listenerCount() > 0) return;
        cancelWait?.();
        following?.unsubscribe();
        following = undefined;
      };
    },
  };

  function awaitFrame(): void {
    if (cancelWait) return;
    const frame = requestAnimationFrame(catchUp);
    const timer = setTimeout(catchUp, FRAMELESS_MS);
    cancelWait = () => {
      cancelAnimationFrame(frame);
      clearTimeout(timer);
      cancelWait = undefined;
    };
  }

  function catchUp(): void {
    cancelWait?.();
    const snapshot = source.getSnapshot();
    if (!following || snapshot === following.snapshot) return;
    following.snapshot = snapshot;
    changes.emit();
  }
}
