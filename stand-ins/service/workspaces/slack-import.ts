// The steps of an import, in the order in which a client asks for them. Each raises its revision.
import * as z from "zod/mini";
import type { Account } from "@/stand-ins/service/accounts";
import type { ChatState } from "@/stand-ins/service/chat/chat-state";
import { INVITATION_MS } from "@/stand-ins/service/chat/invitation-actions";
import { iso } from "@/stand-ins/service/chat/records";
import { addThread } from "@/stand-ins/service/chat/thread-actions";
import { refuse } from "@/stand-ins/service/routes";
import { invitationLink, inviteByEmail } from "./email-invitations";
import { SLACK_CHANNELS, slackPeople } from "./slack-directory";
import type { SlackImportRecord, SlackRecipient } from "./slack-records";
import type { WorkspaceRecord } from "./workspace-records";

type Choice = Readonly<{ people: readonly string[]; manual_emails: readonly string[] }>;

/**
 * With five people waiting, three calls of advanceImport take 2, 2 and 1 of them, so a client sees
 * progress between calls.
 */
const INVITATIONS_PER_CALL = 2;

/** Takes the place of an import that hasn't started. After a finished one begins another round. */
export function prepareImport(
  state: ChatState,
  workspace: WorkspaceRecord,
  {
    completed_revision,
    ...chosen
  }: Pick<SlackImportRecord, "owner" | "account" | "channel_ids"> & Readonly<{ completed_revision?: number }>,
): void {
  const before = workspace.slack_import;
  // A finished import at revision 9 gives 9 here, and a caller that wants the next round has to
  // name that same number. Naming a revision when no import is finished is refused with 409.
  const completed = before?.started && !isPending(workspace, before) ? before.revision : undefined;
  if ((before?.started || completed_revision !== undefined) && completed_revision !== completed)
    refuse(409, "import_changed");
  // Recipients with an invitation outlive their round in the history. The new id keeps them apart
  // from the same person, such as U02, turning up again in the next round, since revokeInvitation
  // searches both lists by id. The copy still shares its invitation object with the old recipient.
  for (const recipient of before?.recipients ?? [])
    if (recipient.invitation) workspace.slack_history.push({ ...recipient, id: `receipt:${state.newId()}` });
  // The revision counts on from the previous import instead of starting again at 1, so numbers
  // from an earlier round aren't used twice.
  workspace.slack_import = {
    ...chosen,
    revision: (before?.revision ?? 0) + 1,
    unread_channel_ids: chosen.channel_ids,
    recipients: [],
    started: false,
    expires_at: state.clock.now() + INVITATION_MS,
  };
}

/** Looks up the people of one more channel. Who is invited already doesn't come up again. */
export function scanChannel(state: ChatState, workspace: WorkspaceRecord, current: SlackImportRecord): void {
  // Takes one channel from the front of the list. With none left the call changes nothing, not
  // even the revision.
  const [channelId, ...rest] = current.unread_channel_ids;
  if (!channelId) return;
  for (const { fails, excluded = null, ...person } of slackPeople(current.owner)) {
    if (!person.channels.includes(channelId)) continue;
    const known = current.recipients.find(({ id }) => id === person.id);
    // Somebody in C01 and C02 is added with C01 by the first scan and gains C02 in the second, so
    // the list holds scanned channels only. People with a reason for exclusion are added even if
    // they are already inside, so that the client can show why.
    if (known) known.channels.push(channelId);
    else if (excluded || !isInside(state, workspace, person.email))
      current.recipients.push(newRecipient({ ...person, channels: [channelId], excluded, fails }));
  }
  current.unread_channel_ids = rest;
  current.revision += 1;
}

