/*
 * Gives chat tests a service without sockets and the page's own API clients to talk to it.
 * `startChatService` starts the service and signs in the ready account through `clientsOf`, which
 * can be called again for another person on the same service. The clients of one person share a
 * connection and a token. The service and any open streams end with the test, so these helpers
 * must be called while one is running.
 */
import { onTestFinished } from "vitest";
import { createChatMediaApi } from "@/renderer/chat/api/chat-media-api";
import { createGoalsApi } from "@/renderer/chat/api/goals-api";
import { createIdeasApi } from "@/renderer/chat/api/ideas-api";
import { createInvitationsApi } from "@/renderer/chat/api/invitations-api";
import { createMessagesApi } from "@/renderer/chat/api/messages-api";
import { createPollsApi } from "@/renderer/chat/api/polls-api";
import { createSharedMediaApi } from "@/renderer/chat/api/shared-media-api";
import { createThreadCreationApi } from "@/renderer/chat/api/thread-creation-api";
import { createThreadSettingsApi } from "@/renderer/chat/api/thread-settings-api";
import { createThreadsApi } from "@/renderer/chat/api/threads-api";
import { EMPTY_DRAFT, type SendDraft } from "@/renderer/chat/model/draft";
import { encodeMessageBody } from "@/renderer/chat/wire/message-body";
import { readStreamEvent, type StreamEvent } from "@/renderer/chat/wire/stream-events";
import { createApiClient } from "@/renderer/platform/api/api-client";
import { createAuthenticatedClient } from "@/renderer/platform/api/credentials";
import { createStreamClient } from "@/renderer/platform/api/stream-client";
import type { ServiceControls } from "@/stand-ins/service/service-core";
import { createSocketlessService } from "@/stand-ins/service/socketless-service";

/**
 * `fetch` is optional, so `clientsOf` also takes a service that brings none of its own.
 */
type Service = ServiceControls & Readonly<{ address: string; fetch?: typeof fetch }>;

/** A service without sockets for one test, with the names of its world and the ready account's clients. */
export function startChatService() {
  const service = createSocketlessService();
  onTestFinished(service.stop);
  return {
    service,
    people: service.chat.world.people,
    ids: service.chat.world.threads,
    robin: clientsOf(service),
  };
}

/** The page's own API clients, signed in as one person. */
export function clientsOf(service: Service, accountId = service.accounts.ready.id) {
  const account = service.accounts.byId(accountId);
  // Fails here with the id, rather than later with a token for nobody.
  if (!account) throw new Error(`No account ${accountId}`);
  const token = service.accounts.issueToken(account);
  const getToken = async () => token;
  const connection = { baseUrl: service.address, fetch: service.fetch };
  const api = createAuthenticatedClient(createApiClient(connection), { getToken });
  const stream = createStreamClient(connection);
  const messages = createMessagesApi(api);

  return {
    api,
    messages,
    threads: createThreadsApi(api),
    creation: createThreadCreationApi(api),
    invitations: createInvitationsApi(api),
    settings: createThreadSettingsApi(api),
    goals: createGoalsApi(api),
    polls: createPollsApi(api),
    media: createChatMediaApi(api),
    ...createSharedMediaApi(api),
    ideas: createIdeasApi({ api, stream, token: getToken }),

    // Fields missing from `draft` come from the empty one. Without a `clientId`, each call makes a
    // new one; pass the same id to send twice under it.
    send: (threadId: string, draft: Partial<SendDraft>, clientId: string = crypto.randomUUID()) =>
      messages.send(threadId, encodeMessageBody(clientId, { ...EMPTY_DRAFT, ...draft })),

    /** Resolves once connected. What it gives grows as events arrive; `ended` gives the failure that ended the stream. */
    async listen(lastEventId?: string) {
      const abort = new AbortController();
      onTestFinished(() => abort.abort());
      // Both lists get one entry per event, so `ids[2]` belongs to `events[2]`. Either may hold
      // undefined at a place, which keeps them in step.
      const heard = { events: [] as (StreamEvent | undefined)[], ids: [] as (string | undefined)[] };
      const connected = new EventTarget();
      const read = async () => {
        for await (const batch of stream.open({
          path: "api/v1/chat/events",
          token,
          lastEventId,
          signal: abort.signal,
        })) {
          for (const item of batch) {
            if (item.kind !== "event") continue;
            heard.events.push(readStreamEvent(item.data, service.address));
            heard.ids.push(item.id);
          }
          // Sent after the batch has been stored, and also for a batch without events, so a quiet
          // stream counts as connected too.
          connected.dispatchEvent(new Event("batch"));
        }
      };
      // The failure becomes a value, so `ended` never rejects; it gives undefined if the stream
      // just stops.
      const ended = read().catch((failure: unknown) => failure);
      // Racing against `ended` keeps a stream that fails before its first batch from leaving the
      // caller waiting forever. The listener is added in the same turn in which reading starts, so
      // it can't miss that batch.
      await Promise.race([ended, new Promise((resolve) => connected.addEventListener("batch", resolve))]);
      return { ...heard, ended };
    },
  };
}

export function present<Value>(value: Value | undefined): Value {
  // Only undefined is turned away; null, 0 and an empty string pass.
  if (value === undefined) throw new Error("Expected a value");
  return value;
}
