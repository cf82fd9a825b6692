import type { ThreadRows } from "@/renderer/chat/threads/thread-rows";
import { createObservableValue, type Observable } from "@/renderer/platform/state/observable";
import type { SharedRecords } from "./shared-records";

/** Without a text while what was said has no words yet. */
type StrandedText = Readonly<{ threadId: string; text: string }>;

/**
 * What was written in threads that are gone: deleted by somebody else, or left. It stays stored, and each start asks after
 * its thread again, until the person gives it up.
 */
export type Stranded = Observable<readonly StrandedText[]> & Readonly<{ giveUp(threadId: string): void }>;

type Needs = Readonly<{
  rows: Pick<ThreadRows, "changed" | "removed" | "confirmed">;
  records: Pick<SharedRecords, "seen">;
  /** Nothing when none of it could be taken elsewhere, as a file. */
  textIn(threadId: string): string | undefined;
  forget(threadId: string): void;
}>;

export function createStranded({ rows, records, textIn, forget }: Needs): Stranded {
  const gone = new Set<string>();
  const texts = createObservableValue<readonly StrandedText[]>([]);

  rows.removed.subscribe((threadId) => {
    gone.add(threadId);
    if (textIn(threadId) === undefined) forget(threadId);
    show();
  });
  rows.changed.subscribe((threadId) => {
    if (rows.confirmed(threadId) && gone.delete(threadId)) show();
  });
  // Another window may have given it up, and words that were spoken in it may come only now.
  records.seen.subscribe(({ threadId }) => gone.has(threadId) && show());

  return {
    getSnapshot: texts.getSnapshot,
    subscribe: texts.subscribe,
    giveUp(threadId) {
      // It may have come back meanwhile.
      if (!gone.has(threadId)) return;
      forget(threadId);
      show();
    },
  };

  function show(): void {
    const next = [...gone].flatMap((threadId) => {
      const text = textIn(threadId);
      return text === undefined ? [] : { threadId, text };
    });
    if (next.length + texts.getSnapshot().length > 0) texts.set(next);
  }
}