export function choosePeople(
  state: ChatState,
  workspace: WorkspaceRecord,
  current: SlackImportRecord,
  { people, manual_emails }: Choice,
): void {
  // Both checks come before the first change, so a refused call leaves the earlier selection as it
  // was.
  if (current.started || current.unread_channel_ids.length > 0) refuse(409, "import_changed");
  if (!manual_emails.every((email) => z.email().safeParse(email).success)) refuse(400, "invalid_request");
  // The selection is replaced, not added to. An address typed in during an earlier call stays in
  // the list but loses its selection unless this call names it again.
  for (const recipient of current.recipients)
    recipient.selected = !recipient.excluded && people.includes(recipient.id);
  for (const email of manual_emails) {
    // An address typed twice, or one that belongs to a listed person, selects the entry that is
    // there. A match with an excluded person doesn't count: that address gets an entry of its own
    // under an id that starts with "email:". Addresses already inside the workspace are skipped
    // without an error.
    const known = current.recipients.find((each) => each.email === email && !each.excluded);
    if (known) known.selected = true;
    else if (!isInside(state, workspace, email))
      current.recipients.push(newRecipient({ id: `email:${email}`, name: email, email }));
  }
  current.revision += 1;
}

/**
 * Leaves the revision alone, because the launch route runs choosePeople just before, which raises
 * it. The time until expiry starts afresh here, however long the choosing took.
 */
export function launchImport(state: ChatState, current: SlackImportRecord): void {
  current.started = true;
  current.expires_at = state.clock.now() + INVITATION_MS;
  for (const recipient of current.recipients) if (recipient.selected) recipient.delivery = "pending";
}

/** Makes one chat, or once all are there sends some invitations. */
export function advanceImport(
  state: ChatState,
  workspace: WorkspaceRecord,
  current: SlackImportRecord,
): void {
  // Asked before expiry, so an import with nothing left to do answers quietly even after its time
  // is over.
  if (!isPending(workspace, current)) return;
  if (isExpired(state, current)) refuse(410, "import_expired");
  // Follows the order of SLACK_CHANNELS, not that of the client's choice. The map of chats belongs
  // to the workspace, so a channel that an earlier round brought over isn't made a second time.
  const channel = SLACK_CHANNELS.find(
    ({ id }) => current.channel_ids.includes(id) && !workspace.slack_chats.has(id),
  );
  if (channel) {
    const chat = { kind: "group", title: channel.name, is_workspace_visible: true } as const;
    const thread = addThread(state, [current.owner], { ...chat, workspace_id: workspace.id });
    workspace.slack_chats.set(channel.id, thread.id);
    state.announce(thread);
  } else {
    // Reached only when no chosen channel lacks a chat, because send puts the thread ids of those
    // chats into the invitation.
    const waiting = current.recipients.filter(({ delivery }) => delivery === "pending");
    for (const recipient of waiting.slice(0, INVITATIONS_PER_CALL)) send(state, workspace, recipient);
  }
  current.revision += 1;
}

/** Tries failed invitations again, and lets those that have expired lead in again. */
export function retryImport(state: ChatState, current: SlackImportRecord): void {
  current.expires_at = state.clock.now() + INVITATION_MS;
  for (const recipient of current.recipients) {
    // Back to pending makes the import count as unfinished, so that advanceImport takes these
    // people up again.
    if (recipient.delivery === "failed") recipient.delivery = "pending";
    if (recipient.invitation) recipient.invitation.expires_at = current.expires_at;
  }
  current.revision += 1;
}

export function revokeInvitation(workspace: WorkspaceRecord, current: SlackImportRecord, id: string): void {
  const recipient = [...current.recipients, ...workspace.slack_history].find((each) => each.id === id);
  if (!recipient) refuse(404, "recipient_not_found");
  if (recipient.invitation?.joined_by) refuse(409, "already_joined");
  if (recipient.invitation) recipient.invitation.is_revoked = true;
  // Works for somebody without an invitation too: a pending recipient becomes "none" and so drops
  // out of those that advanceImport still has to serve.
  Object.assign(recipient, { selected: false, delivery: "none", reason: "invitation_revoked" });
  current.revision += 1;
}

