/*
 * Decides when the assistant joins and leaves calls, and lets it ring people. The state in
 * call.assistant goes from absent to joining, listening, stopping and back to absent, with clock
 * delays between. Those delayed steps check that they still belong to the current session, since
 * requests can change it meanwhile. The members map holds the assistants that have joined, so that
 * mode, silence and lead can reach them.
 */
import * as z from "zod/mini";
import type { ReplyPart } from "@/stand-ins/service/chat/assistant-replies";
import type { ChatRoutes } from "@/stand-ins/service/chat/chat-routes";
import type { ChatState } from "@/stand-ins/service/chat/chat-state";
import type { ThreadRecord } from "@/stand-ins/service/chat/records";
import { readFields } from "@/stand-ins/service/read-fields";
import { refuse } from "@/stand-ins/service/routes";
import { type AssistantActivity, joinAsAssistant, type PlayedAssistant } from "./assistant-caller";
import { type Call, isPersonal, peopleIn } from "./call-records";
import type { Calls } from "./calls";
import type { Ring, Rings } from "./rings";

type Needs = Readonly<{ state: ChatState; calls: Calls; rings: Rings }>;

const JOINS_MS = 1_200;
const LEAVES_MS = 800;
const CALLS_BACK_MS = 2_000;

/** Whether the assistant takes part in a call, and its own calls to people. */
export type CallAssistant = ReturnType<typeof addCallAssistant>;

export function addCallAssistant({ inThread }: ChatRoutes, { state, calls, rings }: Needs) {
  const { accounts, clock } = state;
  const members = new Map<Call, PlayedAssistant>();
  // Remembered for assistants that join later; those already in a call are told at once by lead.
  let led: AssistantActivity | undefined;

  calls.listen({
    begun(call) {
      // In other calls it stays away until somebody in the call posts enabled as true.
      if (isPersonal(call.thread)) join(call);
    },
    ended: (call) => void members.delete(call),
  });

  inThread("GET /call/assistant", ({ thread }) => calls.in(thread)?.assistant ?? { state: "absent" });
  inThread("POST /call/assistant", (request) => {
    const call = calls.in(request.thread) ?? refuse(409, "group_call_ended");
    if (!peopleIn(call).has(request.account.id)) refuse(403, "not_in_call");
    const { enabled, mode, muted, session_id } = readFields(request, {
      enabled: z.optional(z.boolean()),
      mode: z.optional(z.enum(["assistant", "active"])),
      muted: z.optional(z.boolean()),
      session_id: z.optional(z.string()),
    });
    // Without enabled, the request concerns a running session and must name its id, so a late one
    // can't change the session after it. Turning the assistant on or off needs no id.
    if (enabled === undefined && session_id !== call.assistant.session_id) refuse(409, "session_ended");
    if (enabled) join(call);
    if (enabled === false) leave(call);
    if (mode) members.get(call)?.setAttributes({ vesk_mode: mode });
    if (muted !== undefined) members.get(call)?.setAttributes({ vesk_silenced: String(muted) });
    return call.assistant;
  });

  return {
    ring,
    lead(activity: AssistantActivity): void {
      led = activity;
      for (const member of members.values()) member.lead(activity);
    },
    /** Rings back whoever asks for a call. */
    replyTo(text: string, thread: ThreadRecord, askerId: string | null): ReplyPart[] | undefined {
      const asker = accounts.byId(askerId ?? "");
      if (!asker || !/\bcall me\b/i.test(text)) return undefined;
      clock.after(CALLS_BACK_MS, () => ring(asker.id, thread));
      return ["I’m calling you."];
    },
  };

  /** In the chat where it was asked to, or else in the person's own with it. */
  function ring(calleeId: string, asked?: ThreadRecord): Ring | undefined {
    const callee = accounts.byId(calleeId);
    const own = callee && state.threadsOf(callee).find(({ kind }) => kind === "main_agent");
    // A request made in a group is answered in the person's main_agent chat, since just a personal
    // thread is taken as asked. Without either, or for an unknown person, nothing rings.
    const thread = asked && isPersonal(asked) ? asked : own;
    return callee && thread && rings.ring({ callee, thread, reason: "You asked me to call" });
  }

  function join(call: Call): void {
    // Asking twice changes nothing. While it is stopping it may join again, under a new session
    // id.
    if (call.assistant.state === "joining" || call.assistant.state === "listening") return;
    const joining = { state: "joining", session_id: state.newId() } as const;
    call.assistant = joining;
    clock.after(JOINS_MS, () => {
      // Compares the object itself: leaving, or leaving and joining again, puts another one there,
      // so the delayed step of the older join ends here.
      if (call.hasEnded || call.assistant !== joining) return;
      const member = joinAsAssistant(state, call);
      members.set(call, member);
      if (led) member.lead(led);
      call.assistant = { ...joining, state: "listening" };
    });
  }

  function leave(call: Call): void {
    if (call.assistant.state === "absent") return;
    const { session_id } = call.assistant;
    // Keeps the session id while stopping, so the delayed step can tell this session from a newer
    // one.
    call.assistant = { session_id, state: "stopping" };
    const member = members.get(call);
    // Taken out at once, so mode, silence and lead no longer reach it during LEAVES_MS. If it was
    // still joining there is no member yet, and just the state changes.
    members.delete(call);
    clock.after(LEAVES_MS, () => {
      member?.leave();
      // It may have been asked back meanwhile.
      if (call.assistant.session_id === session_id) call.assistant = { state: "absent", session_id: null };
    });
  }
}
