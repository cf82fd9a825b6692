/*
 * Turns the threads into rows for the list, joining each with its live state: typists, the
 * assistant's work, drafts, failed messages, calls and shortcuts. Messages chats branch off early
 * to rows of their own. For the others the new values are compared with the last row in `known`,
 * and that same object is returned if nothing differs, so unchanged rows can be recognised by
 * identity. A value added to the row has to join that comparison too, or its changes won't show.
 */
import { placeOfRing } from "@/renderer/calls/call-places";
import type { Thread } from "@/renderer/chat/model/thread";
import { type Typist, typistActorsEqual } from "@/renderer/chat/model/turn";
import type { StartedThread } from "@/renderer/chat/threads/creations";
import type { ThreadListSnapshot } from "@/renderer/chat/threads/list-snapshot";
import type { ShortcutString } from "@/renderer/design/foundation/shortcuts/chord";
import type { Person } from "@/renderer/platform/people/person";
import { areSameItems } from "@/renderer/platform/state/shallow-equality";
import { latestAgentActivity, shownAgentActivity } from "@/renderer/threads/members/typing-line";
import type { IncomingCall, MessagesRow, RowAgentActivity, ThreadRow, ThreadRowCall } from "./chat-list-row";
import { messagesRowOfThread } from "./messages-section";
import { NONE, type ParticipantsByThreadId } from "./participants";

/** What the window around the list knows of its threads. */
export type ThreadRowMarks = Readonly<{
  openThreadId?: string;
  /** The thread of the call that this device is in. */
  callThreadId?: string;
  callsInProgress?: ReadonlySet<string>;
  incomingCalls?: ReadonlyMap<string, IncomingCall>;
  shortcuts?: ReadonlyMap<string, ShortcutString>;
}>;

/** Each thread's latest row. It outlives a row's time out of sight, and goes with the thread's object. */
export type KnownThreadRows = WeakMap<Thread, ThreadRow>;

/** Runs over the whole list for every event, and makes no object for a row that is as `known` has it. */
export function buildThreadRows(
  threads: readonly Thread[],
  list: ThreadListSnapshot,
  participantsById: ParticipantsByThreadId,
  marks: ThreadRowMarks,
  known: KnownThreadRows,
): (ThreadRow | MessagesRow)[] {
  return threads.map((thread) => {
    const { id } = thread;
    const messagesRow = messagesRowOfThread(thread, marks.shortcuts?.get(id));
    if (messagesRow) return messagesRow;
    // The conversation, or the call, shows these already.
    const isInView = id === marks.openThreadId || id === marks.callThreadId;
    // Left out here, typists can't count as the assistant's activity further down either.
    const typists = isInView ? undefined : list.typistsByThreadId.get(id)?.typists;
    // Only the presence of an entry counts, not what it says.
    const isAgentActive = !isInView && list.agentActivityByThreadId.has(id);
    // Typists decide first: an assistant that types is "typing" even while it has work in the
    // background.
    const agentActivity = agentActivityOfTypists(typists) ?? (isAgentActive ? "working" : undefined);
    const participants = participantsById.get(id) ?? NONE;
    const draft = list.draftByThreadId.get(id);
    const undelivered = list.undeliveredByThreadId.get(id);
    // A thread whose creation failed stays busy as well, since it doesn't exist at the service
    // yet.
    const busy = list.busyIds.has(id) || isUncreated(list.startedById.get(id));
    const call = threadCallState(id, marks);
    const shortcut = marks.shortcuts?.get(id);

    // Found by the thread's object, not its id. A changed thread that comes as a new object has no
    // last row, so the thread's own fields needn't be compared.
    const last = known.get(thread);
    // Drafts and undelivered messages are compared by identity, so an equal copy makes a new row.
    // Calls, participants and typists are compared by content, and no typists count the same as an
    // empty list.
    const isSame =
      last !== undefined &&
      last.agentActivity === agentActivity &&
      last.draft === draft &&
      last.undelivered === undelivered &&
      last.busy === busy &&
      last.shortcut === shortcut &&
      areCallsEqual(last.call, call) &&
      areSameItems<Person>(last.participants, participants) &&
      areSameItems(last.typists ?? NONE, typists ?? NONE, areTypistsEqual);
    if (isSame) return last;
    const row: ThreadRow = {
      kind: "thread",
      thread,
      participants,
      agentActivity,
      draft,
      undelivered,
      typists,
      busy,
      call,
      shortcut,
    };
    known.set(thread, row);
    return row;
  });
}

function isUncreated(started: StartedThread | undefined): boolean {
  return started?.status === "creating" || started?.status === "failed";
}

/**
 * Undefined when no assistant is among the typists, so that the caller can fall back to background
 * work.
 */
function agentActivityOfTypists(typists: readonly Typist[] | undefined): RowAgentActivity | undefined {
  if (!typists?.some(({ actor }) => actor.kind === "vesk")) return undefined;
  return shownAgentActivity(latestAgentActivity(typists.map(({ actor }) => actor))) ? "working" : "typing";
}

/**
 * These two are shared objects because `areCallsEqual` compares them by identity; a new one each
 * time would renew the row on every event.
 */
const ACTIVE_CALL: ThreadRowCall = { kind: "active" };
const CALL_IN_PROGRESS: ThreadRowCall = { kind: "inProgress" };

/**
 * Ringing goes before this device's own call, and that before a call others are in. A ring whose
 * place isn't the row falls through, so the open thread can still show a call in progress.
 */
function threadCallState(threadId: string, marks: ThreadRowMarks): ThreadRowCall | undefined {
  const incoming = marks.incomingCalls?.get(threadId);
  if (incoming && placeOfRing(threadId, marks.openThreadId) === "row")
    return { kind: "ringing", line: incoming.line, isDirect: incoming.isDirect };
  if (threadId === marks.callThreadId) return ACTIVE_CALL;
  return marks.callsInProgress?.has(threadId) ? CALL_IN_PROGRESS : undefined;
}

/**
 * A ringing state is built anew on each run, so two of them are compared by their members.
 */
function areCallsEqual(a: ThreadRowCall | undefined, b: ThreadRowCall | undefined): boolean {
  return a?.kind === "ringing" && b?.kind === "ringing"
    ? a.line === b.line && a.isDirect === b.isDirect
    : a === b;
}

/**
 * `since` takes no part: typists that differ only in it keep the old row. The activity does, so
 * going from "Searching" to "Reading" makes a new one.
 */
function areTypistsEqual({ actor: a }: Typist, { actor: b }: Typist): boolean {
  return typistActorsEqual(a, b) && latestAgentActivity([a]) === latestAgentActivity([b]);
}
