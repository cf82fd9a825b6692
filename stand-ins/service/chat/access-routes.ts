import * as z from "zod/mini";
import type { Account } from "@/stand-ins/service/accounts";
import { readFields } from "@/stand-ins/service/read-fields";
import { refuse } from "@/stand-ins/service/routes";
import type { ChatRoutes, ThreadRequest } from "./chat-routes";
import type { ChatState } from "./chat-state";
import type { AccessRecord } from "./records";

type Answer = { status: "pending" | "approved" | "declined" | "expired"; continuation_pending: boolean };

const ACCOUNT_SOURCES = ["gmail", "calendar", "drive", "slack", "notion"];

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

const accessRequestSchema = z.object({
  access_request: z.object({
    id: z.string(),
    source: z.string(),
    recipient_ids: z.array(z.string()),
    expires_at: z.iso.datetime(),
  }),
});

/** What the assistant may use of a member's own data in a thread, and its requests for more. */
export function addAccessRoutes({ inThread }: ChatRoutes, state: ChatState): void {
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
    if (revision !== String(access.revision)) refuse(409, "access_changed");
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
      if (outcome === "approved" && revision !== String(accessOf(request).revision))
        refuse(409, "access_changed");
      answer.status = outcome;
    }
    return { id, source, ...answer };
  });

  /** A request is what a tool's result in the thread asks of this member. */
  function accessRequestIn({ thread, account, parameters }: ThreadRequest) {
    for (const { content } of thread.messages.flatMap(({ blocks }) => blocks)) {
      const asked = accessRequestSchema.safeParse(content).data?.access_request;
      if (asked?.id === parameters.request && asked?.recipient_ids.includes(account.id))
        return { ...asked, answer: answerOf(account, asked) };
    }
    return refuse(404, "access_request_not_found");
  }

  function answerOf(
    { id: accountId }: Account,
    { id, expires_at }: { id: string; expires_at: string },
  ): Answer {
    const key = `${accountId} ${id}`;
    const answer = answers.get(key) ?? { status: "pending", continuation_pending: false };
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
  Object.assign(access, {
    mode,
    permissions: { ...access.permissions, ...permissions },
    revision: access.revision + 1,
  });
  return accessView(access);
}

function accessView({ revision, ...access }: AccessRecord) {
  return { ...access, revision: String(revision), account_sources: ACCOUNT_SOURCES };
}
