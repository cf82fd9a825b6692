/*
 * Stands in for a group call's controller: it holds one observable state and one log, and most of
 * its operations only append their name and arguments to that log. The state changes when `set`
 * merges a patch, so whoever expects an operation to have an effect has to apply that effect
 * separately. Two builders beside it give a connected state and a participant, whose defaults
 * yield to whatever the caller names.
 */
import type { DisplaySources } from "@/packages/desktop-contract/display-capture";
import type { CallVideo } from "@/renderer/calls/records/call-media";
import type { CallParticipant } from "@/renderer/calls/records/call-participant";
import type { GroupCallController } from "@/renderer/calls/records/group-call";
import { type GroupCallState, INITIAL_GROUP_CALL_STATE } from "@/renderer/calls/records/group-call-state";
import { createObservableValue } from "@/renderer/platform/state/observable";

/**
 * `sources` stands outside `Readonly` so that a test can assign it. The other members can't be
 * reassigned, but `levels` is filled through the map's own methods.
 */
export type FakeGroupCall = GroupCallController &
  Readonly<{
    /** What was asked of it, in order: `["setMuted", true]`. */
    asked: readonly (readonly [operation: string, ...args: unknown[]])[];
    /** Changes the state under its screens. */
    set(patch: Partial<GroupCallState>): void;
    /** How loud each participant is. */
    levels: Map<string, number>;
  }> & {
    /** What `screenSources` answers. */
    sources: DisplaySources;
  };

/** Does nothing by itself: a test reads what was asked of it, and sets the state that should follow. */
export function createFakeGroupCall(initial: Partial<GroupCallState> = {}): FakeGroupCall {
  // The spread is shallow, so an initial value replaces a default whole.
  const state = createObservableValue<GroupCallState>({ ...INITIAL_GROUP_CALL_STATE, ...initial });
  const asked: [string, ...unknown[]][] = [];
  const levels = new Map<string, number>();
  // `record("mute")` returns the method, and calling that with "ana" appends `["mute", "ana"]`.
  // The key type keeps a misspelt operation from compiling.
  const record =
    (operation: keyof GroupCallController) =>
    (...args: unknown[]) => {
      asked.push([operation, ...args]);
    };

  const fake: FakeGroupCall = {
    getSnapshot: state.getSnapshot,
    subscribe: state.subscribe,
    asked,
    // Merges one level deep over the snapshot of this moment: a given `participants` replaces the
    // whole list, and a key given as undefined overwrites the old value.
    set: (patch) => state.set({ ...state.getSnapshot(), ...patch }),
    levels,
    sources: { access: "allowed", sources: [] },
    join: record("join"),
    joinRunning: record("joinRunning"),
    moveTo: record("moveTo"),
    // The wrapper gives callers a promise to await. The entry is made at the call itself, before
    // the promise is awaited.
    leave: async () => record("leave")(),
    end: record("end"),
    retry: record("retry"),
    dismiss: record("dismiss"),
    setScreen: record("setScreen"),
    setMuted: record("setMuted"),
    talkByKey: record("talkByKey"),
    toggleMuted: record("toggleMuted"),
    setCamera: record("setCamera"),
    setDevice: record("setDevice"),
    setBackgroundBlur: record("setBackgroundBlur"),
    // Reads `fake.sources` at the time of the call, so sources assigned later count. It goes
    // through the variable rather than `this`: a spread copy still answers with the sources of the
    // original object.
    async screenSources() {
      record("screenSources")();
      return fake.sources;
    },
    shareScreen: record("shareScreen"),
    restScreen: record("restScreen"),
    setHand: record("setHand"),
    react: record("react"),
    setAssistant: record("setAssistant"),
    setAssistantMode: record("setAssistantMode"),
    setAssistantMuted: record("setAssistantMuted"),
    setSilenced: record("setSilenced"),
    endCall: record("endCall"),
    setAuditorium: record("setAuditorium"),
    startMeeting: record("startMeeting"),
    setOnStage: record("setOnStage"),
    transferHost: record("transferHost"),
    mute: record("mute"),
    setRoom: record("setRoom"),
    participantLevel: (id) => levels.get(id) ?? 0,
    // The leading 0 is for an empty map, where `Math.max()` alone would give -Infinity. Levels of
    // 0.2 and 0.7 give 0.7.
    level: () => Math.max(0, ...levels.values()),
    hasLeft: async () => {},
    dispose: async () => record("dispose")(),
  };
  return fake;
}

/** A call that runs and offers everything, with this device's member in it unless others are given. */
export function connectedCall(state: Partial<GroupCallState> = {}): GroupCallState {
  // Given fields come last and replace whole values. `hostId` stays "me" when only other
  // participants are given, so a test that needs one of them as host has to name it, too.
  return {
    ...INITIAL_GROUP_CALL_STATE,
    phase: "connected",
    threadId: "thread",
    callId: "call",
    muted: false,
    participants: [sampleParticipant({ id: "me", userId: "me", name: "Me", isLocal: true })],
    supports: {
      auditorium: true,
      hostTransfer: true,
      endCall: true,
      hostMute: true,
      hand: true,
      reactions: true,
      assistant: true,
      camera: true,
      backgroundBlur: true,
      screen: true,
    },
    connectedAt: Date.now(),
    hostId: "me",
    sharesRoom: true,
    canPublish: true,
    ...state,
  };
}

/** Somebody who listens quietly, with their microphone on. */
export function sampleParticipant(given: Partial<CallParticipant> = {}): CallParticipant {
  // Taken first so that `userId` follows it: `{ id: "bo" }` gives the user "bo" as well. An
  // explicit `userId: undefined` survives, because the given fields are spread last.
  const id = given.id ?? "ana";
  return {
    id,
    userId: id,
    name: "Ana",
    isLocal: false,
    isOtherDevice: false,
    isSpeaking: false,
    isMuted: false,
    isAssistant: false,
    isAudience: false,
    canHost: true,
    isWorking: false,
    isMutedForEveryone: false,
    isHandRaised: false,
    talk: { spokenMs: 0, answered: new Map() },
    ...given,
  };
}

/** A camera that never sends a picture. */
export const DARK_VIDEO: CallVideo = {
  id: "video",
  attach() {},
  detach() {},
  // Unlike `attach`, this one and the next return the function that ends the showing.
  attachDrawn: () => () => {},
  attachFloating: () => () => {},
};
