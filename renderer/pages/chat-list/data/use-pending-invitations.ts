import { useQueries, useQuery } from "@tanstack/react-query";
import { useEffect, useState } from "react";
import type { AccountSession } from "@/renderer/account/account-session";
import type { ReceivedInvitation } from "@/renderer/chat/model/invitation";
import { NONE } from "@/renderer/pages/chat-list/model/participants";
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

/** The invitations that the person has received. Until they have been read, those that the last run showed. */
export function usePendingInvitations({
  chat: { threads },
  queryClient,
}: ChatListSession): readonly ReceivedInvitation[] {
  const [lastShown] = useState(
    () => queryClient.getQueryData<readonly ReceivedInvitation[]>(invitationQueryKeys.lastShown()) ?? NONE,
  );
  const { data: invitations } = useQuery(receivedInvitationsQueryOptions(threads));
  const previews = useQueries({
    queries: (invitations ?? NONE).map((invitation) => invitationPreviewQueryOptions(threads, invitation)),
  });

  useEffect(
    () =>
      threads.watchInvitations(() =>
        invalidateAndRefetch(queryClient, { queryKey: invitationQueryKeys.received() }),
      ),
    [threads, queryClient],
  );

  const lastPreviewOf = (id: string) => lastShown.find(({ invitation }) => invitation.id === id)?.preview;
  return useStableRows(
    invitations?.map((invitation, index) => ({
      invitation,
      preview: previews[index]?.data ?? lastPreviewOf(invitation.id),
    })) ?? lastShown,
    haveSameMembers,
  );
}
