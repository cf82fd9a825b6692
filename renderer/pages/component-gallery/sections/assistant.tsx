/*
 * Shows the assistant's mark in its sizes, hues and motions, then in a call, and finally the
 * pictures of sample chats in three variants. Two segmented controls drive the marks: one sets the
 * motion shared by the sizes and hues, the other the state of the call, from which the pose is
 * worked out. The list of motions ignores both and keeps each mark in its own pose. The chats draw
 * their participants from one short list of people.
 */
import { useState } from "react";
import { DEFAULT_APPEARANCE } from "@/renderer/chat/model/thread";
import { SegmentedControl } from "@/renderer/design/foundation/buttons/segmented-control";
import { AssistantMark, WorkingMark } from "@/renderer/mark/assistant-mark";
import { callMarkPose, MARK_WORK_MOTIONS } from "@/renderer/mark/mark-poses";
import { Example, GallerySection, Row, Specimen } from "@/renderer/pages/component-gallery/gallery-section";
import { samplePicture } from "@/renderer/pages/component-gallery/sample-picture";
import { THEME_HUES } from "@/renderer/platform/chat-colors";
import {
  type PicturedThread,
  ThreadParticipantsAvatar,
} from "@/renderer/threads/members/thread-participants-avatar";

const SIZES = [20, 28, 40, 48, 72];
/**
 * The keys are what the control offers and the values are the poses that the mark takes, so a new
 * key also needs an option in the control.
 */
const STATES = { Resting: "still", Working: "work", Replying: "reply" } as const;
const CALL_STATES = ["Connecting", "Listening", "Speaking", "Working", "Muted"] as const;

/**
 * The ids are "0", "3", "6", "9" and "12", so an id is not a position in the list. "You" has to
 * stay first, because the avatars are given "0" as the current user. Only the third person has a
 * picture.
 */
const PEOPLE = ["You", "Ada Okafor", "Bruno Lima", "Chiara Neri", "Dev Rao"].map((displayName, index) => ({
  id: String(index * 3),
  username: displayName,
  displayName,
  avatarUrl: index === 2 ? samplePicture() : undefined,
}));
const COVER = { coverImageUrl: samplePicture("#f7b48b", "#da6e59"), mainColor: "#e8825a" };
/**
 * Each id is also the label and the React key of its specimen, so it must be unique.
 */
const THREADS = [
  thread("assistant", "main_agent", 1),
  thread("topic", "private", 1, { mainColor: "#5b9aa0" }),
  thread("cover", "private", 1, COVER),
  thread("forming", "private", 1, { mainColor: "#7c6bd6", coverStatus: "generating" }),
  thread("texting", "private", 1, { externalChannel: "imessage" }),
  thread("direct", "direct", 2),
  thread("group", "group", 3),
  thread("with cover", "group", 3, { ...COVER, recentSpeakerIds: ["duvo-agent:1"] }),
  thread("large", "group", 5, COVER),
];

export default function AssistantSection() {
  const [state, setState] = useState<keyof typeof STATES>("Resting");
  const [call, setCall] = useState<(typeof CALL_STATES)[number]>("Muted");
  // At rest the mark isn't typing and its pose is "still"; the other two states turn typing on
  // with their own pose.
  const motion = { isTyping: state !== "Resting", typingMark: STATES[state] };
  // At most one of these flags is true. "Listening" sets none of them, so it is what remains when
  // nothing else applies.
  const callPose = callMarkPose({
    connecting: call === "Connecting",
    speaking: call === "Speaking",
    working: call === "Working",
    muted: call === "Muted",
  });

  return (
    <GallerySection title="Assistant" intro="The assistant’s mark, and the pictures that chats are known by.">
      <Example title="Mark" note="It moves only while it is in view and the window has the focus.">
        {SIZES.map((size) => (
          <AssistantMark key={size} size={size} hasShadow {...motion} />
        ))}
        <SegmentedControl
          label="What the assistant does"
          options={(["Resting", "Working", "Replying"] as const).map((value) => ({ value, label: value }))}
          value={state}
          onValueChange={setState}
        />
      </Example>
      <Example title="Hues">
        {THEME_HUES.map((hue) => (
          <Specimen key={hue} label={hue}>
            <AssistantMark size={48} hasShadow palette={hue} {...motion} />
          </Specimen>
        ))}
      </Example>
      <Example title="Motions" style={{ columnGap: 24 }}>
        {[...MARK_WORK_MOTIONS, "breathe" as const, "reply" as const].map((pose) => (
          <Specimen key={pose} label={pose}>
            <AssistantMark size={48} isTyping typingMark={pose} />
          </Specimen>
        ))}
        <Specimen label="dots alone">
          <Row>
            <WorkingMark size={24} />
            <WorkingMark size={24} isWorking={false} />
          </Row>
        </Specimen>
      </Example>
      <Example title="In a call" note="The dots carry their momentum into the next motion.">
        <AssistantMark
          size={72}
          hasShadow
          isCall
          isTyping={callPose !== "still"}
          typingMark={callPose}
          isWarm={call === "Speaking"}
        />
        <SegmentedControl
          label="State of the call"
          options={CALL_STATES.map((value) => ({ value, label: value }))}
          value={call}
          onValueChange={setCall}
        />
      </Example>
      {(["stack", "icon", "person"] as const).map((variant) => (
        <Example key={variant} title={`Chat pictures: ${variant}`} style={{ columnGap: 24 }}>
          {THREADS.map((each) => (
            <Specimen key={each.id} label={each.id}>
              <ThreadParticipantsAvatar
                thread={each}
                participants={PEOPLE}
                currentUserId="0"
                size={48}
                avatarEdge="subtle"
                variant={variant}
              />
            </Specimen>
          ))}
        </Example>
      ))}
    </GallerySection>
  );
}

/**
 * Makes a chat with the first people of the list, so a headcount of 3 gives the ids "0", "3" and
 * "6", and "You" is in every chat here. A headcount above five would still give five.
 */
function thread(
  id: string,
  kind: PicturedThread["kind"],
  headcount: number,
  more?: Partial<PicturedThread>,
): PicturedThread {
  const participantIds = PEOPLE.slice(0, headcount).map((person) => person.id);
  // The extra fields come last, so they can replace the empty list of speakers as well as add a
  // cover.
  return { id, kind, participantIds, recentSpeakerIds: [], appearance: DEFAULT_APPEARANCE, ...more };
}
