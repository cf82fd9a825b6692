import type { CallRoom, CallRoomMember } from "@/renderer/calls/records/call-media";
import type { GroupCallState } from "@/renderer/calls/records/group-call-state";
import {
  findLocalMember,
  hasOtherPerson,
  personIdOf,
  pickCallHost,
} from "@/renderer/calls/records/room-members";
import { readRoomMetadata } from "@/renderer/calls/records/room-metadata";
import { listParticipants, type ParticipantContext } from "@/renderer/calls/records/to-call-participant";
import type { CallAttempt } from "./call-attempt";

type Surroundings = Pick<ParticipantContext, "refreshAt" | "here" | "usernameOf">;

/** What the media room says about the call. It also settles what waited for the room in the attempt. */
export function readRoom(
  attempt: CallAttempt,
  room: CallRoom,
  state: GroupCallState,
  surroundings: Surroundings,
): Partial<GroupCallState> {
  const members = room.members();
  const self = findLocalMember(members);
  const hostId = pickCallHost(members);
  const { auditorium, waitingForMeeting, room: shownRoom } = readRoomMetadata(room.metadata());
  attempt.talk.hear(
    members.map(({ identity, isSpeaking }) => ({ id: identity, isSpeaking })),
    Date.now(),
  );

  // While a choice is being written, the room may still show what was there before an earlier one.
  const isSettled = attempt.pick === shownRoom && !attempt.isWritingRoom;
  if (isSettled || !self || hostId !== self.identity) attempt.pick = undefined;

  const camera = room.activeDevice("videoinput");
  return {
    auditorium,
    waitingForMeeting,
    canPublish: self?.canPublish === true && !waitingForMeeting,
    participants: listParticipants(members, state.participants, {
      clockOffset: attempt.clockOffset,
      joinedAt: attempt.joinedAt,
      talk: attempt.talk,
      screenSource: attempt.screenSource,
      ...surroundings,
    }),
    silenced: keepSilent(attempt, room, members, self, state.silenced),
    ...readMicrophone(attempt, self, state),
    camera: self?.video !== undefined || state.changing.has("camera"),
    activeDevices: state.activeDevices.camera === camera ? state.activeDevices : { camera },
    hostId,
    // The service says so only later.
    ringing: state.ringing && !hasOtherPerson(members),
    ...(state.sharesRoom && { room: attempt.pick ?? shownRoom }),
  };
}

function keepSilent(
  attempt: CallAttempt,
  room: CallRoom,
  members: readonly CallRoomMember[],
  self: CallRoomMember | undefined,
  silenced: GroupCallState["silenced"],
): GroupCallState["silenced"] {
  // In one room, a person's computers would howl if they played each other.
  const unheard = [...attempt.silenced, ...(self ? [personIdOf(self)] : [])];
  const coming = members.filter(
    (member) => !member.isLocal && unheard.includes(personIdOf(member)) && !silenced.has(member.identity),
  );
  for (const { identity } of coming) room.setAudible(identity, false);
  return coming.length > 0 ? new Set([...silenced, ...coming.map(({ identity }) => identity)]) : silenced;
}

function readMicrophone(
  attempt: CallAttempt,
  self: CallRoomMember | undefined,
  { muted, mutedByRoom, phase, changing, controlFailure }: GroupCallState,
): Partial<GroupCallState> {
  const isOff = self?.isMicrophoneOn !== true;
  const isChanging = changing.has("microphone");
  // A connection that comes back publishes the microphone anew, which nobody has turned off.
  if (phase === "reconnecting" && !isChanging) return { muted, mutedByRoom };
  const wasTurnedOff = isOff && !muted && !attempt.wantsMuted && !isChanging;
  if (wasTurnedOff) attempt.wantsMuted = true;
  if (wasTurnedOff && self?.hasLostMicrophone) return { muted: true, controlFailure: "microphone" };
  const isSilenced = self?.isMicrophoneSilenced === true;
  return {
    // Whoever turns it on may be heard at any moment from then on.
    muted: isOff && (attempt.wantsMuted || !isChanging),
    mutedByRoom: isOff && (mutedByRoom || wasTurnedOff || attempt.gaveWayAt !== undefined),
    ...(isSilenced !== (controlFailure === "microphoneSilenced") && {
      controlFailure: isSilenced ? "microphoneSilenced" : undefined,
    }),
  };
}
