/*
 * Shows an invitation to a group before the viewer joins: its people, a heading, a detail line and
 * the buttons to join or decline. It holds no state: the caller runs the joining and reports back
 * through isJoining and hasFailed. While joining, the join button shows loading, and declining and
 * the privacy note are disabled.
 */
import type { GroupLinkPreview } from "@/renderer/chat/model/invitation";
import { fullNameOf } from "@/renderer/chat/model/person-names";
import { Reveal } from "@/renderer/design/composites/dialogs/reveal";
import { Stack } from "@/renderer/design/composites/fields/stack";
import { PeopleGroup } from "@/renderer/design/foundation/avatars/people-group";
import { OrbPicture } from "@/renderer/design/foundation/brand/orb-picture";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { ButtonRow } from "@/renderer/design/foundation/buttons/button-row";
import { SPACING } from "@/renderer/design/foundation/tokens/tokens";
import { Heading } from "@/renderer/design/foundation/typography/heading";
import { Text } from "@/renderer/design/foundation/typography/text";
import { ValidationMessage } from "@/renderer/design/foundation/typography/validation-message";
import { InvitationPrivacyNote } from "@/renderer/pages/people/invitation-privacy-note";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./group-invitation.module.css";
import { invitationHeading } from "./invitation-heading";

type Props = Readonly<{
  preview: GroupLinkPreview;
  viewerId: string;
  /** The way in leads to the group's call. */
  joinsCall: boolean;
  isJoining: boolean;
  hasFailed: boolean;
  /** Shows the viewer what the others will see. */
  openProfile?(): void;
  onJoin(): void;
  onDecline(): void;
}>;

export function GroupInvitationCard({
  preview: { thread, members, memberCount, isMember },
  viewerId,
  joinsCall,
  isJoining,
  hasFailed,
  openProfile,
  onJoin,
  onDecline,
}: Props) {
  // A title of nothing but spaces becomes empty here, which also means that no cover orb is passed
  // to the group picture.
  const title = thread.title.trim();
  // A call-only thread can be entered only by a link that leads to its call. With callOnly true
  // and joinsCall false, the message about the call shows and the join button is disabled.
  const isOutOfReach = thread.callOnly && !joinsCall;
  // The viewer can already be a member, so they are taken out by id before the faces and the
  // heading are made.
  const others = members.filter(({ id }) => id !== viewerId);
  const { heading, detail } = invitationHeading(title, others);
  // A known count replaces the detail from the heading. The test is against undefined, so a count
  // of 0 still counts as known.
  const shownDetail =
    memberCount === undefined ? detail : rendererCopy["invitation.member_count"]({ count: memberCount });
  // A function, because PeopleGroup supplies the size at which the orb is drawn. The orb shows as
  // forming while the cover's status is "generating".
  const cover = (size: number) => (
    <OrbPicture
      src={thread.coverImageUrl}
      tint={thread.mainColor}
      size={size}
      isForming={thread.coverStatus === "generating"}
    />
  );

  return (
    <div className={styles.card}>
      <PeopleGroup
        size={96}
        people={others.map((person) => ({
          id: person.id,
          src: person.avatarUrl,
          name: fullNameOf(person),
        }))}
        tint={thread.mainColor}
        orb={title ? cover : undefined}
      />
      <Stack gap="xs" align="center">
        <Heading>{heading}</Heading>
        {shownDetail && <Text>{shownDetail}</Text>}
      </Stack>
      {isOutOfReach && <ValidationMessage>{rendererCopy["voice_call.error.unavailable"]}</ValidationMessage>}
      <Reveal open={hasFailed} gap={SPACING.lg}>
        <ValidationMessage>{rendererCopy["common.error.generic.desc"]}</ValidationMessage>
      </Reveal>
      <ButtonRow
        fill
        className={styles.buttons}
        primary={
          <Button size="large" loading={isJoining} disabled={isOutOfReach} onClick={onJoin}>
            {rendererCopy[joinsCall ? "chat.call.join" : "invitation.action.join"]}
          </Button>
        }
      >
        <Button size="large" variant="secondary" disabled={isJoining} onClick={onDecline}>
          {rendererCopy[isMember ? "invitation.action.close" : "invitation.action.decline"]}
        </Button>
      </ButtonRow>
      <InvitationPrivacyNote openProfile={openProfile} disabled={isJoining} />
    </div>
  );
}
