/*
 * Gives every screen beneath it one invitations object, and renders the dialogs that its functions
 * lead to. Several hooks each keep the state of one way in: the group request, the form beside a
 * chat, the people invited into a thread, and the delivery of an invitation. The component derives
 * from them whether the dialogs are needed, which are loaded on demand, and whether the delivery
 * may be seen. A delivery that belongs to a thread is handed to that thread's screen through the
 * context, and one without a thread is rendered here.
 */
import { type ReactNode, useMemo } from "react";
import type { AccountSession } from "@/renderer/account/account-session";
import { NavStackContext } from "@/renderer/design/composites/dialogs/nav-stack-context";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { useLateOpening } from "@/renderer/design/foundation/notices/use-late-opening";
import { type Invitations, InvitationsContext } from "@/renderer/pages/window-context/invitations";
import { useWorkspaceScope } from "@/renderer/pages/window-context/scope/workspace-scope";
import { useOpenedDialog } from "@/renderer/pages/window-context/use-opened-dialog";
import type { ThreadOpener } from "@/renderer/pages/window-context/use-workspace-navigation";
import type { HostSharing } from "@/renderer/platform/host/host";
import { onDemand } from "@/renderer/platform/on-demand";
import { useNewCallStarts } from "./calls/use-new-call-starts";
import { useInvitationDelivery } from "./delivery/use-invitation-delivery";
import type { NewChatOpening } from "./dialog/new-chat-dialog";
import { inviteContactChat, openPersonChat } from "./direct-chats";
import { useInviteTarget } from "./invite/use-invite-target";
import { useGroupRequest } from "./use-group-request";
import { usePersonalChatGate } from "./use-personal-chat-gate";
import { useRefusalNotice } from "./use-refusal-notice";

/** For the controls that lead here. */
export const newChatDialogs = onDemand(() => import("./new-chat-dialogs"));

type Props = Readonly<{
  session: AccountSession;
  /** From where typed phone numbers are dialled. */
  region: string | undefined;
  sharing: Pick<HostSharing, "shareText" | "composeMessage">;
  open: boolean;
  opening: NewChatOpening;
  onOpenChange(open: boolean): void;
  threadOpener(): ThreadOpener;
  /**
   * Hides the delivery while the settings are open. Its offer is kept, so it can show again
   * afterwards.
   */
  settingsOpen: boolean;
  children: ReactNode;
}>;

/** Stands around the signed-in window, so that every screen can start conversations and invite people. */
export function NewConversationDialog(props: Props) {
  const { session, region, sharing, settingsOpen, open, opening, threadOpener, children } = props;
  const { workspace, workspaceId } = useWorkspaceScope();
  const gate = usePersonalChatGate(workspace);
  const groups = useGroupRequest(props.onOpenChange);
  // The outer `onOpenChange` is reached through this hook, so closing should go through
  // `changeOpen` and not straight to the prop.
  const { request, changeOpen, besideChat, openNewGroup, pickPeopleForCall } = groups;
  const newCall = useNewCallStarts(session, pickPeopleForCall, workspaceId);
  const invite = useInviteTarget(session);
  const delivery = useInvitationDelivery();
  const beginOpening = useLateOpening();
  const tellRefused = useRefusalNotice(session);

  const { threads } = session.chat;
  const { offer: onOffer } = delivery;
  // A new object on each render. The two functions that use it are dependencies of the
  // `invitations` memo, so they need a lasting identity, or the context value would change every
  // time.
  const needs = { threads, gate, workspaceId, threadOpener, beginOpening, onOffer, tellRefused };
  const openPerson: Invitations["openPerson"] = useStableCallback((...person) =>
    openPersonChat(needs, ...person),
  );
  const inviteContact: Invitations["inviteContact"] = useStableCallback((...contact) =>
    inviteContactChat(needs, ...contact),
  );

  // Passes one signal on to whatever is open. The cases aren't exclusive, because a dialog can be
  // open over a group form beside the chat. When told to open what is already open with a group
  // request, it repeats that request with the same people.
  const setOpen = (opens: boolean) => {
    if (open && opens && request) openNewGroup(request.people, request);
    else if (open) changeOpen(opens);
    if (besideChat && opens) openNewGroup(besideChat.people, besideChat);
    else if (besideChat) groups.closeBesideChat();
    if (invite.open) invite.setOpen(opens);
    if (delivery.open) delivery.setOpen(opens);
  };
  // The delivery is left out, as it doesn't begin at a field. It still counts as a reason to have
  // the dialogs.
  const startsAtField = open || besideChat !== undefined || invite.open;
  const dialogs = useOpenedDialog(newChatDialogs, startsAtField || delivery.open, setOpen, { startsAtField });
  const offered = delivery.delivery;
  // The dialog that led to it makes room first, and so does the one that it leads to.
  const isDeliveryShown = delivery.open && !startsAtField && !settingsOpen;
  // Exists as long as there is an offer and the dialogs are loaded, and is shown or hidden by
  // `open` alone. It becomes part of the context value, so a dependency that changes on every
  // render would reach every screen that reads the context.
  const deliveryView = useMemo(
    () =>
      dialogs &&
      offered && (
        <dialogs.SendInviteDialog
          open={isDeliveryShown}
          onOpenChange={delivery.setOpen}
          onFinish={delivery.finish}
          delivery={offered}
          {...{ session, sharing, region, threadOpener }}
        />
      ),
    [
      dialogs,
      offered,
      isDeliveryShown,
      delivery.setOpen,
      delivery.finish,
      session,
      sharing,
      region,
      threadOpener,
    ],
  );

  const { show: openInvitePeople, openThreadInvitation, openCallInvitation } = invite;
  // Undefined in two cases: there is no offer, or the offer has no thread.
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
  // The delivery has one place at a time: with a thread id it is in the context, otherwise it is
  // rendered last, under the dialog stack that came with the offer.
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
          besideChat={besideChat}
          onCloseBesideChat={groups.closeBesideChat}
          onOpenPerson={openPerson}
          onInviteContact={inviteContact}
          onOffer={delivery.offer}
        />
      )}
      {threadId === undefined && <NavStackContext value={offered?.stack}>{deliveryView}</NavStackContext>}
    </InvitationsContext>
  );
}
