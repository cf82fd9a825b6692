import { ParticipantFace } from "@/renderer/calls/controls/participant-face";
import { SpeakingRing } from "@/renderer/calls/controls/speaking-ring";
import type { CallParticipant } from "@/renderer/calls/records/call-participant";
import styles from "./sharer-face.module.css";

type Props = Readonly<{
  person: CallParticipant;
  size: number;
  /** How far it sticks out over the corner of the screen's tile. Without it the face stands by itself. */
  reach?: number;
}>;

/** Who a shared screen belongs to. Decorative: the name stands below. */
export function SharerFace({ person, size, reach }: Props) {
  const isOnCorner = reach !== undefined;
  return (
    <span
      aria-hidden="true"
      data-on-corner={isOnCorner || undefined}
      className={styles.face}
      style={{
        inlineSize: size,
        blockSize: size,
        ...(isOnCorner && { insetBlockEnd: -reach, insetInlineEnd: -reach }),
      }}
    >
      <ParticipantFace person={person} size={size} />
      <SpeakingRing speaking={person.isSpeaking} />
    </span>
  );
}
