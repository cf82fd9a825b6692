import type { DisplaySource } from "@/packages/desktop-contract/display-capture";
import type { CallRoom } from "@/renderer/calls/records/call-media";
import type { RoomId } from "@/renderer/calls/records/call-rooms";
import type { GroupCallJoin } from "@/renderer/calls/records/group-call-join";
import { type GroupCallState, isHeardElsewhere } from "@/renderer/calls/records/group-call-state";
import { createTalkLedger, type TalkLedger } from "@/renderer/calls/records/talk-ledger";
import { type AbortableScope, createAbortableScope } from "@/renderer/platform/async/abortable-scope";
import { createSerialRunner, type SerialRunner } from "@/renderer/platform/async/serial-runner";
import { callLog } from "./call-log";

/** One try to take part in a thread's call, from the person's wish to its end. Only the current one's results count. */
export type CallAttempt = Readonly<{
  threadId: string;
  veskCall: boolean;
  /** Of this admission. */
  requestId: string;
  /** The invitation that it answers. */
  invitationId?: string;
  /** The call has to be on already, so that nobody is rung for it. */
  joinsOnly: boolean;
  /** Closes with the attempt, and ends all that it does. */
  scope: AbortableScope;
  talk: TalkLedger;
  /** The badges whose end is waited for. */
  expiring: Set<string>;
  /** Of both only the latest wish counts, also while an earlier one is still on its way. */
  camera: SerialRunner;
  screenShare: SerialRunner;
}> & {
  /** How far the service's clock is ahead of this computer's, in milliseconds. */
  clockOffset: number;
  joinedAt: number;
  admission?: GroupCallJoin;
  room?: CallRoom;
  /** Of the room. After a leaving it ends when that has closed again. */
  opening?: Promise<unknown>;
  /** What the service was told of this device's entering, and the telling itself. */
  receipt?: Readonly<{ callId: string; participantId: string }>;
  joining?: Promise<unknown>;
  /** Tells the service that this device shows rooms. */
  tellRooms?(): void;
  /** Tells the service what the person looks at. */
  tellScreen?(): void;
  /** Chosen in the call that this one goes on from. */
  cameraId?: string;
  /** The latest wish, also from before the room is there. Without one by then, it depends on who is there. */
  wantsMuted?: boolean;
  /** When it was muted only because the person went on at another of their computers, by `performance.now()`. */
  gaveWayAt?: number;
  /** The ids of the people whom this device doesn't play. */
  silenced: readonly string[];
  microphoneAllowed: boolean;
  /** As last listed, the one that is picked, and the last that the room has taken. */
  screenSources: readonly DisplaySource[];
  screenSource?: DisplaySource;
  takenSource?: DisplaySource;
  /** The host's choice of a room, until the room itself shows it. */
  pick?: RoomId;
  isWritingRoom: boolean;
};

export function createCallAttempt(
  given: Pick<
    CallAttempt,
    | "threadId"
    | "veskCall"
    | "requestId"
    | "invitationId"
    | "joinsOnly"
    | "cameraId"
    | "wantsMuted"
    | "gaveWayAt"
    | "silenced"
  >,
): CallAttempt {
  const scope = createAbortableScope(callLog);
  return {
    ...given,
    scope,
    talk: createTalkLedger(),
    expiring: new Set(),
    camera: createSerialRunner(scope),
    screenShare: createSerialRunner(scope),
    clockOffset: 0,
    joinedAt: Date.now(),
    microphoneAllowed: false,
    screenSources: [],
    isWritingRoom: false,
  };
}

/** Whether nobody is to hear the person, at whichever of their computers, now or when the call begins. */
export function isToBeMuted(
  { wantsMuted, gaveWayAt }: CallAttempt,
  state: Pick<GroupCallState, "talksByKey" | "participants">,
): boolean {
  const hasGivenWay = gaveWayAt !== undefined && isHeardElsewhere(state);
  return (wantsMuted && !hasGivenWay) || state.talksByKey;
}
