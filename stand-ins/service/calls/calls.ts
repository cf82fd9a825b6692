/*
 * Keeps the calls that run and the admissions to them, and tells listeners when a call begins,
 * changes or ends. Opening a thread's call creates it with its media room, and news from that room
 * drives the rest: the first known person begins it, and a change in the number of people may
 * start or stop the countdown to its end. Ending takes the call out of both maps, closes its room
 * and brings its card up to date before listeners hear of it. The card is a message in the thread,
 * posted once and revised from then on.
 */
import { randomBytes } from "node:crypto";
import type { Account } from "@/stand-ins/service/accounts";
import type { ChatState } from "@/stand-ins/service/chat/chat-state";
import { postMessage, reviseMessage } from "@/stand-ins/service/chat/message-actions";
import { iso, type ThreadRecord } from "@/stand-ins/service/chat/records";
import { type Admission, type Call, isPersonal, peopleIn } from "./call-records";
import { createMediaRoom, type RoomMember, type RoomNews } from "./media-room";

export type Calls = ReturnType<typeof createCalls>;

type Listeners = Readonly<{
  begun(call: Call): void;
  news(call: Call, news: RoomNews): void;
  ended(call: Call): void;
}>;

/** Whoever lost the connection is back within it. */
const RETURN_MS = 5_000;

