import { type Draft, draftAfterSend, EMPTY_DRAFT } from "@/renderer/chat/model/draft";
import { joinDrafts } from "@/renderer/chat/model/join-drafts";
import type { Randomness } from "@/renderer/chat/ports";
import { isDraft } from "@/renderer/chat/storage/chat-codec";
import type { ChatRecord } from "@/renderer/chat/storage/stored-shapes";
import type { Changes } from "@/renderer/chat/store/changes";
import { logSetback } from "@/renderer/chat/store/log";
import type { Edit } from "@/renderer/chat/store/proposals";
import { createRowMap, type RowMap } from "@/renderer/chat/store/row-map";
import { createSavePace } from "@/renderer/chat/store/save-pace";
import { createTimers } from "@/renderer/chat/store/timers";
import { begunReplies } from "./begun-replies";
import { contentOf, type DraftSummary, draftsEqual, summarizeDraft } from "./draft-content";
import { RECORDING } from "./recording";
import { isFinalFailure, type SharedRecords } from "./shared-records";
import type { Place, PlaceKind, Unfinished } from "./unfinished";

export type DraftStatus = Readonly<
  { state: "saved" | "saving" | "failing" } | { state: "conflict"; other: Draft }
>;

/** Keeps each thread's draft stored, and never writes over what another window wrote without the person's word. */
export type Drafts = Readonly<{
  get(threadId: string): Draft;
  set(threadId: string, draft: Draft): void;
  status(threadId: string): DraftStatus;
  summaries: Pick<RowMap<DraftSummary>, "get" | "snapshot">;
  keep(threadId: string): void;
  takeOther(threadId: string): Draft | undefined;
  /** The draft's share of the one update that records a send. */
  clearingFor(threadId: string, sent: Draft): RecordChange;
  usesAttachment(attachmentId: string): boolean;
  forget(threadId: string): void;
  /** For a page that may end before it hears what is stored, without which no record can change. */
  keepAside(): void;
  /** Never rejects. */
  flush(): Promise<void>;
}>;

export type RecordChange = Readonly<{ edit: Edit<ChatRecord>; committed(): void; ended(): void }>;

type Needs = Readonly<{
  records: SharedRecords;
  unfinished: Pick<Unfinished, "set" | "find" | "subscribe">;
  changes: Changes;
  /** A composer on screen reads its draft once, so another window's can't take its place unasked. */
  isObserved(threadId: string): boolean;
  /** Adds what a record needs beside a draft, so that the draft isn't taken for that of a removed thread. */
  anchor: Edit<ChatRecord>;
  random: Randomness;
  now(): number;
  signal: AbortSignal;
}>;

type Entry = Readonly<{
  draft: Draft;
  /**
   * The stored draft that this one grew from. Content decides, not the version: versions start again after a spent
   * record was dropped, so an equal one wouldn't prove that nobody else has written.
   */
  base: Draft;
  /** What another window stored instead. */
  other?: Draft;
  isFailing?: boolean;
  /** What the person last typed, which a send tells apart from what the engine made of it. */
  typed?: Draft;
}>;

/** The list can hold thousands of threads, and is drawn once the person pauses. */
const LIST_PAUSE_MS = 500;
const LIST = "the list";
const UNTOUCHED: Entry = { draft: EMPTY_DRAFT, base: EMPTY_DRAFT };

/** A draft that isn't in its place, as when another window's is there. The next start joins it to what is stored then. */
type Unstored = Draft & Pick<Partial<Entry>, "base">;

const UNSTORED: PlaceKind<Unstored> = { name: "draft", fits: isDraft };

/** What had to make way in a thread's composer, or the new text of a sent message. */
export const SET_ASIDE: PlaceKind<Draft> = { name: "set aside", fits: isDraft };

