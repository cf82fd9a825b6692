import { type CallParticipant, isCallGuest } from "@/renderer/calls/records/call-participant";
import type { GroupCallState } from "@/renderer/calls/records/group-call-state";
import { GROUP_CALL_COPY } from "@/renderer/calls/texts/group-call-copy";

/** From then on a raised hand is easily missed, and moving it to the front disturbs nobody. */
const MANY = 10;

/**
 * This device first, which keeps its place whoever comes or goes. In a large call, whoever has raised a hand follows, in
 * the order in which they did.
 */
export function callPeople({ participants }: Pick<GroupCallState, "participants">): CallParticipant[] {
  const people = participants.filter(({ isAssistant }) => !isAssistant);
  const placeOf = ({ isLocal, isHandRaised, handRaisedAt = Number.MAX_VALUE }: CallParticipant) => {
    if (isLocal) return 0;
    return isHandRaised && people.length >= MANY ? handRaisedAt : Number.POSITIVE_INFINITY;
  };
  return people
    .map((person) => ({ person, place: placeOf(person) }))
    .sort((a, b) => (a.place === b.place ? 0 : a.place - b.place))
    .map(({ person }) => person);
}

/** Whoever can be seen and heard by everybody. */
export function peopleOnStage(state: Pick<GroupCallState, "participants" | "auditorium">): CallParticipant[] {
  return callPeople(state).filter(({ isAudience }) => !(state.auditorium && isAudience));
}

type Told = Pick<CallParticipant, "isLocal" | "isOtherDevice" | "isAssistant" | "userId">;

/** What a name alone doesn't tell. */
export function callPersonNote(person: Told): string | undefined {
  if (person.isOtherDevice) return GROUP_CALL_COPY.otherDevice;
  return isCallGuest(person) ? GROUP_CALL_COPY.guest : undefined;
}

/** Tells the devices of one person apart, and the host and guests from the others. */
export function callPersonDetail(person: Told, isHost: boolean): string | undefined {
  const note = person.isLocal ? GROUP_CALL_COPY.thisDevice : callPersonNote(person);
  return joinParts([note, isHost ? GROUP_CALL_COPY.host : undefined]);
}

type Named = Told & Pick<CallParticipant, "name">;

/** For places that have no line for the note. */
export function wholeCallName(person: Named): string {
  return joinParts([person.name, callPersonNote(person)]) ?? person.name;
}

/** For small places. */
export function shortCallName(person: Named): string {
  // A username stands only beside a name that would mean another, too.
  const firstName = /^\S+(?!.*\)$)/.exec(person.name)?.[0] ?? person.name;
  return isCallGuest(person) ? `${firstName} · ${GROUP_CALL_COPY.guest}` : firstName;
}

export function joinParts(parts: readonly (string | undefined)[]): string | undefined {
  return parts.filter((part) => part).join(" · ") || undefined;
}
