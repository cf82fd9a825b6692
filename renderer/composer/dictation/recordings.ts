import { createLogger } from "@/packages/log/logger";
import type { Conversation } from "@/renderer/chat/conversation/conversation";
import { type Draft, draftAfterSend, type SendDraft } from "@/renderer/chat/model/draft";
import { draftsEqual } from "@/renderer/chat/outbox/draft-content";
import { RECORDING, type Recording, type SpokenSend } from "@/renderer/chat/outbox/recording";
import type { Place, Unfinished } from "@/renderer/chat/outbox/unfinished";
import { isAbortError } from "@/renderer/platform/async/abort";
import type { RecordedClip } from "@/renderer/platform/media/record-microphone";
import { anyOf, createEmitter, type Subscribable } from "@/renderer/platform/state/emitter";
import type { Observable } from "@/renderer/platform/state/observable";

/**
 * What was said in the chats and isn't written down yet. A recording is kept, also over a restart, until its words have
 * been sent or have joined the draft of the chat in which it was spoken, or until the person discards it.
 */
export type Recordings = Readonly<{
  of(threadId: string): ThreadRecordings;
  /** Tries again what waits in any chat. The person may no longer think of it, and hears only of words. */
  retryAll(): void;
  /** What goes otherwise than the person wanted while no composer is there to show it. */
  missed: Subscribable<MissedRecording>;
}>;

/** A recording that has to wait or, with a text, words that were to be sent and are in the draft. */
export type MissedRecording = Readonly<{ threadId: string; unsent?: string }>;

/** "waiting" for another try. A composer asks for it together with its draft. */
export type ThreadRecordings = Observable<"transcribing" | "waiting" | undefined> &
  Readonly<{
    begin(): KeptRecording;
    retry(): void;
    discard(): void;
    /** For an open composer, which has the draft in hand. Returns the end of it. */
    attend(composer: AttendingComposer): () => void;
  }>;

export type KeptRecording = Readonly<{
  keep(soFar: RecordedClip): void;
  /** Resolves when the words have arrived, or the recording has to wait. */
  transcribe(recorded: RecordedClip, sends: boolean): Promise<void>;
  discard(): void;
}>;

type AttendingComposer = Readonly<{
  take(words: SpokenWords): void;
  /** Drops what has been sent of its draft since it read that. */
  forgetSent(seen: Draft): void;
}>;

export type SpokenWords = Readonly<{
  text: string;
  /** The part of the draft that was to be sent with them, as it still is. */
  seen?: Draft;
  /** Both together, unless a file of it isn't uploaded yet. */
  message?: SendDraft;
}>;

