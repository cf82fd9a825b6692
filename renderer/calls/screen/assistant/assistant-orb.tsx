/*
 * Draws the assistant's mark at a given size and lets it swell with the assistant's voice. The
 * participant's flags become a pose for the mark, while the voice level goes through a callback to
 * the pulse hook, whose result is the ref of the wrapping span. Without a participant, `data-look`
 * on that span tells an absent assistant from one on its way.
 */
import { useLevelPulse } from "@/renderer/calls/controls/use-level-pulse";
import type { CallParticipant } from "@/renderer/calls/records/call-participant";
import type { GroupCallController } from "@/renderer/calls/records/group-call";
import { AssistantMark } from "@/renderer/mark/assistant-mark";
import { callMarkPose } from "@/renderer/mark/mark-poses";
import styles from "./assistant-tile.module.css";

type Props = Readonly<{
  call: Pick<GroupCallController, "participantLevel">;
  /** The assistant, once it has joined. */
  live: CallParticipant | undefined;
  away: boolean;
  silenced: boolean;
  /** In pixels. */
  size: number;
  /** How far it grows with the assistant's voice. */
  swell: number;
}>;

export function AssistantOrb({ call, live, away, silenced, size, swell }: Props) {
  const pulse = useLevelPulse(() => (live ? call.participantLevel(live.id) : 0), swell, live !== undefined);
  // Silencing wins, so an assistant that talks on unheard is neither posed as speaking nor drawn
  // warm.
  const speaking = live?.isSpeaking === true && !silenced;
  // `connecting` also holds while the assistant is away, which is why `isTyping` below checks
  // `away` too.
  const pose = callMarkPose({
    connecting: live === undefined,
    speaking,
    working: live?.isWorking === true,
    muted: silenced || live?.isMutedForEveryone === true,
  });
  const look = away ? "away" : "joining";
  return (
    <span ref={pulse} data-look={live ? undefined : look} className={styles.orb}>
      <AssistantMark
        size={size}
        isCall
        isTyping={!away && pose !== "still"}
        typingMark={pose}
        isWarm={speaking}
      />
    </span>
  );
}
