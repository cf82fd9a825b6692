import { useQuery, useQueryClient } from "@tanstack/react-query";
import type { AccountSession } from "@/renderer/account/account-session";
import type { InvitationBatch } from "@/renderer/chat/api/invitations-api";
import { NavStackContext } from "@/renderer/design/composites/dialogs/nav-stack-context";
import type { OfferDelivery } from "@/renderer/pages/new-chat/delivery/use-invitation-delivery";
import type { PickerDirectory } from "@/renderer/pages/people/picker/picker-directory";
import type { CreationOutcome, InviteTarget } from "@/renderer/pages/window/invitations";
import type { HostSharing } from "@/renderer/platform/host/host";
import { groupLinkQueryOptions, threadMembersQueryOptions } from "@/renderer/threads/thread-queries";
import { InvitePeopleDialog } from "./invite-people-dialog";

type Props = Readonly<{
  session: Pick<AccountSession, "chat">;
  target: InviteTarget;
  open: boolean;
  onOpenChange(open: boolean): void;
  directory: PickerDirectory;
  share: HostSharing["shareText"];
  onOffer: OfferDelivery;
}>;

/** Invites into a thread, from a page of the stack in which somebody asked for it. */
export function InvitePeopleHost({ session, target, open, onOpenChange, directory, share, onOffer }: Props) {
  const { threads } = session.chat;
  const { threadId, isGroup, signal, stack } = target;
  const queryClient = useQueryClient();
  const link = useQuery({ ...groupLinkQueryOptions(threads, threadId), enabled: open && isGroup });

  async function invite(batch: InvitationBatch): Promise<CreationOutcome> {
    signal?.throwIfAborted();
    const outcome = await threads.invite(threadId, batch);
    if (outcome.kind === "rejected") return "rejected";
    void queryClient.invalidateQueries(threadMembersQueryOptions(threads, threadId));
    if (outcome.sms && !signal?.aborted) onOffer(outcome.sms, [], { stack, signal });
    return "sent";
  }

  return (
    <NavStackContext value={stack}>
      <InvitePeopleDialog
        {...{ target, open, onOpenChange, directory }}
        groupLink={isGroup ? { link: link.data, hasFailed: link.isError, share } : undefined}
        onInvite={invite}
      />
    </NavStackContext>
  );
}
