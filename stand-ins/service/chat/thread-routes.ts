/*
 * Answers requests about a person's list of threads and about the marks, members and widgets of
 * one thread. A handler checks what the caller may do, reads the body with readFields and mostly
 * leaves the change to thread-actions. The records in the shared state change in place, so a view
 * is built after the change and for the caller. Here too a refusal is counted on to end the
 * request.
 */
import * as z from "zod/mini";
import type { HomePins } from "@/stand-ins/service/apps/home-pins";
import { readFields } from "@/stand-ins/service/read-fields";
import { refuse } from "@/stand-ins/service/routes";
import type { ChatRoutes } from "./chat-routes";
import type { ChatState } from "./chat-state";
import { isOpen } from "./invitation-actions";
import { iso, type Membership } from "./records";
import {
  deleteThread,
  leave,
  markRead,
  markUnread,
  pinCard,
  setPreferences,
  setStatus,
  setTyping,
} from "./thread-actions";
import { readStateView, threadView } from "./views";

const THREADS_PER_PAGE = 500;

/** The list, a person's marks on a thread, its members and its widgets. */
export function addThreadRoutes(
  { signedIn, inThread, inViewOfThread }: ChatRoutes,
  state: ChatState,
  homePins: HomePins,
): void {
  signedIn("GET api/v1/threads", ({ account, query }) => {
    // The paging below relies on numbers that fall along this list, the newest thread first.
    const all = state.threadsOf(account).reverse();
    // The cursor is the number of the last thread already given, and the next page starts strictly
    // below it. Without a cursor Infinity lets every thread through. Of 1200 threads the pages
    // hold 500, 500 and 200.
    const rest = all.filter(({ number }) => number < Number(query.get("cursor") ?? Infinity));
    const page = rest.slice(0, THREADS_PER_PAGE);
    let unread_total = 0;
    // Goes over all threads and not just the page, so the total doesn't depend on the cursor.
    for (const thread of all) {
      const member = state.memberOf(thread, account);
      if (member.is_archived || member.is_muted || member.is_pending) continue;
      unread_total += readStateView(thread, account.id, member).unread_count;
    }
    // There is a next cursor only if something is left beyond this page: exactly 500 remaining
    // threads end the list with null.
    return {
      items: page.map((thread) => state.view(thread, account)),
      next_cursor: rest.length > page.length ? String(page.at(-1)?.number) : null,
      unread_total,
    };
  });

  inViewOfThread("GET", ({ thread, account, member }) => threadView(thread, account.id, member));
  inThread("DELETE", ({ thread, account }) => {
    // A thread without an owner, as a direct chat usually is, can be deleted by either person,
    // because the missing owner falls back to the caller. The main agent's thread can't be deleted
    // at all.
    if (thread.kind === "main_agent" || (thread.owner_id ?? account.id) !== account.id)
      refuse(403, "forbidden");
    deleteThread(state, thread);
  });
  inThread("POST /leave", ({ thread, account }) => {
    if (thread.kind === "main_agent") refuse(403, "forbidden");
    leave(state, thread, account);
  });
  inThread("POST /accept", ({ thread, account }) => {
    // From here on isKnownTo counts this chat for the person, so the other one can reach them at
    // once elsewhere too.
    state.memberOf(thread, account).is_pending = false;
    state.announce(thread, account);
    return state.view(thread, account);
  });

  inThread("PUT /preferences", (request) => {
    const change = readFields(request, {
      is_pinned: z.boolean(),
      is_muted: z.boolean(),
      is_archived: z.boolean(),
    });
    setPreferences(state, request.thread, request.account, change);
    return state.view(request.thread, request.account);
  });
  signedIn("PUT api/v1/threads/pin-order", (request) => {
    // Each thread takes the next number in turn, so the ranks follow the order of the list. Pinned
    // threads that the list leaves out keep their ranks.
    for (const id of readFields(request, { thread_ids: z.array(z.string()) }).thread_ids) {
      // Another device may have unpinned or left it meanwhile.
      const thread = state.threads.get(id);
      const member = thread?.members.get(request.account.id);
      if (!thread || !member?.is_pinned) continue;
      member.pin_rank = state.nextNumber();
      state.announce(thread, request.account);
    }
  });

  inThread("PUT /read-position", (request) => {
    const { thread, account } = request;
    markRead(state, thread, account, readFields(request, { message_id: z.string() }).message_id);
    // Read back from the membership, since the mark may stand further on than the message asked
    // for.
    return readStateView(thread, account.id, state.memberOf(thread, account));
  });
  inThread("POST /unread", ({ thread, account }) => markUnread(state, thread, account));
  signedIn("POST api/v1/threads/read-all", ({ account }) => {
    for (const thread of state.threadsOf(account)) {
      const { unread_count } = readStateView(thread, account.id, state.memberOf(thread, account));
      // Threads with nothing unread are passed over, which spares an announcement for each. Muted
      // and archived ones are marked as well, though the list's total leaves them out.
      if (unread_count > 0) markRead(state, thread, account);
    }
  });
  inThread("POST /typing", (request) =>
    setTyping(
      state,
      request.thread,
      request.account,
      readFields(request, { is_typing: z.boolean() }).is_typing,
    ),
  );

  // Members come in the order in which they joined. Of an invited phone number only the last four
  // digits are shown, and an invitation by number has no recipient yet.
  inViewOfThread("GET /members", ({ thread }) => ({
    owner_id: thread.owner_id,
    members: [...thread.members].map(([id, member]) => memberView(id, member)),
    pending_invitations: state.invitations
      .filter((invitation) => invitation.thread === thread && isOpen(state, invitation))
      .map(({ id, inviter_id, recipient_id, phone_number }) => ({
        id,
        inviter: state.person(inviter_id),
        recipient: recipient_id ? state.person(recipient_id) : null,
        recipient_phone_hint: phone_number ? `•••• ${phone_number.slice(-4)}` : null,
      })),
  }));
  inThread("DELETE /members/:user", ({ thread, account, parameters }) => {
    // In a thread without an owner nobody passes this, as null equals no account id.
    if (thread.owner_id !== account.id) refuse(403, "forbidden");
    const removed = state.accounts.byId(parameters.user ?? "");
    // An unknown account and one that isn't in this thread get the same answer.
    if (!removed || !thread.members.has(removed.id)) refuse(404, "member_not_found");
    // The caller goes along as the one who did it, which makes the notice say "removed" and not
    // "left".
    leave(state, thread, removed, account);
  });
  inThread("PUT /members/me/status", (request) => {
    const { thread, account } = request;
    // One schema for both the emoji and the text. Null is a valid value and leaves that part of
    // the status empty.
    const text = z.nullable(z.string());
    const status = readFields(request, { emoji: text, text, expires_at: z.nullable(z.iso.datetime()) });
    setStatus(state, thread, account, status);
    return memberView(account.id, state.memberOf(thread, account));
  });

  inThread("PUT /widget-order", (request) => {
    const order = {
      app_order: readFields(request, { widget_ids: z.array(z.string()) }).widget_ids,
      app_order_updated_at: iso(state.clock.now()),
    };
    // Object.assign returns the thread itself, so the announcement already carries the new order.
    state.announce(Object.assign(request.thread, order));
    return order;
  });
  inThread("POST /widgets", (request) => {
    const { thread, account } = request;
    const { message_id, card_id } = readFields(request, {
      kind: z.literal("pinned_message"),
      message_id: z.string(),
      card_id: z.string(),
    });
    pinCard(state, thread, message_id, card_id);
    return state.view(thread, account);
  });
  inThread("DELETE /widgets/:pin", ({ thread, account, parameters }) => {
    // An unknown pin leaves the list as it was and isn't refused, so the same deletion can be sent
    // twice.
    thread.pinned_messages = thread.pinned_messages.filter(({ id }) => id !== parameters.pin);
    state.announce(thread);
    // Comes after the pin has left the thread, so that the refresh no longer meets it there.
    homePins.refresh(parameters.pin ?? "");
    return state.view(thread, account);
  });

  // Stands inside the function because it needs `state` to look up the person. Being a
  // declaration, it can be used by the routes above it.
  function memberView(id: string, { status, last_read_message_id }: Membership) {
    return { user: state.person(id), status, last_read_message_id };
  }
}
