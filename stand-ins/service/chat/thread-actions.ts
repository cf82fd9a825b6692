// What happens to threads, whether a request or a test's command asks for it.
import type { Account } from "@/stand-ins/service/accounts";
import { refuse } from "@/stand-ins/service/routes";
import type { ChatState } from "./chat-state";
import { addNotice } from "./message-actions";
import {
  findMessage,
  type InvitationRecord,
  isFor,
  type Membership,
  type Preferences,
  type ThreadRecord,
} from "./records";

/**
 * Only the kind is required. Members can't be given, because addThread makes them from the people
 * it is passed.
 */
export type NewThread = Pick<ThreadRecord, "kind"> & Partial<Omit<ThreadRecord, "members">>;

const TYPING_MS = 6_000;

/** The first of the people owns it, unless it is a direct chat. Nobody hears of it before it is announced. */
export function addThread(state: ChatState, people: readonly Account[], fields: NewThread): ThreadRecord {
  const now = state.clock.now();
  // The defaults come before the given fields, which replace them. The id comes after, so that a
  // field of `id: undefined` can't wipe out the new one.
  const thread: ThreadRecord = {
    number: state.nextNumber(),
    title: "",
    description: "",
    image_prompt: "",
    settings_revision: 1,
    excitability: "normal",
    appearance: { hue: "original", finish: "flat" },
    appearance_revision: 1,
    history_revision: state.firstRevision,
    owner_id: fields.kind === "direct" ? null : (people[0]?.id ?? null),
    call_only: false,
    app_ids: [],
    app_order: [],
    pinned_messages: [],
    commitments: [],
    user_goals: [],
    goals: [],
    turn: { revision: state.firstRevision, active_turn: null, agent_read_message_id: null },
    created_at: now,
    updated_at: now,
    members: new Map(),
    messages: [],
    sent: new Map(),
    ...fields,
    id: fields.id ?? state.newId(),
  };
  // Runs once the messages are in place, as each membership takes its read mark from the newest
  // one: a thread created with a history starts out read for everybody.
  for (const person of people) addMember(thread, person);
  state.threads.set(thread.id, thread);
  return thread;
}

export function deleteThread(state: ChatState, thread: ThreadRecord): void {
  // The members are told while they are still in the map, which is emptied two steps further on.
  state.tellMembers(thread, () => ({ type: "thread_removed", thread_id: thread.id }));
  state.threads.delete(thread.id);
  thread.members.clear();
  endInvitations(state, thread, "revoked");
}

export function join(state: ChatState, thread: ThreadRecord, account: Account): void {
  // Joining twice changes nothing. Without this check addMember would replace the membership and
  // lose its preferences and read mark.
  if (thread.members.has(account.id)) return;
  // The newcomer is in the map before the announcement, so it can count them among the members.
  addMember(thread, account);
  endInvitations(state, thread, "accepted", account);
  state.announce(thread);
  addNotice(state, thread, account, { kind: "joined", user: state.person(account.id) });
}

/** One person's, or all. */
function endInvitations(
  state: ChatState,
  thread: ThreadRecord,
  status: InvitationRecord["status"],
  account?: Account,
): void {
  // Only pending invitations change; those already answered keep their status. If two members
  // invited the same person, both invitations end when that person joins.
  for (const invitation of state.invitations) {
    if (invitation.thread !== thread || invitation.status !== "pending") continue;
    if (account && !isFor(invitation, account)) continue;
    invitation.status = status;
    // An invitation to a phone number has no recipient_id. Whoever accepts it is known from the
    // account, but when it is revoked there may be nobody to tell.
    const recipientId = account?.id ?? invitation.recipient_id;
    if (recipientId) state.tell(recipientId, { type: "invitations_updated" });
  }
}

/** `by` is whoever removed them. The owner's place goes to the longest-standing member. */
export function leave(state: ChatState, thread: ThreadRecord, account: Account, by = account): void {
  // Goes first, so that the heir is sought among those who stay. The one who left is then told by
  // account id, being no longer a member.
  thread.members.delete(account.id);
  state.tell(account.id, { type: "thread_removed", thread_id: thread.id });
  // A Map gives its keys in the order they were added. If A, B and C joined in that order and A
  // leaves, B is the heir. With nobody left there is no heir, and the thread goes too.
  const [heir] = thread.members.keys();
  if (heir === undefined) {
    deleteThread(state, thread);
    return;
  }
  // An owner who stays keeps the place, and a thread without an owner remains without one.
  if (thread.owner_id === account.id) thread.owner_id = heir;
  addNotice(state, thread, by, { kind: by === account ? "left" : "removed", user: state.person(account.id) });
}

export function setPreferences(
  state: ChatState,
  thread: ThreadRecord,
  account: Account,
  change: Partial<Preferences>,
): void {
  // Changes the membership in place, and preferences that the change doesn't name stay as they
  // were.
  const member = Object.assign(state.memberOf(thread, account), change);
  // The rank lives only as long as the pin. Pinning again, or muting a pinned thread, keeps the
  // old rank because of `??=`; unpinning and pinning anew takes a fresh number.
  if (!member.is_pinned) member.pin_rank = null;
  else member.pin_rank ??= state.nextNumber();
  state.announce(thread, account);
}