function send(state: ChatState, workspace: WorkspaceRecord, recipient: SlackRecipient): void {
  // The flag is cleared as it takes effect, so the attempt after a retry goes through. Without an
  // address each attempt fails.
  if (recipient.fails || !recipient.email) {
    Object.assign(recipient, { delivery: "failed", fails: false });
    return;
  }
  // Keeps the recipient's channels that have a chat. Somebody found in C01 and C03, when only C01
  // has one, is invited to that single chat.
  const chats = SLACK_CHANNELS.flatMap(({ id, name }) => {
    const thread_id = recipient.channels.includes(id) && workspace.slack_chats.get(id);
    return thread_id ? [{ name, thread_id }] : [];
  });
  recipient.invitation = inviteByEmail(state, workspace, recipient.email, chats);
  recipient.delivery = "accepted";
}

/**
 * Membership counts in whatever status, so a person who is merely invited is inside. An invitation
 * counts until it is revoked, even when its time has run out.
 */
function isInside({ accounts }: ChatState, workspace: WorkspaceRecord, email: string | null): boolean {
  const owner = accounts.byEmail(email);
  return (
    (owner !== undefined && workspace.members.has(owner.id)) ||
    workspace.email_invitations.some((each) => each.email === email && !each.is_revoked)
  );
}

/**
 * The given fields are spread last and win over the defaults. Whoever has no reason for exclusion
 * starts out selected.
 */
function newRecipient(
  fields: Pick<SlackRecipient, "id" | "name" | "email"> & Partial<SlackRecipient>,
): SlackRecipient {
  return {
    channels: [],
    excluded: null,
    selected: !fields.excluded,
    delivery: "none",
    reason: null,
    ...fields,
  };
}

/**
 * Before the launch this is false, although chats are still to be made.
 */
function isPending({ slack_chats }: WorkspaceRecord, current: SlackImportRecord): boolean {
  const hasWork =
    current.channel_ids.some((id) => !slack_chats.has(id)) ||
    current.recipients.some(({ delivery }) => delivery === "pending");
  return current.started && hasWork;
}

/**
 * The exact moment of expiry already counts as expired, which disturbSlack relies on when it sets
 * the time to now.
 */
function isExpired({ clock }: ChatState, { started, expires_at }: SlackImportRecord): boolean {
  return started && expires_at <= clock.now();
}

export function importView(state: ChatState, workspace: WorkspaceRecord) {
  const current = workspace.slack_import;
  if (!current) return null;
  return {
    workspace_id: workspace.id,
    revision: current.revision,
    owner_id: current.owner.id,
    account: current.account,
    started: current.started,
    collecting: current.unread_channel_ids.length > 0,
    has_history: workspace.slack_history.length > 0,
    pending: isPending(workspace, current),
    expired: isExpired(state, current),
    expires_at: iso(current.expires_at),
    channels: channelViews(workspace, current.owner).filter(({ id }) => current.channel_ids.includes(id)),
    recipients: current.recipients.map(recipientView),
  };
}

/**
 * Counts the whole directory, excluded people included, plus the owner, who is in each channel:
 * "general" has six listed people and so shows 7.
 */
export function channelViews({ slack_chats }: WorkspaceRecord, owner: Account) {
  const people = slackPeople(owner);
  return SLACK_CHANNELS.map((channel) => ({
    ...channel,
    member_count: people.filter(({ channels }) => channels.includes(channel.id)).length,
    thread_id: slack_chats.get(channel.id) ?? null,
  }));
}

/**
 * Leaves out the invitation record and the fails flag. Revoking takes the link away but keeps
 * joined_by.
 */
export function recipientView({ invitation, fails: _, ...recipient }: SlackRecipient) {
  const isOpen = invitation && !invitation.is_revoked;
  return {
    ...recipient,
    joined_by: invitation?.joined_by ?? null,
    invitation_url: isOpen ? invitationLink(invitation) : null,
  };
}
