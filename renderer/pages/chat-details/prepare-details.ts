/*
 * Warms what a chat's details need before anyone opens them: the code of the view itself, then the
 * thread's settings, its commitments and, in a direct chat, the other person's public persona. The
 * answers land in the session's query client under the same query options the readers use. Nothing
 * is awaited or returned, so the caller goes on at once.
 */
import type { AccountSession } from "@/renderer/account/account-session";
import type { Thread } from "@/renderer/chat/model/thread";
import { clientFor } from "@/renderer/platform/api/client-for";
import { onDemand } from "@/renderer/platform/on-demand";
import { createPublicPersonas, publicPersonaQuery } from "@/renderer/platform/people/public-personas";
import { threadCommitmentsQueryOptions, threadSettingsQueryOptions } from "@/renderer/threads/thread-queries";

export const threadDetails = onDemand(() => import("./thread-details"));

/** Reads what an open chat's details would wait for. */
export function prepareDetails(
  { account, api, chat, queryClient }: AccountSession,
  { id, kind, participantIds }: Thread,
): void {
  threadDetails.fetchAhead();
  // What is held shows at once, and whoever opens them reads it again.
  const staleTime = 10 * 60_000;
  // An entry younger than ten minutes is left alone, so preparing the same chat twice costs one
  // request. A prefetch that fails doesn't reject.
  void queryClient.prefetchQuery({ ...threadSettingsQueryOptions(chat.threads, id), staleTime });
  void queryClient.prefetchQuery({ ...threadCommitmentsQueryOptions(chat.threads, id), staleTime });
  // False for other kinds of chat and undefined when no other participant is listed; both end
  // here.
  const peerId = kind === "direct" && participantIds.find((each) => each !== account.profileId);
  if (!peerId) return;
  const personas = clientFor(api, createPublicPersonas);
  void queryClient.prefetchQuery({ ...publicPersonaQuery(personas, peerId), staleTime });
}