/** The calls that run, one a thread at most, and who may join them. */
export function createCalls(state: ChatState, address: string) {
  const { clock } = state;
  const running = new Map<string, Call>();
  const admissions = new Map<string, Admission>();
  const listeners: Partial<Listeners>[] = [];
  // Undefined means no limit. It also holds for calls that are created later.
  let limitMs: number | undefined;

  return {
    /** Those that somebody is in. */
    running: () => [...running.values()].filter(({ beginning }) => beginning),
    // Unlike running, this also finds a call that has been opened but that nobody has entered yet.
    in: (thread: ThreadRecord) => running.get(thread.id),
    listen: (listener: Partial<Listeners>) => void listeners.push(listener),

    /** The thread's call. A new one begins when the first person is in it. */
    open(thread: ThreadRecord): Call {
      const call = running.get(thread.id) ?? newCall(thread);
      running.set(thread.id, call);
      return call;
    },
    /** How long calls may last from now on, those that run included. Without a time, for ever. */
    limit(ms?: number): void {
      limitMs = ms;
      // The new time counts from now, not from each call's beginning. A call that has run for 50
      // minutes and gets a limit of 10 lasts 60 in all.
      for (const call of running.values()) setDeadline(call);
    },
    end,
    endIfOver(call: Call): void {
      if (isOver(call)) end(call);
    },

    admit(call: Call, account: Account): Admission {
      // Each admission has its own identity, so one account on two devices is two members of the
      // room. Counting people folds them together again by the account's id.
      const identity = state.newId();
      const admission = { call, account, identity, token: newToken(identity) };
      admissions.set(admission.token, admission);
      return admission;
    },
    admissionFor: (token: string) => admissions.get(token),
    admissionOf: (account: Account, identity: string) =>
      [...admissions.values()].find((each) => each.identity === identity && each.account === account),
    memberOf,
    showCard,
  };

  function newCall(thread: ThreadRecord): Call {
    const call: Call = {
      id: state.newId(),
      thread,
      room: createMediaRoom({ now: clock.now, nextNumber: state.nextNumber }),
      hasBeenAnswered: false,
      hasEnded: false,
      isAuditorium: false,
      hasMeetingStarted: false,
      roomId: "gallery",
      guests: new Map(),
      assistant: { state: "absent", session_id: null },
      views: new Map(),
    };
    setDeadline(call);
    let stopWaiting = () => {};
    let people = 0;
    call.room.listen((news) => {
      // Closing the room during the end may bring more news. Without this check, that could start
      // another countdown or reach listeners of a call that is over.
      if (call.hasEnded) return;
      // The call begins before its news is passed on, so listeners hear begun first and find the
      // beginning set.
      if (!call.beginning && news.kind === "member") begin(call, news.member);
      for (const listener of listeners) listener.news?.(call, news);
      const { size } = peopleIn(call);
      // A second device of the same person, or a change to a member's attributes, leaves the
      // number as it was and mustn't disturb a countdown.
      if (size === people) return;
      people = size;
      // Once set, this stays true when people leave. It tells a direct call that is still waiting
      // for an answer from one that the other person has left.
      call.hasBeenAnswered ||= size > 1;
      // Any change in number cancels the countdown, and a new one starts only if the call is over.
      // If two people become one and are two again after 3 seconds, the direct call goes on; after
      // 5 seconds it would have ended.
      stopWaiting();
      if (isOver(call)) stopWaiting = clock.after(RETURN_MS, () => end(call));
      tellMembers(call);
    });
    return call;
  }

  function setDeadline(call: Call): void {
    const endsAt = limitMs === undefined ? undefined : clock.now() + limitMs;
    call.endsAt = endsAt;
    if (limitMs === undefined) return;
    clock.after(limitMs, () => {
      // Earlier timers aren't cancelled, so each checks that its deadline still holds. With a
      // limit of 60 000 set at 0 and 120 000 set at 10 000, endsAt is 130 000, and the timer that
      // fires at 60 000 does nothing.
      if (call.endsAt === endsAt) end(call);
    });
  }

  function begin(call: Call, { attributes }: RoomMember): void {
    const by = state.accounts.byId(attributes.vesk_user_id ?? "");
    // A member without a known account doesn't begin the call. The next news about a member tries
    // again.
    if (!by) return;
    call.beginning = { by, at: clock.now() };
    // What is said with the assistant alone goes before the card, which then folds it.
    if (!isPersonal(call.thread)) showCard(call, { state: "active", event: "started" });
    for (const listener of listeners) listener.begun?.(call);
  }

  function end(call: Call): void {
    if (call.hasEnded) return;
    // This is set before anything else happens, so that news from the closing room and further
    // calls to end change nothing.
    call.hasEnded = true;
    running.delete(call.thread.id);
    call.room.close();
    // Their tokens and identities are then no longer found, so a device can't come back into a
    // call that is over.
    for (const [token, admission] of admissions) if (admission.call === call) admissions.delete(token);
    // Everyone in the thread but the person who began the call counts as having missed it, unless
    // it was answered or declined.
    const called = [...call.thread.members.keys()].filter((id) => id !== call.beginning?.by.id);
    const missed_by = call.hasBeenAnswered ? [] : called;
    showCard(call, { state: "ended", event: "ended", ended_at: iso(clock.now()), missed_by });
    for (const listener of listeners) listener.ended?.(call);
    tellMembers(call);
  }

  function showCard(call: Call, change: object): void {
    const { id, thread, beginning, card } = call;
    // Changes are laid over what the card already shows, so a later notes state keeps the start
    // and the end. A call that nobody began has neither card nor beginning, and nothing is posted
    // for it.
    if (card) {
      reviseMessage(state, thread, card, { group_call: { ...(card.group_call as object), ...change } });
    } else if (beginning) {
      const { by, at } = beginning;
      const start = { started_by: by.id, started_by_name: nameOf(by), started_at: iso(at) };
      call.card = postMessage(state, thread, { user_id: by.id, group_call: { id, ...start, ...change } });
    }
  }

  /** Their clients then ask anew who calls and who is in which call. */
  function tellMembers({ thread }: Call): void {
    state.tellMembers(thread, () => ({ type: "group_call_updated", thread_id: thread.id }));
  }

  function memberOf({ call, account, identity }: Admission): Parameters<Call["room"]["join"]>[0] {
    // Whoever joins while the auditorium is on starts as audience and can't publish until brought
    // on stage.
    const isAudience = call.isAuditorium;
    return {
      identity,
      name: nameOf(account),
      canPublish: !isAudience,
      attributes: {
        vesk_user_id: account.id,
        vesk_avatar_url: account.avatar_url ? new URL(account.avatar_url, address).href : "",
        vesk_audience: String(isAudience),
      },
    };
  }
}

/** Of two people nobody stays alone in a call. */
function isOver(call: Call): boolean {
  const { size } = peopleIn(call);
  // While a direct call still rings, the caller alone keeps it going. In other threads one person
  // is always enough.
  return size === 0 || (size === 1 && call.thread.kind === "direct" && call.hasBeenAnswered);
}

function nameOf({ display_name, username }: Account): string {
  return display_name ?? username;
}

/** As the real media servers' are, so that whatever hides tokens from a log is tried on it. */
function newToken(sub: string): string {
  // Tokens are the keys of the admissions and mustn't repeat, which the random third segment sees
  // to. Clients can read their identity from the second.
  const segments = [JSON.stringify({ alg: "HS256", typ: "JWT" }), JSON.stringify({ sub }), randomBytes(32)];
  return segments.map((segment) => Buffer.from(segment).toString("base64url")).join(".");
}
