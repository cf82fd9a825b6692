/*
 * Turns the room's members into the participants that the screens show. Persons are made for all
 * members first, since a name is chosen with everybody else's in view; then each member's text
 * attributes are parsed into a participant. The result is compared with the previous list, and
 * unchanged participants, or the whole list, are handed back as the same objects. That works only
 * if the caller passes the last result as `before`.
 */
import * as z from "zod/mini";
import { fullNameOf, nameOfCaller, shortDisplayName } from "@/renderer/chat/model/person-names";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { type Person, readableName } from "@/renderer/platform/people/person";
import { readJson } from "@/renderer/platform/read-json";
import { areSameItems, haveSameMembers } from "@/renderer/platform/state/shallow-equality";
import { type BadgeContext, bubbleSchema, reactionSchema, readCallBadge } from "./call-badges";
import type { CallRoomMember, SharedSource } from "./call-media";
import type { AssistantMode, CallParticipant, CallPlace } from "./call-participant";
import { findLocalMember, personIdOf, userIdOf } from "./room-members";
import type { TalkLedger } from "./talk-ledger";

export type ParticipantContext = BadgeContext &
  Readonly<{
    talk: TalkLedger;
    /** What this device shares. */
    screenSource?: SharedSource;
    /** Where this computer is. */
    here?: CallPlace;
    usernameOf?(userId: string): string | undefined;
  }>;

/** By id. Whoever is as before stays the same object, and so does the list. */
export function listParticipants(
  members: readonly CallRoomMember[],
  before: readonly CallParticipant[],
  context: ParticipantContext,
): readonly CallParticipant[] {
  const known = new Map(before.map((participant) => [participant.id, participant]));
  const localUserId = userIdOf(findLocalMember(members));
  // Keyed by member and not by person id, because two devices of one person share that id and
  // would overwrite each other.
  const people = new Map(members.map((member) => [member, toPerson(member, context)]));
  const participants = [...people]
    .map(([member, person]) => {
      const full = fullNameOf(person, people);
      // Under a small tile, a username behind the full name would be cut off.
      const name = full === person.displayName ? full : shortDisplayName(person, people);
      // The member's identity becomes the participant's id, so each device keeps an entry of its
      // own, while the person id served only for naming.
      const participant = toCallParticipant(member, name, localUserId, context);
      const same = known.get(participant.id);
      return same && sameParticipant(same, participant) ? same : participant;
    })
    .sort((a, b) => a.id.localeCompare(b.id));
  // A change in order or length gives a new list too, even if each participant in it is an old
  // object.
  return areSameItems(before, participants) ? before : participants;
}

/** The room knows everybody's name, but no usernames. */
function toPerson(member: CallRoomMember, { usernameOf }: ParticipantContext): Person {
  const userId = userIdOf(member);
  // No user id, no lookup or no result all end as an empty username, and then the name goes
  // through `nameOfCaller` before it may be shown.
  const username = (userId && usernameOf?.(userId)) ?? "";
  const id = personIdOf(member);
  const ownName = readableName(member.name);
  return {
    id,
    username,
    displayName:
      (username ? ownName : nameOfCaller(ownName, id)) || username || rendererCopy["members.someone"],
  };
}

/**
 * Attributes are strings that may be missing, so a flag counts only when it is exactly "true".
 * `isAudience` is the exception: only when the attribute is missing does the right to publish
 * decide.
 */
function toCallParticipant(
  member: CallRoomMember,
  name: string,
  localUserId: string | undefined,
  context: ParticipantContext,
): CallParticipant {
  const { identity, attributes, isLocal, screen } = member;
  const userId = userIdOf(member);
  // A missing attribute becomes NaN and an empty one 0. Both are turned into `undefined` below, as
  // are negative and infinite values.
  const handRaisedAt = Number(attributes.vesk_hand_raised_at);
  return {
    id: identity,
    userId,
    name,
    avatarUrl: attributes.vesk_avatar_url || undefined,
    isLocal,
    isOtherDevice: !isLocal && userId !== undefined && userId === localUserId,
    isSpeaking: member.isSpeaking,
    isMuted: !member.isMicrophoneOn,
    isAssistant: attributes.vesk_role === "assistant",
    isAudience:
      attributes.vesk_audience === undefined ? !member.canPublish : attributes.vesk_audience === "true",
    canHost: attributes.vesk_rooms === "true" && attributes.vesk_host_transfer === "true",
    assistantMode: ASSISTANT_MODES.find((mode) => mode === attributes.vesk_mode),
    isWorking: Number(attributes.vesk_work_count) > 0,
    activity: attributes.vesk_activity || undefined,
    isMutedForEveryone: attributes.vesk_silenced === "true",
    bubble: readCallBadge(bubbleSchema, attributes.vesk_bubble, context),
    isHandRaised: attributes.vesk_hand_raised === "true",
    handRaisedAt: Number.isFinite(handRaisedAt) && handRaisedAt > 0 ? handRaisedAt : undefined,
    reaction: readCallBadge(reactionSchema, attributes.vesk_reaction, context),
    video: member.video,
    screen: screen && { ...screen, source: isLocal ? context.screenSource : undefined },
    place: isLocal ? context.here : readCallPlace(attributes.vesk_place),
    talk: context.talk.of(identity),
  };
}

/**
 * A mode that isn't listed here is read as `undefined` instead of being passed on.
 */
const ASSISTANT_MODES: readonly AssistantMode[] = ["assistant", "active"];

function sameParticipant(a: CallParticipant, b: CallParticipant): boolean {
  // Made anew each time, so these are the same when what they say is.
  const { bubble, reaction, screen, place } = b;
  // The spread puts b's nested objects into the copy of a, so the first comparison covers only the
  // other fields; the nested ones are then compared by content. A new field that is built anew on
  // each call needs the same treatment, or participants would never stay the same. `talk` needs
  // none, since the ledger replaces a record only when it changes.
  return (
    haveSameMembers({ ...a, bubble, reaction, screen, place }, b) &&
    a.bubble?.id === bubble?.id &&
    a.reaction?.id === reaction?.id &&
    areSameParts(a.place, place) &&
    areSameParts(
      a.screen && { ...a.screen, source: undefined },
      screen && { ...screen, source: undefined },
    ) &&
    a.screen?.source?.id === screen?.source?.id &&
    a.screen?.source?.name === screen?.source?.name
  );
}

/**
 * Two missing parts are the same, while one that appears or disappears is a change.
 */
function areSameParts<Part extends object>(a: Part | undefined, b: Part | undefined): boolean {
  return a === b || (a !== undefined && b !== undefined && haveSameMembers(a, b));
}

/**
 * The limits themselves are valid, so a latitude of 90 passes and 90.5 doesn't. One bad field
 * loses the whole place, not just that field.
 */
const placeSchema = z.object({
  lat: z.number().check(z.gte(-90), z.lte(90)),
  lon: z.number().check(z.gte(-180), z.lte(180)),
  city: z.string().check(z.maxLength(80)),
});

function readCallPlace(text: string | undefined): CallPlace | undefined {
  const place = readJson(placeSchema, text);
  return place && { latitude: place.lat, longitude: place.lon, city: place.city };
}
