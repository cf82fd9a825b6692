/*
 * Makes a call that can be looked at without a server: a state with a chosen number of people, and
 * a controller that applies requests to it. The controller lies over the recording fake, so the
 * operations it replaces change the state at once, and the rest are still only logged. Changes to
 * a person go through `withPerson`, which copies instead of mutating. Faces are moving pictures
 * kept by hue, so two people with the same hue share one.
 */
import type { CallVideo } from "@/renderer/calls/records/call-media";
import type { CallParticipant } from "@/renderer/calls/records/call-participant";
import type { GroupCallController } from "@/renderer/calls/records/group-call";
import type { GroupCallState } from "@/renderer/calls/records/group-call-state";
import { connectedCall, createFakeGroupCall, sampleParticipant } from "./fake-group-call";
import { createMovingVideo } from "./moving-video";

/**
 * `playCall` finds this device's person by this id, so a state given to it needs a participant
 * with the id "me". It is also the host's id in `connectedCall`.
 */
export const SELF = sampleParticipant({ id: "me", userId: "me", name: "Robin Hale", isLocal: true });

export const VESK = sampleParticipant({
  id: "vesk",
  userId: undefined,
  name: "Vesk",
  isAssistant: true,
  assistantMode: "assistant",
});

export type Cameras = "on" | "some" | "off";

/** This device's person among others, who keep their ids from "1" on. */
export function livelyCall(count: number, cameras: Cameras): GroupCallState {
  // `count` includes this device, so 1 leaves nobody else. Places start at 0 and ids at "1": a
  // count of 4 gives the ids "1", "2" and "3".
  const others = Array.from({ length: count - 1 }, (_, place) => {
    // With "some", every third place goes without a camera: 1, 4 and 7, which are the ids "2", "5"
    // and "8".
    const hasCamera = cameras === "on" || (cameras === "some" && place % 3 !== 1);
    const id = String(place + 1);
    return sampleParticipant({
      id,
      userId: id,
      name: NAMES[place % NAMES.length],
      isMuted: place % 4 === 3,
      isSpeaking: place === 1,
      ...(hasCamera && { video: faceOf(place) }),
    });
  });
  // The others take the places 0 to count - 2, so this face has a hue of its own while fewer than
  // twelve are in the call.
  const self = cameras === "on" ? { ...SELF, video: faceOf(count) } : SELF;
  return connectedCall({ participants: [self, ...others] });
}

/**
 * Returns a new state and a new list, and copies only the person who changes. An unknown id
 * changes nobody, and a field given as undefined is cleared.
 */
export function withPerson(
  state: GroupCallState,
  id: string,
  change: Partial<CallParticipant>,
): GroupCallState {
  const participants = state.participants.map((person) =>
    person.id === id ? { ...person, ...change } : person,
  );
  return { ...state, participants };
}

/**
 * Makes a new picture at each call, unlike the faces, which are reused.
 */
export function sharedScreen(): NonNullable<CallParticipant["screen"]> {
  const video = createMovingVideo({ hue: 210, width: 1280, height: 800, isScreen: true });
  return { id: "screen", video, isMuted: false, isPaused: false };
}

/** Does what a person asks of it, for looking at a call's screens. */
export function playCall(initial: GroupCallState): GroupCallController {
  const call = createFakeGroupCall(initial);
  const change = (id: string, changes: Partial<CallParticipant>) =>
    call.set(withPerson(call.getSnapshot(), id, changes));
  // The later keys win, so a replaced operation no longer appears in `asked`. Reading and
  // subscribing still go to the fake, which is why the changes are made through `call.set`.
  return {
    ...call,
    setMuted(muted) {
      call.set({ muted });
      // The mute is held twice, for the call and for its person. `change` reads the snapshot after
      // the line above, so it keeps the new `muted`.
      change(SELF.id, { isMuted: muted });
    },
    setCamera(camera) {
      call.set({ camera });
      change(SELF.id, { video: camera ? faceOf(0) : undefined });
    },
    screenSources: async () => ({
      access: "allowed",
      sources: [{ id: "display", kind: "screen", name: "Built-in display" }],
    }),
    // Without an id the share ends.
    shareScreen: (id) =>
      change(SELF.id, {
        screen: id
          ? {
              id,
              isMuted: false,
              isPaused: false,
              source: { id, kind: "screen", name: "Built-in display" },
            }
          : undefined,
      }),
    setHand: (isHandRaised) => change(SELF.id, { isHandRaised }),
    react: (emoji) =>
      change(SELF.id, { reaction: { id: crypto.randomUUID(), emoji, expiresAt: Date.now() + 5000 } }),
    setAuditorium: (auditorium) => call.set({ auditorium }),
    startMeeting: () => call.set({ waitingForMeeting: false }),
    setOnStage: (id, isOnStage) => change(id, { isAudience: !isOnStage }),
    mute: (id) => change(id, { isMuted: true }),
    transferHost: (hostId) => call.set({ hostId }),
    setSilenced: (id, isSilenced) => call.set({ silenced: new Set(isSilenced ? [id] : []) }),
    participantLevel: madeUpVoice,
    leave: async () => call.set({ phase: "ended" }),
    retry: () => call.set({ phase: "connected" }),
  };
}

/**
 * The thirteenth of the others gets the first name again, so only ids tell people apart.
 */
const NAMES = [
  "Maya Okafor",
  "Jonas Lindqvist",
  "Priya Raman",
  "Tomás Ferreira",
  "Elif Demir",
  "Noah Weber",
  "Aiko Tanaka",
  "Samuel Mensah",
  "Ines Carvalho",
  "Leo Marchetti",
  "Hana Kim",
  "Omar Haddad",
];

/** One for each hue, however often it is asked for. */
function faceOf(place: number): CallVideo {
  // Twelve hues, 30 degrees apart: place 13 gives 390 % 360 = 30, the same as place 1.
  const hue = (place * 30) % 360;
  const video = faces.get(hue) ?? createMovingVideo({ hue });
  faces.set(hue, video);
  return video;
}

/**
 * Shared by all calls made from this module and never emptied, which twelve hues keep small.
 */
const faces = new Map<number, CallVideo>();

/**
 * Between 0 and 1, and the same for everybody, since it takes no id. The first sine is cut off
 * below zero, which gives about 3.5 s of voice and then as long a silence; the other two make it
 * flutter.
 */
function madeUpVoice(): number {
  const time = performance.now() / 1000;
  return Math.max(0, Math.sin(time * 0.9)) * Math.abs(Math.sin(time * 2.3) * Math.sin(time * 9));
}
