/*
 * Derives from a call's state, and from the room this device shows, what the header and the stage
 * have to draw. `callViewOf` first works out who this device is, whether it hosts and which middle
 * applies, then combines these into flags and texts. It keeps no state, so the same input gives
 * the same view as long as the copy and the catalogue stay the same.
 */
import { hasOthers } from "@/renderer/calls/controls/control-bar-state";
import { type GroupCallState, isGroupCallConnected } from "@/renderer/calls/records/group-call-state";
import {
  countCallPeople,
  peopleCountText,
  screenSharingLine,
} from "@/renderer/calls/texts/call-status-texts";
import { GROUP_CALL_COPY } from "@/renderer/calls/texts/group-call-copy";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { wholeCallName } from "./people/call-people";
import { ROOM_CHOICES } from "./room-catalogue";
import type { CallRoomState } from "./use-call-room";

/** What the call's header and stage show. */
export type CallView = Readonly<{
  /** The call is over. */
  terminal: boolean;
  /** The assistant's tile stands in the header. */
  observes: boolean;
  /** The title opens the people. */
  opensPeople: boolean;
  /**
   * Missing once the call is over, and when there is neither a count nor a host to show.
   */
  line: CallLine | undefined;
  /**
   * Somebody who may choose the room gets the toggle only if the room has `seesEveryone`.
   */
  togglesRoom: boolean;
  /**
   * Undefined when neither is offered, so its presence alone says that there are settings.
   */
  settings: Readonly<{ offersMode: boolean; offersRooms: boolean }> | undefined;
  /** This device's is the word by which an auditorium's meeting starts. */
  startsMeeting: boolean;
  /** From the audience of a meeting. */
  listening: boolean;
  /** Who shares a screen, where a room hides that. */
  sharing: string | undefined;
  middle: CallMiddle;
}>;

/** Under the title. One of the two is there. While the call rings, `count` says so. */
export type CallLine = Readonly<{ count?: string | undefined; host?: string | undefined }>;

type CallMiddle = "lobby" | "vesk" | "connecting" | "room" | "people";

export function callViewOf(
  state: GroupCallState,
  invitable: boolean,
  room: Pick<CallRoomState, "kind" | "scene" | "seesEveryone">,
  choices: readonly unknown[] = ROOM_CHOICES,
): CallView {
  const { phase, participants, supports, auditorium, waitingForMeeting, veskCall, hostId } = state;
  const self = participants.find(({ isLocal }) => isLocal);
  // Without the check on `self`, a missing participant and a missing host would compare as equal.
  const isHost = self !== undefined && self.id === hostId;
  const isConnected = isGroupCallConnected(state);
  const terminal = phase === "ended" || phase === "failed";
  const middle = middleOf(state, room.scene !== undefined);

  // In a shared room only the host decides for everybody. Where each has their own, being
  // connected is enough.
  const choosesRoom = isConnected && self !== undefined && (!state.sharesRoom || isHost);
  const startsMeeting = isHost && supports.auditorium === true;
  const offersMode = choosesRoom && startsMeeting;
  // A single choice leaves nothing to pick. When `hasOthers` is false the setting is still offered
  // outside the gallery, so that one can get back to it.
  const offersRooms =
    choosesRoom && choices.length > 1 && (hasOthers(state, invitable) || state.room !== "gallery");
  // This device's own screen is left out, so `sharing` names other participants only.
  const sharers = participants.filter(({ isLocal, screen }) => !isLocal && screen);

  return {
    terminal,
    observes:
      !terminal &&
      middle !== "vesk" &&
      ((isConnected && supports.assistant) || participants.some(({ isAssistant }) => isAssistant)),
    opensPeople: !terminal && !veskCall,
    line: terminal ? undefined : lineOf(state),
    togglesRoom: (!choosesRoom || room.seesEveryone) && room.kind !== undefined,
    settings: offersMode || offersRooms ? { offersMode, offersRooms } : undefined,
    startsMeeting,
    listening: auditorium && !waitingForMeeting && self?.isAudience === true,
    sharing: room.scene && screenSharingLine(sharers.map(wholeCallName)),
    middle,
  };
}

/**
 * The first match wins. The assistant's stage comes before `connecting`, so it already shows on
 * the way in, but it gives way to a room or to others in the call.
 */
function middleOf(state: GroupCallState, showsRoom: boolean): CallMiddle {
  if (state.waitingForMeeting) return "lobby";
  if (state.veskCall && !showsRoom && !hasOthers(state)) return "vesk";
  if (state.phase === "connecting") return "connecting";
  return showsRoom ? "room" : "people";
}

function lineOf(state: GroupCallState): CallLine | undefined {
  const { phase, ringing, veskCall, participants, sharesRoom, hostId } = state;
  // There is nobody yet to count, or to host.
  if (ringing) return { count: GROUP_CALL_COPY.calling };
  // A call that is connecting, or one with the assistant, isn't counted, so its line may name a
  // host alone.
  const hasCount = phase !== "connecting" && !veskCall;
  const count = hasCount ? peopleCountText(countCallPeople(participants)) : undefined;
  const host = sharesRoom ? participants.find(({ id }) => id === hostId) : undefined;
  if (!count && !host) return undefined;
  return {
    count,
    host: host?.isLocal
      ? rendererCopy["group_call.host_you"]
      : host && rendererCopy["group_call.host_named"]({ name: host.name }),
  };
}
