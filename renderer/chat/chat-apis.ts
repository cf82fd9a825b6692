/*
 * Builds the chat's HTTP clients over one shared `ApiClient`, so that whatever the engine has
 * wrapped around it, such as holding back first reads and ending with the engine's signal, holds
 * for them all. Only the ideas client also gets the stream and the token, and only approvals get
 * the passkeys.
 */
import type { ApiClient } from "@/renderer/platform/api/api-client";
import type { StreamClient } from "@/renderer/platform/api/stream-client";
import { createApprovalsApi, type PurchasePasskeys } from "./api/approvals-api";
import { createChatMediaApi } from "./api/chat-media-api";
import { createGoalsApi } from "./api/goals-api";
import { createIdeasApi } from "./api/ideas-api";
import { createInvitationsApi } from "./api/invitations-api";
import { createMessagesApi } from "./api/messages-api";
import { createSharedMediaApi } from "./api/shared-media-api";
import { createThreadCreationApi } from "./api/thread-creation-api";
import { createThreadSettingsApi } from "./api/thread-settings-api";
import { createThreadsApi } from "./api/threads-api";

/**
 * Derived from the factory, so a client added there reaches `ChatState` without a second
 * declaration.
 */
export type ChatApis = ReturnType<typeof createChatApis>;

type Needs = Readonly<{
  api: ApiClient;
  stream: StreamClient;
  token(signal: AbortSignal): Promise<string>;
  /**
   * May be missing. The approvals client is then created with `undefined` in its place.
   */
  passkeys?: PurchasePasskeys;
}>;

/** Every HTTP client that the engine uses. */
export function createChatApis({ api, stream, token, passkeys }: Needs) {
  return {
    threads: createThreadsApi(api),
    creation: createThreadCreationApi(api),
    invitations: createInvitationsApi(api),
    settings: createThreadSettingsApi(api),
    messages: createMessagesApi(api),
    media: createChatMediaApi(api),
    sharedMedia: createSharedMediaApi(api),
    approvals: createApprovalsApi(api, passkeys),
    goals: createGoalsApi(api),
    ideas: createIdeasApi({ api, stream, token }),
  };
}
