import type { FetchQueryOptions, QueryKey } from "@tanstack/react-query";
import type { AccountSession } from "@/renderer/account/account-session";
import type { Thread } from "@/renderer/chat/model/thread";
import { clientFor } from "@/renderer/platform/api/client-for";
import { onDemand } from "@/renderer/platform/on-demand";
import { createPublicPersonas, publicPersonaQuery } from "@/renderer/platform/people/public-personas";
import { threadCommitmentsQueryOptions, threadSettingsQueryOptions } from "@/renderer/threads/thread-queries";

export const threadDetails = onDemand(() => import("./thread-details"));

/** Reads what an open chat's details would wait for. What is known they show at once, and read again by themselves. */
export function prepareDetails(
  { account, api, chat, queryClient }: AccountSession,
  { id, kind, participantIds }: Thread,
): void {
  threadDetails.fetchAhead();
  const readIfUnknown = <Data, Key extends QueryKey>(options: FetchQueryOptions<Data, Error, Data, Key>) =>
    void queryClient.prefetchQuery({ ...options, staleTime: "static" });
  readIfUnknown(threadSettingsQueryOptions(chat.threads, id));
  readIfUnknown(threadCommitmentsQueryOptions(chat.threads, id));
  const peerId = kind === "direct" && participantIds.find((each) => each !== account.profileId);
  if (peerId) readIfUnknown(publicPersonaQuery(clientFor(api, createPublicPersonas), peerId));
}
