/*
 * Lets the host of a call end it, hand it over, mute people, change its room, run an auditorium
 * and decide about waiting guests. Most handlers go through asHost, which finds the caller's own
 * device in the call and refuses it if another one is host. Changes are written both to the call
 * and to its media room, whose attributes and metadata carry them to the clients. The two guest
 * routes go by the host's account instead of the device.
 */
import * as z from "zod/mini";
import type { ChatRoutes, ThreadRequest } from "@/stand-ins/service/chat/chat-routes";
import { readFields } from "@/stand-ins/service/read-fields";
import { refuse } from "@/stand-ins/service/routes";
import { type Call, isAssistant } from "./call-records";
import type { Calls } from "./calls";
import { hostOf, makeHost } from "./hosts";
import type { RoomMember } from "./media-room";
import { type CallMember, ownMember } from "./member-routes";

const ROOMS = [
  "gallery",
  "senate",
  "globe",
  "formation",
  "aquarium",
  "frontier",
  "orbit",
  "diner",
  "halloween",
  "garden",
  "constellation",
  "city",
] as const;

/** What only a call's host may do. */
export function addHostRoutes(
  { inThread }: ChatRoutes,
  calls: Calls,
  letIn: (call: Call, name: string) => void,
): void {
  inThread("POST /call/end", (request) => {
    const { call_id } = readFields(request, { call_id: z.string() });
    // The id is compared before anybody is checked for being host, so whoever comes too late
    // learns that the call has ended. An old id can't end a newer call of the same thread either.
    if (calls.in(request.thread)?.id !== call_id) refuse(409, "group_call_ended");
    calls.end(asHost(request).call);
  });
  inThread("POST /call/host", (request) => {
    const { call } = asHost(request);
    makeHost(call, targetIn(request, call));
  });
  inThread("POST /call/mute", (request) => {
    const { call } = asHost(request);
    call.room.muteMicrophone(targetIn(request, call).identity);
  });
  inThread("POST /call/room", (request) => {
    const { call } = asHost(request);
    changeCall(call, { roomId: readFields(request, { room: z.enum(ROOMS) }).room });
  });
  inThread("POST /call/auditorium", (request) => {
    const { call, member } = asHost(request);
    const { enabled, start, on_stage } = readFields(request, {
      enabled: z.optional(z.boolean()),
      start: z.optional(z.literal(true)),
      on_stage: z.optional(z.boolean()),
    });
    // The first field that applies wins: on_stage, then start, then enabled. Both booleans are
    // compared with undefined because false is a request too, to take somebody off the stage or to
    // turn the auditorium off.
    if (on_stage !== undefined) setOnStage(call, targetIn(request, call), on_stage);
    else if (start) changeCall(call, { hasMeetingStarted: true });
    else if (enabled !== undefined) setAuditorium(call, enabled, member);
    else refuse(422, "invalid_request");
  });

  inThread("GET /call/guests", ({ account, thread, query }) => {
    const call = calls.in(thread);
    if (!call || call.id !== query.get("call_id")) refuse(409, "group_call_ended");
    // The account is compared here, so the host sees the waiting guests from another device as
    // well. For everybody else the list is empty, which doesn't say whether somebody waits.
    const isHost = hostOf(call)?.attributes.vesk_user_id === account.id;
    const guests = isHost ? [...call.guests] : [];
    return { guests: guests.map(([request_id, name]) => ({ request_id, name })) };
  });
  inThread("POST /call/guests", (request) => {
    const { request_id, approve } = readFields(request, {
      call_id: z.string(),
      request_id: z.string(),
      approve: z.boolean(),
    });
    const call = calls.in(request.thread) ?? refuse(409, "group_call_ended");
    if (hostOf(call)?.attributes.vesk_user_id !== request.account.id) refuse(403, "not_the_host");
    const name = call.guests.get(request_id) ?? refuse(404, "guest_not_found");
    // The request goes before the guest is let in, so a second decision on it gets a 404 and
    // nobody enters twice. Without approval, this is all that happens.
    call.guests.delete(request_id);
    if (approve) letIn(call, name);
    return {};
  });

  function asHost(request: ThreadRequest): CallMember {
    const own = ownMember(calls, request);
    // Being host belongs to one device. The same person on a second device is refused.
    return hostOf(own.call)?.identity === own.member.identity ? own : refuse(403, "not_the_host");
  }
}

function targetIn(request: ThreadRequest, { room }: Call): RoomMember {
  const { target_participant_id } = readFields(request, { target_participant_id: z.string() });
  return room.member(target_participant_id) ?? refuse(404, "participant_not_found");
}

/** Only the host is on stage at first. */
function setAuditorium(call: Call, isAuditorium: boolean, host: RoomMember): void {
  // Everybody is placed anew, which undoes earlier choices about single people. Turning the
  // auditorium off puts all on stage, and the assistant stays there in either case.
  for (const member of call.room.members())
    setOnStage(call, member, !isAuditorium || member.identity === host.identity || isAssistant(member));
  changeCall(call, { isAuditorium, hasMeetingStarted: false });
}

function setOnStage({ room }: Call, { identity }: RoomMember, isOnStage: boolean): void {
  // The attribute shows clients who is audience and the permission governs publishing. They are
  // set together so that the two agree.
  room.setAttributes(identity, { vesk_audience: String(!isOnStage) });
  room.setCanPublish(identity, isOnStage);
}

function changeCall(
  call: Call,
  change: Partial<Pick<Call, "roomId" | "isAuditorium" | "hasMeetingStarted">>,
): void {
  // The change is written to the call itself, and then all three values go out, because the
  // metadata is one string that is replaced as a whole. Changing only the room to "diner" in a
  // plain call still sends the mode "conversation" and whether the meeting has started.
  const { roomId, isAuditorium, hasMeetingStarted } = Object.assign(call, change);
  call.room.setMetadata(
    JSON.stringify({
      vesk_room: roomId,
      vesk_call_mode: isAuditorium ? "auditorium" : "conversation",
      vesk_meeting_started: hasMeetingStarted,
    }),
  );
}
