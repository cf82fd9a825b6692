import * as z from "zod/mini";
import { type ApiClient, apiPath } from "@/renderer/platform/api/api-client";
import { readableTexts, someText, wireRecord } from "@/renderer/platform/api/wire-schemas";
import {
  ACCESS_PRESETS,
  accessPermissionsSchema,
  permissionsToWire,
} from "@/renderer/platform/people/access-permissions";
import type { AccessGrant } from "./access-grant";

/** The viewer's own grant in a chat, and what the assistant asked to add to it. */
export type ChatAccessApi = Readonly<{
  load(threadId: string, signal: AbortSignal): Promise<AccessGrant>;
  /** Fails when the grant's revision isn't the latest. Answers with the new one. */
  save(threadId: string, grant: AccessGrant, signal: AbortSignal): Promise<AccessGrant>;
  response(threadId: string, requestId: string, signal: AbortSignal): Promise<AccessResponse>;
  respond(
    threadId: string,
    requestId: string,
    answer: AccessAnswer,
    signal: AbortSignal,
  ): Promise<AccessResponse>;
}>;

/** How a request of the assistant stands at the service. */
export type AccessResponse = Readonly<z.output<typeof accessResponseSchema>>;

/** `revision` is that of the grant that allows what was asked for. */
export type AccessAnswer = Readonly<{ outcome: "approved"; revision: string } | { outcome: "declined" }>;

const DEFAULT_ACCOUNT_SOURCES: readonly string[] = [
  "gmail",
  "calendar",
  "drive",
  "slack",
  "notion",
  "granola",
  "telegram",
  "whatsapp",
];

const grantSchema = z.pipe(
  z.object({
    mode: z.enum(ACCESS_PRESETS),
    permissions: accessPermissionsSchema,
    revision: z.string(),
    account_sources: z.nullish(readableTexts),
  }),
  z.transform(
    ({ mode, permissions, revision, account_sources }): AccessGrant => ({
      preset: mode,
      permissions,
      revision,
      accountSources: account_sources ?? DEFAULT_ACCOUNT_SOURCES,
    }),
  ),
);

const accessResponseSchema = wireRecord({
  id: someText,
  source: someText,
  status: z.enum(["pending", "approved", "declined", "expired"]),
  /** The request has its outcome, which the service waits to hear from the client. */
  continuationPending: z._default(z.boolean(), false),
});

export function createChatAccessApi(api: ApiClient): ChatAccessApi {
  const grantPath = (threadId: string) => apiPath`api/v1/threads/${threadId}/members/me/vesk-access`;
  const requestPath = (threadId: string, requestId: string) =>
    apiPath`api/v1/threads/${threadId}/source-access-requests/${requestId}`;

  return {
    load: (threadId, signal) =>
      api.send({ method: "GET", path: grantPath(threadId), response: grantSchema, signal }),
    save: (threadId, { preset, permissions, revision }, signal) =>
      api.send({
        method: "PUT",
        path: grantPath(threadId),
        body: { mode: preset, permissions: permissionsToWire(permissions), revision },
        response: grantSchema,
        signal,
      }),
    response: (threadId, requestId, signal) =>
      api.send({
        method: "GET",
        path: requestPath(threadId, requestId),
        response: accessResponseSchema,
        signal,
      }),
    respond: (threadId, requestId, answer, signal) =>
      api.send({
        method: "POST",
        path: requestPath(threadId, requestId),
        body: answer,
        response: accessResponseSchema,
        signal,
      }),
  };
}
