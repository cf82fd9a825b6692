/*
 * Shows the floating call in an iframe that stands in for its window, with a control to switch
 * between situations. Each situation is a partial call state in one table. Picking one writes a
 * complete state into a single fake call and remembers the name, which decides whether the window
 * is there and whether somebody rings. The call reports the size it wants, and the frame follows.
 */
import { useState } from "react";
import { FloatingCall } from "@/renderer/calls/floating/floating-call";
import type { GroupCallState } from "@/renderer/calls/records/group-call-state";
import {
  connectedCall,
  createFakeGroupCall,
  type FakeGroupCall,
  sampleParticipant,
} from "@/renderer/calls/testing/fake-group-call";
import { createMovingVideo } from "@/renderer/calls/testing/moving-video";
import { Avatar } from "@/renderer/design/foundation/avatars/avatar";
import { SegmentedControl } from "@/renderer/design/foundation/buttons/segmented-control";
import { ChildWindowPortal } from "@/renderer/design/foundation/overlays/child-window-portal";
import { Example, GallerySection } from "@/renderer/pages/component-gallery/gallery-section";

const SELF = sampleParticipant({ id: "me", userId: "me", name: "Me", isLocal: true });
/**
 * The default satisfies the type checker, for which the first element could be missing; with ten
 * names it is not used. REST holds the other nine. Names serve as ids, so no two may be equal.
 */
const [MAYA = SELF, ...REST] = [
  "Maya Okafor",
  "Jonas Lindqvist",
  "Priya Raman",
  "Tomás Ferreira",
  "Elif Demir",
  "Ana Duarte",
  "Bruno Costa",
  "Cleo Martin",
  "Dana Levi",
  "Eli Stone",
].map((name) => sampleParticipant({ id: name, userId: name, name }));
/**
 * Created when the module loads and reused, so returning to the paused screen shows the same
 * video.
 */
const SHARED = createMovingVideo({ hue: 200, width: 800, height: 500, isScreen: true });
const SCREEN = { id: "screen", isMuted: true, isPaused: false };

/**
 * Each entry holds just what differs from a plain connected call. None and Ringing add nothing:
 * None takes the window away, and Ringing passes the RINGING card along with it. `satisfies`
 * checks the fields but keeps the keys, from which `Shown` is derived.
 */
const CALLS = {
  None: {},
  Voices: { participants: [SELF, MAYA, ...REST] },
  Vesk: { participants: [SELF], veskCall: true },
  Failure: { participants: [SELF, MAYA], controlFailure: "screen" },
  Cameras: {
    camera: true,
    participants: [
      { ...SELF, video: createMovingVideo({ hue: 320 }) },
      { ...MAYA, video: createMovingVideo({ hue: 200 }), isSpeaking: true },
      ...REST,
    ],
  },
  "Paused screen": {
    participants: [SELF, { ...MAYA, screen: { ...SCREEN, isPaused: true, video: SHARED } }],
  },
  Sharing: { participants: [{ ...SELF, screen: SCREEN }, MAYA] },
  Ringing: {},
} satisfies Record<string, Partial<GroupCallState>>;

type Shown = keyof typeof CALLS;

const RINGING = {
  threadId: "maya",
  title: "Maya Okafor",
  picture: <Avatar name="Maya Okafor" size={72} />,
  isDirect: true,
  line: "Incoming call",
  onAnswer() {},
  onDecline() {},
};

export default function CallsFloatingSection() {
  const [shown, setShown] = useState<Shown>("None");
  // One call lives as long as the section. Switching changes its state rather than the object, so
  // a window that stays open goes through the change as it would in use.
  const [call] = useState(() => createFakeGroupCall(runningCall("None")));
  const show = (next: Shown) => {
    // The call gets its new state before the name changes, so a window that appears now, coming
    // from None, starts with the right one.
    call.set(runningCall(next));
    setShown(next);
  };
  return (
    <GallerySection
      title="Floating call"
      intro="It lies over other work: small, quiet, and legible on any ground."
    >
      <SegmentedControl
        label="Call"
        options={(Object.keys(CALLS) as Shown[]).map((value) => ({ value, label: value }))}
        value={shown}
        onValueChange={show}
        style={{ justifySelf: "start" }}
      />
      <Example
        title="The window"
        note="A frame stands in for it."
        ground="media"
        style={{ minBlockSize: 420 }}
      >
        {shown !== "None" && <FloatingWindow call={call} isRinging={shown === "Ringing"} />}
      </Example>
    </GallerySection>
  );
}

function runningCall(shown: Shown): GroupCallState {
  // The table entry is spread last so that it wins, as Failure does with `controlFailure`. The
  // explicit undefined clears that failure when another situation follows. The start lies 754,000
  // ms back, so the call has been running for 12 minutes and 34 seconds at each switch.
  return connectedCall({
    controlFailure: undefined,
    connectedAt: Date.now() - 754_000,
    ...CALLS[shown],
  });
}

function FloatingWindow({ call, isRinging }: Readonly<{ call: FakeGroupCall; isRinging: boolean }>) {
  // State rather than a ref: setting it renders again once the iframe is in the document, and just
  // then is there a `contentWindow` to portal into.
  const [frame, setFrame] = useState<HTMLIFrameElement | null>(null);
  // A starting size, in place until `onFit` reports the first real one.
  const [size, setSize] = useState({ width: 360, height: 300 });
  return (
    <>
      <iframe ref={setFrame} title="Floating call" {...size} style={{ border: 0, alignSelf: "start" }} />
      {frame?.contentWindow && (
        <ChildWindowPortal window={frame.contentWindow}>
          <FloatingCall
            call={call}
            title="Lisbon weekend"
            picture={<Avatar name="Lisbon weekend" size={32} />}
            audioDevices={undefined}
            ringing={isRinging ? RINGING : undefined}
            onExpand={() => {}}
            onShareScreen={() => {}}
            onFit={setSize}
            onClickArea={() => {}}
          />
        </ChildWindowPortal>
      )}
    </>
  );
}
