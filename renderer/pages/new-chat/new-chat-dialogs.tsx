import { type ComponentProps, useEffectEvent, useLayoutEffect } from "react";
import type { AccountSession } from "@/renderer/account/account-session";
import { NavStackContext } from "@/renderer/design/composites/dialogs/nav-stack-context";
import { useComposerIdeas } from "@/renderer/pages/ideas/use-idea-library";
import { useContactPhotos } from "@/renderer/pages/people/directory/contact-photos";
import { workspaceMembersDirectory } from "@/renderer/pages/people/directory/people-state";
import { type NewChatPeople, useNewChatPeople } from "@/renderer/pages/people/directory/use-new-chat-people";
import { useGroupCallOpening } from "@/renderer/pages/window-context/calls/call-contexts";
import type { Invitations, InviteTarget } from "@/renderer/pages/window-context/invitations";
import type { ThreadOpener } from "@/renderer/pages/window-context/use-workspace-navigation";
import { clientFor } from "@/renderer/platform/api/client-for";
import type { HostSharing } from "@/renderer/platform/host/host";
import { createPeopleDirectoryApi } from "@/renderer/platform/people/people-directory";
import { useOptionalStore } from "@/renderer/platform/state/use-store";
import { hasTypedToNext } from "@/renderer/platform/typing-ahead";
import type { OfferDelivery } from "./delivery/use-invitation-delivery";
import { createGroupAndOpen, useScopedGroupCreation } from "./dialog/create-group";
import { NewChatDialog, type NewChatOpening, startsWithVesk } from "./dialog/new-chat-dialog";
import { InvitePeopleHost } from "./invite/invite-people-host";
import type { InviteState } from "./invite/use-invite-target";
import type { GroupRequest } from "./use-group-request";
import { useMessagesCompose } from "./use-messages-compose";
import type { PersonalChatGate } from "./use-personal-chat-gate";
import { useRefusalNotice } from "./use-refusal-notice";

export { SendInviteDialog } from "./delivery/send-invite-dialog";

type Props = Readonly<{
  session: AccountSession;
  region: string | undefined;
  share: HostSharing["shareText"];
  open: boolean;
  opening: NewChatOpening;
  onOpenChange(open: boolean): void;
  groupRequest: GroupRequest | undefined;
  besideChat: GroupRequest | undefined;
  onCloseBesideChat(): void;
  invite: InviteState;
  gate: PersonalChatGate;
  onOpenPerson: Invitations["openPerson"];
  onInviteContact: Invitations["inviteContact"];
  threadOpener(): ThreadOpener;
  onOffer: OfferDelivery;
}>;

/** The dialogs in which people are chosen. They share one list of them. */
export function NewChatDialogs(props: Props) {
  const { session, region, share, open, opening, groupRequest, besideChat } = props;
  const { invite, gate, threadOpener, onOffer } = props;
  const people = useNewChatPeople(session, {
    isNewChatOpen: open || besideChat !== undefined,
    isInviteOpen: invite.open,
    inviteWorkspaceId: invite.target?.workspaceId,
  });
  const { memberIds, views } = people;
  const { workspace } = views;
  const { findByUsername: find } = clientFor(session.api, createPeopleDirectoryApi);
  /** Nobody writes to themselves. */
  const findByUsername: typeof find = async (...search) => {
    const person = await find(...search);
    return person?.id === session.account.profileId ? undefined : person;
  };
  const desktopSources = useOptionalStore(session.device)?.sources;
  const photos = useContactPhotos(desktopSources, region);
  const shared = { findByUsername, desktopSources, photos, region };
  const create = useScopedGroupCreation(session, workspace);
  const openCall = useGroupCallOpening()?.open;
  const tellRefused = useRefusalNotice(session);
  const composeInMessages = useMessagesCompose(session, threadOpener);
  const peopleOf = (request: GroupRequest | undefined) =>
    request?.people.filter(({ id }) => !memberIds || memberIds.has(id));
  const asksVesk = open && startsWithVesk({ ...opening, groupWith: peopleOf(groupRequest) });
  const vesk = useComposerIdeas(session, asksVesk, threadOpener);

  // Whoever has written on while this loaded wants an empty thread, and nothing to choose from.
  const startWriting = useEffectEvent(() => {
    if (!hasTypedToNext()) return;
    props.onOpenChange(false);
    void vesk.onCreate(false);
  });
  useLayoutEffect(() => {
    if (asksVesk) startWriting();
  }, [asksVesk]);

  function newChatDialog(
    request: GroupRequest | undefined,
    state: Pick<ComponentProps<typeof NewChatDialog>, "open" | "onOpenChange">,
  ) {
    return (
      <NavStackContext value={request?.stack}>
        <NewChatDialog
          {...opening}
          {...state}
          vesk={vesk}
          groupWith={peopleOf(request)}
          groupNeedsPeople={request?.startsCall === true}
          scope={views.selected}
          listableIn={workspace?.name}
          directory={{
            people: people.newChatPeople,
            membersOnly: workspace !== undefined,
            membersOf: workspace?.name,
            onRetry: people.retry,
            ...shared,
          }}
          onComposeInMessages={composeInMessages}
          onOpenPerson={props.onOpenPerson}
          onInviteContact={props.onInviteContact}
          onCreateGroup={(group) =>
            createGroupAndOpen(group, { gate, request, create, threadOpener, openCall, onOffer, tellRefused })
          }
        />
      </NavStackContext>
    );
  }

  return (
    <>
      {newChatDialog(groupRequest, { open, onOpenChange: props.onOpenChange })}
      {besideChat && newChatDialog(besideChat, { open: true, onOpenChange: props.onCloseBesideChat })}
      {invite.target && (
        <InvitePeopleHost
          {...{ session, share, threadOpener, openCall, onOffer }}
          target={invite.target}
          open={invite.open}
          onOpenChange={invite.setOpen}
          directory={{ ...inviteDirectory(people, invite.target, session.account.profileId), ...shared }}
        />
      )}
    </>
  );
}

/** Only members of its workspace are invited into a thread that belongs to one. */
function inviteDirectory({ state, views, ...people }: NewChatPeople, target: InviteTarget, viewerId: string) {
  const { workspaceId } = target;
  if (!views.enabled || workspaceId === undefined)
    return { people: state, membersOnly: false, onRetry: people.retry };
  const workspace = views.workspaces.find(({ id }) => id === workspaceId);
  return {
    people: workspaceMembersDirectory(workspace, viewerId),
    membersOnly: true,
    membersOf: workspace?.name,
    onRetry: people.retryWorkspace,
  };
}
