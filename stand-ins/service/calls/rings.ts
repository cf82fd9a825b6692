/*
 * Keeps a list of rings and moves each from ringing to one final status, telling its callee on
 * both occasions. The listener starts a ring when a call begins in a direct thread, and settles
 * rings as people join or the call ends; the returned methods let other code ring, settle and look
 * up. Both ways go through ring and settle, which share the array and the clock. Settled rings
 * stay in the array, so lookups that want a live one check its status.
 */
import type { Account } from "@/stand-ins/service/accounts";
import type { ChatState } from "@/stand-ins/service/chat/chat-state";
import { iso, type ThreadRecord } from "@/stand-ins/service/chat/records";
import { refuse } from "@/stand-ins/service/routes";
import { type Call, peopleIn } from "./call-records";
import type { Calls } from "./calls";

export type Rings = ReturnType<typeof createRings>;

/** A call on its way to one person. Without a caller it is the assistant's own. */
export type Ring = {
  readonly id: string;
  readonly thread: ThreadRecord;
  readonly callee: Account;
  readonly caller?: Account;
  readonly call?: Call;
  readonly reason: string;
  readonly expiresAt: number;
  status: "ringing" | "answered" | "declined" | "missed";
};

const RING_MS = 45_000;

/** Rings for two people's calls and for the assistant's. A group's call rings by the card in its thread. */
export function createRings(state: ChatState, calls: Calls) {
  const rings: Ring[] = [];

  calls.listen({
    begun(call) {
      const { thread, beginning } = call;
      // Takes the first member who didn't begin the call. If nobody is recorded as its beginner,
      // that is simply the first member.
      const callee = [...thread.members.keys()].find((id) => id !== beginning?.by.id);
      const account = state.accounts.byId(callee ?? "");
      if (thread.kind === "direct" && account) ring({ thread, callee: account, caller: beginning?.by, call });
    },
    news(call) {
      const people = peopleIn(call);
      // Compares threads instead of calls, so a ring without a call is answered too once its
      // callee is among the people of a call there.
      for (const each of rings)
        if (each.thread === call.thread && people.has(each.callee.id)) settle(each, "answered");
    },
    ended(call) {
      for (const each of rings) if (each.call === call) settle(each, "missed");
    },
  });

  return {
    ring,
    settle,
    byCallId: (id: string | null) => rings.findLast(({ call }) => call && call.id === id),
    incomingOf: (account: Account) =>
      rings.findLast(({ callee, status }) => callee === account && status === "ringing"),
    /** One that still rings, or refuses. */
    ringingOf(account: Account, id: string | undefined): Ring {
      const found = rings.find((each) => each.id === id && each.callee === account);
      return found?.status === "ringing" ? found : refuse(409, "call_unavailable");
    },
  };

  function ring(
    fields: Pick<Ring, "thread" | "callee"> & Partial<Pick<Ring, "caller" | "call" | "reason">>,
  ): Ring {
    const { clock } = state;
    // The defaults come before the fields and the fixed values after them: a given reason replaces
    // the empty one, but id, expiry and status are set here.
    const one: Ring = {
      reason: "",
      ...fields,
      id: state.newId(),
      expiresAt: clock.now() + RING_MS,
      status: "ringing",
    };
    rings.push(one);
    // The timer isn't cancelled when somebody answers. It still fires after 45 seconds, and settle
    // then ignores it.
    clock.after(RING_MS, () => settle(one, "missed"));
    tell(one);
    return one;
  }

  function settle(one: Ring, status: Ring["status"]): void {
    // The first outcome stands. A ring answered after 10 seconds stays answered when its timer or
    // the end of the call asks for “missed”.
    if (one.status !== "ringing") return;
    one.status = status;
    if (status === "declined" && one.call) one.call.hasBeenAnswered = true;
    tell(one);
  }

  function tell({ callee, thread }: Ring): void {
    state.tell(callee.id, { type: "group_call_updated", thread_id: thread.id });
  }
}

export function ringView({ id, thread, reason, expiresAt, caller, call }: Ring) {
  return {
    ...{ id, thread_id: thread.id, reason, expires_at: iso(expiresAt) },
    caller_id: caller?.id ?? null,
    caller_name: caller ? (caller.display_name ?? caller.username) : null,
    room_call_id: call?.id ?? null,
  };
}
