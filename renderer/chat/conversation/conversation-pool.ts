import { abortError, onAbort } from "@/renderer/platform/async/abort";
import { createEmitter, type Subscribable } from "@/renderer/platform/state/emitter";
import type { LoadedConversation } from "./loaded-conversation";

/** The conversations in memory: all that are in use, the thirty that were last, and as many that were only read ahead. */
export type ConversationPool = Readonly<{
  peek(threadId: string): LoadedConversation | undefined;
  /** Makes room for it if it isn't there. Nothing is read yet. */
  get(threadId: string): LoadedConversation;
  threadIds(): string[];
  isObserved(threadId: string): boolean;
  /** Returns the end of it. */
  observe(threadId: string): () => void;
  /** Keeps the conversation in memory while `work` runs. */
  use<Result>(threadId: string, work: (conversation: LoadedConversation) => Promise<Result>): Promise<Result>;
  /** Unless it is in use. */
  drop(threadId: string): void;
  entered: Subscribable<string>;
  left: Subscribable<string>;
  dropped: Subscribable<string>;
}>;

type Needs = Readonly<{
  load(threadId: string, signal: AbortSignal): LoadedConversation;
  hasUnsentWork(threadId: string): boolean;
  signal: AbortSignal;
}>;

type Entry = {
  readonly conversation: LoadedConversation;
  readonly lifetime: AbortController;
  observers: number;
  isEntered: boolean;
  wasEntered: boolean;
  uses: number;
};

const KEPT_UNOBSERVED = 30;

export function createConversationPool({ load, hasUnsentWork, signal }: Needs): ConversationPool {
  /** The one that was used longest ago comes first. */
  const entries = new Map<string, Entry>();
  const entered = createEmitter<string>();
  const left = createEmitter<string>();
  const dropped = createEmitter<string>();

  onAbort(signal, () => {
    for (const { lifetime } of entries.values()) lifetime.abort(signal.reason);
  });

  return {
    peek: (threadId) => entries.get(threadId)?.conversation,
    get: (threadId) => take(threadId).conversation,
    threadIds: () => [...entries.keys()],
    isObserved: (threadId) => entries.get(threadId)?.isEntered ?? false,
    observe(threadId) {
      const entry = take(threadId);
      let isEnded = false;
      entry.observers++;
      if (!entry.isEntered) {
        entry.isEntered = true;
        entry.wasEntered = true;
        entry.conversation.enter();
        entered.emit(threadId);
      }
      return () => {
        if (isEnded) return;
        isEnded = true;
        entry.observers--;
        // React ends a subscription and makes the next in one go, which is not the person leaving.
        queueMicrotask(() => leaveIfDeserted(threadId, entry));
      };
    },
    async use(threadId, work) {
      const entry = take(threadId);
      entry.uses++;
      try {
        return await work(entry.conversation);
      } finally {
        entry.uses--;
        makeRoom();
      }
    },
    drop,
    entered,
    left,
    dropped,
  };

  function take(threadId: string): Entry {
    const held = entries.get(threadId);
    if (held?.isEntered) return held;
    const entry = held ?? createEntry(threadId);
    moveToEnd(threadId, entry);
    if (!held) makeRoom();
    return entry;
  }

  function createEntry(threadId: string): Entry {
    const lifetime = new AbortController();
    if (signal.aborted) lifetime.abort(signal.reason);
    return {
      conversation: load(threadId, lifetime.signal),
      lifetime,
      observers: 0,
      isEntered: false,
      wasEntered: false,
      uses: 0,
    };
  }

  function leaveIfDeserted(threadId: string, entry: Entry): void {
    if (entry.observers > 0 || !entry.isEntered) return;
    entry.isEntered = false;
    entry.conversation.leave();
    moveToEnd(threadId, entry);
    left.emit(threadId);
    makeRoom();
  }

  function moveToEnd(threadId: string, entry: Entry): void {
    entries.delete(threadId);
    entries.set(threadId, entry);
  }

  function makeRoom(): void {
    if (entries.size <= KEPT_UNOBSERVED) return;
    const idle = [...entries].filter(([threadId, entry]) => !isInUse(entry) && !hasUnsentWork(threadId));
    // What is read ahead pushes out nothing to which somebody may go back.
    for (const wasEntered of [true, false]) {
      const alike = idle.filter(([, entry]) => entry.wasEntered === wasEntered);
      for (const [threadId] of alike.slice(0, -KEPT_UNOBSERVED)) drop(threadId);
    }
  }

  function drop(threadId: string): void {
    const entry = entries.get(threadId);
    if (!entry || isInUse(entry)) return;
    entries.delete(threadId);
    entry.lifetime.abort(abortError());
    dropped.emit(threadId);
  }
}

function isInUse({ isEntered, uses }: Entry): boolean {
  return isEntered || uses > 0;
}
