/*
 * Shows the controls of a call against made-up data: the control bar for host and guest, the
 * ringing card, the share picker with each kind of answer, and the buttons, indicators and bars
 * one by one. The control bars run on a fake call whose setters write straight back into its
 * state, so pressing a control changes what is shown. Sound is replaced by a function of the
 * clock, which the indicators and the speaking button poll for a level. The compact pieces share
 * one muted flag instead of a call.
 */
import { useState } from "react";
import type { DisplaySource, DisplaySources } from "@/packages/desktop-contract/display-capture";
import { CallActionButton } from "@/renderer/calls/controls/call-action-button";
import { CallBar } from "@/renderer/calls/controls/call-bar";
import { CallControlBar } from "@/renderer/calls/controls/call-control-bar";
import { CallControlButton } from "@/renderer/calls/controls/call-control-button";
import { CallLevelIndicator } from "@/renderer/calls/controls/call-level-indicator";
import { CallMenuControl } from "@/renderer/calls/controls/call-menu-control";
import { RingingCard } from "@/renderer/calls/controls/ringing-card";
import { ScreenSharePicker } from "@/renderer/calls/controls/screen-share-picker";
import { useLevelPulse } from "@/renderer/calls/controls/use-level-pulse";
import type { CallParticipant } from "@/renderer/calls/records/call-participant";
import type { GroupCallController } from "@/renderer/calls/records/group-call";
import {
  connectedCall,
  createFakeGroupCall,
  sampleParticipant,
} from "@/renderer/calls/testing/fake-group-call";
import { MenuItem } from "@/renderer/design/composites/menus/menu-items";
import { Avatar } from "@/renderer/design/foundation/avatars/avatar";
import {
  AnswerCallIcon,
  CameraIcon,
  HangUpIcon,
  MicrophoneIcon,
  MicrophoneOffIcon,
} from "@/renderer/design/foundation/icons/icons";
import { Example, GallerySection, Row } from "@/renderer/pages/component-gallery/gallery-section";
import { Opens } from "@/renderer/pages/component-gallery/opens";
import { samplePicture } from "@/renderer/pages/component-gallery/sample-picture";

/**
 * Label and id are the same string, so the labels must differ from each other.
 */
const DEVICES = ["Studio Display", "FaceTime HD"].map((label) => ({ id: label, label }));
/**
 * `count` is 2 for the two devices; the "System default" entry makes three options but is no
 * device of its own. `name` is the device shown while the value is "default".
 */
const DEVICE_MENU = {
  options: [{ id: "default", label: "System default" }, ...DEVICES],
  value: "default",
  count: 2,
  name: "Studio Display",
  // Does nothing, so the choice stays on the default whatever is picked.
  choose() {},
};
/**
 * Microphone and speaker can share one menu object because nothing here changes it.
 */
const AUDIO_DEVICES = { microphone: DEVICE_MENU, speaker: DEVICE_MENU, isNamed: true, refresh() {} };

/**
 * Covers the cases a tile has to cope with: a source with a picture, one without a thumbnail, and
 * a window with an overlong name and an app icon.
 */
const SOURCES: readonly DisplaySource[] = [
  { id: "screen:1", kind: "screen", name: "Built-in display", thumbnail: samplePicture() },
  { id: "screen:2", kind: "screen", name: "Studio Display" },
  {
    id: "window:1",
    kind: "window",
    name: "Lisbon plan, with a title that is far too long",
    thumbnail: samplePicture("#f7b48b", "#8f5fa8"),
    appIcon: samplePicture(),
  },
];
/**
 * The keys double as the labels of the buttons that open each picker. `satisfies` checks each
 * answer against the contract and still keeps the exact keys, so "Screens and windows" can be
 * looked up by name further down. The list is copied for each answer because SOURCES is readonly.
 */
