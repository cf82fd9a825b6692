import { useQuery, useQueryClient } from "@tanstack/react-query";
import { useState } from "react";
import type { AccountSession } from "@/renderer/account/account-session";
import { isInGroupCall } from "@/renderer/calls/records/group-call-state";
import type { InvitationBatch } from "@/renderer/chat/api/invitations-api";
import { NavStackContext } from "@/renderer/design/composites/dialogs/nav-stack-context";
import type { OfferDelivery } from "@/renderer/pages/new-chat/delivery/use-invitation-delivery";
import { useRefusalNotice } from "@/renderer/pages/new-chat/use-refusal-notice";
import type { PickerDirectory } from "@/renderer/pages/people/picker/picker-directory";
import type { InvitationOutcome, InviteTarget } from "@/renderer/pages/window-context/invitations";
import type { ThreadOpener } from "@/renderer/pages/window-context/use-workspace-navigation";
import type { HostSharing } from "@/renderer/platform/host/host";
import { readRelationship } from "@/renderer/platform/people/relationship";
import { groupLinkQueryOptions, threadMembersQueryOptions } from "@/renderer/threads/thread-queries";
import { inviteByCallLink } from "./invite-by-call-link";
import { InvitePeopleDialog } from "./invite-people-dialog";

type Props = Readonly<{
  session: Pick<AccountSession, "account" | "api" | "chat" | "groupCalls">;
  target: InviteTarget;
  open: boolean;
  onOpenChange(open: boolean): void;
  directory: PickerDirectory;
  share: HostSharing["shareText"];
  threadOpener(): ThreadOpener;
  /** Absent while the account has no calls with people. */
  openCall: ((threadId: string) => void) | undefined;
  onOffer: OfferDelivery;
}>;

/** Invites into a thread or its call, from a page of the stack in which somebody asked for it. */
export function InvitePeopleHost(props: Props) {
  const { session, target, open, onOpenChange, directory, share, onOffer } = props;
  const { chat } = session;
  const { threads } = chat;
  const { threadId, workspaceId, isGroup, signal, stack } = target;
  const isToCall = target.call !== undefined;
  const queryClient = useQueryClient();
  const link = useQuery({
    ...groupLinkQueryOptions(threads, threadId, { call: isToCall }),
    enabled: open && isGroup,
  });
  const [sent] = useState(() => new Set<string>());
  const tellRefused = useRefusalNotice(session);

  async function invite(batch: InvitationBatch): Promise<InvitationOutcome> {
    signal?.throwIfAborted();
    if (target.call === "new") return moveCallToGroup(batch);
    const outcome =
      target.call === "link"
        ? await inviteByCallLink({ chat, queryClient, sent, workspaceId, isBlocked }, threadId, batch)
        : await threads.invite(threadId, batch);
    if (outcome.kind === "rejected") return tellRefused(outcome.refused, true);
    void queryClient.invalidateQueries(threadMembersQueryOptions(threads, threadId));
    const isFromThread = stack !== undefined && !isToCall;
    if (outcome.sms && !signal?.aborted)
      onOffer(outcome.sms, [], { stack, signal, ...(isFromThread && { threadId }) });
    return tellRefused(outcome.refused, false);
  }

  async function isBlocked(userId: string): Promise<boolean> {
    const { hasBlocked, isBlockedBy } = await readRelationship(session.api, userId);
    return hasBlocked || isBlockedBy;
  }

  /** Two people's chat stays theirs: with anybody else they talk in a new one. */
  async function moveCallToGroup(batch: InvitationBatch): Promise<InvitationOutcome> {
    const others = [...target.memberIds].filter((id) => id !== session.account.profileId);
    const creation = await threads.createGroup({
      ...batch,
      workspaceId: directory.membersOnly ? workspaceId : undefined,
      companions: others.map((userId) => ({ kind: "person", userId })),
    });
    const outcome = tellRefused(creation.refused, creation.kind === "rejected");
    if (creation.kind === "rejected") return outcome;
    const { threadId: groupId, sms } = creation;
    const call = session.groupCalls?.call;
    const state = call?.getSnapshot();
    if (!call || !state || state.threadId !== threadId || !isInGroupCall(state)) {
      // Whoever has left meanwhile brings nobody together, unless somebody there has begun to write.
      if (!threads.peek(groupId)?.lastMessageId) await threads.delete(groupId);
      return outcome;
    }
    // The pages from which this began end with the call here. Whoever looks elsewhere by now goes on there.
    const isWatched = !signal?.aborted;
    call.moveTo(groupId);
    if (isWatched) {
      using openThread = props.threadOpener();
      openThread(groupId);
    }
    if (sms) onOffer(sms, []);
    if (isWatched) props.openCall?.(groupId);
    return outcome;
  }

  return (
    <NavStackContext value={stack}>
      <InvitePeopleDialog
        {...{ target, open, onOpenChange, directory }}
        groupLink={isGroup ? { link: link.data, hasFailed: link.isError, isToCall, share } : undefined}
        onInvite={invite}
      />
    </NavStackContext>
  );
}