/** The mark never moves back. Without a message it goes to the newest. */
export function markRead(state: ChatState, thread: ThreadRecord, account: Account, messageId?: string): void {
  const member = state.memberOf(thread, account);
  // Refused before anything changes, so an unknown id can't become the mark.
  if (messageId && !findMessage(thread, messageId)) refuse(404, "message_not_found");
  const mark = messageId ?? thread.messages.at(-1)?.id;
  // Messages stand in the order of their ids, so a greater id is a later message. With the mark at
  // "b", a request for "a" leaves it at "b" but still clears is_marked_unread below. In an empty
  // thread the mark stays as it is.
  if (mark && mark > (member.last_read_message_id ?? "")) member.last_read_message_id = mark;
  member.is_marked_unread = false;
  state.announceReading(thread);
}

export function markUnread(state: ChatState, thread: ThreadRecord, account: Account): void {
  // The read mark itself doesn't move: this flag stands beside it until the next markRead clears
  // it.
  state.memberOf(thread, account).is_marked_unread = true;
  state.announce(thread, account);
}

/** A card has one pin at most. */
export function pinCard(state: ChatState, thread: ThreadRecord, message_id: string, card_id: string): void {
  if (!findMessage(thread, message_id)) refuse(404, "message_not_found");
  // A repeated request ends quietly, without a second pin or another announcement.
  if (thread.pinned_messages.some((pin) => pin.message_id === message_id && pin.card_id === card_id)) return;
  thread.pinned_messages.push({ id: state.newId(), message_id, card_id });
  state.announce(thread);
}

export function setStatus(
  state: ChatState,
  thread: ThreadRecord,
  account: Account,
  status: Membership["status"],
): void {
  state.memberOf(thread, account).status = status;
  addNotice(state, thread, account, { kind: "status_changed", user: state.person(account.id) });
}

export function saveSettings(
  state: ChatState,
  thread: ThreadRecord,
  account: Account,
  change: Partial<Pick<ThreadRecord, "title" | "description" | "image_prompt">>,
): void {
  // Taken before the assignment, which overwrites it. The revision rises with every save, but only
  // a title that really differs brings a notice.
  const { title } = thread;
  Object.assign(thread, change, { settings_revision: thread.settings_revision + 1 });
  if (thread.title !== title) addNotice(state, thread, account, { kind: "renamed" });
}

export function setTyping(state: ChatState, thread: ThreadRecord, account: Account, isTyping: boolean): void {
  // An end time, not a flag: it runs out after six seconds unless it is set again, and 0 lies in
  // the past and ends it at once.
  state.memberOf(thread, account).typing_until = isTyping ? state.clock.now() + TYPING_MS : 0;
  state.announceTypists(thread);
}

/** Somebody who shares a chat with a person reaches them at once; a stranger has to be accepted. */
export function isKnownTo(state: ChatState, person: Account, other: Account): boolean {
  // Not symmetrical: a chat that `person` hasn't accepted yet doesn't count, while one that
  // `other` hasn't accepted does.
  return state
    .threadsOf(person)
    .some((thread) => thread.members.has(other.id) && !state.memberOf(thread, person).is_pending);
}

/** Two people have one direct chat in each workspace, and one outside them. */
export function openDirectThread(
  state: ChatState,
  account: Account,
  peer: Account,
  workspace_id?: string,
): ThreadRecord {
  if (peer === account) refuse(422, "cannot_invite_self");
  // Without a workspace_id only a direct chat outside the workspaces matches, as undefined has to
  // equal undefined.
  const existing = state
    .threadsOf(account)
    .find(
      (thread) =>
        thread.kind === "direct" && thread.members.has(peer.id) && thread.workspace_id === workspace_id,
    );
  if (existing) return existing;
  // Has to be asked before the thread exists. Afterwards the two would share this very chat, not
  // yet pending, and every stranger would seem known.
  const isPending = !isKnownTo(state, peer, account);
  const thread = addThread(state, [account, peer], { kind: "direct", workspace_id });
  // Set before the announcement, so that the peer's side is already pending when the chat is first
  // heard of.
  state.memberOf(thread, peer).is_pending = isPending;
  state.announce(thread);
  return thread;
}

/**
 * Replaces a membership that is already there, so callers make sure that the person is new to the
 * thread.
 */
function addMember(thread: ThreadRecord, account: Account): void {
  thread.members.set(account.id, newMembership(thread));
}

/** What was said before somebody came isn't unread for them. */
export function newMembership(thread: ThreadRecord): Membership {
  // Built anew on each call, so that no two members share an access record.
  return {
    is_pinned: false,
    is_muted: false,
    is_archived: false,
    pin_rank: null,
    is_pending: false,
    last_read_message_id: thread.messages.at(-1)?.id ?? null,
    is_marked_unread: false,
    typing_until: 0,
    status: null,
    access: { mode: "minimal", permissions: { memory_mode: "none", location: false }, revision: 1 },
  };
}
