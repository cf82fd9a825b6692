import { useState } from "react";
import type { CallParticipant } from "@/renderer/calls/records/call-participant";
import type { RoomId } from "@/renderer/calls/records/call-rooms";
import type { GroupCallController } from "@/renderer/calls/records/group-call";
import type { GroupCallState } from "@/renderer/calls/records/group-call-state";
import { type RoomView, useRoomViews } from "./room/use-room-views";
import { ROOM_CATALOGUE, type RoomCatalogue, type RoomEntry } from "./room-catalogue";

/** What a person sees of a call: its room or its people, of whom one may be shown alone. Nobody else learns of it. */
export type CallRoomState = Readonly<{
  /** The drawn room that the call is set to. */
  kind: RoomEntry | undefined;
  /** The drawn room that shows. Another one takes its place, or the people's, only once it stands. */
  scene: RoomEntry | undefined;
  /** Those that are drawn: `scene`, and the one that comes. */
  views: readonly RoomView[];
  /** The person looks at the people instead. */
  seesEveryone: boolean;
  /** The people show because the call's room can't. */
  hasFailed: boolean;
  focused: FocusedTile | undefined;
  setFocused(focused: FocusedTile | undefined): void;
  toggleEveryone(): void;
  pick(room: RoomId): void;
}>;

export type FocusedTile = Readonly<{
  /** Of the participant. */
  id: string;
  /** Of their shared screen. */
  screenId?: string | undefined;
}>;

/** What has been seen of the call so far, and what the person has chosen since. */
type Visit = Readonly<{
  room: RoomId;
  participants: readonly CallParticipant[];
  /** The room that couldn't be shown. */
  failed?: RoomId | undefined;
  /** The room in whose place the people show. */
  leftFor?: RoomId | undefined;
  focused?: FocusedTile | undefined;
}>;

export function useCallRoom(
  call: Pick<GroupCallController, "setRoom">,
  state: GroupCallState,
  catalogue: RoomCatalogue = ROOM_CATALOGUE,
): CallRoomState {
  const [last, setVisit] = useState<Visit>({ room: state.room, participants: [] });
  const visit = followCall(last, state);
  if (visit !== last) setVisit(visit);

  const { room, phase, auditorium } = state;
  const { failed, leftFor, focused } = visit;
  const change = (changes: Partial<Visit>) => setVisit((current) => ({ ...current, ...changes }));
  const hasFailed = !auditorium && room === failed;
  const kind = auditorium || hasFailed ? undefined : catalogue[room];
  const seesEveryone = leftFor === room;
  const isRunning = phase !== "connecting" && phase !== "ended" && phase !== "failed";
  const { scene, views } = useRoomViews({
    id: room,
    room: isRunning && !seesEveryone ? kind : undefined,
    onFailed: () => change({ failed: room }),
  });
  return {
    kind,
    scene,
    views,
    seesEveryone,
    hasFailed,
    focused,
    setFocused: (next) => change({ focused: next }),
    toggleEveryone: () => change({ leftFor: seesEveryone ? undefined : room, focused: undefined }),
    pick(picked) {
      const isRetry = picked === failed;
      change({ leftFor: undefined, focused: undefined, ...(isRetry && { failed: undefined }) });
      if (!isRetry) call.setRoom(picked);
    },
  };
}

function followCall(last: Visit, state: GroupCallState): Visit {
  const { room, participants } = state;
  let visit: Visit = last.room === room ? last : { room, participants: last.participants };
  if (visit.focused && isGone(visit.focused, state)) visit = { ...visit, focused: undefined };
  if (visit.participants === participants) return visit;

  const sharer = participants.find((person) => hasBegunToShare(person, visit.participants));
  return {
    ...visit,
    participants,
    ...(sharer && { focused: { id: sharer.id, screenId: sharer.screen?.id }, leftFor: room }),
  };
}

function isGone({ id, screenId }: FocusedTile, { participants, auditorium }: GroupCallState): boolean {
  const person = participants.find((participant) => participant.id === id);
  if (!person || (auditorium && person.isAudience)) return true;
  if (screenId !== undefined && person.screen?.id !== screenId) return true;
  return person.isLocal && person.screen !== undefined;
}

function hasBegunToShare(person: CallParticipant, before: readonly CallParticipant[]): boolean {
  const { id, isLocal, isAssistant, screen } = person;
  if (isLocal || isAssistant || !screen) return false;
  return before.find((participant) => participant.id === id)?.screen?.id !== screen.id;
}
