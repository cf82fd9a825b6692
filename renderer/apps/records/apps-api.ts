/*
 * Offers the service's requests about apps as typed methods: listing, removing and moving them,
 * getting a credential, handling their e-mails and reading the cache epoch. Each method builds a
 * request, sends it through the given client and has the answer read by a schema, so callers get
 * checked values in the client's own names, except for a sent e-mail. Removing, moving and sending
 * are wrapped in helpers for changes, while the plain reads go straight to the client. The schemas
 * at the end are read when a method runs, after the module has loaded.
 */
import * as z from "zod/mini";
import { emailDraftShape } from "@/renderer/chat/wire/email-schemas";
import { count, flag, id, optionalPart, type Schema, texts, time } from "@/renderer/chat/wire/fields";
import { type ApiClient, apiPath, NO_ANSWER } from "@/renderer/platform/api/api-client";
import { hasStatus } from "@/renderer/platform/api/api-errors";
import { holdQuit, repeatUntilSettled, settleChange } from "@/renderer/platform/api/settle-change";
import { skipUnreadableEntries, wireRecord } from "@/renderer/platform/api/wire-schemas";
import type { AppEmail, AppEmails, SentAppEmail } from "./app-emails";
import type { AppPrincipal, AppRecord } from "./app-record";
import { appRecordSchema } from "./app-schema";

export type AppsApi = AppEmails &
  Readonly<{
    list(threadId: string, signal?: AbortSignal): Promise<AppRecord[]>;
    /** "gone" when somebody else was quicker. */
    remove(appId: string): Promise<"removed" | "gone">;
    /**
     * Gives the record as it is after the move, with the target as its thread.
     */
    move(appId: string, targetThreadId: string): Promise<AppRecord>;
    principal(appId: string, signal: AbortSignal): Promise<AppPrincipal>;
    /** Rises when what the apps' pages have cached may no longer be used. */
    webCacheEpoch(signal?: AbortSignal): Promise<number | undefined>;
  }>;

const CAPABILITIES_VERSION = "duvo.capabilities.v1";
/** The mailbox behind it takes its time for attachments, and a send that is cut off may still arrive. */
const SEND_EMAIL_MS = 90_000;

export function createAppsApi(api: ApiClient): AppsApi {
  const app = appRecordSchema(api.baseUrl);
  // An app that doesn't read is skipped, so one bad record doesn't cost the thread its whole list.
  const appList = z.object({ items: skipUnreadableEntries("apps", app) });

  async function list(threadId: string, signal?: AbortSignal): Promise<AppRecord[]> {
    const path = apiPath`api/v1/threads/${threadId}/apps`;
    return (await api.send({ method: "GET", path, signal, response: appList })).items;
  }

  async function remove(appId: string) {
    try {
      await api.send({ method: "DELETE", path: apiPath`api/v1/apps/${appId}`, ...NO_ANSWER });
      return "removed";
    } catch (error) {
      // A 404 means that the app is already absent, which is what the caller wanted. Other errors
      // go on to the wrapper in `remove` below.
      if (hasStatus(error, 404)) return "gone";
      throw error;
    }
  }

  return {
    list,
    // The inner function has turned a 404 into "gone" by then, so a repeat that finds the app
    // already deleted ends with a result and not with an error.
    remove: (appId) => repeatUntilSettled(() => remove(appId)),
    move(appId, targetThreadId) {
      const move = () =>
        api.send({
          method: "POST",
          path: apiPath`api/v1/apps/${appId}/move`,
          body: { target_thread_id: targetThreadId },
          response: app,
        });
      // The second function looks for the app in the target thread's list. Finding it there shows
      // that the move took place, even if the answer to the request was lost; otherwise it gives
      // undefined.
      return settleChange(move, async () => (await list(targetThreadId)).find(({ id }) => id === appId));
    },
    async principal(appId, signal) {
      const path = apiPath`api/v1/apps/${appId}/principal`;
      const principal = await api.send({ method: "POST", path, signal, response: principalSchema });
      // The token is for one app's page. Without this check, a mixed-up answer would hand one app
      // the credential of another.
      if (principal.appId !== appId) throw new Error("The principal names another app");
      return principal;
    },
    reviewEmail: (appId, confirmationToken, signal) =>
      api.send({
        method: "POST",
        path: "api/v1/gmail/review-write",
        query: { app_id: appId },
        body: { confirmation_token: confirmationToken },
        signal,
        response: emailSchema,
      }),
    // Takes no signal, so a caller can't cut the send off. It isn't repeated like a removal
    // either, since the token is good for one send.
    sendEmail: (appId, confirmationToken) =>
      holdQuit(
        api.send({
          method: "POST",
          path: "api/v1/gmail/execute-write",
          query: { app_id: appId },
          body: { confirmation_token: confirmationToken },
          timeoutMs: SEND_EMAIL_MS,
          response: sentEmailSchema,
        }),
      ),
    async webCacheEpoch(signal) {
      const request = { method: "GET", path: "api/v1/capabilities", signal } as const;
      const capabilities = await api.send({ ...request, response: capabilitiesSchema });
      // The version is checked before the epoch is read: under another version the same field
      // might mean something else, so even a readable number is ignored.
      if (capabilities.schemaVersion !== CAPABILITIES_VERSION) return undefined;
      return capabilities.clientMaintenance?.webCacheEpoch;
    },
  };
}

const principalSchema: Schema<AppPrincipal> = wireRecord({ appId: id, token: id, expiresAt: time });

const emailSchema: Schema<AppEmail> = wireRecord({ ...emailDraftShape, isReply: flag });

// Goes on to the app in the service's own words.
const sentEmailSchema: Schema<SentAppEmail> = wireRecord({
  message_id: z.string(),
  thread_id: z.string(),
  to: z.array(z.string()),
  cc: texts,
  subject: z.string(),
});

/**
 * The version may be of any type or absent, so an unfamiliar answer still reads and then fails the
 * comparison with `CAPABILITIES_VERSION`.
 */
const capabilitiesSchema = wireRecord({
  schemaVersion: z.optional(z.unknown()),
  clientMaintenance: optionalPart(
    "capabilities.client_maintenance",
    wireRecord({ webCacheEpoch: z.optional(count) }),
  ),
});
