/*
 * Turns what a device does around calls into requests to the service, and the answers into checked
 * records. Requests that only succeed or fail go through post(), the two ways into a call through
 * admit(), and the rest name the schema of their answer. Paths below a thread come from
 * callPath(). Refusals reject, except where they amount to an answer: an invitation that is
 * already gone, and a service that has no group calls.
 */
import type { AssistantMode, CallPlace } from "@/renderer/calls/records/call-participant";
import type { RoomId } from "@/renderer/calls/records/call-rooms";
import type { CallScreenContext } from "@/renderer/calls/records/call-screen-context";
import type { GroupCallAvailability } from "@/renderer/calls/records/call-services";
import type { GroupCallJoin } from "@/renderer/calls/records/group-call-join";
import { type ApiClient, apiPath, NO_ANSWER } from "@/renderer/platform/api/api-client";
import { hasStatus } from "@/renderer/platform/api/api-errors";
import { isInvitationGone } from "./call-refusals";
import {
  type AssistantPresence,
  assistantPresenceSchema,
  availabilitySchema,
  groupCallJoinSchema,
  incomingCallSchema,
  presenceCountsSchema,
  ringStatusSchema,
} from "./call-schemas";

/**
 * Derived from the factory, so a method added or changed below changes this type for its users as
 * well.
 */
export type GroupCallApi = ReturnType<typeof createGroupCallApi>;

/** One change of a call with an audience. */
export type AuditoriumChange =
  | Readonly<{ enabled: boolean }>
  | Readonly<{ start: true }>
  | Readonly<{ target_participant_id: string; on_stage: boolean }>;

const UNAVAILABLE: GroupCallAvailability = { enabled: false, supportsVeskRooms: false };
/**
 * The most thread ids that one presence request carries; presence() splits longer lists.
 */
const MAX_PRESENCE_THREADS = 50;