type Chat = Readonly<{
  unfinished: Unfinished;
  conversation(threadId: string): Pick<Conversation, "transcribe" | "getDraft" | "setDraft" | "send">;
  flush(): Promise<unknown>;
}>;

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
  const composers = new Map<string, AttendingComposer>();
  const missed = createEmitter<MissedRecording>();
  /** What has changed the stored drafts, in its order. */
  const changes: Readonly<{ threadId: string; tell(composer: AttendingComposer): void }>[] = [];

  return {
    of(threadId) {
      let known = changes.length;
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
        attend(composer) {
          // It takes a while to show, and has read its draft before.
          for (const change of changes.slice(known)) if (change.threadId === threadId) change.tell(composer);
          known = changes.length;
          composers.set(threadId, composer);
          return () => void (composers.get(threadId) === composer && composers.delete(threadId));
        },
      };
    },
    retryAll: () => void retry(places()),
    missed,
  };

  function places(): readonly Place<Recording>[] {
    return unfinished.find(RECORDING).map(({ place }) => place);
  }

  function placesIn(threadId: string): readonly Place<Recording>[] {
    return places().filter((place) => place.threadId === threadId);
  }

  function begin(threadId: string): KeptRecording {
    const place = { kind: RECORDING, threadId, id: String(Date.now()) };
    setBusy(place, new AbortController());
    return {
      // A quit stores what was recorded once more, also when the person has already sent it.
      keep: (soFar) => unfinished.set(place, { ...unfinished.get(place), ...soFar }),
      async transcribe(recorded, sends) {
        const seen = conversation(threadId).getDraft();
        const send = sends ? { seen, clientId: crypto.randomUUID() } : undefined;
        unfinished.set(place, { ...recorded, ...(send && { send }) });
        if (!(await transcribe(place))) tellOfWait(threadId);
      },
      discard: () => discard(place),
    };
  }

  function discard(place: Place<Recording>): void {
    busy.get(place.id)?.abort();
    setBusy(place, undefined);
    unfinished.set(place, undefined);
  }

  /** One after another, so that the words come in the order in which they were spoken. */
  async function retry(all: readonly Place<Recording>[]): Promise<boolean> {
    let isHeard = true;
    for (const place of all) if (!busy.has(place.id) && !(await transcribe(place))) isHeard = false;
    return isHeard;
  }

  /** False when it has to be tried again. */
  async function transcribe(place: Place<Recording>): Promise<boolean> {
    const { threadId, id } = place;
    const recorded = unfinished.get(place);
    if (!recorded || !threadId) return true;
    const attempt = new AbortController();
    setBusy(place, attempt);
    try {
      const text = await conversation(threadId).transcribe(recorded.clip, recorded.filename, attempt.signal);
      // It may have been discarded, or have gone with its chat.
      if (!unfinished.get(place)) return true;
      if (text) {
        await deliver(threadId, text, recorded.send);
        await flush();
      }
      unfinished.set(place, undefined);
      return true;
    } catch (error) {
      if (isAbortError(error)) return true;
      log.warning("The transcription failed", { error });
      return false;
    } finally {
      if (busy.get(id) === attempt) setBusy(place, undefined);
    }
  }

  function setBusy({ id }: Place<Recording>, attempt: AbortController | undefined): void {
    if (attempt) busy.set(id, attempt);
    else busy.delete(id);
    busyChanges.emit();
  }

  function tellOfWait(threadId: string): void {
    if (!composers.has(threadId)) missed.emit({ threadId });
  }

  async function deliver(threadId: string, text: string, wanted?: SpokenSend): Promise<void> {
    const { getDraft } = conversation(threadId);
    const seen = wanted && unchangedPart(getDraft(), wanted.seen);
    const message: SendDraft | undefined =
      seen && !seen.attachments.some(({ isWaiting }) => isWaiting)
        ? { ...seen, text: joinWords(seen.text, text), source: "voice", clientId: wanted?.clientId }
        : undefined;
    if (seen && message && !composers.has(threadId) && (await sendAside(threadId, message, seen))) return;
    const composer = composers.get(threadId);
    if (composer) return composer.take({ text, seen, message });
    const draft = getDraft();
    changeDraft(threadId, { ...draft, text: joinWords(draft.text, text) }, (late) => late.take({ text }));
    if (wanted) missed.emit({ threadId, unsent: text });
  }

  async function sendAside(threadId: string, message: SendDraft, seen: Draft): Promise<boolean> {
    const { getDraft, send } = conversation(threadId);
    try {
      await send(message, { keepsDraft: true });
    } catch (error) {
      log.warning("Could not send what was dictated", { error });
      return false;
    }
    const composer = composers.get(threadId);
    if (composer) composer.forgetSent(seen);
    else changeDraft(threadId, draftAfterSend(getDraft(), seen), (late) => late.forgetSent(seen));
    return true;
  }

  function changeDraft(threadId: string, draft: Draft, tell: (composer: AttendingComposer) => void): void {
    conversation(threadId).setDraft(draft);
    changes.push({ threadId, tell });
  }
}

/**
 * What the person saw when they pressed Send, if all of it is still there. What has come since in another part of the
 * draft is for their next message.
 */
function unchangedPart(draft: Draft, seen: Draft): Draft | undefined {
  const part: Draft = {
    text: /\S/.test(seen.text) ? draft.text : seen.text,
    attachments: seen.attachments.length > 0 ? draft.attachments : [],
    pastedTexts: seen.pastedTexts.length > 0 ? draft.pastedTexts : [],
    replyTo: seen.replyTo && draft.replyTo,
  };
  // An upload that ends gives its file another id.
  const attachments = part.attachments.map((file, index) =>
    seen.attachments[index]?.isWaiting ? seen.attachments[index] : file,
  );
  return draftsEqual({ ...part, attachments }, seen) ? part : undefined;
}

/** As if the person had gone on writing. */
export function joinWords(written: string, spoken: string): string {
  const before = written.trimEnd();
  return before ? `${before} ${spoken}` : spoken;
}
