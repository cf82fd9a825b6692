import type { MicrophoneAccess } from "@/packages/desktop-contract/microphone";
import type { CallDevice } from "./call-media";
import type { CallParticipant } from "./call-participant";
import type { RoomId } from "./call-rooms";

/** The one call that this page takes part in. Everything but the thread is at its initial value after the end. */
export type GroupCallState = Readonly<{
  callId?: string;
  /** This device placed the call, and nobody has answered yet. */
  ringing: boolean;
  phase: GroupCallPhase;
  failure?: GroupCallFailure;
  threadId?: string;
  /** In one of the person's own threads with the assistant alone. */
  veskCall: boolean;
  muted: boolean;
  /** A muted person is heard for as long as they hold a key. */
  talksByKey: boolean;
  /** The microphone was turned off by the room, or because the person went on at another of their computers. */
  mutedByRoom: boolean;
  /** Also while it is still on its way to the others. */
  camera: boolean;
  backgroundBlur: boolean;
  cameraError?: CameraError;
  /** By id. */
  participants: readonly CallParticipant[];
  supports: CallFeatures;
  assistant: AssistantPresenceState;
  assistantSessionId?: string;
  /** When the service ends the call. All times are epoch milliseconds of this computer's clock. */
  endsAt?: number;
  connectedAt?: number;
  /** What is on its way. */
  changing: ReadonlySet<CallOperation>;
  /** Whom this device doesn't play. */
  silenced: ReadonlySet<string>;
  devices: Readonly<{ camera: readonly CallDevice[] }>;
  activeDevices: Readonly<{ camera?: string }>;
  /** Of the last control that failed. */
  controlFailure?: ControlFailure;
  room: RoomId;
  /** Who chooses the room. */
  hostId?: string;
  /** Everyone sees the same room. */
  sharesRoom: boolean;
  auditorium: boolean;
  waitingForMeeting: boolean;
  canPublish: boolean;
}>;

type GroupCallPhase = "idle" | "connecting" | "connected" | "reconnecting" | "ended" | "failed";

export type GroupCallFailure =
  | Readonly<{ kind: "microphone"; access: Exclude<MicrophoneAccess, "allowed"> }>
  | Readonly<{
      kind: "unavailable";
      waitingForHost?: boolean;
      waitingForApproval?: boolean;
      linkUnavailable?: boolean;
    }>;

export type CameraError = "permission" | "unavailable";

/** What this call and this computer offer. */
export type CallFeatures = Readonly<{
  auditorium?: boolean;
  hostTransfer?: boolean;
  endCall?: boolean;
  hostMute?: boolean;
  hand: boolean;
  reactions: boolean;
  assistant: boolean;
  camera: boolean;
  backgroundBlur: boolean;
  screen: boolean;
}>;

export type AssistantPresenceState = "absent" | "joining" | "listening" | "stopping" | "failed";

export type CallOperation =
  "microphone" | "camera" | "screen" | "hand" | "reaction" | "assistant" | "end" | "auditorium" | "host";

export type ControlFailure =
  | "microphone"
  | "microphoneAccess"
  | "microphoneSilenced"
  | "end"
  | "auditorium"
  | "host"
  | "hostUpgrade"
  | "mute"
  | "hand"
  | "reaction"
  | "reactionNotTaken"
  | "assistant"
  | "room"
  | "screen"
  | "blur";

export const INITIAL_GROUP_CALL_STATE: GroupCallState = {
  ringing: false,
  phase: "idle",
  veskCall: false,
  muted: true,
  talksByKey: false,
  mutedByRoom: false,
  camera: false,
  backgroundBlur: false,
  participants: [],
  supports: {
    hand: false,
    reactions: false,
    assistant: false,
    camera: false,
    backgroundBlur: false,
    screen: false,
  },
  assistant: "absent",
  changing: new Set(),
  silenced: new Set(),
  devices: { camera: [] },
  activeDevices: {},
  room: "gallery",
  sharesRoom: false,
  auditorium: false,
  waitingForMeeting: false,
  canPublish: false,
};

/** The person is joining or has joined. */
export function isInGroupCall({ phase }: Pick<GroupCallState, "phase">): boolean {
  return phase === "connecting" || phase === "connected" || phase === "reconnecting";
}

export function isGroupCallConnected({ phase }: Pick<GroupCallState, "phase">): boolean {
  return phase === "connected" || phase === "reconnecting";
}

/** In any phase, also after its end, until it is dismissed. */
export function isGroupCallOpen({ phase }: Pick<GroupCallState, "phase">): boolean {
  return phase !== "idle";
}

/** At another of the person's own devices. */
export function isHeardElsewhere({ participants }: Pick<GroupCallState, "participants">): boolean {
  return participants.some(
    ({ isOtherDevice, isAssistant, isMuted }) => isOtherDevice && !isAssistant && !isMuted,
  );
}

export function isSharingScreen({ participants }: Pick<GroupCallState, "participants">): boolean {
  return participants.some(({ isLocal, screen }) => isLocal && screen !== undefined);
}
