import { createLogger } from "@/packages/log/logger";
import type { Conversation } from "@/renderer/chat/conversation/conversation";
import { EMPTY_DRAFT } from "@/renderer/chat/model/draft";
import { hasContent } from "@/renderer/chat/outbox/draft-content";
import type { Place, PlaceKind, Unfinished } from "@/renderer/chat/outbox/unfinished";
import { isAbortError } from "@/renderer/platform/async/abort";
import type { RecordedClip } from "@/renderer/platform/media/record-microphone";
import { anyOf, createEmitter, type Subscribable } from "@/renderer/platform/state/emitter";
import type { Observable } from "@/renderer/platform/state/observable";

/**
 * What was said in the chats and isn't written down yet. A recording is kept, also over a restart, until its words have
 * joined the draft of the chat in which it was spoken, or until the person discards it.
 */
export type Recordings = Readonly<{
  of(threadId: string): ThreadRecordings;
  /** Tries again what waits in any chat. The person may no longer think of it, and hears only of words. */
  retryAll(): void;
  /** The thread of a recording that has to wait while no composer is there to say so. */
  missed: Subscribable<string>;
}>;

/** "waiting" for another try. A composer asks for it together with its draft. */
export type ThreadRecordings = Observable<"transcribing" | "waiting" | undefined> &
  Readonly<{
    begin(): KeptRecording;
    retry(): void;
    discard(): void;
    /** An open composer takes the words, which otherwise join the stored draft. Returns the end of it. */
    attend(take: TakeWords): () => void;
  }>;

export type KeptRecording = Readonly<{
  keep(soFar: RecordedClip): void;
  /** Resolves when the words have arrived, or the recording has to wait. */
  transcribe(recorded: RecordedClip, sends: boolean): Promise<void>;
  discard(): void;
}>;

/** `sends`: the person has just ended the recording by sending it. */
export type SpokenWords = Readonly<{ text: string; sends: boolean }>;
type TakeWords = (words: SpokenWords) => void;

type Chat = Readonly<{
  unfinished: Unfinished;
  conversation(threadId: string): Pick<Conversation, "transcribe" | "getDraft" | "setDraft" | "send">;
  flush(): Promise<unknown>;
}>;

const RECORDING: PlaceKind<RecordedClip> = {
  name: "recording",
  fits: (value): value is RecordedClip =>
    typeof value === "object" && value !== null && "clip" in value && value.clip instanceof Blob,
};

const log = createLogger("composer");
const recordingsByChat = new WeakMap<Chat, Recordings>();

/** The same for all screens of the account. */
export function recordingsOf(chat: Chat): Recordings {
  const recordings = recordingsByChat.get(chat) ?? createRecordings(chat);
  recordingsByChat.set(chat, recordings);
  return recordings;
}

function createRecordings({ unfinished, conversation, flush }: Chat): Recordings {
  /** What is being recorded or transcribed, by the id of its place. All else waits. */
  const busy = new Map<string | undefined, AbortController>();
  const busyChanges = createEmitter();
  const composers = new Map<string, TakeWords>();
  const missed = createEmitter<string>();
  /** What has joined the stored drafts, in its order. */
  const joined: Readonly<{ threadId: string; words: SpokenWords }>[] = [];

  return {
    of(threadId) {
      let known = joined.length;
      return {
        getSnapshot() {
          const places = placesIn(threadId);
          if (places.length === 0) return undefined;
          return places.some(({ id }) => busy.has(id)) ? "transcribing" : "waiting";
        },
        subscribe: anyOf(unfinished, busyChanges).subscribe,
        begin: () => begin(threadId),
        async retry() {
          if (!(await retry(placesIn(threadId)))) tellOfWait(threadId);
        },
        discard: () => placesIn(threadId).forEach(discard),
        attend(take) {
          // A composer takes a while to show, and has read its draft before.
          for (const late of joined.slice(known)) if (late.threadId === threadId) take(late.words);
          known = joined.length;
          composers.set(threadId, take);
          return () => void (composers.get(threadId) === take && composers.delete(threadId));
        },
      };
    },
    retryAll: () => void retry(places()),
    missed,
  };

  function places(): readonly Place<RecordedClip>[] {
    return unfinished.find(RECORDING).map(({ place }) => place);
  }

  function placesIn(threadId: string): readonly Place<RecordedClip>[] {
    return places().filter((place) => place.threadId === threadId);
  }

  function begin(threadId: string): KeptRecording {
    const place = { kind: RECORDING, threadId, id: String(Date.now()) };
    setBusy(place, new AbortController());
    return {
      keep: (soFar) => unfinished.set(place, soFar),
      async transcribe(recorded, sends) {
        unfinished.set(place, recorded);
        if (!(await transcribe(place, sends))) tellOfWait(threadId);
      },
      discard: () => discard(place),
    };
  }

  function discard(place: Place<RecordedClip>): void {
    busy.get(place.id)?.abort();
    setBusy(place, undefined);
    unfinished.set(place, undefined);
  }

  /** One after another, so that the words come in the order in which they were spoken. */
  async function retry(all: readonly Place<RecordedClip>[]): Promise<boolean> {
    let isHeard = true;
    for (const place of all) if (!busy.has(place.id) && !(await transcribe(place))) isHeard = false;
    return isHeard;
  }

  /** False when it has to be tried again. */
  async function transcribe(place: Place<RecordedClip>, sends = false): Promise<boolean> {
    const { threadId, id } = place;
    const recorded = unfinished.get(place);
    if (!recorded || !threadId) return true;
    const attempt = new AbortController();
    setBusy(place, attempt);
    try {
      const text = await conversation(threadId).transcribe(recorded.clip, recorded.filename, attempt.signal);
      // It may have been discarded, or have gone with its chat.
      if (!unfinished.get(place)) return true;
      if (text) deliver(threadId, { text, sends });
      unfinished.set(place, undefined);
      void flush();
      return true;
    } catch (error) {
      if (isAbortError(error)) return true;
      log.warning("The transcription failed", { error });
      return false;
    } finally {
      if (busy.get(id) === attempt) setBusy(place, undefined);
    }
  }

  function setBusy({ id }: Place<RecordedClip>, attempt: AbortController | undefined): void {
    if (attempt) busy.set(id, attempt);
    else busy.delete(id);
    busyChanges.emit();
  }

  function tellOfWait(threadId: string): void {
    if (!composers.has(threadId)) missed.emit(threadId);
  }

  function deliver(threadId: string, words: SpokenWords): void {
    const { getDraft, setDraft, send } = conversation(threadId);
    const take = composers.get(threadId);
    if (take) take(words);
    // What else is in the draft was meant to go with the text.
    else if (words.sends && !hasContent(getDraft()))
      send({ ...EMPTY_DRAFT, text: words.text, source: "voice" }).catch(() =>
        deliver(threadId, { ...words, sends: false }),
      );
    else {
      setDraft({ ...getDraft(), text: joinWords(getDraft().text, words.text) });
      joined.push({ threadId, words: { ...words, sends: false } });
    }
  }
}

/** As if the person had gone on writing. */
export function joinWords(written: string, spoken: string): string {
  const before = written.trimEnd();
  return before ? `${before} ${spoken}` : spoken;
}
