/*
 * Lets a signed-in person read another's description, block or unblock them, and report people,
 * chats and messages. Routes about a person start from `partiesOf`, which settles who asks and who
 * is meant. Blocks are kept as directed pairs, from which both sides of a relationship are worked
 * out on demand. Reports are checked and acknowledged, but not stored.
 */
import * as z from "zod/mini";
import type { Account, Accounts } from "@/stand-ins/service/accounts";
import type { EventStream } from "@/stand-ins/service/event-stream";
import { readFields } from "@/stand-ins/service/read-fields";
import { type Routes, refuse, type ServiceRequest } from "@/stand-ins/service/routes";

type Needs = Readonly<{
  routes: Routes;
  accounts: Accounts;
  tell: EventStream["tell"];
}>;

const REPORT_REASONS = [
  { id: "spam", text: "Spam or a scam", required_comment: false },
  { id: "harassment", text: "Harassment or bullying", required_comment: false },
  { id: "impersonation", text: "Pretending to be someone else", required_comment: false },
  { id: "other", text: "Something else", required_comment: true },
];

/** What a person can learn of and do about another: their public persona, blocking and reporting. */
export function addModeration({ routes, accounts, tell }: Needs): void {
  const blocks = new Set<string>();
  // The order of the ids gives the direction: "a b" means that a has blocked b. Looking up both
  // orders tells each side's part, and two people can block each other independently.
  const block = (by: Account, of: Account) => `${by.id} ${of.id}`;
  const relationship = (own: Account, other: Account) => ({
    has_blocked: blocks.has(block(own, other)),
    is_blocked_by: blocks.has(block(other, own)),
  });

  routes.on("GET api/v1/users/:user/public-persona", (request) => ({
    text: partiesOf(request).other.description ?? "",
  }));
  routes.on("GET api/v1/users/:user/relationship", (request) => {
    const { own, other } = partiesOf(request);
    return relationship(own, other);
  });
  routes.on("POST api/v1/users/:user/block", (request) => setBlocked(request, true));
  routes.on("DELETE api/v1/users/:user/block", (request) => setBlocked(request, false));

  routes.on("GET api/v1/reports/reasons", (request) => {
    accounts.signedIn(request);
    return { items: REPORT_REASONS };
  });
  routes.on("POST api/v1/reports", (request) => {
    // Runs first, so a missing sign-in or a bad reason is refused before the subject is looked at.
    const answer = takeReport(request);
    const { type, subject_id } = readFields(request, {
      type: z.enum(["user", "chat"]),
      subject_id: z.string(),
    });
    if (type === "user") personOf(subject_id);
    return answer;
  });
  routes.on("POST api/v1/threads/:thread/messages/:message/reports", takeReport);

  function setBlocked(request: ServiceRequest, isBlocked: boolean) {
    const { own, other } = partiesOf(request);
    // Repeating either action leaves the set as it is, though both people are told again.
    if (isBlocked) blocks.add(block(own, other));
    else blocks.delete(block(own, other));
    // Both hear of it, since one change alters `has_blocked` for one and `is_blocked_by` for the
    // other. Each event names the opposite person.
    tell(own, { type: "relationship_updated", user_id: other.id });
    tell(other, { type: "relationship_updated", user_id: own.id });
    return { relationship: relationship(own, other) };
  }

  function takeReport(request: ServiceRequest) {
    accounts.signedIn(request);
    const { reason_id, reason_comment } = readFields(request, {
      reason_id: z.string(),
      reason_comment: z.nullish(z.string()),
    });
    const reason = REPORT_REASONS.find(({ id }) => id === reason_id);
    if (!reason) refuse(422, "unknown_reason");
    // An empty comment counts as none: "other" with an empty text is refused, while "spam" passes
    // without any.
    if (reason.required_comment && !reason_comment) refuse(422, "comment_required");
    return { status: "received" };
  }

  function partiesOf(request: ServiceRequest) {
    // The sign-in is checked before the person is looked up, so a request without a valid token
    // gets its 401 even for an unknown user.
    return { own: accounts.signedIn(request), other: personOf(request.parameters.user ?? "") };
  }

  function personOf(id: string): Account {
    const person = accounts.byId(id);
    if (!person) refuse(404, "user_not_found");
    return person;
  }
}
