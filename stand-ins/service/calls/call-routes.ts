/*
 * Answers requests about who is calling, how many people are in a call, and how a device gets in.
 * Accepting a ring and joining from the thread both end in admit, which opens the thread's call,
 * has an admission made and turns it into the view the client connects with. An admission alone
 * puts nobody in the room: that takes a connection, and a client without media reports it through
 * the connection route. Calls and rings hold the state, while these handlers keep none of their
 * own.
 */
import * as z from "zod/mini";
import type { ChatRoutes, SignedInRequest, ThreadRequest } from "@/stand-ins/service/chat/chat-routes";
import type { ChatState } from "@/stand-ins/service/chat/chat-state";
import { isBlockBetween } from "@/stand-ins/service/chat/moderation";
import { readFields } from "@/stand-ins/service/read-fields";
import { refuse } from "@/stand-ins/service/routes";
import { type Admission, isPersonal, peopleIn } from "./call-records";
import type { Calls } from "./calls";
import { type Ring, type Rings, ringView } from "./rings";

type Needs = Readonly<{ state: ChatState; calls: Calls; rings: Rings; address: string }>;

const admissionFields = { request_id: z.string(), supports_auditorium: z.optional(z.boolean()) };

/** Who calls whom, and the way into a call. */
export function addCallRoutes({ signedIn, inThread }: ChatRoutes, needs: Needs): void {
  const { state, calls, rings, address } = needs;

  signedIn("GET api/v1/calls/group/availability", () => ({ enabled: true, supports_vesk_rooms: true }));
  signedIn("POST api/v1/calls/presence", (request) => {
    const { thread_ids } = readFields(request, { thread_ids: z.array(z.string()).check(z.maxLength(50)) });
    // Calls are narrowed to the account's own threads before the asked ids are looked at. A thread
    // of other people is thus left out of the counts, just like one without a running call.
    const own = calls.running().filter(({ thread }) => thread.members.has(request.account.id));
    const asked = own.filter(({ thread }) => thread_ids.includes(thread.id));
    // People are counted, not devices, and the assistant isn't one of them. Robin on two devices
    // with the assistant gives 1.
    return { counts: Object.fromEntries(asked.map((call) => [call.thread.id, peopleIn(call).size])) };
  });

  signedIn("GET api/v1/calls/incoming", ({ account }) => {
    const ring = rings.incomingOf(account);
    return { call: ring ? ringView(ring) : null };
  });
  signedIn("POST api/v1/calls/incoming/:ring/accept", (request) => {
    const { request_id } = readFields(request, admissionFields);
    return state.once(request.account, request_id, () => {
      // The ring is looked up within the callback, so it has to be ringing only when the work is
      // really done. Being admitted doesn't settle it here.
      const ring = ringIn(request);
      return admit(request, ring.thread, ring);
    });
  });
  signedIn("POST api/v1/calls/incoming/:ring/decline", (request) =>
    rings.settle(ringIn(request), "declined"),
  );
  signedIn("POST api/v1/calls/incoming/:ring/cancel", (request) => rings.settle(ringIn(request), "declined"));

  inThread("POST /call/join", (request) => {
    const { request_id } = readFields(request, admissionFields);
    const { account, thread } = request;
    return state.once(account, request_id, () => {
      const ring = rings.incomingOf(account);
      // Somebody may be rung from one thread while joining another. The ring is passed on only if
      // it belongs to this thread, otherwise invitation_id would name a foreign call.
      return admit(request, thread, ring?.thread === thread ? ring : undefined);
    });
  });
  inThread("POST /call/connection", (request) => {
    const { participant_id, connected } = readFields(request, {
      call_id: z.string(),
      participant_id: z.string(),
      connected: z.boolean(),
    });
    // The identity must belong to the asking account, so nobody can connect or hang up another
    // person's device. Ending a call deletes its admissions, hence the answer that the call has
    // ended.
    const admission = calls.admissionOf(request.account, participant_id) ?? refuse(409, "group_call_ended");
    const { room } = admission.call;
    // A client without any media is in the call by this alone.
    if (connected) room.join(calls.memberOf(admission));
    else {
      room.leave(participant_id);
      // Hanging up on purpose ends a call that is over at once. Without this, the room's own news
      // would end it only after the grace period for lost connections.
      calls.endIfOver(admission.call);
    }
  });
  inThread("GET /call/ringing", ({ query }) => {
    const ring = rings.byCallId(query.get("call_id"));
    // An unknown or absent call id is no error: the client gets null and can go on asking.
    if (!ring) return { call: null };
    const { status, caller } = ring;
    return { call: { status, answered: status === "answered", caller_id: caller?.id ?? null } };
  });

  function ringIn({ account, parameters }: SignedInRequest): Ring {
    return rings.ringingOf(account, parameters.ring);
  }

  function admit({ account }: SignedInRequest, thread: ThreadRequest["thread"], ring?: Ring) {
    const others = [...thread.members.keys()].map(state.accounts.byId);
    // A block counts only between two people in a direct thread; in other threads both may be in
    // the same call. The check comes before the call is opened, so a refusal leaves no empty call
    // behind.
    if (thread.kind === "direct" && others.some((other) => other && isBlockBetween(state, account, other)))
      refuse(403, "person_blocked");
    return admissionView(calls.admit(calls.open(thread), account), ring);
  }

  function admissionView({ call, token }: Admission, ring: Ring | undefined) {
    const isForTwo = isPersonal(call.thread);
    const isGroup = call.thread.kind === "group";
    return {
      server_url: address.replace(/^http/, "ws"),
      participant_token: token,
      expires_at: call.endsAt === undefined ? null : call.endsAt / 1000,
      server_time: state.clock.now() / 1000,
      call_id: call.id,
      invitation_id: ring?.id ?? null,
      audience: call.isAuditorium,
      supports_call_events: true,
      supports_rooms: true,
      supports_reactions: true,
      supports_assistant: true,
      supports_screen_share: true,
      supports_raise_hand: !isForTwo,
      supports_host_transfer: !isForTwo,
      supports_host_mute: !isForTwo,
      supports_end_call: !isForTwo,
      supports_auditorium: isGroup,
      supports_ringing: call.thread.kind === "direct",
      supports_screen_context: isForTwo,
    };
  }
}
