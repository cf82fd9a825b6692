/*
 * Brings people into a thread, either directly or by invitation. `findRecipients` checks a batch
 * and changes nothing; `invite` then joins or invites each recipient and announces the thread.
 * Invitations are records in `state.invitations` with a status and a creation time, while their
 * end is worked out in `isOpen` and not stored. The tokens for invitations and group links come
 * from here as well.
 */
import { WEB_DOMAIN } from "@/packages/app-config/service-addresses";
import type { Account } from "@/stand-ins/service/accounts";
import { refuse } from "@/stand-ins/service/routes";
import type { ChatState } from "./chat-state";
import { addNotice } from "./message-actions";
import { isBlockBetween } from "./moderation";
import type { InvitationRecord, ThreadRecord } from "./records";
import { isKnownTo, join } from "./thread-actions";

/** A person on the service, or the number of somebody who isn't. */
export type Recipient = Account | string;

/**
 * Fourteen days, or 1,209,600,000 ms.
 */
export const INVITATION_MS = 14 * 24 * 60 * 60_000;
/** Where the links that people pass on lead. */
export const LINK_SITE = `https://${WEB_DOMAIN}`;

/** Refuses the whole batch for one who can't be invited, so it comes before anything is changed. */
export function findRecipients(
  state: ChatState,
  inviter: Account,
  invitees: readonly Readonly<{ user_id?: string; phone_number?: string }>[],
): Recipient[] {
  return invitees.map(({ user_id, phone_number = "" }) => {
    // The number matters only without a `user_id`: a plus, then 7 to 15 digits of which the first
    // isn't 0.
    if (!user_id && !/^\+[1-9]\d{6,14}$/.test(phone_number)) refuse(422, "invalid_phone_number");
    const { accounts } = state;
    // A number without an account stays a string and is a valid recipient. An unknown id gives
    // `undefined`, which the last line refuses.
    const recipient = user_id ? accounts.byId(user_id) : (accounts.byPhone(phone_number) ?? phone_number);
    // Compares account objects, so inviters are caught by their own number as well as by their id.
    if (recipient === inviter) refuse(422, "cannot_invite_self");
    if (typeof recipient === "object" && isBlockBetween(state, inviter, recipient))
      refuse(422, "person_blocked");
    return recipient ?? refuse(422, "invitation_batch_rejected");
  });
}

/** People who know the inviter join at once; the others get an invitation. Returns the text for those without an account. */
export function invite(
  state: ChatState,
  thread: ThreadRecord,
  inviter: Account,
  recipients: readonly Recipient[],
) {
  for (const recipient of recipients) {
    if (typeof recipient !== "string" && isKnownTo(state, recipient, inviter)) join(state, thread, recipient);
    else sendInvitation(state, thread, inviter, recipient);
  }
  // Once for the whole batch, after everybody has joined or been invited.
  state.announce(thread);
  const numbers = recipients.filter((recipient) => typeof recipient === "string");
  return numbers.length > 0 ? smsInvitation(inviter, numbers) : null;
}

export function smsInvitation(inviter: Account, recipients: readonly string[]) {
  return { recipients, body: `Join me on Vesk: ${LINK_SITE}/@${inviter.username}` };
}

/** The thread's members are told. */
export function sendInvitation(
  state: ChatState,
  thread: ThreadRecord,
  inviter: Account,
  recipient: Recipient,
): InvitationRecord {
  // `addInvitation` may hand back one that is already waiting. Only a longer list means a new one,
  // so inviting somebody twice leaves a single notice.
  const before = state.invitations.length;
  const invitation = addInvitation(state, thread, inviter, recipient);
  const user = typeof recipient === "string" ? null : state.person(recipient.id);
  if (state.invitations.length > before) addNotice(state, thread, inviter, { kind: "invited", user });
  return invitation;
}

export function addInvitation(
  state: ChatState,
  thread: ThreadRecord,
  inviter: Account,
  recipient: Recipient,
): InvitationRecord {
  // Sets one key and leaves the other `undefined`, so the search below can compare both fields for
  // either kind of recipient.
  const to = typeof recipient === "string" ? { phone_number: recipient } : { recipient_id: recipient.id };
  // Only a pending invitation is used again. After one was accepted, declined or revoked, the same
  // person gets a new one.
  const waiting = state.invitations.find(
    (each) =>
      each.thread === thread &&
      each.status === "pending" &&
      each.recipient_id === to.recipient_id &&
      each.phone_number === to.phone_number,
  );
  if (waiting) return waiting;
  const invitation: InvitationRecord = {
    id: state.newId(),
    token: newLinkToken(state),
    thread,
    inviter_id: inviter.id,
    ...to,
    status: "pending",
    created_at: state.clock.now(),
  };
  state.invitations.push(invitation);
  // The status is already "pending"; the call is there to tell the recipient.
  setInvitationStatus(state, invitation, "pending");
  return invitation;
}

export function setInvitationStatus(
  state: ChatState,
  invitation: InvitationRecord,
  status: InvitationRecord["status"],
): void {
  invitation.status = status;
  // An invitation to a bare number has no account to tell.
  if (invitation.recipient_id) state.tell(invitation.recipient_id, { type: "invitations_updated" });
}

export function isOpen({ clock }: ChatState, { status, created_at }: InvitationRecord): boolean {
  // At exactly 14 days the invitation is already closed, whatever its status still says.
  return status === "pending" && created_at + INVITATION_MS > clock.now();
}

/** By which anybody can join the group. */
export function groupLink(state: ChatState, thread: ThreadRecord): string {
  // Made on first use and then kept, so links passed on earlier go on matching the thread.
  thread.link_token ??= newLinkToken(state);
  return `${LINK_SITE}/group/join/${thread.link_token}`;
}

export function newLinkToken(state: ChatState): string {
  // Shorter ids are filled up at the front to 43 characters; longer ones stay as they are.
  return state.newId().padStart(43, "T");
}
