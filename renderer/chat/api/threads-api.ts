/*
 * Turns operations on threads into requests to the service and checks the answers against wire
 * schemas. Requests whose answer carries nothing of use spread `NO_ANSWER` instead of a schema.
 * Nothing is remembered between calls, so keeping rows and marks up to date is the caller's work.
 * The methods close over `api` and don't use `this`, so they can be handed on singly, as the list
 * reader gets `list`.
 */
import * as z from "zod/mini";
import type { MemberStatusChange } from "@/renderer/chat/model/members";
import type { ThreadPreferences } from "@/renderer/chat/model/thread";
import { memberSchema, threadMembersSchema } from "@/renderer/chat/wire/member-schemas";
import {
  appOrderSchema,
  readStateSchema,
  threadPageSchema,
  threadSchema,
} from "@/renderer/chat/wire/thread-schemas";
import { type ApiClient, apiPath, NO_ANSWER } from "@/renderer/platform/api/api-client";
import { repeatUntilSettled } from "@/renderer/platform/api/settle-change";

export type ThreadsApi = ReturnType<typeof createThreadsApi>;

/** The threads that the viewer is in: their list, the viewer's marks on them, their members and widgets. */
export function createThreadsApi(api: ApiClient) {
  // Depends on the base URL alone, so one schema serves all the requests that are answered with a
  // whole thread.
  const thread = threadSchema(api.baseUrl);
  return {
    // Without a cursor it asks for the first page.
    list: (cursor: string | undefined) =>
      api.send({
        method: "GET",
        path: "api/v1/threads",
        query: { cursor },
        response: threadPageSchema(api.baseUrl),
      }),

    thread: (id: string, signal?: AbortSignal) =>
      api.send({ method: "GET", path: apiPath`api/v1/threads/${id}`, signal, response: thread }),

    delete: (id: string) => api.send({ method: "DELETE", path: apiPath`api/v1/threads/${id}`, ...NO_ANSWER }),

    leave: (id: string) =>
      api.send({ method: "POST", path: apiPath`api/v1/threads/${id}/leave`, ...NO_ANSWER }),

    accept: (id: string) =>
      api.send({ method: "POST", path: apiPath`api/v1/threads/${id}/accept`, response: thread }),

    // The three flags travel together. To change one, the caller passes the other two as they are.
    setPreferences: (id: string, { isPinned, isMuted, isArchived }: ThreadPreferences) =>
      api.send({
        method: "PUT",
        path: apiPath`api/v1/threads/${id}/preferences`,
        body: { is_pinned: isPinned, is_muted: isMuted, is_archived: isArchived },
        response: thread,
      }),

    setPinOrder: (threadIds: readonly string[]) =>
      api.send({
        method: "PUT",
        path: "api/v1/threads/pin-order",
        body: { thread_ids: threadIds },
        ...NO_ANSWER,
      }),

    // The answer may be empty, so callers must cope with `undefined` in place of a read state.
    markRead: (id: string, messageId: string) =>
      api.send({
        method: "PUT",
        path: apiPath`api/v1/threads/${id}/read-position`,
        body: { message_id: messageId },
        response: z.optional(readStateSchema),
      }),

    markUnread: (id: string) =>
      api.send({ method: "POST", path: apiPath`api/v1/threads/${id}/unread`, ...NO_ANSWER }),

    markAllRead: () => api.send({ method: "POST", path: "api/v1/threads/read-all", ...NO_ANSWER }),

    members: (id: string, signal?: AbortSignal) =>
      api.send({
        method: "GET",
        path: apiPath`api/v1/threads/${id}/members`,
        signal,
        response: threadMembersSchema(api.baseUrl),
      }),

    removeMember: (id: string, userId: string) =>
      api.send({
        method: "DELETE",
        path: apiPath`api/v1/threads/${id}/members/${userId}`,
        ...NO_ANSWER,
      }),

    // The request states the whole status, so repeating it leaves the same result. Empty strings
    // become null: an empty emoji with the text "Away" and no expiry is sent as null, "Away" and
    // null.
    setMemberStatus: (id: string, { emoji, text, expiresAt }: MemberStatusChange) => {
      const send = () =>
        api.send({
          method: "PUT",
          path: apiPath`api/v1/threads/${id}/members/me/status`,
          body: { emoji: emoji || null, text: text || null, expires_at: expiresAt?.toISOString() ?? null },
          response: memberSchema(api.baseUrl),
        });
      return repeatUntilSettled(send);
    },

    // What the app calls apps are widgets on the wire, in the path as well as in the body.
    setAppOrder: (id: string, appIds: readonly string[]) =>
      api.send({
        method: "PUT",
        path: apiPath`api/v1/threads/${id}/widget-order`,
        body: { widget_ids: appIds },
        response: appOrderSchema,
      }),

    // A pinned message is a widget of the thread, and the answer is the whole thread with its
    // widgets. The caller picks the card's id.
    pinMessage: (id: string, messageId: string, cardId: string) =>
      api.send({
        method: "POST",
        path: apiPath`api/v1/threads/${id}/widgets`,
        body: { kind: "pinned_message", message_id: messageId, card_id: cardId },
        response: thread,
      }),

    // Takes the id of the pin, not that of the message.
    unpinMessage: (id: string, pinId: string) =>
      api.send({
        method: "DELETE",
        path: apiPath`api/v1/threads/${id}/widgets/${pinId}`,
        response: thread,
      }),
  };
}
