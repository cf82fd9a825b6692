/*
 * Registers the signed-in routes for reading another account's persona, blocking it and reporting
 * it, and exports the block helpers. Blocks live in `state.blocks` as one-way string keys:
 * `setBlocked` writes them, `relationshipView` and `isBlockBetween` read them. A report route
 * first looks up its subject, then hands the same request to `takeReport`, which checks the reason
 * and the comment.
 */
import * as z from "zod/mini";
import type { Account } from "@/stand-ins/service/accounts";
import { readFields } from "@/stand-ins/service/read-fields";
import { refuse } from "@/stand-ins/service/routes";
import type { ChatRoutes, SignedInRequest } from "./chat-routes";
import type { ChatState } from "./chat-state";
import { messageOf } from "./message-actions";

const REPORT_REASONS = [
  { id: "spam", text: "Spam or a scam", required_comment: false },
  { id: "harassment", text: "Harassment or bullying", required_comment: false },
  { id: "impersonation", text: "Pretending to be someone else", required_comment: false },
  { id: "other", text: "Something else", required_comment: true },
];

/** What a person can learn of and do about another: their public persona, blocking and reporting. */
export function addModeration({ signedIn, inThread }: ChatRoutes, state: ChatState): void {
  signedIn("GET api/v1/users/:user/public-persona", (request) => ({
    text: personIn(request).description ?? "",
  }));
  signedIn("GET api/v1/users/:user/relationship", (request) =>
    relationshipView(state, request.account, personIn(request)),
  );
  signedIn("POST api/v1/users/:user/block", (request) => ({
    relationship: setBlocked(state, request.account, personIn(request), true),
  }));
  signedIn("DELETE api/v1/users/:user/block", (request) => ({
    relationship: setBlocked(state, request.account, personIn(request), false),
  }));

  signedIn("GET api/v1/reports/reasons", () => ({ items: REPORT_REASONS }));
  signedIn("POST api/v1/reports", (request) => {
    // The same request is read a second time in `takeReport`, which asks for the reason fields, so
    // each reader names just the fields it needs.
    const { type, subject_id } = readFields(request, {
      type: z.enum(["user", "chat"]),
      subject_id: z.string(),
    });
    // Both lookups are made for their checks and the results are dropped. `personOf` answers 404
    // for an unknown id before the reason is looked at.
    if (type === "user") personOf(subject_id);
    else state.threadOf(request.account, subject_id);
    return takeReport(request);
  });
  inThread("POST /messages/:message/reports", (request) => {
    messageOf(request.thread, request.parameters.message);
    return takeReport(request);
  });

  function personIn({ parameters }: SignedInRequest): Account {
    return personOf(parameters.user);
  }

  function personOf(id: string | undefined): Account {
    return state.accounts.byId(id ?? "") ?? refuse(404, "user_not_found");
  }
}

/** Both hear of it on all of their devices. */
export function setBlocked(state: ChatState, by: Account, person: Account, isBlocked: boolean) {
  // Blocking twice or unblocking somebody who isn't blocked leaves the keys as they are, but both
  // people are still told.
  if (isBlocked) state.blocks.add(blockOf(by, person));
  else state.blocks.delete(blockOf(by, person));
  // The keys change before this, so a client that asks again on hearing the event gets the new
  // state. Each side receives the other's id.
  state.tell(by.id, { type: "relationship_updated", user_id: person.id });
  state.tell(person.id, { type: "relationship_updated", user_id: by.id });
  return relationshipView(state, by, person);
}

/** Whichever of the two did it. */
export function isBlockBetween({ blocks }: ChatState, one: Account, other: Account): boolean {
  return blocks.has(blockOf(one, other)) || blocks.has(blockOf(other, one));
}

/**
 * The same pair reads differently from each side: if only A has blocked B, A sees `has_blocked`
 * true and `is_blocked_by` false, and B sees the reverse.
 */
function relationshipView({ blocks }: ChatState, viewer: Account, person: Account) {
  return {
    has_blocked: blocks.has(blockOf(viewer, person)),
    is_blocked_by: blocks.has(blockOf(person, viewer)),
  };
}

/**
 * The order of the two matters: "a b" means that a blocked b, and "b a" the opposite. A check for
 * a block in either direction has to test both keys.
 */
function blockOf(by: Account, person: Account): string {
  return `${by.id} ${person.id}`;
}

function takeReport(request: SignedInRequest) {
  const { reason_id, reason_comment } = readFields(request, {
    reason_id: z.string(),
    reason_comment: z.nullish(z.string()),
  });
  const reason = REPORT_REASONS.find(({ id }) => id === reason_id) ?? refuse(422, "unknown_reason");
  // A comment of nothing but spaces counts as missing: "other" with "  " gets 422, while "spam"
  // passes without one.
  if (reason.required_comment && !reason_comment?.trim()) refuse(422, "comment_required");
  return { status: "received" };
}
