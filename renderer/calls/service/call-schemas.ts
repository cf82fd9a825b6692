/*
 * Checks the service's answers about calls and turns them into the records the renderer works
 * with. Fields without which a call can't be used, such as the media server's address and token,
 * make the whole answer invalid, while odd optional values fall back to a default or to being
 * absent. Transforms then rename, convert times and fill in names, so callers don't see the wire's
 * form.
 */
import * as z from "zod/mini";
import type { CallGuest, GroupCallAvailability } from "@/renderer/calls/records/call-services";
import type { AssistantPresenceState } from "@/renderer/calls/records/group-call-state";
import type { IncomingCallInvitation } from "@/renderer/calls/records/incoming-call";
import { nameOfCaller } from "@/renderer/chat/model/person-names";
import {
  enumWithFallback,
  nullishAsUndefined,
  optionalText,
  orAbsent,
  skipUnreadableEntries,
  someText,
  wireRecord,
} from "@/renderer/platform/api/wire-schemas";
import { optionalName } from "@/renderer/platform/people/person";
import { localTimeOf } from "@/renderer/platform/service-clock";

export type AssistantPresence = Readonly<{ state: AssistantPresenceState; sessionId?: string }>;

/** How an outgoing call rings. */
export type CallRingStatus = Readonly<{ status: string; answered: boolean; callerId?: string }>;

/** Nobody misses a call because of one odd value. */
const flag = z.catch(z.boolean(), false);

/**
 * Two kinds of optional capability: a flag that is missing or odd reads as false, while
 * supportsRinging and supportsViewing stay undefined, so that "not told" can be distinguished from
 * an explicit false.
 */
export const groupCallJoinSchema = wireRecord(
  {
    serverUrl: someText,
    participantToken: someText,
    expiresAt: orAbsent(z.number()),
    serverTime: orAbsent(z.number()),
    callId: orAbsent(someText),
    supportsRaiseHand: flag,
    supportsReactions: flag,
    supportsAssistant: flag,
    supportsCallEvents: flag,
    supportsRooms: flag,
    supportsHostTransfer: flag,
    supportsEndCall: flag,
    audience: flag,
    supportsAuditorium: flag,
    supportsHostMute: flag,
    supportsScreenShare: flag,
    supportsRinging: orAbsent(z.boolean()),
    supportsViewing: orAbsent(z.boolean()),
    invitationId: orAbsent(z.string()),
  },
  { supportsViewing: ["supports_screen_context"] },
);

/**
 * Rooms count only together with group calls: enabled false with rooms true still gives
 * supportsVeskRooms false.
 */
export const availabilitySchema = z.pipe(
  wireRecord({ enabled: z.boolean(), supportsVeskRooms: flag }),
  z.transform(
    ({ enabled, supportsVeskRooms }): GroupCallAvailability => ({
      enabled,
      supportsVeskRooms: enabled && supportsVeskRooms,
    }),
  ),
);

/**
 * The expiry must be a readable date with its offset, or the invitation is refused. It leaves here
 * as a number that localTimeOf has adjusted, no longer as text.
 */
export const incomingCallSchema = callOf(
  z.pipe(
    wireRecord({
      id: someText,
      threadId: someText,
      reason: z.catch(z.string(), ""),
      expiresAt: z.iso.datetime({ offset: true }),
      callerId: z.optional(z.string()),
      callerName: optionalName,
      roomCallId: orAbsent(z.string()),
    }),
    z.transform(
      (call): IncomingCallInvitation => ({
        ...call,
        expiresAt: localTimeOf(Date.parse(call.expiresAt)),
        callerName: nameOfCaller(call.callerName, call.callerId),
      }),
    ),
  ),
);

export const ringStatusSchema = callOf<CallRingStatus>(
  wireRecord({ status: z.string(), answered: flag, callerId: orAbsent(z.string()) }),
);

export const assistantPresenceSchema = wireRecord({
  state: enumWithFallback(
    "calls.assistant",
    ["absent", "joining", "listening", "stopping", "failed"],
    "absent",
  ),
  sessionId: optionalText,
});

/**
 * A count that is null, negative or not an integer becomes 0 and leaves its neighbours intact. The
 * result is a list of pairs of thread id and count.
 */
export const presenceCountsSchema = z.pipe(
  z.object({ counts: z.record(z.string(), z.catch(z.int().check(z.gte(0)), 0)) }),
  z.transform(({ counts }) => Object.entries(counts)),
);

export const guestsSchema = z.pipe(
  z.object({
    guests: skipUnreadableEntries("calls.guests", z.object({ request_id: z.string(), name: optionalName })),
  }),
  z.transform(({ guests }) =>
    guests.map(({ request_id, name }): CallGuest => ({ id: request_id, name: name ?? "" })),
  ),
);

/**
 * These answers wrap their content in a "call" field, which is taken off here.
 */
function callOf<Call>(schema: z.core.$ZodType<Call>) {
  return z.pipe(
    z.object({ call: nullishAsUndefined(schema) }),
    z.transform(({ call }) => call),
  );
}
