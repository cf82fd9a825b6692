/*
 * Handles what a device in a call says about itself. Each route first finds the caller's member
 * through ownMember, then checks the fields, and writes to the room's attributes or the call's
 * views only when nothing was refused. The functions that build the hand and reaction attributes
 * are exported, so that members without a client show the same values as real ones.
 */
import * as z from "zod/mini";
import type { ChatRoutes, ThreadRequest } from "@/stand-ins/service/chat/chat-routes";
import type { ChatState } from "@/stand-ins/service/chat/chat-state";
import { readFields } from "@/stand-ins/service/read-fields";
import { refuse } from "@/stand-ins/service/routes";
import type { Call } from "./call-records";
import type { Calls } from "./calls";
import type { RoomMember } from "./media-room";

export type CallMember = Readonly<{ call: Call; member: RoomMember }>;

/**
 * Sets both how long a reaction shows and the window in which reactions are counted, so changing
 * it moves the two together.
 */
const BADGE_SECONDS = 5;
/** So many reactions a person may have at a time. */
const MAX_REACTIONS = 8;
/**
 * Measured on the context's JSON text, keys and punctuation included.
 */
const MAX_VIEW_CHARACTERS = 8_000;

const placeField = z.nullable(
  z.object({
    lat: z.number().check(z.gte(-90), z.lte(90)),
    lon: z.number().check(z.gte(-180), z.lte(180)),
    city: z.string().check(z.maxLength(80)),
  }),
);

/** What everybody may do in a call: raise a hand, react, and say what their device can do. */
export function addMemberRoutes({ inThread }: ChatRoutes, state: ChatState, calls: Calls): void {
  const { clock } = state;
  // Times of accepted reactions in milliseconds, by participant identity.
  const reactions = new Map<string, number[]>();

  inThread("POST /call/hand", (request) => {
    const { call, member } = ownMember(calls, request);
    const { raised } = readFields(request, { raised: z.boolean() });
    call.room.setAttributes(member.identity, handAttributes(raised, clock.now()));
  });
  inThread("POST /call/reaction", (request) => {
    const { call, member } = ownMember(calls, request);
    const { emoji } = readFields(request, { emoji: z.string() });
    // Flags and numbers in boxes are none of these.
    if (!/^\p{Extended_Pictographic}/u.test(emoji)) refuse(400, "invalid_reaction");
    const now = clock.now();
    // At 10000 only times after 5000 still count; one at exactly 5000 has dropped out. The ninth
    // reaction within the window is refused, and since it isn't recorded, repeated attempts don't
    // prolong the wait.
    const recent = (reactions.get(member.identity) ?? []).filter((at) => at > now - BADGE_SECONDS * 1000);
    if (recent.length >= MAX_REACTIONS) refuse(429, "rate_limited");
    reactions.set(member.identity, [...recent, now]);
    call.room.setAttributes(member.identity, { vesk_reaction: badgeOf(state, { emoji }) });
  });
  inThread("POST /call/rooms", (request) => {
    const { call, member } = ownMember(calls, request);
    const { host_transfer = false, place } = readFields(request, {
      host_transfer: z.optional(z.boolean()),
      place: placeField,
    });
    // Attribute values are strings, so the flags and the place are written as text.
    call.room.setAttributes(member.identity, {
      vesk_rooms: "true",
      vesk_host_transfer: String(host_transfer),
      vesk_place: place ? JSON.stringify(place) : "",
    });
  });
  inThread("POST /call/context", (request) => {
    const { call, member } = ownMember(calls, request);
    // A loose object keeps the keys it doesn't know, so the length check and the stored view cover
    // everything that was sent.
    const { context } = readFields(request, {
      context: z.looseObject({ thread_id: z.nullable(z.string()) }),
    });
    if (JSON.stringify(context).length > MAX_VIEW_CHARACTERS) refuse(413, "context_too_long");
    call.views.set(member.identity, context);
  });
}

/** The device that asks, if it is in the thread's call. */
export function ownMember(calls: Calls, request: ThreadRequest): CallMember {
  // The admission is looked up by account and participant together and must belong to this
  // thread's call. A device admitted to another call therefore gets the same 404 as an unknown
  // one, while 409 means that the thread has no call.
  const { participant_id } = readFields(request, { participant_id: z.string() });
  const call = calls.in(request.thread) ?? refuse(409, "group_call_ended");
  const admission = calls.admissionOf(request.account, participant_id);
  const member = admission?.call === call ? call.room.member(participant_id) : undefined;
  return { call, member: member ?? refuse(404, "participant_not_found") };
}

/**
 * The time is in milliseconds and is written anew with each raise; lowering the hand clears it.
 */
export function handAttributes(isRaised: boolean, now: number) {
  return { vesk_hand_raised: String(isRaised), vesk_hand_raised_at: isRaised ? String(now) : "" };
}

/** Shows for a few seconds beside who has it. */
export function badgeOf(state: ChatState, content: Readonly<{ emoji: string; text?: string }>): string {
  // Times here are in seconds, unlike the clock: 1700000002500 gives 1700000002.5, expiring at
  // 1700000007.5. The new id tells two equal emojis apart.
  const at = state.clock.now() / 1000;
  return JSON.stringify({ id: state.newId(), ...content, at, expires_at: at + BADGE_SECONDS });
}
