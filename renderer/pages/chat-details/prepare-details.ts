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
  void queryClient.prefetchQuery(threadSettingsQueryOptions(chat.threads, id));
  void queryClient.prefetchQuery(threadCommitmentsQueryOptions(chat.threads, id));
  const peerId = kind === "direct" && participantIds.find((each) => each !== account.profileId);
  if (peerId)
    void queryClient.prefetchQuery(publicPersonaQuery(clientFor(api, createPublicPersonas), peerId));
}
