import { type ReactNode, useMemo } from "react";
import type { AccountSession } from "@/renderer/account/account-session";
import { NavStackContext } from "@/renderer/design/composites/dialogs/nav-stack-context";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { useOpenedOnDemand } from "@/renderer/design/foundation/on-demand/use-opened-on-demand";
import { type Invitations, InvitationsContext } from "@/renderer/pages/window-context/invitations";
import { useWorkspaceScope } from "@/renderer/pages/window-context/scope/workspace-scope";
import type { HostSharing } from "@/renderer/platform/host/host";
import { onDemand } from "@/renderer/platform/on-demand";
import { useNewCallStarts } from "./calls/use-new-call-starts";
import { useInvitationDelivery } from "./delivery/use-invitation-delivery";
import type { NewChatOpening } from "./dialog/new-chat-dialog";
import { inviteContactChat, openPersonChat } from "./direct-chats";
import { useInviteTarget } from "./invite/use-invite-target";
import { useGroupRequest } from "./use-group-request";
import { usePersonalChatGate } from "./use-personal-chat-gate";

/** For the controls that lead here. */
export const newChatDialogs = onDemand(() => import("./new-chat-dialogs"));

type Props = Readonly<{
  session: AccountSession;
  openThreadId: string | undefined;
  /** From where typed phone numbers are dialled. */
  region: string | undefined;
  sharing: Pick<HostSharing, "shareText" | "composeMessage">;
  open: boolean;
  opening: NewChatOpening;
  onOpenChange(open: boolean): void;
  threadOpener(): (threadId: string) => void;
  settingsOpen: boolean;
  children: ReactNode;
}>;

/** Stands around the signed-in window, so that every screen can start conversations and invite people. */
export function NewConversationDialog(props: Props) {
  const { session, openThreadId, region, sharing, settingsOpen, open, opening, threadOpener, children } =
    props;
  const { workspace, workspaceId } = useWorkspaceScope();
  const gate = usePersonalChatGate(workspace);
  const { request, changeOpen, openNewGroup, pickPeopleForCall } = useGroupRequest(props.onOpenChange);
  const newCall = useNewCallStarts(session, pickPeopleForCall, workspaceId);
  const invite = useInviteTarget(session);
  const delivery = useInvitationDelivery(openThreadId);

  const needs = { threads: session.chat.threads, gate, workspaceId, threadOpener, onOffer: delivery.offer };
  const openPerson: Invitations["openPerson"] = useStableCallback((...person) =>
    openPersonChat(needs, ...person),
  );
  const inviteContact: Invitations["inviteContact"] = useStableCallback((...contact) =>
    inviteContactChat(needs, ...contact),
  );

  const dialogs = useOpenedOnDemand(newChatDialogs, open || invite.open || delivery.open, () => {
    changeOpen(false);
    invite.setOpen(false);
    delivery.setOpen(false);
  });
  const offered = delivery.delivery;
  // The dialog that led to it makes room first, and so does the one that it leads to.
  const isDeliveryShown = delivery.open && !open && !invite.open && !settingsOpen;
  const deliveryView = useMemo(
    () =>
      dialogs &&
      offered && (
        <dialogs.SendInviteDialog
          open={isDeliveryShown}
          onOpenChange={delivery.setOpen}
          delivery={offered}
          {...{ session, sharing, region, threadOpener }}
        />
      ),
    [dialogs, offered, isDeliveryShown, delivery.setOpen, session, sharing, region, threadOpener],
  );

  const { show: openInvitePeople, openThreadInvitation, openCallInvitation } = invite;
  const threadId = offered?.threadId;
  const invitations = useMemo(
    (): Invitations => ({
      delivery: threadId === undefined ? undefined : { threadId, view: deliveryView },
      openNewGroup,
      openInvitePeople,
      openThreadInvitation,
      openCallInvitation,
      openPerson,
      inviteContact,
      newCall,
    }),
    [
      threadId,
      deliveryView,
      openNewGroup,
      openInvitePeople,
      openThreadInvitation,
      openCallInvitation,
      openPerson,
      inviteContact,
      newCall,
    ],
  );
  return (
    <InvitationsContext value={invitations}>
      {children}
      {gate.dialog}
      {dialogs && (
        <dialogs.NewChatDialogs
          {...{ session, region, open, opening, invite, gate, threadOpener }}
          share={sharing.shareText}
          onOpenChange={changeOpen}
          groupRequest={request}
          onOpenPerson={openPerson}
          onInviteContact={inviteContact}
          onOffer={delivery.offer}
        />
      )}
      {threadId === undefined && <NavStackContext value={offered?.stack}>{deliveryView}</NavStackContext>}
    </InvitationsContext>
  );
}
