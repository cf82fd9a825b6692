import { useRef, useState } from "react";
import type { PendingInvitation, ThreadMember } from "@/renderer/chat/model/members";
import { fullNameOf } from "@/renderer/chat/model/person-names";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { useFocusSuccessor } from "@/renderer/design/composites/fields/use-focus-successor";
import { useGrowingList } from "@/renderer/design/composites/layout/use-growing-list";
import { MenuItem } from "@/renderer/design/composites/menus/menu-items";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { useLastDefined } from "@/renderer/design/foundation/hooks/use-last-defined";
import { ChatIcon, DeleteIcon } from "@/renderer/design/foundation/icons/icons";
import { ConfirmDialog } from "@/renderer/design/foundation/overlays/confirm-dialog";
import { FailureLine } from "@/renderer/pages/chat-details/failure-line";
import { MemberStatusDialog } from "@/renderer/pages/chat-details/status/member-status-dialog";
import styles from "@/renderer/pages/chat-details/thread-details.module.css";
import { MemberProfile } from "@/renderer/pages/people/profile/member-profile";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { usePresenceLabel } from "@/renderer/platform/presence/use-presence";
import { MemberRowView } from "./member-row-view";
import type { KnownMembers, MemberChanges } from "./use-member-list";
import { type MemberRemoval, useMemberRemoval } from "./use-member-removal";

type Props = MemberChanges &
  Readonly<{
    known: KnownMembers;
    viewerId: string;
    chatName?: string;
    /** Whoever is removed still finds the chat in their workspace. */
    isPublic?: boolean;
    message(userId: string): void;
  }>;

/** The members of a chat, the viewer before the others, and then whoever is invited. */
export function MemberList(props: Props) {
  const { known, viewerId, chatName, saveStatus, message } = props;
  const { ownerId, members, pendingInvitations = [] } = known;
  const viewer = members.find(({ id }) => id === viewerId);
  const others = members.filter((member) => member !== viewer);
  const { limit, more } = useGrowingList();
  const isOwner = ownerId === viewerId;
  const track = useTrackAction();
  const [isEditingStatus, setEditingStatus] = useState(false);
  const [profile, setProfile] = useState<ThreadMember>();
  const shownProfile = useLastDefined(profile);
  const removal = useMemberRemoval(props);
  const subjectId = (removal.subject?.member ?? removal.subject?.invitation)?.id;
  const isListed = [...members, ...pendingInvitations].some(({ id }) => id === subjectId);
  // Whoever has accepted meanwhile isn't kept out by what ends their invitation.
  if (removal.confirming && !isListed) removal.setConfirming(false);
  const list = useRef<HTMLDivElement>(null);
  const finalFocus = useFocusSuccessor(list);

  const removeItem = (action: string, subject: MemberRemoval) => (
    <MenuItem
      icon={<DeleteIcon />}
      destructive
      disabled={removal.isRemoving}
      onClick={track(action, () => removal.ask(subject))}
    >
      {questionAbout(subject, members).confirmLabel}
    </MenuItem>
  );
  const isRemoving = ({ id }: Readonly<{ id: string }>) => removal.isRemoving && id === subjectId;

  return (
    <div ref={list} tabIndex={-1} className={styles.changeable}>
      <OptionGroup>
        {viewer && (
          <MemberRowView
            {...faceOf(viewer, members)}
            status={viewer.status?.label}
            subtitle={viewer.status ? undefined : rendererCopy["members.status.set"]}
            onClick={track("status_edit", () => setEditingStatus(true))}
          />
        )}
        {others.slice(0, limit).map((member) => (
          <MemberRow
            key={member.id}
            member={member}
            members={members}
            isBusy={isRemoving(member)}
            onClick={track("member_row", () => setProfile(member))}
            menu={
              <>
                <MenuItem icon={<ChatIcon />} onClick={track("message_member", () => message(member.id))}>
                  {rendererCopy["members.action.message"]}
                </MenuItem>
                {isOwner && removeItem("remove_member", { member })}
              </>
            }
          />
        ))}
        {pendingInvitations.slice(0, Math.max(0, limit - others.length)).map((invitation) => (
          <MemberRowView
            key={invitation.id}
            seed={invitation.recipient?.id ?? invitation.id}
            name={nameOfInvitation(invitation, members)}
            src={invitation.recipient?.avatarUrl}
            subtitle={rendererCopy["members.pending"]}
            isBusy={isRemoving(invitation)}
            menu={
              (isOwner || invitation.inviterId === viewerId) &&
              removeItem("revoke_invitation", { invitation })
            }
          />
        ))}
        {others.length + pendingInvitations.length > limit && more}
      </OptionGroup>
      <FailureLine open={removal.failed} gap={8} />
      <MemberStatusDialog
        open={isEditingStatus}
        onOpenChange={setEditingStatus}
        current={viewer?.status}
        chatName={chatName}
        save={saveStatus}
      />
      {shownProfile && (
        <MemberProfile
          panel
          member={members.find(({ id }) => id === shownProfile.id) ?? shownProfile}
          open={profile !== undefined}
          onOpenChange={() => setProfile(undefined)}
        />
      )}
      {removal.subject && (
        <ConfirmDialog
          open={removal.confirming}
          onOpenChange={removal.setConfirming}
          {...questionAbout(removal.subject, members)}
          finalFocus={finalFocus}
          onConfirm={track("member_action_confirm", () => removal.subject && removal.remove(removal.subject))}
          {...(removal.subject.member &&
            props.isPublic && { description: rendererCopy["members.public_message"] })}
        />
      )}
    </div>
  );
}

type Members = readonly ThreadMember[];
type MemberRowProps = Readonly<{ member: ThreadMember; members: Members }> &
  Pick<Parameters<typeof MemberRowView>[0], "onClick" | "menu" | "isBusy">;

function MemberRow({ member, members, ...row }: MemberRowProps) {
  const presence = usePresenceLabel(member.id);
  const face = faceOf(member, members);
  return <MemberRowView {...face} {...row} status={member.status?.label} subtitle={presence} />;
}

function faceOf(member: ThreadMember, members: Members) {
  return { seed: member.id, name: fullNameOf(member, members), src: member.avatarUrl };
}

function nameOfInvitation({ recipient, recipientPhoneHint }: PendingInvitation, members: Members): string {
  return recipient ? fullNameOf(recipient, members) : (recipientPhoneHint ?? rendererCopy["members.someone"]);
}

function questionAbout({ member, invitation }: MemberRemoval, members: Members) {
  return member
    ? {
        title: rendererCopy["members.remove.title"]({ name: fullNameOf(member, members) }),
        description: rendererCopy["members.remove.message"],
        confirmLabel: rendererCopy["members.action.remove"],
      }
    : {
        title: rendererCopy["members.remove.invitation_title"]({
          name: nameOfInvitation(invitation, members),
        }),
        description: rendererCopy["members.remove.invitation_message"],
        confirmLabel: rendererCopy["members.remove.invitation_action"],
      };
}
