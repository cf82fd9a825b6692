/*
 * Serves what the assistant may use of a member's data in a thread, and the member's answers to
 * requests for more. Access lies on the member's record and is guarded by a revision that goes up
 * with each change. Requests are not stored apart: they are read from tool results in the thread's
 * messages, and only their answers are kept here. To approve, a client first saves the access and
 * then sends the revision it got; an answer makes the assistant post a message shortly after.
 */
import * as z from "zod/mini";
import type { Account } from "@/stand-ins/service/accounts";
import { readFields } from "@/stand-ins/service/read-fields";
import { refuse } from "@/stand-ins/service/routes";
import type { ChatRoutes, ThreadRequest } from "./chat-routes";
import type { ChatState } from "./chat-state";
import { postMessage, textBlocks } from "./message-actions";
import type { AccessRecord, ThreadRecord } from "./records";

type Answer = { status: "pending" | "approved" | "declined" | "expired"; continuation_pending: boolean };

const ACCOUNT_SOURCES = ["gmail", "calendar", "drive", "slack", "notion", "finance"];

/**
 * The field may be missing or null as well as true or false.
 */
const flag = z.nullish(z.boolean());
const texts = z.nullish(z.array(z.string()));
/** The permissions that the service knows must be what they should be. Others are a newer client's business. */
export const permissionsField = z.looseObject({
  memory: flag,
  persona: flag,
  memory_mode: z.nullish(z.string()),
  location: flag,
  gmail: flag,
  calendar: flag,
  accounts: z.nullish(z.record(z.string(), z.array(z.string()))),
  devices: texts,
  wallet: texts,
});

/**
 * Tried on the content of each block in a thread, so it also serves to tell requests from
 * everything else: whatever doesn't fit is passed over.
 */
const accessRequestSchema = z.object({
  access_request: z.object({
    id: z.string(),
    source: z.string(),
    recipient_ids: z.array(z.string()),
    expires_at: z.iso.datetime(),
    /** How far a specimen has come already. */
    status: z.optional(z.enum(["approved", "declined"])),
    continuation_pending: z.optional(z.boolean()),
  }),
});

type AskedAccess = z.output<typeof accessRequestSchema>["access_request"];

const PAUSE_MS = 800;

/** What the assistant may use of a member's own data in a thread, and its requests for more. */
export function addAccessRoutes({ inThread }: ChatRoutes, state: ChatState): void {
  // Held by account and request, so each recipient of one request has an answer of their own.
  const answers = new Map<string, Answer>();
  const accessOf = ({ thread, account }: ThreadRequest) => state.memberOf(thread, account).access;

  inThread("GET /members/me/vesk-access", (request) => accessView(accessOf(request)));
  inThread("PUT /members/me/vesk-access", (request) => {
    const access = accessOf(request);
    const { revision, ...change } = readFields(request, {
      mode: z.enum(["minimal", "personalized", "full"]),
      permissions: permissionsField,
      revision: z.string(),
    });
    // Clients hold the revision as text, hence the conversion. If two clients have read "3", the
    // first save makes it 4 and the second is refused rather than undoing the first.
    if (revision !== String(access.revision)) refuse(409, "access_changed");
    // Writes into the record that the state holds. The permissions are replaced whole here, not
    // merged as in saveAccess, so a client has to send back those that it doesn't know.
    Object.assign(access, change, { revision: access.revision + 1 });
    return accessView(access);
  });

  inThread("GET /source-access-requests/:request", (request) => {
    const { id, source, answer } = accessRequestIn(request);
    return { id, source, ...answer };
  });
  inThread("POST /source-access-requests/:request", (request) => {
    const { id, source, answer } = accessRequestIn(request);
    const { outcome, revision } = readFields(request, {
      outcome: z.enum(["approved", "declined"]),
      revision: z.optional(z.string()),
    });
    // The first answer stands.
    if (answer.status === "pending") {
      // Approving grants nothing by itself. The revision proves that the member's client has seen
      // the access as it now stands; declining needs none.
      if (outcome === "approved" && revision !== String(accessOf(request).revision))
        refuse(409, "access_changed");
      // This is the object held in answers, so the change lasts beyond this request.
      answer.status = outcome;
      goOn(request.thread, answer);
    } else if (answer.continuation_pending) {
      // A specimen can start out answered with the assistant still waiting. The next post lets it
      // go on, whatever outcome it names, and clearing the flag keeps that to once.
      answer.continuation_pending = false;
      goOn(request.thread, answer);
    }
    return { id, source, ...answer };
  });

  /** The assistant has waited for it. */
  function goOn(thread: ThreadRecord, { status }: Answer): void {
    const text =
      status === "approved"
        ? "Thank you. I can use that in this chat from now on."
        : "All right, I’ll do without it.";
    state.clock.after(PAUSE_MS, () => postMessage(state, thread, { blocks: textBlocks(text) }));
  }

  /** A request is what a tool's result in the thread asks of this member. */
  function accessRequestIn({ thread, account, parameters }: ThreadRequest) {
    // Looks through the thread anew each time, so a request can be found only while its message is
    // there.
    for (const { content } of thread.messages.flatMap(({ blocks }) => blocks)) {
      const asked = accessRequestSchema.safeParse(content).data?.access_request;
      if (asked?.id === parameters.request && asked?.recipient_ids.includes(account.id))
        return { ...asked, answer: answerOf(account, asked) };
    }
    return refuse(404, "access_request_not_found");
  }

  function answerOf(
    { id: accountId }: Account,
    { id, expires_at, status, continuation_pending = false }: AskedAccess,
  ): Answer {
    const key = `${accountId} ${id}`;
    // The specimen's status counts only at the first look; after that the kept answer wins.
    const answer = answers.get(key) ?? { status: status ?? "pending", continuation_pending };
    // Expiry is noticed on reading, without a timer, and the very millisecond of expires_at
    // already counts as too late. An answer given in time never expires.
    if (answer.status === "pending" && Date.parse(expires_at) <= state.clock.now()) answer.status = "expired";
    answers.set(key, answer);
    return answer;
  }
}

/** Permissions that aren't named stay as they are. */
export function saveAccess(
  access: AccessRecord,
  { mode = access.mode, permissions }: Partial<Pick<AccessRecord, "mode" | "permissions">>,
) {
  // With { location: false } stored and { gmail: true } given, both remain. The revision goes up
  // here too, so a client that read earlier has to read again before it can save.
  Object.assign(access, {
    mode,
    permissions: { ...access.permissions, ...permissions },
    revision: access.revision + 1,
  });
  return accessView(access);
}

/**
 * The revision is a number inside and text outside, which the comparisons in the routes rely on.
 */
function accessView({ revision, ...access }: AccessRecord) {
  return { ...access, revision: String(revision), account_sources: ACCOUNT_SOURCES };
}
