import type { RequestFrame } from "@/renderer/chat/ports";
import { createEmitter, type Emitter } from "@/renderer/platform/state/emitter";
import { deriveFrom, type Observable } from "@/renderer/platform/state/observable";
import { haveSameMembers } from "@/renderer/platform/state/shallow-equality";
import { log } from "./log";

/**
 * Tells screens that something changed. The engine's modules keep mutable, keyed state and say here which thread they
 * touched; snapshots are put together only when somebody asks, so a change costs the same however much else there is.
 */
export type Changes = Readonly<{
  /** Nobody hears of what `work` does before all of it is done. */
  batch<Result>(work: () => Result): Result;
  touchThread(threadId: string): void;
  /** For streamed text, which changes more often than a screen can draw. */
  touchThreadByNextFrame(threadId: string): void;
  touchList(): void;
  /** A thread's part of the list: both of them. */
  touchRow(threadId: string): void;
  /** `read` gathers a snapshot's members. While they stay the same, so does the snapshot, and nobody is told. */
  threadView<Snapshot extends object>(threadId: string, read: () => Snapshot): Observable<Snapshot>;
  listView<Snapshot extends object>(read: () => Snapshot): Observable<Snapshot>;
}>;

/** A hidden window gets no frames, and its listeners must hear all the same. */
const FRAMELESS_MS = 100;

const LIST = Symbol("list");
type Topic = string | typeof LIST;

export function createChanges(requestFrame: RequestFrame): Changes {
  const audiences = new Map<Topic, Emitter>();
  const touched = new Set<Topic>();
  const awaitingFrame = new Set<string>();
  let depth = 0;

  return {
    batch,
    touchThread: touch,
    touchThreadByNextFrame(threadId) {
      if (!audiences.has(threadId)) return;
      const isFirst = awaitingFrame.size === 0;
      awaitingFrame.add(threadId);
      if (isFirst) awaitFrame();
    },
    touchList: () => touch(LIST),
    touchRow: (threadId) =>
      batch(() => {
        touch(threadId);
        touch(LIST);
      }),
    threadView: (threadId, read) =>
      deriveFrom({ subscribe: (listener) => subscribe(threadId, listener) }, whileUnchanged(read)),
    listView: (read) => ({
      getSnapshot: whileUnchanged(read),
      subscribe: (listener) => subscribe(LIST, listener),
    }),
  };

  function batch<Result>(work: () => Result): Result {
    depth++;
    try {
      return work();
    } finally {
      if (depth === 1) publish();
      depth--;
    }
  }

  function touch(topic: Topic): void {
    if (audiences.has(topic)) batch(() => touched.add(topic));
  }

  /** Runs inside the outermost batch, so what a listener changes in turn joins this round. */
  function publish(): void {
    for (const topic of touched) {
      touched.delete(topic);
      audiences.get(topic)?.emit();
    }
  }

  function awaitFrame(): void {
    let cancelFrame: (() => void) | undefined;
    const timer = setTimeout(arrive, FRAMELESS_MS);
    cancelFrame = requestFrame(arrive);

    function arrive(): void {
      clearTimeout(timer);
      cancelFrame?.();
      batch(() => {
        for (const threadId of awaitingFrame) touch(threadId);
        awaitingFrame.clear();
      });
    }
  }

  function subscribe(topic: Topic, listener: () => void): () => void {
    const audience = audiences.get(topic) ?? createEmitter(log);
    audiences.set(topic, audience);
    const unsubscribe = audience.subscribe(listener);
    return () => {
      unsubscribe();
      if (audiences.get(topic)?.listenerCount() === 0) audiences.delete(topic);
    };
  }
}

/** Answers with the former object while `read` gives the same members. */
export function whileUnchanged<Snapshot extends object | undefined>(read: () => Snapshot): () => Snapshot {
  let last: Snapshot | undefined;
  return () => {
    const next = read();
    if (last && next && haveSameMembers(last, next)) return last;
    last = next;
    return next;
  };
}
