import * as z from "zod/mini";
import type { CallGuest, GroupCallAvailability } from "@/renderer/calls/records/call-services";
import type { GroupCallJoin } from "@/renderer/calls/records/group-call-join";
import type { AssistantPresenceState } from "@/renderer/calls/records/group-call-state";
import type { IncomingCallInvitation } from "@/renderer/calls/records/incoming-call";
import { nameOfCaller } from "@/renderer/chat/model/person-names";
import {
  enumWithFallback,
  nullishAsUndefined,
  optionalText,
  someText,
} from "@/renderer/platform/api/wire-schemas";
import { optionalName } from "@/renderer/platform/people/person";
import { localTimeOf } from "@/renderer/platform/service-clock";

export type AssistantPresence = Readonly<{ state: AssistantPresenceState; sessionId?: string }>;

/** How an outgoing call rings. */
export type CallRingStatus = Readonly<{ status: string; answered: boolean; callerId?: string }>;

const maybe = nullishAsUndefined;
/** An older service doesn't know of the feature. */
const feature = z.pipe(
  z.nullish(z.boolean()),
  z.transform((value) => value === true),
);

export const groupCallJoinSchema = z.pipe(
  z.object({
    server_url: someText,
    participant_token: someText,
    expires_at: maybe(z.number()),
    server_time: maybe(z.number()),
    call_id: optionalText,
    supports_raise_hand: feature,
    supports_reactions: feature,
    supports_assistant: feature,
    supports_call_events: feature,
    supports_rooms: feature,
    supports_host_transfer: feature,
    supports_end_call: feature,
    audience: feature,
    supports_auditorium: feature,
    supports_host_mute: feature,
    supports_screen_share: feature,
    supports_ringing: maybe(z.boolean()),
    supports_screen_context: maybe(z.boolean()),
    invitation_id: maybe(z.string()),
  }),
  z.transform(
    (wire): GroupCallJoin => ({
      serverUrl: wire.server_url,
      participantToken: wire.participant_token,
      expiresAt: wire.expires_at,
      serverTime: wire.server_time,
      callId: wire.call_id,
      supportsRaiseHand: wire.supports_raise_hand,
      supportsReactions: wire.supports_reactions,
      supportsAssistant: wire.supports_assistant,
      supportsCallEvents: wire.supports_call_events,
      supportsRooms: wire.supports_rooms,
      supportsHostTransfer: wire.supports_host_transfer,
      supportsEndCall: wire.supports_end_call,
      audience: wire.audience,
      supportsAuditorium: wire.supports_auditorium,
      supportsHostMute: wire.supports_host_mute,
      supportsScreenShare: wire.supports_screen_share,
      supportsRinging: wire.supports_ringing,
      supportsViewing: wire.supports_screen_context,
      invitationId: wire.invitation_id,
    }),
  ),
);

export const availabilitySchema = z.pipe(
  z.object({ enabled: z.boolean(), supports_vesk_rooms: feature }),
  z.transform(
    ({ enabled, supports_vesk_rooms }): GroupCallAvailability => ({
      enabled,
      supportsVeskRooms: enabled && supports_vesk_rooms,
    }),
  ),
);

export const incomingCallSchema = callOf(
  z.pipe(
    z.object({
      id: someText,
      thread_id: someText,
      reason: z.string(),
      expires_at: z.iso.datetime({ offset: true }),
      caller_id: maybe(z.string()),
      caller_name: optionalName,
      room_call_id: maybe(z.string()),
    }),
    z.transform(
      (wire): IncomingCallInvitation => ({
        id: wire.id,
        threadId: wire.thread_id,
        reason: wire.reason,
        expiresAt: localTimeOf(Date.parse(wire.expires_at)),
        callerId: wire.caller_id,
        callerName: nameOfCaller(wire.caller_name, wire.caller_id),
        roomCallId: wire.room_call_id,
      }),
    ),
  ),
);

export const ringStatusSchema = callOf(
  z.pipe(
    z.object({ status: z.string(), answered: z.boolean(), caller_id: maybe(z.string()) }),
    z.transform(({ caller_id, ...ringing }): CallRingStatus => ({ ...ringing, callerId: caller_id })),
  ),
);

export const assistantPresenceSchema = z.pipe(
  z.object({
    state: enumWithFallback(
      "calls.assistant",
      ["absent", "joining", "listening", "stopping", "failed"],
      "absent",
    ),
    session_id: optionalText,
  }),
  z.transform(({ state, session_id }): AssistantPresence => ({ state, sessionId: session_id })),
);

export const presenceCountsSchema = z.pipe(
  z.object({ counts: z.record(z.string(), z.int().check(z.gte(0))) }),
  z.transform(({ counts }) => Object.entries(counts)),
);

export const guestsSchema = z.pipe(
  z.object({ guests: z.array(z.object({ request_id: z.string(), name: optionalName })) }),
  z.transform(({ guests }) =>
    guests.map(({ request_id, name }): CallGuest => ({ id: request_id, name: name ?? "" })),
  ),
);

function callOf<Call>(schema: z.core.$ZodType<Call>) {
  return z.pipe(
    z.object({ call: maybe(schema) }),
    z.transform(({ call }) => call),
  );
}