const SHARE_ANSWERS = {
  "Screens and windows": async () => ({ access: "allowed", sources: [...SOURCES] }),
  // Never settles, which holds the picker in its waiting state for as long as it is open.
  Listing: () => new Promise<never>(() => {}),
  Denied: async () => ({ access: "denied" }),
  Unavailable: async () => ({ access: "unavailable" }),
} satisfies Record<string, () => Promise<DisplaySources>>;

/**
 * The style name is also used as key and label, so each style may appear once. The list is drawn
 * twice, enabled and then disabled.
 */
const LOOKS = [
  { style: "quiet", icon: MicrophoneOffIcon },
  { style: "on", icon: MicrophoneIcon },
  { style: "hangUp", icon: HangUpIcon },
  { style: "answer", icon: AnswerCallIcon },
] as const;

export default function CallsControlsSection() {
  const [muted, setMuted] = useState(false);
  // Common props for the call bars. They are spread first, so props written after them win: the
  // connecting bar stays muted with `canMute` false, while the other two follow the shared flag
  // and mute together.
  const bar = {
    name: "Lisbon weekend",
    muted,
    canMute: true,
    onMute: () => setMuted(!muted),
    endLabel: "Leave call",
    onEnd() {},
    onOpen() {},
  };
  // The function itself is handed over, not a level, so the indicator can ask again as time
  // passes.
  const voice = <CallLevelIndicator level={madeUpVoice} speaker="person" size={20} />;
  const connecting = <CallLevelIndicator level={madeUpVoice} connecting size={20} />;
  return (
    <GallerySection
      title="Call controls"
      intro="What people look at for hours: quiet, and clear at a glance."
    >
      <Example
        title="Control bar"
        ground="canvas"
        layout="column"
        style={{ gridTemplateColumns: "minmax(0, 1fr)" }}
      >
        <ControlBar isHost />
        <ControlBar isHost={false} />
      </Example>
      <Example title="Somebody calls">
        <Ringing isDirect title="Maya Okafor" />
        <Ringing isDirect={false} title="Lisbon weekend, with everybody’s luggage" />
      </Example>
      <Example title="Share picker">
        {Object.entries(SHARE_ANSWERS).map(([name, answer]) => (
          <Opens key={name} label={name}>
            {(state) => (
              <ScreenSharePicker
                {...state}
                list={answer}
                onShare={() => state.onOpenChange(false)}
                openSettings={() => {}}
              />
            )}
          </Opens>
        ))}
      </Example>
      <Example title="Looks">
        {[false, true].map((disabled) => (
          <Row key={String(disabled)}>
            {LOOKS.map(({ style, icon: Icon }) => (
              <CallControlButton key={style} label={style} style={style} disabled={disabled}>
                <Icon size={20} />
              </CallControlButton>
            ))}
          </Row>
        ))}
      </Example>
      <Example title="With a menu, and with a voice">
        <CallMenuControl label="Camera options" menu={<MenuItem>Blur background</MenuItem>}>
          <CallControlButton label="Turn camera off" style="on">
            <CameraIcon size={20} />
          </CallControlButton>
        </CallMenuControl>
        <CallMenuControl label="Camera options" menu={<MenuItem>Blur background</MenuItem>}>
          <CallControlButton label="Turn camera off" style="quiet">
            <CameraIcon size={20} />
          </CallControlButton>
        </CallMenuControl>
        <Speaking />
      </Example>
      <Example title="Level indicator">
        <CallLevelIndicator level={() => 0} size={32} />
        <CallLevelIndicator level={madeUpVoice} speaker="person" size={32} />
        <CallLevelIndicator level={madeUpVoice} speaker="assistant" size={32} />
        <CallLevelIndicator level={() => 0} connecting size={32} />
        <CallLevelIndicator level={madeUpVoice} speaker="person" size={20} />
      </Example>
      <Example title="Call bar" ground="canvas">
        <div style={{ inlineSize: 260 }}>
          <CallBar {...bar} indicator={voice} status="3 people" />
        </div>
        <div style={{ inlineSize: 260 }}>
          <CallBar {...bar} indicator={connecting} status="Connecting…" canMute={false} muted />
        </div>
        <CallBar {...bar} indicator={voice} status="3 people" compact />
      </Example>
      <Example title="Call button" ground="canvas">
        <CallActionButton label="Call Maya" elementId="call_start" onClick={() => {}} />
        <CallActionButton label="Return to call" elementId="call_restore" isInCall onClick={() => {}} />
      </Example>
    </GallerySection>
  );
}

