import type { ConversationSnapshot } from "@/renderer/chat/conversation/conversation-snapshot";
import { createEmitter } from "@/renderer/platform/state/emitter";
import type { Observable } from "@/renderer/platform/state/observable";
import { type TranscriptRowOptions, transcriptOptionsKey } from "./row-options";
import { createRowsBuilder, type RowsBuilder, type RowsNeeds } from "./rows-builder";
import type { TranscriptRow } from "./transcript-row";

type TranscriptView = Readonly<{ snapshot: ConversationSnapshot; rows: readonly TranscriptRow[] }>;

export type TranscriptRowsStore = Readonly<{
  /** The same object while nothing changed, also for other options that say the same. */
  getSnapshot(options?: TranscriptRowOptions): TranscriptView;
  subscribe(listener: () => void): () => void;
}>;

/**
 * Follows a conversation as rows, and wakes when time alone changes them. It passes every change on at once, since
 * the engine already tells of streamed text only once a frame.
 */
export function createTranscriptRowsStore(
  conversation: Observable<ConversationSnapshot>,
  needs: RowsNeeds,
): TranscriptRowsStore {
  const changes = createEmitter();
  const buildPresent = createRowsBuilder(needs);
  // An older stretch has a builder of its own, so that coming back from it doesn't build the whole chat anew.
  let buildHistory: RowsBuilder | undefined;
  let last: Readonly<{ view: TranscriptView; key: string; lapsesAt?: number }> | undefined;
  let hasLapsed = false;
  let timer: ReturnType<typeof setTimeout> | undefined;
  let stopFollowing: (() => void) | undefined;

  return {
    getSnapshot(options = {}) {
      const snapshot = conversation.getSnapshot();
      const key = transcriptOptionsKey(options);
      if (last?.view.snapshot === snapshot && last.key === key && !hasLapsed) return last.view;

      buildHistory = snapshot.history ? (buildHistory ?? createRowsBuilder(needs)) : undefined;
      const build = (snapshot.history?.status === "open" && buildHistory) || buildPresent;
      const { rows, lapsesAt } = build(snapshot, options, Date.now());
      const view =
        last?.view.snapshot === snapshot && last.view.rows === rows ? last.view : { snapshot, rows };
      last = { view, key, lapsesAt };
      hasLapsed = false;
      awaitLapse();
      return view;
    },
    subscribe(listener) {
      const unsubscribe = changes.subscribe(listener);
      stopFollowing ??= conversation.subscribe(changes.emit);
      awaitLapse();
      return () => {
        unsubscribe();
        if (changes.listenerCount() > 0) return;
        clearTimeout(timer);
        stopFollowing?.();
        stopFollowing = undefined;
      };
    },
  };

  function awaitLapse(): void {
    clearTimeout(timer);
    if (last?.lapsesAt === undefined || changes.listenerCount() === 0) return;
    timer = setTimeout(() => {
      hasLapsed = true;
      changes.emit();
    }, last.lapsesAt - Date.now());
  }
}
