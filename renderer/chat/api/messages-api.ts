/*
 * Reads, searches, sends and changes the messages of a thread, and sends a few signals about it,
 * such as typing or cancelling a turn. Each method is one request through the given client.
 * Methods that change a message answer it as the service now has it, parsed with one shared
 * schema, so the caller can replace its copy without fetching again. Only a missing message and a
 * refused edit are turned into values; other failures reject.
 */
import * as z from "zod/mini";
import type { Message } from "@/renderer/chat/model/message";
import type { MessageBody } from "@/renderer/chat/wire/message-body";
import { messageListSchema, messagePageSchema, messageSchema } from "@/renderer/chat/wire/message-schemas";
import { searchPageSchema } from "@/renderer/chat/wire/search-schemas";
import { threadSchema } from "@/renderer/chat/wire/thread-schemas";
import { type ApiClient, apiPath, NO_ANSWER } from "@/renderer/platform/api/api-client";
import { wireRecord } from "@/renderer/platform/api/wire-schemas";
import { whenRefused } from "./refusals";

export type MessagesApi = ReturnType<typeof createMessagesApi>;

/**
 * At most one of the three ids; with none, the newest page. A page `around` a message holds it and half the limit
 * on each side, and is refused with 404 when the thread has no such message.
 */
export type PageQuery = Readonly<{ limit: number; before?: string; after?: string; around?: string }>;

/**
 * `refused` carries no reason: the statuses that lead to it are folded together in `edit`.
 */
export type EditOutcome = Readonly<{ kind: "saved"; message: Message } | { kind: "refused" }>;

/**
 * Fixed for every search, so a caller moves on with the cursor and can't ask for larger pages.
 */
const SEARCH_PAGE_SIZE = 20;

export function createMessagesApi(api: ApiClient) {
  // These schemas need only the base URL, so they are built once and shared by the methods below.
  const message = messageSchema(api.baseUrl);
  const chain = z.object({ items: messageListSchema(api.baseUrl) });
  // The thread may be absent from the answer, so callers have to be ready for a message without
  // one.
  const referralChat = wireRecord({ message, thread: z.optional(threadSchema(api.baseUrl)) });

  return {
    // The ids that aren't given stay undefined in the query. Nothing here checks that at most one
    // is set; that is up to the caller.
    page: (threadId: string, { limit, before, after, around }: PageQuery, signal?: AbortSignal) =>
      api.send({
        method: "GET",
        path: apiPath`api/v1/threads/${threadId}/messages`,
        query: { limit: String(limit), before, after, around },
        signal,
        response: messagePageSchema(api.baseUrl),
      }),

    /** Nothing when the thread has no such message. */
    message: (threadId: string, messageId: string, signal?: AbortSignal) =>
      api
        .send({ method: "GET", path: messagePath(threadId, messageId), signal, response: message })
        .catch(whenRefused([404], undefined)),

    /** The root and its replies. */
    async replyChain(threadId: string, rootId: string, signal?: AbortSignal): Promise<readonly Message[]> {
      // The suffix is fixed text, so a plain template is enough once `messagePath` has put the ids
      // in.
      const path = `${messagePath(threadId, rootId)}/replies`;
      return (await api.send({ method: "GET", path, signal, response: chain })).items;
    },

    search: (query: string, cursor: string | undefined, signal?: AbortSignal) =>
      api.send({
        method: "GET",
        path: "api/v1/messages/search",
        query: { query, cursor, limit: String(SEARCH_PAGE_SIZE) },
        signal,
        response: searchPageSchema(api.baseUrl),
      }),

    /** Safe to repeat: the service takes the same client id for the same message. */
    send: (threadId: string, body: MessageBody, signal?: AbortSignal) =>
      api.send({
        method: "POST",
        path: apiPath`api/v1/threads/${threadId}/messages`,
        body,
        signal,
        response: message,
      }),

    /** Answers the copy in the target thread. Safe to repeat, as `send` is. */
    forward: (
      threadId: string,
      messageId: string,
      target: Readonly<{ threadId: string; clientId: string }>,
      signal?: AbortSignal,
    ) =>
      api.send({
        method: "POST",
        path: `${messagePath(threadId, messageId)}/forward`,
        body: { thread_id: target.threadId, client_id: target.clientId },
        signal,
        response: message,
      }),

    // A 403, 404, 409, 410 or 422 means that the service turned the edit down, and resolves to
    // `refused`. Anything else, such as a 500 or an abort, rejects, because it doesn't say that
    // the edit is impossible.
    edit: (threadId: string, messageId: string, text: string): Promise<EditOutcome> =>
      api
        .send({
          method: "PATCH",
          path: messagePath(threadId, messageId),
          body: { text },
          response: message,
        })
        .then(
          (saved) => ({ kind: "saved", message: saved }),
          whenRefused([403, 404, 409, 410, 422], { kind: "refused" }),
        ),

    // The answer is parsed as a message, so the service has to send the message back even for a
    // deletion. Refusals aren't mapped here: a 404 rejects.
    delete: (threadId: string, messageId: string) =>
      api.send({ method: "DELETE", path: messagePath(threadId, messageId), response: message }),

    /** Without a reaction, takes the viewer's away. */
    setReaction: (threadId: string, messageId: string, reaction: string | undefined) =>
      api.send({
        method: reaction ? "PUT" : "DELETE",
        path: `${messagePath(threadId, messageId)}/reaction`,
        body: reaction ? { reaction } : undefined,
        response: message,
      }),

    // Takes a client id as `send` and `forward` do, and answers a message in the same form.
    meme: (threadId: string, messageId: string, clientId: string) =>
      api.send({
        method: "POST",
        path: `${messagePath(threadId, messageId)}/meme`,
        body: { client_id: clientId },
        response: message,
      }),

    openReferralChat: (threadId: string, messageId: string) =>
      api.send({
        method: "POST",
        path: `${messagePath(threadId, messageId)}/referral-chat`,
        response: referralChat,
      }),

    // Sends both the start and the end of typing. Nothing here ends it after a while, so the
    // caller has to send false itself.
    setTyping: (threadId: string, isTyping: boolean) =>
      api.send({
        method: "POST",
        path: apiPath`api/v1/threads/${threadId}/typing`,
        body: { is_typing: isTyping },
        ...NO_ANSWER,
      }),

    cancelTurn: (threadId: string, turnId: string) =>
      api.send({
        method: "POST",
        path: apiPath`api/v1/threads/${threadId}/turns/${turnId}/cancel`,
        ...NO_ANSWER,
      }),

    // Addressed by the call's id alone, without the thread it belongs to.
    cancelPhoneCall: (callId: string) =>
      api.send({ method: "POST", path: apiPath`api/v1/phone-calls/${callId}/cancel`, ...NO_ANSWER }),
  };
}

/**
 * Ids go through the `apiPath` tag here, so the methods that add a suffix only append fixed words.
 * For thread `t1` and message `m2`, the replies are at `api/v1/threads/t1/messages/m2/replies`.
 */
function messagePath(threadId: string, messageId: string): string {
  return apiPath`api/v1/threads/${threadId}/messages/${messageId}`;
}
