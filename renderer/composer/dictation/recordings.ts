import { createLogger } from "@/packages/log/logger";
import type { Conversation } from "@/renderer/chat/conversation/conversation";
import { type Draft, LATE_MS, type SendDraft } from "@/renderer/chat/model/draft";
import { joinDrafts } from "@/renderer/chat/model/join-drafts";
import { RECORDING, type Recording, type SpokenSend } from "@/renderer/chat/outbox/recording";
import type { Place, Unfinished } from "@/renderer/chat/outbox/unfinished";
import { isAbortError } from "@/renderer/platform/async/abort";
import type { RecordedClip } from "@/renderer/platform/media/record-microphone";
import { anyOf, createEmitter, createMailbox, type Subscribable } from "@/renderer/platform/state/emitter";
import type { Observable } from "@/renderer/platform/state/observable";
import { oncePer } from "@/renderer/platform/state/once-per";

/**
 * What was said in the chats and isn't written down yet. A recording is kept, also over a restart, until its words have
 * been sent or have joined the draft of the chat in which it was spoken, or until the person discards it.
 */
export type Recordings = Readonly<{
  of(threadId: string): ThreadRecordings;
  /** Tries again what waits in any chat. The person may no longer think of it, and hears only of words. */
  retryAll(): void;
  /**
   * What goes otherwise than the person wanted, also where a composer shows it: they may be looking elsewhere. Whoever
   * listens first hears of all before.
   */
  missed: Subscribable<MissedRecording>;
}>;

/** A recording that has to wait or, with a text, a message that was to be sent and is in the draft. */
export type MissedRecording = Readonly<{ threadId: string; unsent?: string }>;

/** "waiting" for another try, or "givenUp" by the person, who can have it back while the page lives. */
export type ThreadRecordings = Observable<"transcribing" | "waiting" | "givenUp" | undefined> &
  Readonly<{
    begin(): KeptRecording;
    /** These two are for what the snapshot tells of, and leave the others alone. */
    retry(): void;
    /** Answers with the way back. */
    discard(): () => void;
    /** For a person who has gone on since they gave something up. */
    forgetGivenUp(): void;
    /** For an open composer, which has the draft in hand. Returns the end of it. */
    attend(composer: AttendingComposer): () => void;
  }>;

export type KeptRecording = Readonly<{
  keep(soFar: RecordedClip): void;
  /** Takes what has left the draft to be sent with the words. With `wordsFirst`, its text was typed after them. */
  send(message: SendDraft, wordsFirst: boolean): void;
  /** Resolves when the words have arrived, or the recording has to wait. */
  transcribe(recorded: RecordedClip): Promise<void>;
  giveUp(): void;
  discard(): void;
}>;

type Kept = Readonly<{ place: Place<Recording>; recorded: Recording }>;

type AttendingComposer = Readonly<{
  /** It takes a while to show, and may have read an older draft. */
  show(draft: Draft): void;
  /** They are sent if nothing but `sendsWith` is in the draft. */
  takeWords(words: string, sendsWith?: Draft): void;
  send(message: SendDraft): Promise<void>;
  giveBack(message: SendDraft): void;
}>;

type Chat = Readonly<{
  unfinished: Unfinished;
  conversation(threadId: string): Pick<Conversation, "transcribe" | "getDraft" | "setDraft" | "send">;
  flush(): Promise<unknown>;
}>;

const log = createLogger("composer");

/** The same for all screens of the account. */
export const recordingsOf = /* @__PURE__ */ oncePer(createRecordings);

