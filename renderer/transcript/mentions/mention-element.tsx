/*
 * Draws a name as a button or as plain text, with a hover card around either where the member is
 * known. `MentionContext` tells whom the message mentions and on which side it stands, and
 * `ThreadPeopleContext` gives the member's details and the way to open a profile.
 */
import { use } from "react";
import type { ThreadMember } from "@/renderer/chat/model/members";
import { fullNameOf } from "@/renderer/chat/model/person-names";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { Row } from "@/renderer/design/composites/fields/row";
import { HoverCard } from "@/renderer/design/composites/menus/hover-card";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Avatar } from "@/renderer/design/foundation/avatars/avatar";
import { isAssistant, ThreadPeopleContext } from "@/renderer/transcript/senders/thread-people";
import styles from "./mention-element.module.css";
import { MentionContext } from "./mention-targets";

type Props = Readonly<{ userId: string; children: string }>;

/** A person's name in a message. It shows their card, and opens their profile where profiles open. */
export function MentionElement({ userId, children }: Props) {
  const { sender, targets } = use(MentionContext);
  const people = use(ThreadPeopleContext);
  const track = useTrackAction();
  // An id that isn't among the message's targets leaves both this and `member` undefined, so the
  // name gets neither a button nor a card. The assistant's is left out even if it is among them.
  const target = isAssistant(userId) ? undefined : targets.find((each) => each.userId === userId);
  const member = target && people?.members.get(userId);
  const onOpenProfile = people?.onOpenProfile;

  // Shared by the button and the span, so that both match the same styles. An empty string sets a
  // data attribute, and undefined leaves it out.
  const look = {
    className: styles.mention,
    dir: "ltr",
    "data-mention": "",
    "data-side": sender,
    "data-self": target?.isSelf ? "" : undefined,
  };
  const mention =
    target && onOpenProfile ? (
      <button
        type="button"
        aria-label={mentionLabel(member)}
        onClick={track("message_mention", () => onOpenProfile({ userId, username: target.username }))}
        {...look}
      >
        {children}
      </button>
    ) : (
      <span {...look}>{children}</span>
    );
  return member ? <HoverCard card={<MemberCard member={member} />}>{mention}</HoverCard> : mention;
}

function mentionLabel(member: ThreadMember | undefined): string | undefined {
  const name = member?.displayName?.trim();
  return member && name ? `${name} (@${member.username})` : undefined;
}

/**
 * The `bdi` keeps the at sign in front of the username in a right-to-left page too.
 */
function MemberCard({ member }: Readonly<{ member: ThreadMember }>) {
  const name = fullNameOf(member);
  return (
    <OptionGroup layout="plain">
      <Row
        leading={<Avatar src={member.avatarUrl} name={name} seed={member.id} size={28} />}
        title={name}
        detail={<bdi dir="ltr">@{member.username}</bdi>}
      />
    </OptionGroup>
  );
}
