/*
 * Reads a request for access out of a tool's result and carries the person's choice through to the
 * service. Answering keeps a fixed order: read the response, load the grant, save the extended
 * grant, then approve with the revision of that save. When the approval fails, the earlier grant
 * is saved back. A request that was already approved needs at most its continuation, which
 * resumeAccessRequest can also run alone.
 */
import * as z from "zod/mini";
import { ApiTransportError } from "@/renderer/platform/api/api-errors";
import { hasNeverLeft } from "@/renderer/platform/api/has-never-left";
import { settleChange } from "@/renderer/platform/api/settle-change";
import { nullishAsUndefined, orAbsent, someText } from "@/renderer/platform/api/wire-schemas";
import type { ToolCardProps } from "@/renderer/transcript/tools/tool-card";
import {
  type AccessGrant,
  allowedHandles,
  isAccountAllowed,
  type MemoryMode,
  sameGrant,
  uniqueSorted,
  withAccountLists,
  withLocation,
  withMemoryMode,
  withPermissions,
} from "./access-grant";
import type { AccessResponse, ChatAccessApi } from "./chat-access-api";

/** The assistant asks some members to let it use more of them. A tool's result carries it. */
export type AccessRequest = Readonly<{
  /** That of the tool call. */
  id: string;
  /**
   * The thread that the result names, or the card's own when it names none.
   */
  threadId: string;
  source: string;
  /**
   * Has at least one entry when it comes from parseAccessRequest, as the schema turns down an
   * empty list.
   */
  recipientIds: readonly string[];
  /** For `memory`. */
  memoryMode?: "public" | "private";
}>;

/** What the person picked. `listed` are all the accounts that were offered. */
export type AccessChoice = Readonly<
  | { kind: "location" }
  | { kind: "memory"; mode: MemoryMode }
  | { kind: "vault"; handles: readonly string[] }
  | { kind: "accounts"; handles: readonly string[]; listed: readonly string[] }
>;

/**
 * What the card knows of itself. The content must agree with `toolCallId` and `source`, while
 * `threadId` is just a fallback.
 */
type Card = Readonly<{ toolCallId: string; source: string; threadId: string }>;

/**
 * One bad field fails the whole result: an unknown mode such as "all" leaves no request, rather
 * than a request without a mode. `expires_at` must be present but isn't passed on.
 */
const accessRequestResultSchema = z.object({
  thread_id: orAbsent(someText),
  access_request: z.object({
    id: someText,
    source: someText,
    recipient_ids: z.array(someText).check(z.minLength(1)),
    expires_at: someText,
    memory_mode: nullishAsUndefined(z.enum(["public", "private"])),
  }),
});

/**
 * Looser than parseAccessRequest: true for anything but null or undefined under the key, even
 * where parsing then gives nothing.
 */
export function hasAccessRequest(content: unknown): boolean {
  return (
    typeof content === "object" &&
    content !== null &&
    "access_request" in content &&
    (content.access_request ?? undefined) !== undefined
  );
}

/** Nothing when the content holds no request for this card. */
export function parseAccessRequest(
  content: unknown,
  { toolCallId, source, threadId }: Card,
): AccessRequest | undefined {
  // Content that doesn't fit the schema leaves `data` undefined, so the comparison of ids below
  // turns it down as well.
  const { data } = z.safeParse(accessRequestResultSchema, content);
  const request = data?.access_request;
  if (request?.id !== toolCallId || request.source !== source) return undefined;
  if (request.memory_mode && source !== "memory") return undefined;
  return {
    id: request.id,
    threadId: data?.thread_id ?? threadId,
    source,
    recipientIds: request.recipient_ids,
    memoryMode: request.memory_mode,
  };
}

/** What a tool's card asks for, if it is access to this source. */
export function accessRequestOf(
  { state, context }: Pick<ToolCardProps, "state" | "context">,
  source: string,
): AccessRequest | undefined {
  // Without a result the content is undefined, and so is the request.
  const { use, result } = state.invocation;
  return parseAccessRequest(result?.content, { toolCallId: use.id, source, threadId: context.threadId });
}

/** The service has the person's answer, and waits for the client to confirm it. */
export function needsAccessContinuation({ continuationPending, status }: AccessResponse): boolean {
  // A pending or expired request has no answer to confirm, even with the flag set.
  return continuationPending && (status === "approved" || status === "declined");
}

export async function readAccessResponse(
  api: ChatAccessApi,
  request: AccessRequest,
  signal: AbortSignal,
): Promise<AccessResponse> {
  return expectSameRequest(request, await api.response(request.threadId, request.id, signal));
}

/**
 * Extends the grant by the choice and approves the request with it. A request that has its answer is only finished.
 * Where it isn't approved in the end, the grant is again what it was.
 */
