/*
 * Reads the received invitations, then one preview for each, and pairs them into rows for the chat
 * list. Both answers pass through selectors that run the people in them through `tellApart`. What
 * the last run left in the query cache fills in wherever an answer is still awaited: for the whole
 * list at first, then for single previews.
 */
import { useQueries, useQuery } from "@tanstack/react-query";
import { useMemo, useState } from "react";
import type { AccountSession } from "@/renderer/account/account-session";
import type {
  InvitationPreview,
  ReceivedInvitation,
  ThreadInvitation,
} from "@/renderer/chat/model/invitation";
import { NONE } from "@/renderer/pages/chat-list/model/participants";
import { useStableRows } from "@/renderer/pages/chat-list/model/use-stable-rows";
import { invitationQueryKeys } from "@/renderer/platform/query/query-keys";
import { haveSameMembers } from "@/renderer/platform/state/shallow-equality";
import { useTellApart } from "@/renderer/threads/members/chat-partners";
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
  // Read once on mount, so a later write to this cache entry doesn't change the fallback under the
  // list.
  const [lastShown] = useState(
    () => queryClient.getQueryData<readonly ReceivedInvitation[]>(invitationQueryKeys.lastShown()) ?? NONE,
  );
  const tellApart = useTellApart();
  // React Query runs a selector again when its identity changes, so these are rebuilt only with
  // `tellApart`.
  const toldApart = useMemo(() => {
    const withInviter = <Sent extends Pick<ThreadInvitation, "inviter">>(sent: Sent): Sent => ({
      ...sent,
      inviter: tellApart(sent.inviter),
    });
    return {
      invitations: (sent: readonly ThreadInvitation[]) => sent.map(withInviter),
      preview: (preview: InvitationPreview) => ({
        ...withInviter(preview),
        members: preview.members.map(tellApart),
      }),
    };
  }, [tellApart]);
  const { data: invitations } = useQuery({
    ...receivedInvitationsQueryOptions(threads),
    select: toldApart.invitations,
  });
  // Results come in the order of the queries, which lets the rows below find their preview by
  // index.
  const previews = useQueries({
    queries: (invitations ?? NONE).map((invitation) => ({
      ...invitationPreviewQueryOptions(threads, invitation),
      select: toldApart.preview,
    })),
  });

  const lastPreviewOf = (id: string) => lastShown.find(({ invitation }) => invitation.id === id)?.preview;
  // An empty answer counts as an answer and shows no rows; only a missing one falls back to the
  // last run's.
  return useStableRows(
    invitations?.map((invitation, index) => ({
      invitation,
      preview: previews[index]?.data ?? lastPreviewOf(invitation.id),
    })) ?? lastShown,
    haveSameMembers,
  );
}
