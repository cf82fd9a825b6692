import { useQuery } from "@tanstack/react-query";
import { useRouteContext } from "@tanstack/react-router";
import { useMemo } from "react";
import type { MemberStatusChange, ThreadMembers } from "@/renderer/chat/model/members";
import type { Thread } from "@/renderer/chat/model/thread";
import { useLateFailure } from "@/renderer/pages/chat-details/use-late-failure";
import { orGoneAlready } from "@/renderer/platform/api/api-errors";
import { repeatUntilSettled } from "@/renderer/platform/api/settle-change";
import { patchQueries } from "@/renderer/platform/query/patch-queries";
import { threadMembersQueryOptions } from "@/renderer/threads/thread-queries";
import { useLiveMemberStatuses } from "@/renderer/transcript/senders/use-live-member-statuses";

export type KnownMembers = ThreadMembers &
  Readonly<{
    /** False for those that the page remembers from its last run: they lack their owner. */
    isCurrent: boolean;
  }>;

export type MemberChanges = Readonly<{
  /** Of the viewer, in this chat. */
  saveStatus(change: MemberStatusChange): Promise<void>;
  removeMember(userId: string): Promise<void>;
  revokeInvitation(invitationId: string): Promise<void>;
}>;

/** Who is in a chat, read afresh by whatever shows it. */
export function useKnownMembers({ id }: Pick<Thread, "id">) {
  const { session } = useRouteContext({ from: "/_account" });
  const { data, isError, dataUpdatedAt } = useQuery({
    ...threadMembersQueryOptions(session.chat.threads, id),
    refetchOnMount: "always",
  });
  const isCurrent = dataUpdatedAt > 0;
  const directory = useMemo(() => new Map(data?.members.map((member) => [member.id, member])), [data]);
  const live = useLiveMemberStatuses(directory);
  const known = useMemo(
    (): KnownMembers | undefined => data && { ...data, members: [...live.values()], isCurrent },
    [data, live, isCurrent],
  );
  return { known, isPending: !isCurrent && !isError, hasFailed: isError && !data };
}

/** Each rejects when it failed, for the list to show. */
export function useMemberChanges({ id }: Pick<Thread, "id">): MemberChanges {
  const { session } = useRouteContext({ from: "/_account" });
  const { threads } = session.chat;
  const tellLate = useLateFailure();
  const { queryKey } = threadMembersQueryOptions(threads, id);
  const patch = (update: (answer: ThreadMembers) => ThreadMembers) =>
    patchQueries(session.queryClient, queryKey, update);
  return {
    async saveStatus(change) {
      const { id: viewerId, status } = await tellLate(threads.setMemberStatus(id, change), change.text);
      await patch((answer) => ({
        ...answer,
        members: answer.members.map((member) => (member.id === viewerId ? { ...member, status } : member)),
      }));
    },
    async removeMember(userId) {
      await tellLate(repeatUntilSettled(() => orGoneAlready(threads.removeMember(id, userId))));
      await patch((answer) => ({
        ...answer,
        members: answer.members.filter((member) => member.id !== userId),
      }));
    },
    async revokeInvitation(invitationId) {
      await tellLate(repeatUntilSettled(() => orGoneAlready(threads.revokeInvitation(id, invitationId))));
      await patch((answer) => ({
        ...answer,
        pendingInvitations: answer.pendingInvitations?.filter((invitation) => invitation.id !== invitationId),
      }));
    },
  };
}
