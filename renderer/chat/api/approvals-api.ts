import * as z from "zod/mini";
import { type ApiClient, apiPath } from "@/renderer/platform/api/api-client";
import { NEVER_ABORTED } from "@/renderer/platform/async/abort";

/** The account's passkeys, and the device that signs with them. */
export type PurchasePasskeys = Readonly<{
  list(signal: AbortSignal): Promise<readonly unknown[]>;
  add(signal: AbortSignal): Promise<unknown>;
  /** Takes the service's request options as they came, and answers the credential. */
  assert(options: unknown, signal: AbortSignal): Promise<unknown>;
}>;

/** An e-mail as the person edited it on its card, in the service's own form. */
export type ActionEmail = Readonly<Record<string, unknown>>;
export type ActionApproval = Readonly<{ email?: ActionEmail; purchase?: boolean }>;

/** What the assistant asked for isn't what the person has read any more, so nothing was approved. */
export class ActionChangedError extends Error {
  override readonly name = "ActionChangedError";
}

/** The person's word on something that the assistant asks to do. */
export function createApprovalsApi(api: ApiClient, passkeys?: PurchasePasskeys) {
  async function post(path: string, body: object | undefined, signal: AbortSignal): Promise<string> {
    return (await api.send({ method: "POST", path, body, signal, response: statusSchema })).data.status;
  }

  async function askPasskey(request: string, signal: AbortSignal): Promise<unknown> {
    if (!passkeys) throw new Error("Passkeys unavailable");
    if ((await passkeys.list(signal)).length === 0) await passkeys.add(signal);
    const path = `${request}/purchase/approval/options`;
    const options = await api.send({ method: "POST", path, signal, response: z.looseObject({}) });
    return passkeys.assert(options, signal);
  }

  return {
    /** Asks for what an approval needs, and answers how to give it. That returns the request's new status word. */
    async prepare(
      threadId: string,
      toolUseId: string,
      { email, purchase }: ActionApproval,
      signal = NEVER_ABORTED,
    ): Promise<() => Promise<string>> {
      const request = requestPath(threadId, toolUseId);
      if (!purchase) return () => post(`${request}/approve`, email && { email }, signal);
      const credential = await askPasskey(request, signal);
      return () => post(`${request}/purchase/approve`, { credential }, signal);
    },

    /** Keeps the edit without approving it. */
    saveEmail: (threadId: string, toolUseId: string, email: ActionEmail, signal = NEVER_ABORTED) =>
      post(`${requestPath(threadId, toolUseId)}/email`, { email }, signal),
  };
}

const statusSchema = z.object({ data: z.object({ status: z.string() }) });

function requestPath(threadId: string, toolUseId: string): string {
  return apiPath`api/v1/threads/${threadId}/action-requests/${toolUseId}`;
}