/** What the service does for calls. A participant's id is that of their member in the media room. */
export function createGroupCallApi(api: ApiClient) {
  const post = (path: string, body: object) => api.send({ method: "POST", path, body, ...NO_ANSWER });

  // Joining a thread's call and accepting an invitation differ only in the path. Both give the
  // same admission, and an answer without a server address or token rejects.
  const admit = (path: string, requestId: string): Promise<GroupCallJoin> =>
    api.send({
      method: "POST",
      path,
      body: { request_id: requestId, supports_auditorium: true },
      response: groupCallJoinSchema,
    });

  return {
    incoming: (signal: AbortSignal) =>
      api.send({ method: "GET", path: "api/v1/calls/incoming", response: incomingCallSchema, signal }),
    accept: (invitationId: string, requestId: string) =>
      admit(apiPath`api/v1/calls/incoming/${invitationId}/accept`, requestId),
    // Declining what is already gone has reached its aim, so that refusal resolves. Other failures
    // still reject.
    decline: (invitationId: string) =>
      unlessGone(post(apiPath`api/v1/calls/incoming/${invitationId}/decline`, {})),
    cancelAcceptance: (invitationId: string, requestId: string) =>
      unlessGone(post(apiPath`api/v1/calls/incoming/${invitationId}/cancel`, { request_id: requestId })),

    // The default makes a new id for each call that passes none. Whoever wants to repeat a request
    // under the same id must pass it.
    join: (threadId: string, requestId: string = crypto.randomUUID()) =>
      admit(callPath(threadId, "join"), requestId),
    /** Tells that the device has entered the room, or left it. */
    confirm: (
      threadId: string,
      {
        callId,
        participantId,
        connected,
      }: Readonly<{ callId: string; participantId: string; connected: boolean }>,
    ) =>
      post(callPath(threadId, "connection"), {
        call_id: callId,
        participant_id: participantId,
        connected,
      }),
    // The context goes out as it is, without renaming its fields, so the shape of
    // CallScreenContext is also what the service receives.
    viewing: (threadId: string, callId: string, participantId: string, context: CallScreenContext) =>
      post(callPath(threadId, "context"), { call_id: callId, participant_id: participantId, context }),
    ringing: (threadId: string, callId: string, signal: AbortSignal) =>
      api.send({
        method: "GET",
        path: callPath(threadId, "ringing"),
        query: { call_id: callId },
        response: ringStatusSchema,
        signal,
      }),

    setHand: (threadId: string, participantId: string, raised: boolean) =>
      post(callPath(threadId, "hand"), { participant_id: participantId, raised }),
    react: (threadId: string, participantId: string, emoji: string) =>
      post(callPath(threadId, "reaction"), { participant_id: participantId, emoji }),
    /** This device shows drawn rooms, so it may be the host. */
    showRooms: (
      threadId: string,
      participantId: string,
      place: CallPlace | undefined,
      hostTransfer: boolean,
    ) =>
      post(callPath(threadId, "rooms"), {
        participant_id: participantId,
        ...(hostTransfer && { host_transfer: true }),
        place: place ? { lat: place.latitude, lon: place.longitude, city: place.city } : null,
      }),

    // The host's.
    endCall: (threadId: string, callId: string, participantId: string) =>
      post(callPath(threadId, "end"), { call_id: callId, participant_id: participantId }),
    // The change is spread into the body next to the ids, which is why the fields of
    // AuditoriumChange are already written in the wire's form.
    auditorium: (threadId: string, callId: string, participantId: string, change: AuditoriumChange) =>
      post(callPath(threadId, "auditorium"), { call_id: callId, participant_id: participantId, ...change }),
    transferHost: (threadId: string, participantId: string, targetId: string) =>
      post(callPath(threadId, "host"), { participant_id: participantId, target_participant_id: targetId }),
    mute: (threadId: string, participantId: string, targetId: string) =>
      post(callPath(threadId, "mute"), { participant_id: participantId, target_participant_id: targetId }),
    setRoom: (threadId: string, participantId: string, room: RoomId) =>
      post(callPath(threadId, "room"), { participant_id: participantId, room }),

    assistant: (threadId: string, signal: AbortSignal) =>
      api.send({
        method: "GET",
        path: callPath(threadId, "assistant"),
        response: assistantPresenceSchema,
        signal,
      }),
    // This and the two methods below post to the same path, and the body's fields tell the changes
    // apart. Only this one reads the assistant's presence from the answer; the other two name the
    // session they are for.
    setAssistant: (threadId: string, enabled: boolean): Promise<AssistantPresence> =>
      api.send({
        method: "POST",
        path: callPath(threadId, "assistant"),
        body: { enabled },
        response: assistantPresenceSchema,
      }),
    setAssistantMode: (threadId: string, mode: AssistantMode, sessionId: string) =>
      post(callPath(threadId, "assistant"), { mode, session_id: sessionId }),
    setAssistantMuted: (threadId: string, muted: boolean, sessionId: string) =>
      post(callPath(threadId, "assistant"), { muted, session_id: sessionId }),

    async availability(signal: AbortSignal): Promise<GroupCallAvailability> {
      try {
        // The await is needed: a promise returned without it would reject outside this try, and
        // the 404 below would never be caught.
        return await api.send({
          method: "GET",
          path: "api/v1/calls/group/availability",
          response: availabilitySchema,
          signal,
        });
      } catch (error) {
        // A 404 is read as a service without group calls. Anything else, such as a 500, says
        // nothing about that and goes on to the caller.
        if (hasStatus(error, 404)) return UNAVAILABLE;
        throw error;
      }
    },
    /** How many people are in each thread's call. */
    async presence(threadIds: readonly string[], signal: AbortSignal): Promise<ReadonlyMap<string, number>> {
      const counts = new Map<string, number>();
      // 120 ids are asked for from 0, 50 and 100, one request after the other. If one fails, the
      // whole call rejects and the counts so far are lost; an empty list sends nothing.
      for (let start = 0; start < threadIds.length; start += MAX_PRESENCE_THREADS) {
        const batch = await api.send({
          method: "POST",
          path: "api/v1/calls/presence",
          body: { thread_ids: threadIds.slice(start, start + MAX_PRESENCE_THREADS) },
          response: presenceCountsSchema,
          signal,
        });
        // A thread that the service leaves out is missing from the map, not 0, so callers must
        // expect undefined. Should a thread come twice, the later batch wins.
        for (const [threadId, count] of batch) counts.set(threadId, count);
      }
      return counts;
    },
  };
}

/**
 * The tag encodes what is inserted: thread "a/b?c" becomes a%2Fb%3Fc, so an id can't add segments
 * or a query to the path.
 */
export const callPath = (threadId: string, action: string): string =>
  apiPath`api/v1/threads/${threadId}/call/${action}`;

/**
 * Takes a request that is already under way and waits for it inside the try, so that its rejection
 * can be looked at here.
 */
async function unlessGone(request: Promise<void>): Promise<void> {
  try {
    await request;
  } catch (error) {
    if (!isInvitationGone(error)) throw error;
  }
}