export function createDrafts(needs: Needs): Drafts {
  const { records, unfinished, changes, isObserved, anchor, random, now, signal } = needs;
  const entries = new Map<string, Entry>();
  /**
   * Where each thread's draft waits while it isn't stored: in a place of its own, since another window's may wait too, or
   * in those that ended pages have left.
   */
  const asides = new Map<string, readonly Place<Unstored>[]>();
  /** What running updates make of their entries. They are stored once they have edited, even if the page ends then. */
  const outcomes = new Map<string, () => Partial<Entry>>();
  const summaries = createRowMap<DraftSummary>({ touchRow });
  const pace = createSavePace(write, signal);
  const timers = createTimers(signal);
  let spokenIn: ReadonlySet<string> = new Set();
  /** What waits in each thread beside its draft. */
  let othersIn: ReadonlyMap<string, Draft> = new Map();
  const entryOf = (threadId: string) => entries.get(threadId) ?? UNTOUCHED;

  for (const { threadId, draft } of records.lastSeen()) adopt(threadId, contentOf(draft));
  for (const { place, value } of unfinished.find(UNSTORED))
    if (place.threadId) join(place.threadId, place, value);
  records.seen.subscribe(reconcile);
  unfinished.subscribe(followRecordings);
  followRecordings();
  unfinished.subscribe(followOthers);
  followOthers();

  return {
    get: (threadId) => entryOf(threadId).draft,
    set(threadId, given) {
      const draft = contentOf(given);
      if (draftsEqual(draft, entryOf(threadId).draft)) return;
      pace.noteChange(threadId);
      change(threadId, { draft, typed: draft });
    },
    status(threadId) {
      const entry = entryOf(threadId);
      if (entry.other) return { state: "conflict", other: entry.other };
      if (!isUnsaved(entry)) return { state: "saved" };
      return { state: entry.isFailing ? "failing" : "saving" };
    },
    summaries,
    keep(threadId) {
      const { other } = entryOf(threadId);
      if (!other) return;
      change(threadId, { base: other, other: undefined });
      write(threadId);
    },
    takeOther(threadId) {
      const { other } = entryOf(threadId);
      if (other) adopt(threadId, other);
      return other;
    },
    clearingFor(threadId, sent) {
      const typedAtSend = entryOf(threadId).typed;
      const remaining = () => {
        const { draft, typed } = entryOf(threadId);
        return typed === typedAtSend ? EMPTY_DRAFT : contentOf(draftAfterSend(draft, sent));
      };
      let base = EMPTY_DRAFT;
      const outcome = () => ({ draft: remaining(), base });
      return {
        edit(record) {
          outcomes.set(threadId, outcome);
          if (!isOwn(record) && !draftsEqual(record.draft, sent)) return record;
          base = remaining();
          return withDraft(record, base);
        },
        committed: () => change(threadId, outcome()),
        ended: () => outcomes.delete(threadId),
      };
    },
    usesAttachment: (attachmentId) =>
      [...entries.values()].some(({ draft }) => draft.attachments.some(({ id }) => id === attachmentId)),
    forget: (threadId) => adopt(threadId, EMPTY_DRAFT),
    keepAside() {
      for (const [threadId, heard] of entries)
        setAside(threadId, { ...heard, ...outcomes.get(threadId)?.() });
    },
    async flush() {
      await writeAll();
      // A draft that was changed back while its write ran only turns out to be unsaved when that has ended.
      await writeAll();
    },
  };

  function writeAll(): Promise<unknown> {
    for (const [threadId, entry] of entries) if (isUnsaved(entry) && !entry.other) write(threadId);
    return records.settled();
  }

  function write(threadId: string): void {
    pace.cancel(threadId);
    const edit: Edit<ChatRecord> = (record) => {
      if (!isOwn(record)) return record;
      const base = entryOf(threadId).draft;
      outcomes.set(threadId, () => ({ base }));
      return anchor(withDraft(record, base));
    };
    const committed = () => change(threadId, { isFailing: false, ...outcomes.get(threadId)?.() });
    const failed = (error: unknown) => {
      if (!isFinalFailure(error)) {
        if (!entryOf(threadId).isFailing) logSetback("Could not store a draft", error);
        pace.noteFailure(threadId);
      }
      change(threadId, { isFailing: true });
    };
    const ended = () => outcomes.delete(threadId);
    records.update(threadId, edit, committed).catch(failed).finally(ended);
  }

  /** Whether writing over the stored draft would lose nothing that this window hasn't shown. */
  function isOwn({ threadId, draft: stored }: ChatRecord): boolean {
    const { draft, base } = entryOf(threadId);
    return draftsEqual(stored, base) || draftsEqual(stored, draft);
  }

  function withDraft(record: ChatRecord, draft: Draft): ChatRecord {
    if (draftsEqual(record.draft, draft)) return record;
    return { ...record, draft: { ...draft, version: record.draft.version + 1, writtenAt: new Date(now()) } };
  }

  function reconcile(record: ChatRecord): void {
    const { threadId } = record;
    const stored = contentOf(record.draft);
    const entry = entryOf(threadId);
    if (isOwn(record)) {
      change(threadId, { base: stored, other: undefined });
      // A conflict that ended by itself, or words typed during a send, leave something to write.
      if (isUnsaved(entryOf(threadId)) && !pace.isDue(threadId)) pace.noteChange(threadId);
    } else if (!isUnsaved(entry) && !isObserved(threadId)) adopt(threadId, stored);
    else if (!entry.other || !draftsEqual(entry.other, stored)) change(threadId, { other: stored });
  }

  function adopt(threadId: string, draft: Draft): void {
    pace.cancel(threadId);
    change(threadId, { draft, base: draft, other: undefined, isFailing: false, typed: draft });
  }

  /** For what a page couldn't store before it ended. */
  function join(threadId: string, place: Place<Unstored>, unstored: Unstored): void {
    const { draft } = entryOf(threadId);
    const isKnown = draft.text.includes(unstored.text);
    const hasGrown = unstored.base !== undefined && draftsEqual(draft, unstored.base);
    asides.set(threadId, [...(asides.get(threadId) ?? []), place]);
    pace.noteChange(threadId);
    change(threadId, {
      draft: hasGrown
        ? contentOf(unstored)
        : joinDrafts([draft, isKnown ? { ...unstored, text: "" } : unstored]),
    });
  }

  function change(threadId: string, members: Partial<Entry>): void {
    const entry = { ...entryOf(threadId), ...members };
    if (entry.other || entry.isFailing || asides.has(threadId)) setAside(threadId, entry);
    if (draftsEqual(entry.draft, EMPTY_DRAFT) && !isUnsaved(entry) && !entry.other) entries.delete(threadId);
    else entries.set(threadId, entry);
    changes.batch(() => {
      if (members.draft) summarize(threadId);
      changes.touchThread(threadId);
    });
  }

  function setAside(threadId: string, entry: Entry): void {
    const places = asides.get(threadId) ?? [];
    if (isUnsaved(entry)) {
      const [place = { kind: UNSTORED, threadId, id: random.uuid() }, ...others] = places;
      asides.set(threadId, [place, ...others]);
      unfinished.set(place, { ...entry.draft, base: entry.base });
    } else {
      asides.delete(threadId);
      for (const place of places) unfinished.set(place, undefined);
    }
  }

  function summarize(threadId: string): void {
    const own = summarizeDraft(entryOf(threadId).draft, spokenIn.has(threadId));
    summaries.set(threadId, own ?? summarizeDraft(othersIn.get(threadId) ?? EMPTY_DRAFT));
  }

  function followRecordings(): void {
    const before = spokenIn;
    spokenIn = new Set(unfinished.find(RECORDING).flatMap(({ place }) => place.threadId ?? []));
    for (const threadId of new Set([...before, ...spokenIn])) {
      if (before.has(threadId) === spokenIn.has(threadId)) continue;
      summarize(threadId);
      // Whoever follows what is written in the chat hears of it too.
      records.reread(threadId);
    }
  }

  function followOthers(): void {
    const before = othersIn;
    const others = [...unfinished.find(SET_ASIDE), ...begunReplies(unfinished)];
    othersIn = new Map(others.map(({ place, value }) => [place.threadId ?? "", value]));
    for (const threadId of new Set([...before.keys(), ...othersIn.keys()]))
      if (before.get(threadId) !== othersIn.get(threadId)) summarize(threadId);
  }

  function touchRow(threadId: string): void {
    changes.touchThread(threadId);
    // What is sent is no draft any more.
    if (summaries.get(threadId)) timers.restart(LIST, LIST_PAUSE_MS, changes.touchList);
    else changes.touchList();
  }
}

function isUnsaved({ draft, base }: Entry): boolean {
  return !draftsEqual(draft, base);
}