function createRecordings({ unfinished, conversation, flush }: Chat): Recordings {
  /** What is being recorded or transcribed, by the id of its place. All else waits. */
  const busy = new Map<string | undefined, AbortController>();
  const busyChanges = createEmitter();
  const composers = new Map<string, AttendingComposer>();
  /** What an earlier page left is tried again before anybody listens. */
  const missed = createMailbox<MissedRecording>();
  let givenUp: readonly Kept[] = [];
  /** Of `retryAll`. */
  let rounds = 0;

  return {
    of: (threadId) => ({
      getSnapshot() {
        const places = placesIn(threadId);
        if (places.length === 0) return givenUpIn(threadId).length > 0 ? "givenUp" : undefined;
        return places.some(({ id }) => busy.has(id)) ? "transcribing" : "waiting";
      },
      subscribe: anyOf(unfinished, busyChanges).subscribe,
      begin: () => begin(threadId),
      retry() {
        if (placesIn(threadId).length === 0) {
          givenUpIn(threadId).forEach(putBack);
          forgetGivenUp(threadId);
        }
        void retry(placesIn(threadId), true);
      },
      discard() {
        const places = placesIn(threadId);
        const underWay = places.filter(({ id }) => busy.has(id));
        if (places.length === 0) {
          const left = givenUpIn(threadId);
          forgetGivenUp(threadId);
          return () => giveUp(left);
        }
        const discarded = (underWay.length > 0 ? underWay : places).flatMap(discard);
        return () => {
          // What it went out with is back in the draft, and nothing leaves by an "Undo".
          for (const { place, recorded } of discarded)
            putBack({ place, recorded: { ...recorded, send: undefined } });
          void retry(
            discarded.map(({ place }) => place),
            true,
          );
        };
      },
      forgetGivenUp: () => forgetGivenUp(threadId),
      attend(composer) {
        composer.show(conversation(threadId).getDraft());
        composers.set(threadId, composer);
        return () => void (composers.get(threadId) === composer && composers.delete(threadId));
      },
    }),
    retryAll() {
      rounds += 1;
      void retry(places(), false);
    },
    missed,
  };

  function places(): readonly Place<Recording>[] {
    return unfinished.find(RECORDING).map(({ place }) => place);
  }

  function placesIn(threadId: string): readonly Place<Recording>[] {
    return places().filter((place) => place.threadId === threadId);
  }

  function givenUpIn(threadId: string): readonly Kept[] {
    return givenUp.filter(({ place }) => place.threadId === threadId);
  }

  function giveUp(recordings: readonly Kept[]): void {
    givenUp = [...givenUp, ...recordings];
    busyChanges.emit();
  }

  function forgetGivenUp(threadId: string): void {
    givenUp = givenUp.filter(({ place }) => place.threadId !== threadId);
    busyChanges.emit();
  }

  function putBack({ place, recorded }: Kept): void {
    unfinished.set(place, recorded);
  }

  function begin(threadId: string): KeptRecording {
    const place: Place<Recording> = { kind: RECORDING, threadId, id: String(Date.now()) };
    setBusy(place, new AbortController());
    const keep = (soFar: RecordedClip) =>
      void (busy.has(place.id) && unfinished.set(place, { ...unfinished.get(place), ...soFar }));
    return {
      keep,
      send(seen, wordsFirst) {
        const send = { seen, wordsFirst, clientId: crypto.randomUUID(), isOut: true };
        const recorded = unfinished.get(place);
        if (recorded) unfinished.set(place, { ...recorded, send });
        // Before the draft is stored without it.
        void flush();
      },
      async transcribe(recorded) {
        keep(recorded);
        await transcribe(place, true);
      },
      giveUp: () => giveUp(discard(place)),
      discard: () => void discard(place),
    };
  }

  /** Answers with what was there. */
  function discard(place: Place<Recording>): readonly Kept[] {
    takeBack(place);
    const recorded = unfinished.get(place);
    busy.get(place.id)?.abort();
    setBusy(place, undefined);
    unfinished.set(place, undefined);
    return recorded ? [{ place, recorded }] : [];
  }

  /** One after another, so that the words come in the order in which they were spoken. */
  async function retry(all: readonly Place<Recording>[], isAsked: boolean): Promise<void> {
    for (const place of all) if (!busy.has(place.id)) await transcribe(place, isAsked);
  }

  async function transcribe(place: Place<Recording>, isAsked: boolean): Promise<void> {
    const { threadId, id } = place;
    const recorded = unfinished.get(place);
    if (!recorded || !threadId) return;
    const attempt = new AbortController();
    const round = rounds;
    setBusy(place, attempt);
    // Its words aren't sent any more, but join the draft.
    const isLate = Date.now() - Number(id) > LATE_MS && takeBack(place);
    try {
      const text = await conversation(threadId).transcribe(recorded.clip, recorded.filename, attempt.signal);
      // It may have been discarded, or have gone with its chat.
      const latest = unfinished.get(place);
      if (!latest) return;
      if (text) await deliver(threadId, text, isAsked && !isLate, latest.send);
      else if (latest.send?.isOut) throw new Error("Nothing was understood");
      await flush();
      const since = unfinished.get(place)?.send;
      // The draft was sent while it was being stored, and its text has the words already.
      if (since?.isOut && since !== latest.send) await deliver(threadId, "", isAsked, since);
      unfinished.set(place, undefined);
    } catch (error) {
      if (isAbortError(error)) return;
      log.warning("The transcription failed", { error });
      // Its line may have died in an outage that is over.
      if (rounds > round) return transcribe(place, isAsked && !isLate);
      const wasOut = takeBack(place);
      if (isAsked || wasOut) missed.emit({ threadId });
    } finally {
      if (busy.get(id) === attempt) setBusy(place, undefined);
    }
  }

  function setBusy({ id }: Place<Recording>, attempt: AbortController | undefined): void {
    if (attempt) busy.set(id, attempt);
    else busy.delete(id);
    busyChanges.emit();
  }

  async function deliver(threadId: string, text: string, isAsked: boolean, sent?: SpokenSend) {
    const composer = composers.get(threadId);
    const { getDraft, setDraft, send } = conversation(threadId);
    if (!sent?.isOut) {
      if (composer) composer.takeWords(text, isAsked ? sent?.seen : undefined);
      else setDraft({ ...getDraft(), text: joinWords(getDraft().text, text) });
      // Whoever tries again in the composer sends them there.
      if (sent && !(composer && isAsked)) missed.emit({ threadId, unsent: text });
      return;
    }
    const { seen, clientId, wordsFirst } = sent;
    const words = wordsFirst ? joinWords(text, seen.text) : joinWords(seen.text, text);
    const message: SendDraft = { ...seen, text: words, source: "voice", clientId };
    try {
      await (composer ? composer.send(message) : send(message, { keepsDraft: true }));
    } catch (error) {
      log.warning("Could not send what was dictated", { error });
      giveBack(threadId, message);
      missed.emit({ threadId, unsent: words });
    }
  }

  /** Of what has gone out with a recording. False when nothing has. */
  function takeBack(place: Place<Recording>): boolean {
    const recorded = unfinished.get(place);
    if (!recorded?.send?.isOut || !place.threadId) return false;
    giveBack(place.threadId, recorded.send.seen);
    unfinished.set(place, { ...recorded, send: { ...recorded.send, isOut: false } });
    void flush();
    return true;
  }

  function giveBack(threadId: string, message: SendDraft): void {
    const { getDraft, setDraft } = conversation(threadId);
    const composer = composers.get(threadId);
    if (composer) composer.giveBack(message);
    else setDraft(joinDrafts([message, getDraft()]));
  }
}

/** As if the person had gone on writing. */
export function joinWords(written: string, more: string): string {
  return [written.trimEnd(), more.trimStart()].filter(Boolean).join(" ");
}
