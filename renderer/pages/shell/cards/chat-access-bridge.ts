/*
 * Connects access cards to the chat access service and to the session's query cache. Both
 * `approve` and `retry` go through `answer`, which checks that chat permissions are on, sends, and
 * then writes the response under the same query key that `useResponse` reads. That shared key is
 * how a sent answer reaches the card without another read. Sends run under the session's `signal`,
 * while a cached read runs under the signal that its query hands it.
 */
import { queryOptions, useQuery } from "@tanstack/react-query";
import {
  type AccessRequest,
  answerAccessRequest,
  needsAccessContinuation,
  readAccessResponse,
  resumeAccessRequest,
} from "@/renderer/access/access-requests";
import {
  type AccessResponse,
  type ChatAccessApi,
  createChatAccessApi,
} from "@/renderer/access/chat-access-api";
import { chatAccessGrantsQuery } from "@/renderer/access/chat-access-queries";
import type { AccountSession } from "@/renderer/account/account-session";
import type { SourceAccess } from "@/renderer/cards/access/source-access";
import {
  chatPermissionsQuery,
  createClientConfigApi,
  readChatPermissionsEnabled,
} from "@/renderer/platform/account/client-config";
import { clientFor } from "@/renderer/platform/api/client-for";
import { holdQuit } from "@/renderer/platform/api/settle-change";
import { chatAccessQueryKeys } from "@/renderer/platform/query/query-keys";

/** Carries the person's answers about their own data to the service. */
export function createChatAccessBridge({
  api,
  queryClient,
  signal,
}: Pick<AccountSession, "api" | "queryClient" | "signal">): SourceAccess {
  const chatAccess = clientFor(api, createChatAccessApi);
  const clientConfig = clientFor(api, createClientConfigApi);

  return {
    // Until the setting has loaded, `data` is undefined and counts as off.
    useEnabled: () => useQuery(chatPermissionsQuery(clientConfig)).data === true,
    useResponse(request, enabled) {
      const { data, isLoadingError, refetch } = useQuery({
        ...chatAccessSourceResponseQuery(chatAccess, request),
        enabled,
      });
      // `isLoadingError` is set only when there was nothing to show yet. If a later refetch fails,
      // the last response stays and `failed` stays false.
      return { response: data, failed: isLoadingError, reload: () => void refetch() };
    },
    async approve(request, choice) {
      try {
        await holdQuit(answer(request, () => answerAccessRequest(chatAccess, request, choice, signal)));
      } finally {
        // Runs after a failure too, because the grants may have changed elsewhere. It isn't
        // awaited, so neither the card nor the quit hold waits for it.
        void queryClient.invalidateQueries(chatAccessGrantsQuery(chatAccess, request.threadId));
      }
    },
    retry: (request) => holdQuit(answer(request, () => resumeAccessRequest(chatAccess, request, signal))),
  };

  async function answer(request: AccessRequest, send: () => Promise<AccessResponse>): Promise<void> {
    // What the page last heard may be a minute old.
    if (!(await readChatPermissionsEnabled(clientConfig, queryClient, signal)))
      throw new Error("Chat permissions are off");
    // A failed send ends here only if `settledMeanwhile` throws again. The cache is then left as
    // it was.
    const response = await send().catch((error: unknown) => settledMeanwhile(request, error));
    const { queryKey } = chatAccessSourceResponseQuery(chatAccess, request);
    // A read from before the answer would put the old state back.
    await queryClient.cancelQueries({ queryKey });
    queryClient.setQueryData(queryKey, response);
  }

  /** Another device, or another person who was asked, may have been faster. */
  async function settledMeanwhile(request: AccessRequest, failure: unknown): Promise<AccessResponse> {
    // The read below uses the same signal, so after an abort it could tell nothing.
    if (signal.aborted) throw failure;
    const response = await readAccessResponse(chatAccess, request, signal).catch(() => undefined);
    // A request that is still open keeps the send's own failure, and so does a read that failed.
    // One that was settled elsewhere passes as a success, even if that answer was a different one
    // from this person's choice.
    if (!response || response.status === "pending" || needsAccessContinuation(response)) throw failure;
    return response;
  }
}

function chatAccessSourceResponseQuery(chatAccess: ChatAccessApi, request: AccessRequest) {
  return queryOptions({
    queryKey: chatAccessQueryKeys.sourceResponse(request.threadId, request.id),
    queryFn: ({ signal }) => readAccessResponse(chatAccess, request, signal),
    refetchOnWindowFocus: "always",
  });
}
