/*
 * Shows the call controls in the gallery without a call: buttons in each look, menus, level
 * indicators and call bars. Levels are passed as functions rather than numbers, and madeUpVoice
 * stands in for a microphone by computing one from the clock. The muted state is shared by the
 * call bars, while leaving and opening do nothing.
 */
import { useState } from "react";
import { CallActionButton } from "@/renderer/calls/controls/call-action-button";
import { CallBar } from "@/renderer/calls/controls/call-bar";
import { CallControlButton } from "@/renderer/calls/controls/call-control-button";
import { CallLevelIndicator } from "@/renderer/calls/controls/call-level-indicator";
import { CallMenuControl } from "@/renderer/calls/controls/call-menu-control";
import { useLevelPulse } from "@/renderer/calls/controls/use-level-pulse";
import { MenuItem } from "@/renderer/design/composites/menus/menu-items";
import {
  AnswerCallIcon,
  CameraIcon,
  HangUpIcon,
  MicrophoneIcon,
  MicrophoneOffIcon,
} from "@/renderer/design/foundation/icons/icons";
import { Example, GallerySection, Row } from "@/renderer/pages/gallery/gallery-section";

/**
 * The const assertion keeps each style a literal type instead of a plain string. The style is also
 * the label and the React key, so no style may be listed twice.
 */
const LOOKS = [
  { style: "quiet", icon: MicrophoneOffIcon },
  { style: "on", icon: MicrophoneIcon },
  { style: "hangUp", icon: HangUpIcon },
  { style: "answer", icon: AnswerCallIcon },
] as const;

export default function CallsControlsSection() {
  const [muted, setMuted] = useState(false);
  // Common props for the three call bars. The connecting one sets canMute and muted after the
  // spread, and later props win, so it stays muted whatever the state is; the other two change
  // together.
  const bar = {
    name: "Lisbon weekend",
    muted,
    canMute: true,
    onMute: () => setMuted(!muted),
    endLabel: "Leave call",
    onEnd() {},
    onOpen() {},
  };
  const voice = <CallLevelIndicator level={madeUpVoice} speaker="person" size={20} />;
  const connecting = <CallLevelIndicator level={madeUpVoice} connecting size={20} />;
  return (
    <GallerySection
      title="Call controls"
      intro="What people look at for hours: quiet, and clear at a glance."
    >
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
          <CallControlButton label="Turn camera off" style="on" pressed>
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

/**
 * A component of its own because it calls a hook: the pulse is tied to this one button through its
 * ref.
 */
function Speaking() {
  const pulse = useLevelPulse(madeUpVoice, 0.08);
  return (
    <CallControlButton ref={pulse} label="Mute" style="on" pressed>
      <MicrophoneIcon size={20} />
    </CallControlButton>
  );
}

/**
 * Gives a level from 0 to 1 that depends on nothing but the current time, so indicators reading it
 * at the same moment agree.
 */
function madeUpVoice(): number {
  const time = performance.now() / 1000;
  // The slow first sine is clamped at 0, which gives about 3.5 seconds of speech and then as long
  // a silence; the faster two shape the syllables. At 1 second it is 0.78 × 0.75 × 0.41, about
  // 0.24; at 4 seconds the first sine is negative, so the level is 0.
  return Math.max(0, Math.sin(time * 0.9)) * Math.abs(Math.sin(time * 2.3) * Math.sin(time * 9));
}
