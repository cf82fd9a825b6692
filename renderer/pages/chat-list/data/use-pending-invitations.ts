import { useQueries, useQuery } from "@tanstack/react-query";
import { useEffect } from "react";
import type { AccountSession } from "@/renderer/account/account-session";
import type { ReceivedInvitation } from "@/renderer/pages/chat-list/model/pending-entries";
import { useStableRows } from "@/renderer/pages/chat-list/model/use-stable-rows";
import { invalidateAndRefetch } from "@/renderer/platform/query/invalidate-and-refetch";
import { invitationQueryKeys } from "@/renderer/platform/query/query-keys";
import { haveSameMembers } from "@/renderer/platform/state/shallow-equality";
import {
  invitationPreviewQueryOptions,
  receivedInvitationsQueryOptions,
} from "@/renderer/threads/thread-queries";

export type ChatListSession = Pick<AccountSession, "queryClient"> &
  Readonly<{ chat: Pick<AccountSession["chat"], "threads"> }>;

/** The invitations that the person has received, each with its preview once that has come. */
export function usePendingInvitations({
  chat: { threads },
  queryClient,
}: ChatListSession): readonly ReceivedInvitation[] {
  const { data: invitations = [] } = useQuery(receivedInvitationsQueryOptions(threads));
  const previews = useQueries({
    queries: invitations.map((invitation) => invitationPreviewQueryOptions(threads, invitation)),
  });

  useEffect(
    () =>
      threads.watchInvitations(() =>
        invalidateAndRefetch(queryClient, { queryKey: invitationQueryKeys.received() }),
      ),
    [threads, queryClient],
  );

  return useStableRows(
    invitations.map((invitation, index) => ({ invitation, preview: previews[index]?.data })),
    haveSameMembers,
  );
}
