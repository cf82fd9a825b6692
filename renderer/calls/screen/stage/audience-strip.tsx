/*
 * Shows the audience of a call as a row of faces, each with its full name in a tooltip and its
 * latest reaction in a bubble.
 */
import type { CallParticipant } from "@/renderer/calls/records/call-participant";
import { wholeCallName } from "@/renderer/calls/screen/people/call-people";
import { Avatar } from "@/renderer/design/foundation/avatars/avatar";
import { Tooltip } from "@/renderer/design/foundation/overlays/tooltip";
import { SIZES } from "@/renderer/design/foundation/tokens/tokens";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./audience-strip.module.css";

/** Everybody who listens to a meeting. */
export function AudienceStrip({ participants }: Readonly<{ participants: readonly CallParticipant[] }>) {
  // The assistant is left out even if it counts as audience. The order is that of `participants`:
  // this device isn't moved to the front, as callPeople would do.
  const audience = participants.filter(({ isAudience, isAssistant }) => isAudience && !isAssistant);
  return (
    <ul aria-label={rendererCopy["group_call.auditorium.audience"]} className={styles.audience}>
      {audience.map((person, index) => (
        <AudienceMember key={person.id} person={person} index={index} />
      ))}
    </ul>
  );
}

type MemberProps = Readonly<{ person: CallParticipant; index: number }>;

/** Neighbours settle out of step. */
const SETTLING = ["first", "second", "third"];

/**
 * The index only chooses the rhythm: 0, 1 and 2 give first, second and third, and 3 starts over.
 * When somebody leaves, those after them move on to another one.
 */
function AudienceMember({ person, index }: MemberProps) {
  // Somebody without a userId gets their participant id as the seed of the avatar.
  const { id, userId = id, name, avatarUrl, reaction } = person;
  // A face alone doesn't tell a guest or another device, so the note goes into the tooltip and the
  // item's label. The reaction's label keeps to the plain name.
  const whole = wholeCallName(person);
  return (
    <li
      aria-label={whole}
      data-settling={SETTLING[index % SETTLING.length]}
      data-reacting={reaction ? "" : undefined}
      className={styles.member}
    >
      <Tooltip label={whole}>
        <span className={styles.face}>
          <Avatar src={avatarUrl} name={name} seed={userId} size={SIZES.profile} hasShadow={false} />
        </span>
      </Tooltip>
      {reaction && (
        <span
          key={reaction.id}
          role="img"
          aria-label={`${name}: ${reaction.emoji}`}
          className={styles.bubble}
        >
          {reaction.emoji}
        </span>
      )}
    </li>
  );
}
