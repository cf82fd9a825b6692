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
  const thread = threadSchema(api.baseUrl);
  return {
    list: (cursor: string | undefined, signal?: AbortSignal) =>
      api.send({
        method: "GET",
        path: "api/v1/threads",
        query: { cursor },
        signal,
        response: threadPageSchema(api.baseUrl),
      }),

    thread: (id: string, signal?: AbortSignal) =>
      api.send({ method: "GET", path: apiPath`api/v1/threads/${id}`, signal, response: thread }),

    delete: (id: string, signal?: AbortSignal) =>
      api.send({ method: "DELETE", path: apiPath`api/v1/threads/${id}`, signal, ...NO_ANSWER }),

    leave: (id: string, signal?: AbortSignal) =>
      api.send({ method: "POST", path: apiPath`api/v1/threads/${id}/leave`, signal, ...NO_ANSWER }),

    accept: (id: string, signal?: AbortSignal) =>
      api.send({ method: "POST", path: apiPath`api/v1/threads/${id}/accept`, signal, response: thread }),

    setPreferences: (
      id: string,
      { isPinned, isMuted, isArchived }: ThreadPreferences,
      signal?: AbortSignal,
    ) =>
      api.send({
        method: "PUT",
        path: apiPath`api/v1/threads/${id}/preferences`,
        body: { is_pinned: isPinned, is_muted: isMuted, is_archived: isArchived },
        signal,
        response: thread,
      }),

    setPinOrder: (threadIds: readonly string[], signal?: AbortSignal) =>
      api.send({
        method: "PUT",
        path: "api/v1/threads/pin-order",
        body: { thread_ids: threadIds },
        signal,
        ...NO_ANSWER,
      }),

    markRead: (id: string, messageId: string, signal?: AbortSignal) =>
      api.send({
        method: "PUT",
        path: apiPath`api/v1/threads/${id}/read-position`,
        body: { message_id: messageId },
        signal,
        response: readStateSchema,
      }),

    markUnread: (id: string, signal?: AbortSignal) =>
      api.send({ method: "POST", path: apiPath`api/v1/threads/${id}/unread`, signal, ...NO_ANSWER }),

    markAllRead: (signal?: AbortSignal) =>
      api.send({ method: "POST", path: "api/v1/threads/read-all", signal, ...NO_ANSWER }),

    members: (id: string, signal?: AbortSignal) =>
      api.send({
        method: "GET",
        path: apiPath`api/v1/threads/${id}/members`,
        signal,
        response: threadMembersSchema(api.baseUrl),
      }),

    removeMember: (id: string, userId: string, signal?: AbortSignal) =>
      api.send({
        method: "DELETE",
        path: apiPath`api/v1/threads/${id}/members/${userId}`,
        signal,
        ...NO_ANSWER,
      }),

    setMemberStatus: (id: string, { emoji, text, expiresAt }: MemberStatusChange, signal?: AbortSignal) => {
      const send = () =>
        api.send({
          method: "PUT",
          path: apiPath`api/v1/threads/${id}/members/me/status`,
          body: { emoji: emoji || null, text: text || null, expires_at: expiresAt?.toISOString() ?? null },
          signal,
          response: memberSchema(api.baseUrl),
        });
      return repeatUntilSettled(send, signal);
    },

    setAppOrder: (id: string, appIds: readonly string[], signal?: AbortSignal) =>
      api.send({
        method: "PUT",
        path: apiPath`api/v1/threads/${id}/widget-order`,
        body: { widget_ids: appIds },
        signal,
        response: appOrderSchema,
      }),

    pinMessage: (id: string, messageId: string, cardId: string, signal?: AbortSignal) =>
      api.send({
        method: "POST",
        path: apiPath`api/v1/threads/${id}/widgets`,
        body: { kind: "pinned_message", message_id: messageId, card_id: cardId },
        signal,
        response: thread,
      }),

    unpinMessage: (id: string, pinId: string, signal?: AbortSignal) =>
      api.send({
        method: "DELETE",
        path: apiPath`api/v1/threads/${id}/widgets/${pinId}`,
        signal,
        response: thread,
      }),
  };
}
