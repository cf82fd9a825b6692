/*
 * Renders a gallery section showing how a call appears away from its own screen: a sidebar bar,
 * header buttons, a prompt beside the composer and a sheet for a blocked device. Nothing here
 * reaches a real call. The bar runs on a fake call that acts as a store, while the prompt and the
 * sheet follow plain component state. Their callbacks write to those sources, and the next render
 * shows the result.
 */
import { useState } from "react";
import { isInGroupCall } from "@/renderer/calls/records/group-call-state";
import { CallJoinPrompt } from "@/renderer/calls/status/call-join-prompt";
import { type BlockedDevice, CallPermissionSheet } from "@/renderer/calls/status/call-permission-sheet";
import { OngoingGroupCallBar } from "@/renderer/calls/status/ongoing-group-call-bar";
import { ThreadCallButton, type ThreadCallState } from "@/renderer/calls/status/thread-call-button";
import {
  connectedCall,
  createFakeGroupCall,
  sampleParticipant,
} from "@/renderer/calls/testing/fake-group-call";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { Example, GallerySection } from "@/renderer/pages/component-gallery/gallery-section";
import { useStore } from "@/renderer/platform/state/use-store";

/**
 * Each kind may appear once only, because the header example uses it as the React key.
 */
const STATES: readonly ThreadCallState[] = [
  { kind: "start" },
  { kind: "join", count: 3 },
  { kind: "return" },
];

export default function CallsStatusSection() {
  // Undefined means that no device is blocked. Closing the sheet puts it back to undefined, so
  // pressing the same button again is a real state change and not a repeat of the old value.
  const [off, setOff] = useState<BlockedDevice>();
  return (
    <GallerySection title="Call status" intro="What tells of a call outside its own screen.">
      <Example title="In the sidebar" ground="canvas">
        <SidebarBar />
      </Example>
      <Example title="In a conversation’s header" ground="canvas">
        {STATES.map((state) => (
          <ThreadCallButton key={state.kind} state={state} callee="Maya" onClick={() => {}} />
        ))}
      </Example>
      <Example title="Beside the composer" ground="canvas">
        <Prompt />
      </Example>
      <Example title="A blocked device">
        <Button variant="secondary" onClick={() => setOff("microphone")}>
          Microphone
        </Button>
        <Button variant="secondary" onClick={() => setOff("camera")}>
          Camera
        </Button>
        <CallPermissionSheet
          off={off}
          onClose={() => setOff(undefined)}
          open={{ microphone() {}, camera() {} }}
        />
      </Example>
    </GallerySection>
  );
}

function SidebarBar() {
  // The initializer function runs on the first render only, so every later render works with the
  // same fake call. No setter is kept, since changes go through the call's own set.
  const [call] = useState(() =>
    createFakeGroupCall(
      connectedCall({
        participants: [sampleParticipant({ isSpeaking: true }), sampleParticipant({ id: "me" })],
      }),
    ),
  );
  // Reading through useStore ties this component to the call, so a change of phase made by the bar
  // also flips the button between Join and Leave.
  const isOn = isInGroupCall(useStore(call));
  return (
    <>
      <div style={{ inlineSize: 260 }}>
        <OngoingGroupCallBar
          call={{
            ...call,
            // The two overrides come after the spread so that they win over the call's own
            // members. They write to the original call, the one being watched, not to the copy
            // handed to the bar.
            setMuted: (muted) => call.set({ muted }),
            leave: async () => call.set({ phase: "idle" }),
          }}
          title="Lisbon weekend"
          compact={false}
          onOpen={() => {}}
        />
      </div>
      <Button variant="secondary" onClick={() => call.set({ phase: isOn ? "idle" : "connected" })}>
        {isOn ? "Leave" : "Join"}
      </Button>
    </>
  );
}

/**
 * The keys serve as both the button labels and the values of the offer state. The const assertion
 * keeps each kind a literal type, which the spread into the prompt relies on.
 */
const OFFERS = {
  Nothing: { state: { kind: "start" } },
  "A running call": { state: { kind: "join", count: 3 } },
  "Maya calls": { state: { kind: "start" }, ringing: { line: "Incoming call", isDirect: true } },
  "A group calls": { state: { kind: "start" }, ringing: { line: "Maya started a call", isDirect: false } },
} as const;

function Prompt() {
  // Joining and declining both end at "Nothing", an entry with no ringing, so the buttons below
  // are the way to bring an offer back.
  const [offer, setOffer] = useState<keyof typeof OFFERS>("Maya calls");
  return (
    <>
      <div style={{ display: "flex", inlineSize: "100%", alignItems: "center" }}>
        <div style={{ flex: 1, blockSize: 42, border: "1px solid var(--color-edge)", borderRadius: 30 }} />
        <CallJoinPrompt
          {...OFFERS[offer]}
          onJoin={() => setOffer("Nothing")}
          onDecline={() => setOffer("Nothing")}
        />
      </div>
      {(Object.keys(OFFERS) as (keyof typeof OFFERS)[]).map((name) => (
        <Button key={name} variant="secondary" size="small" onClick={() => setOffer(name)}>
          {name}
        </Button>
      ))}
    </>
  );
}