/** A call in which everything works at once. */
function ControlBar({ isHost }: Readonly<{ isHost: boolean }>) {
  // The initialiser runs once per mount, so the call keeps its state over renders. Calling
  // `playCall` directly in the body would start a fresh call each time, and a later change of
  // `isHost` has no effect on this one.
  const [call] = useState(() => playCall(isHost));
  return <CallControlBar call={call} audioDevices={isHost ? AUDIO_DEVICES : undefined} />;
}

/**
 * The host's call lists two cameras and names "me" as host. The guest's has no camera to choose
 * from, somebody else as host, and starts with camera on and microphone muted. Spreading `false`
 * adds nothing, which is how the host skips those two fields.
 */
function playCall(isHost: boolean): GroupCallController {
  const self = sampleParticipant({ id: "me", isLocal: true });
  const call = createFakeGroupCall(
    connectedCall({
      participants: [self, sampleParticipant()],
      hostId: isHost ? "me" : "ana",
      devices: { camera: isHost ? DEVICES : [] },
      ...(!isHost && { camera: true, muted: true }),
    }),
  );
  // Participants are replaced as a whole list, with the local person first as at the start. The
  // change is laid over `self`.
  const setSelf = (change: Partial<CallParticipant>) =>
    call.set({ participants: [{ ...self, ...change }, sampleParticipant()] });
  // The overrides have to follow the spread, or the fake's own methods would replace them.
  return {
    ...call,
    setMuted: (muted) => call.set({ muted }),
    setCamera: (camera) => call.set({ camera }),
    // The first argument is ignored: whatever device is picked ends up as the active camera.
    setDevice: (_, camera) => call.set({ activeDevices: { camera } }),
    setBackgroundBlur: (backgroundBlur) => call.set({ backgroundBlur }),
    screenSources: SHARE_ANSWERS["Screens and windows"],
    // A missing id means sharing has stopped and clears the screen.
    shareScreen: (id) => setSelf({ screen: id ? { id, isMuted: true, isPaused: false } : undefined }),
    setHand: (isHandRaised) => setSelf({ isHandRaised }),
    participantLevel: madeUpVoice,
  };
}

function Ringing({ title, isDirect }: Readonly<{ title: string; isDirect: boolean }>) {
  const picture = <Avatar name={title} size={72} />;
  // A direct call needs no name in this line, since the title already is the caller. A group's
  // title does not say who started it.
  const line = isDirect ? "Incoming call" : "Maya started a call";
  return <RingingCard ringing={{ title, picture, isDirect, line, onAnswer() {}, onDecline() {} }} />;
}

function Speaking() {
  // The hook's result is attached as the button's ref, so the pulse acts on the element directly.
  const pulse = useLevelPulse(madeUpVoice, 0.08);
  return (
    <CallControlButton ref={pulse} label="Mute" style="on">
      <MicrophoneIcon size={20} />
    </CallControlButton>
  );
}

/**
 * Gives a level from 0 to 1 with pauses, computed from the clock alone, so callers at the same
 * instant agree. The slow sine is positive for about 3.5 seconds and then clipped to silence for
 * as long; the two faster ones shape the speech between. At one second the result is 0.78 × 0.31,
 * about 0.24.
 */
function madeUpVoice(): number {
  const time = performance.now() / 1000;
  return Math.max(0, Math.sin(time * 0.9)) * Math.abs(Math.sin(time * 2.3) * Math.sin(time * 9));
}
