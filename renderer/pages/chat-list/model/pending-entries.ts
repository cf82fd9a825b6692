/*
 * Gathers what waits for the viewer's yes from two sources, received invitations and pending
 * threads in the list, into one sorted list of entries. The kind of an entry decides where its id,
 * date, title and search names come from. Filtering works on the entries already gathered and
 * keeps their order.
 */
import type { ReceivedInvitation, ThreadInvitation } from "@/renderer/chat/model/invitation";
import type { Thread } from "@/renderer/chat/model/thread";
import { namesMatch, threadSearchNames, titleFromOutside } from "@/renderer/chat/model/thread-names";
import type { ThreadListSnapshot } from "@/renderer/chat/threads/list-snapshot";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { Person } from "@/renderer/platform/people/person";
import { NONE, type ParticipantsByThreadId } from "./participants";

/** A chat that waits for the viewer's yes. */
export type PendingEntry = Readonly<
  | ({ kind: "invitation" } & ReceivedInvitation)
  | { kind: "thread"; thread: Thread; participants: readonly Person[] }
>;

/** The newest first. An invitation to a thread that is in the list has been answered, perhaps on another device. */
export function pendingChatEntries(
  invitations: readonly ReceivedInvitation[],
  { threads }: Pick<ThreadListSnapshot, "threads">,
  participants: ParticipantsByThreadId,
  now: Date,
): PendingEntry[] {
  // Starts with each invited thread, and loses those that the loop meets in the list. It is
  // complete only after the loop, so the invitations are filtered afterwards.
  const unanswered = new Set(invitations.map(({ invitation }) => invitation.threadId));
  const waiting: PendingEntry[] = [];
  for (const thread of threads) {
    // Comes before the check for pending, so that an archived or joined thread answers its
    // invitation too.
    if (unanswered.size > 0) unanswered.delete(thread.id);
    if (thread.isPending && !thread.isArchived)
      waiting.push({ kind: "thread", thread, participants: participants.get(thread.id) ?? NONE });
  }
  // An invitation that expires at this very moment is out. The sort is stable, so on equal dates
  // invitations stay before threads.
  return invitations
    .filter(({ invitation }) => invitation.expiresAt > now && unanswered.has(invitation.threadId))
    .map((received): PendingEntry => ({ kind: "invitation", ...received }))
    .concat(waiting)
    .sort((a, b) => subjectOf(b).createdAt.getTime() - subjectOf(a).createdAt.getTime());
}

/** `needle` is a `searchKey`. */
export function filterPendingEntries(
  entries: readonly PendingEntry[],
  needle: string,
  viewerId: string,
): readonly PendingEntry[] {
  // Gives back the same array, so an empty search changes nothing for whoever compares it.
  if (needle === "") return entries;
  return entries.filter((entry) => namesMatch(pendingSearchNames(entry, viewerId), needle));
}

export const pendingEntryKey = (entry: PendingEntry) => subjectOf(entry).id;

export function pendingThreadId(entry: PendingEntry): string {
  return entry.kind === "invitation" ? entry.invitation.threadId : entry.thread.id;
}

/** The others in the chat, or the inviter while nobody else is known. */
export function invitationPeople(
  { invitation, preview }: ReceivedInvitation,
  viewerId: string,
): readonly Person[] {
  // Empty both without a preview and when the viewer is its only member. The inviter stands in
  // either way, so the result is never empty.
  const others = preview?.members.filter(({ id }) => id !== viewerId) ?? [];
  return others.length > 0 ? others : [invitation.inviter];
}

/**
 * The steps use `||` because a title of mere spaces is trimmed to an empty one, which `??` would
 * accept.
 */
export function invitationTitle(entry: ReceivedInvitation, viewerId: string): string {
  return (
    entry.preview?.threadTitle?.trim() ||
    entry.invitation.threadTitle?.trim() ||
    titleFromOutside(invitationPeople(entry, viewerId)) ||
    rendererCopy["sharing.new_group"]
  );
}

function pendingSearchNames(entry: PendingEntry, viewerId: string): string[] {
  if (entry.kind === "thread") return threadSearchNames(entry.thread, entry.participants, viewerId);
  // The inviter is added here because `invitationPeople` names them only as a member or as a last
  // resort. Being in twice does no harm to a search.
  const people = [entry.invitation.inviter, ...invitationPeople(entry, viewerId)];
  return [
    invitationTitle(entry, viewerId),
    ...people.flatMap(({ displayName = "", username }) => [displayName, username]),
  ];
}

function subjectOf(entry: PendingEntry): ThreadInvitation | Thread {
  return entry.kind === "invitation" ? entry.invitation : entry.thread;
}
