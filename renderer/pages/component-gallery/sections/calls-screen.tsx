/*
 * Shows the whole call screen in its main situations: a lively call with adjustable people and
 * cameras, a shared screen, the assistant, a meeting with an audience, and the phases before and
 * after a call. Each example builds a state and hands it to a local screen component, which turns
 * it into a playing call once, at mount. From then on the call changes by itself, and a new state
 * has no effect until the screen is mounted anew. Chat and people share one side panel.
 */
import { type ReactNode, useMemo, useState } from "react";
import type { GroupCallState } from "@/renderer/calls/records/group-call-state";
import { GroupCall } from "@/renderer/calls/screen/group-call";
import { CallSidePanel } from "@/renderer/calls/screen/panel/call-side-panel";
import type { CallPanel } from "@/renderer/calls/screen/panel/use-call-panel-focus";
import { CallPeopleList } from "@/renderer/calls/screen/people/call-people-list";
import { connectedCall } from "@/renderer/calls/testing/fake-group-call";
import {
  type Cameras,
  livelyCall,
  playCall,
  SELF,
  sharedScreen,
  VESK,
  withPerson,
} from "@/renderer/calls/testing/lively-call";
import { Avatar } from "@/renderer/design/foundation/avatars/avatar";
import { SegmentedControl } from "@/renderer/design/foundation/buttons/segmented-control";
import { Example, GallerySection } from "@/renderer/pages/component-gallery/gallery-section";
import styles from "./calls-screen.module.css";

/**
 * Counts are strings because they double as option values and labels; `Number` turns them back
 * where the call is made.
 */
const COUNTS = ["1", "2", "3", "5", "9", "16", "25"].map((count) => ({ value: count, label: count }));
const CAMERAS = (["on", "some", "off"] as const).map((value) => ({ value, label: `Cameras ${value}` }));

export default function CallsScreenSection() {
  const [count, setCount] = useState("5");
  const [cameras, setCameras] = useState<Cameras>("some");
  // Built again on each render, which costs some work but does not disturb the running screens,
  // since they took their state at mount.
  const meeting = livelyCall(12, "off");
  // Places 0 to 3 stay out of the audience; from the fifth person on, everybody is in it.
  const audience = meeting.participants.map((person, place) => ({ ...person, isAudience: place > 3 }));
  // The key of the first screen joins count and cameras, so going from "5 some" to "9 some" mounts
  // a new screen with a new call. Without it the controls would change nothing, as the old call
  // would be kept. The other screens have fixed states and need no key.
  return (
    <GallerySection title="Call screen" intro="Everybody at one table: nothing moves but the people.">
      <Example title="People" layout="column" style={{ gridTemplateColumns: "minmax(0, 1fr)" }}>
        <SegmentedControl label="People" options={COUNTS} value={count} onValueChange={setCount} />
        <SegmentedControl label="Cameras" options={CAMERAS} value={cameras} onValueChange={setCameras} />
        <Screen
          key={`${count} ${cameras}`}
          title="Lisbon weekend"
          state={livelyCall(Number(count), cameras)}
        />
      </Example>
      <Example title="A shared screen" layout="bare">
        <Screen
          title="Ferry plans"
          state={withPerson(livelyCall(4, "on"), "2", { isSpeaking: true, screen: sharedScreen() })}
        />
      </Example>
      <Example title="With the assistant" layout="bare">
        <Screen
          title="Vesk"
          state={connectedCall({
            veskCall: true,
            assistant: "listening",
            assistantSessionId: "session",
            participants: [SELF, { ...VESK, isSpeaking: true }],
          })}
        />
      </Example>
      <Example title="A meeting, before it starts and with its audience" layout="bare">
        <Screen
          title="Assembly"
          state={connectedCall({ auditorium: true, waitingForMeeting: true, participants: [SELF] })}
        />
        <Screen title="Town hall" state={{ ...meeting, auditorium: true, participants: audience }} />
      </Example>
      <Example title="On the way in, and at the end" layout="bare">
        <Screen title="Book club" state={connectedCall({ phase: "connecting", participants: [] })} />
        <Screen
          title="Harbour Press"
          state={connectedCall({ phase: "failed", failure: { kind: "unavailable" } })}
        />
      </Example>
    </GallerySection>
  );
}

/** A call in which everything works at once, with its chat and its people beside it. */
function Screen({ title, state }: Readonly<{ title: string; state: GroupCallState }>): ReactNode {
  // biome-ignore lint/correctness/useExhaustiveDependencies: the call goes its own way from here
  const call = useMemo(() => playCall(state), []);
  // One value for both panels, so chat and people cannot be open together; undefined means closed.
  const [panel, setPanel] = useState<CallPanel>();
  // Pressing the button of the open panel closes it, and pressing the other one swaps. With "chat"
  // open, "people" replaces it and a second "people" leaves undefined.
  const toggle = (next: CallPanel) => setPanel(panel === next ? undefined : next);
  // The call screen and the people list get the same call object, so what is done in one shows in
  // the other. The panel's own close goes straight to undefined rather than through `toggle`, so
  // it closes whichever is open.
  return (
    <div className={styles.window}>
      <CallSidePanel
        call={
          <GroupCall
            call={call}
            title={title}
            picture={<Avatar name={title} size={24} />}
            unread={2}
            chatShown={panel === "chat"}
            onToggleChat={() => toggle("chat")}
            peopleShown={panel === "people"}
            onTogglePeople={() => toggle("people")}
          />
        }
        shown={panel}
        people={<CallPeopleList call={call} />}
        onClose={() => setPanel(undefined)}
      >
        <div className={styles.chat}>The chat</div>
      </CallSidePanel>
    </div>
  );
}