export async function answerAccessRequest(
  api: ChatAccessApi,
  request: AccessRequest,
  choice: AccessChoice,
  signal: AbortSignal,
): Promise<AccessResponse> {
  // Read before anything is written, so a request that was answered or has expired leaves the
  // grant alone.
  const response = await readAccessResponse(api, request, signal);
  if (response.status === "approved") return finishAccessContinuation(api, request, response, signal);
  if (response.status !== "pending") return response;

  const { threadId, id } = request;
  // Both the base of the extended grant and what putBack restores.
  const before = await api.load(threadId, signal);
  // Throws for a choice that doesn't fit the request, while nothing has been saved yet.
  const desired = applyAccessChoice(before, request, choice);
  // The second function looks whether the save took effect: a loaded grant counts if it equals the
  // desired one. Either way `granted` has the revision that the approval needs.
  const granted = await settleChange(
    () => api.save(threadId, desired, signal),
    async () => {
      const now = await api.load(threadId, signal);
      return sameGrant(now, desired) ? now : undefined;
    },
    signal,
  );
  // Declared outside the try so that the finally block can read it; it stays undefined when the
  // approval throws.
  let answered: AccessResponse | undefined;
  try {
    // The grant is already saved here, hence followUp. When read back, "pending" means the answer
    // hasn't arrived, and any other status settles the matter.
    answered = await settleChange(
      () => followUp(api.respond(threadId, id, { outcome: "approved", revision: granted.revision }, signal)),
      async () => {
        const now = await readAccessResponse(api, request, signal);
        return now.status === "pending" ? undefined : now;
      },
      signal,
    );
    return expectSameRequest(request, answered);
  } finally {
    // Covers a thrown error as well as a response that came back declined or expired. After an
    // abort no further save is made.
    if (answered?.status !== "approved" && !signal.aborted)
      await putBack(api, threadId, { before, granted }, signal);
  }
}

/** What another device has changed since stays. */
async function putBack(
  api: ChatAccessApi,
  threadId: string,
  { before, granted }: Readonly<Record<"before" | "granted", AccessGrant>>,
  signal: AbortSignal,
): Promise<void> {
  // Takes the old content under a newer revision, because the one in `before` was used up by the
  // first save.
  const save = ({ revision }: AccessGrant) => api.save(threadId, { ...before, revision }, signal);
  await settleChange(
    () => followUp(save(granted)),
    async () => {
      const now = await api.load(threadId, signal);
      // If the grant is still the one saved here, the old content is saved over its latest
      // revision. Otherwise it was put back already or changed elsewhere, and is kept as it is.
      return sameGrant(now, granted) ? save(now) : now;
    },
    signal,
  );
}

/** For a step after one that has happened: even if its request never left, not all is as before. */
async function followUp<Result>(step: Promise<Result>): Promise<Result> {
  try {
    return await step;
  } catch (error) {
    // The first error is kept as the cause, and errors of other kinds pass through unchanged.
    throw hasNeverLeft(error) ? new ApiTransportError("network", { cause: error }) : error;
  }
}

/**
 * For a request that was answered but perhaps not confirmed. It never saves the grant, and a
 * response with no continuation pending is returned as read.
 */
export async function resumeAccessRequest(
  api: ChatAccessApi,
  request: AccessRequest,
  signal: AbortSignal,
): Promise<AccessResponse> {
  return finishAccessContinuation(api, request, await readAccessResponse(api, request, signal), signal);
}

async function finishAccessContinuation(
  api: ChatAccessApi,
  request: AccessRequest,
  response: AccessResponse,
  signal: AbortSignal,
): Promise<AccessResponse> {
  if (!needsAccessContinuation(response)) return response;
  const { threadId, id } = request;
  // No save precedes this, so an approval has to load the grant for its revision; a refusal needs
  // none.
  const answer =
    response.status === "approved"
      ? ({ outcome: "approved", revision: (await api.load(threadId, signal)).revision } as const)
      : ({ outcome: "declined" } as const);
  return expectSameRequest(request, await api.respond(threadId, id, answer, signal));
}

/**
 * Works out the extended grant without saving it. Source and kind of choice must fit each other,
 * and a fitting choice adds to the wallet or account lists instead of replacing them.
 */
function applyAccessChoice(grant: AccessGrant, request: AccessRequest, choice: AccessChoice): AccessGrant {
  const { source } = request;
  const { permissions, accountSources } = grant;
  if (source === "location" && choice.kind === "location") return withLocation(grant, true);
  if (source === "memory" && choice.kind === "memory") {
    // A request for private takes nothing but private; one for public, or without a mode, takes
    // any mode.
    if (request.memoryMode === "private" && choice.mode !== "private")
      throw new Error("A Full memory request takes Full personal context");
    return withMemoryMode(grant, choice.mode);
  }
  if (source === "wallet" && choice.kind === "vault" && choice.handles.length > 0) {
    // A wallet with b and a choice of b and a gives a and b, each once.
    return withPermissions(grant, { wallet: uniqueSorted([...permissions.wallet, ...choice.handles]) });
  }
  if (accountSources.includes(source) && choice.kind === "accounts" && choice.handles.length > 0) {
    const { handles, listed } = choice;
    const isUnlisted = permissions.accounts[source] === undefined;
    // Without a list the source's switch decides. If it already allows every chosen account,
    // writing a list would narrow it to those accounts, so the grant stays as it is.
    if (isUnlisted && handles.every((handle) => isAccountAllowed(permissions, source, handle))) return grant;
    // Starts from what is allowed now: with z in the slack list and b chosen, both end up allowed.
    const allowed = [...allowedHandles(permissions, source, listed), ...handles];
    return withPermissions(grant, withAccountLists(permissions, { [source]: allowed }));
  }
  // Also reached when the kind fits but no handle was picked.
  throw new Error(`A ${choice.kind} choice cannot answer a ${source} request`);
}

/**
 * Guards against acting on a response that belongs to another call or another source.
 */
function expectSameRequest(request: AccessRequest, response: AccessResponse): AccessResponse {
  if (response.id !== request.id || response.source !== request.source)
    throw new Error("The access response is for another request");
  return response;
}
