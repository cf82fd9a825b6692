/*
 * Routes for the two ways into an existing thread. An invitation is meant for one recipient, who
 * can list, open, accept or decline it, while its inviter or the thread's owner can revoke it. A
 * group link works for any signed-in account that has its token. Both ways end in `join` and
 * answer with the thread as the new member sees it. Status changes go through
 * `setInvitationStatus`, so that the recipient hears of them.
 */
import * as z from "zod/mini";
import { readFields } from "@/stand-ins/service/read-fields";
import { refuse } from "@/stand-ins/service/routes";
import type { ChatRoutes, SignedInRequest } from "./chat-routes";
import type { ChatState } from "./chat-state";
import {
  findRecipients,
  groupLink,
  INVITATION_MS,
  invite,
  isOpen,
  setInvitationStatus,
} from "./invitation-actions";
import { type InvitationRecord, isFor, iso, type ThreadRecord } from "./records";
import { join } from "./thread-actions";

/**
 * An entry names somebody by id or by number. With both given, the first form matches and the
 * number is dropped.
 */
export const inviteesField = z.array(
  z.union([z.object({ user_id: z.string() }), z.object({ phone_number: z.string() })]),
);

/** Invitations to a thread, and the links by which anybody can join a group. */
export function addInvitationRoutes({ signedIn, inThread }: ChatRoutes, state: ChatState): void {
  const peopleIn = (thread: ThreadRecord) => [...thread.members.keys()].map(state.person);

  inThread("POST /invitations", (request) => {
    const { thread, account } = request;
    const { request_id, invitees } = readFields(request, { request_id: z.string(), invitees: inviteesField });
    if (thread.kind === "direct" || thread.kind === "main_agent") refuse(422, "invalid_request");
    // `findRecipients` runs first, as an argument of `invite`, so one bad entry stops the batch
    // before anybody joins. The view is taken outside `once` and shows the thread as it is at each
    // call.
    const sms_invitation = state.once(account, request_id, () =>
      invite(state, thread, account, findRecipients(state, account, invitees)),
    );
    return { thread: state.view(thread, account), sms_invitation };
  });
  inThread("DELETE /invitations/:invitation", ({ thread, account, parameters }) => {
    // The thread has to match too, so the id of another thread's invitation gives 404.
    const invitation = state.invitations.find(
      (each) => each.thread === thread && each.id === parameters.invitation,
    );
    if (!invitation) refuse(404, "invitation_not_found");
    if (invitation.inviter_id !== account.id && thread.owner_id !== account.id) refuse(403, "forbidden");
    setInvitationStatus(state, invitation, "revoked");
  });

  // Lists only what can still be accepted. `expires_at` uses the same constant as `isOpen`, so the
  // date shown and the real end agree.
  signedIn("GET api/v1/thread-invitations", (request) => ({
    items: state.invitations
      .filter((invitation) => isFor(invitation, request.account) && isOpen(state, invitation))
      .map(({ id, token, status, thread, inviter_id, created_at }) => ({
        id,
        token,
        status,
        thread_id: thread.id,
        thread_title: thread.title,
        main_color: thread.main_color ?? null,
        cover_image_url: thread.cover_image_url ?? null,
        inviter: state.person(inviter_id),
        created_at: iso(created_at),
        expires_at: iso(created_at + INVITATION_MS),
      })),
  }));
  // An ended invitation can still be read. `can_accept` is false once it is no longer pending, its
  // 14 days are over or the account is a member.
  signedIn("GET api/v1/thread-invitations/:token", (request) => {
    const invitation = invitationOf(request);
    const { thread, inviter_id } = invitation;
    const is_member = thread.members.has(request.account.id);
    return {
      thread_id: thread.id,
      thread_title: thread.title,
      inviter: state.person(inviter_id),
      members: peopleIn(thread),
      is_member,
      can_accept: !is_member && isOpen(state, invitation),
    };
  });
  signedIn("POST api/v1/thread-invitations/:token/accept", (request) => {
    const invitation = invitationOf(request);
    const { thread } = invitation;
    // Members get past this even when the invitation has ended, so accepting a second time gives
    // the thread again instead of a 410.
    if (!thread.members.has(request.account.id) && !isOpen(state, invitation))
      refuse(410, "invitation_ended");
    join(state, thread, request.account);
    setInvitationStatus(state, invitation, "accepted");
    return state.view(thread, request.account);
  });
  // Only the status changes; the thread's members stay as they are.
  signedIn("POST api/v1/thread-invitations/:token/decline", (request) =>
    setInvitationStatus(state, invitationOf(request), "declined"),
  );

  inThread("POST /group-link", (request) => {
    const { thread } = request;
    const { call } = readFields(request, { call: z.optional(z.boolean()) });
    if (thread.kind !== "group") refuse(422, "invalid_request");
    // The first request creates the link. `call` adds only the query, so links with and without it
    // carry the same token.
    const url = `${groupLink(state, thread)}${call ? "?call=1" : ""}`;
    // An untitled group reads "Join us on Vesk", since `||` also catches the empty title.
    return { url, share_text: `Join ${thread.title || "us"} on Vesk: ${url}` };
  });
  // A preview that changes nothing and is open to non-members: a group of 12 gives five `members`
  // and a `member_count` of 12.
  signedIn("POST api/v1/group-links/resolve", (request) => {
    const thread = linkedThread(request);
    const { id, title, call_only, main_color, cover_image_url } = thread;
    return {
      thread: { id, title, call_only, main_color, cover_image_url },
      members: peopleIn(thread).slice(0, 5),
      member_count: thread.members.size,
      is_member: thread.members.has(request.account.id),
    };
  });
  signedIn("POST api/v1/group-links/join", (request) => {
    const thread = linkedThread(request);
    join(state, thread, request.account);
    return state.view(thread, request.account);
  });

  // Guards reading, accepting and declining alike: an unknown token gives 404, one meant for
  // another account 403.
  function invitationOf(request: SignedInRequest): InvitationRecord {
    const invitation = state.invitations.find(({ token }) => token === request.parameters.token);
    if (!invitation) refuse(404, "invitation_not_found");
    return isFor(invitation, request.account) ? invitation : refuse(403, "forbidden");
  }

  function linkedThread(request: SignedInRequest): ThreadRecord {
    const { token } = readFields(request, { token: z.string() });
    // The token is a required string, so threads that never had a link, whose `link_token` is
    // `undefined`, can't match.
    const thread = [...state.threads.values()].find(({ link_token }) => link_token === token);
    return thread ?? refuse(404, "group_link_not_found");
  }
}
