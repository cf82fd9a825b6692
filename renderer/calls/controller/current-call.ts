import type { CallRoom } from "@/renderer/calls/records/call-media";
import type { CallParticipant } from "@/renderer/calls/records/call-participant";
import type { GroupCallJoin } from "@/renderer/calls/records/group-call-join";
import {
  type CallOperation,
  type GroupCallFailure,
  type GroupCallState,
  INITIAL_GROUP_CALL_STATE,
  isGroupCallConnected,
} from "@/renderer/calls/records/group-call-state";
import { waitUntil } from "@/renderer/platform/async/wait-until";
import { createObservableValue, type Observable } from "@/renderer/platform/state/observable";
import { haveSameMembers } from "@/renderer/platform/state/shallow-equality";
import { type CallAttempt, isToBeMuted } from "./call-attempt";
import { callLog } from "./call-log";
import type { GroupCallNeeds, OwnPart } from "./group-call-needs";
import { leaveService } from "./leave-service";
import { readRoom } from "./read-room";

/** The page's call, as everything that works on it sees it. */
export type CurrentCall = Observable<GroupCallState> &
  Readonly<{
    attempt(): CallAttempt | undefined;
    last(): LastCall | undefined;
    begin(attempt: CallAttempt, state: Partial<GroupCallState>): void;
    publish(patch: Partial<GroupCallState>): void;
    setChanging(operation: CallOperation, isChanging: boolean): void;
    /** Takes over what the room now says. */
    refresh(attempt: CallAttempt): void;
    /**
     * Both settle when the room has closed. An attempt that isn't current any longer has ended before. Where a call has
     * `ended`, one can call again, and not where it is `gone`.
     */
    end(attempt: CallAttempt, how: "idle" | "ended" | "gone"): Promise<void>;
    fail(attempt: CallAttempt, failure: GroupCallFailure): Promise<void>;
    /** Settles when the service has heard of every leaving, and no room is still on its way. */
    hasLeft(): Promise<void>;
    /** Back to idle, while no call runs. */
    reset(): void;
    /** The call while its connection stands, */
    connected(): OpenCall | undefined;
    /** or also while it is coming back. */
    inRoom(): OpenCall | undefined;
  }>;

export type LastCall = Readonly<{
  threadId: string;
  /** In epoch milliseconds. */
  joinedAt: number;
  endedAt: number;
  wasMuted: boolean;
  silenced: readonly string[];
  /** The person wanted to join a call that was on, and never came in. */
  joinsOnly: boolean;
}>;

export type OpenCall = Readonly<{
  attempt: CallAttempt;
  admission: GroupCallJoin;
  room: CallRoom;
  state: GroupCallState;
  /** This device. */
  self: CallParticipant;
}>;

export function createCurrentCall(
  needs: Pick<GroupCallNeeds, "client" | "untilHeard" | "ownPart" | "here" | "usernameOf">,
): CurrentCall {
  const { ownPart, here, usernameOf } = needs;
  const { getSnapshot, subscribe, set } = createObservableValue<GroupCallState>(INITIAL_GROUP_CALL_STATE);
  let current: CallAttempt | undefined;
  let last: LastCall | undefined;
  let leaving = Promise.resolve();

  return {
    getSnapshot,
    subscribe,
    attempt: () => current,
    last: () => last,
    begin(attempt, state) {
      current = attempt;
      set({ ...INITIAL_GROUP_CALL_STATE, ...state });
    },
    publish,
    setChanging(operation, isChanging) {
      const changing = new Set(getSnapshot().changing);
      if (isChanging) changing.add(operation);
      else changing.delete(operation);
      publish({ changing });
      // What is on its way shows as if it were there.
      if (current) refresh(current);
    },
    refresh,
    end: (attempt, how) =>
      close(attempt, how === "idle" ? {} : { phase: "ended", ...(how === "ended" && placeOf(attempt)) }),
    fail: (attempt, failure) => close(attempt, { phase: "failed", failure, ...placeOf(attempt) }),
    hasLeft: () => leaving,
    reset() {
      if (!current && getSnapshot().phase !== "idle") set(INITIAL_GROUP_CALL_STATE);
    },
    connected: () => (getSnapshot().phase === "connected" ? openCall() : undefined),
    inRoom: () => (isGroupCallConnected(getSnapshot()) ? openCall() : undefined),
  };

  function publish(patch: Partial<GroupCallState>): void {
    const state = getSnapshot();
    const next = { ...state, ...patch };
    const isNews = (Object.keys(patch) as (keyof GroupCallState)[]).some((key) => next[key] !== state[key]);
    if (isNews) set(next);
  }

  function refresh(attempt: CallAttempt): void {
    if (attempt !== current || !attempt.room) return;
    const refreshAt = (badge: string, expiresAt: number) => {
      if (attempt.expiring.has(badge)) return;
      attempt.expiring.add(badge);
      attempt.scope.fork(async (signal) => {
        await waitUntil(expiresAt, signal);
        refresh(attempt);
      });
    };
    publish(readRoom(attempt, attempt.room, getSnapshot(), { here: here?.(), usernameOf, refreshAt }));
    keepOwnPart(attempt);
  }

  /** At any moment, since a page that crashes has no last one. */
  function keepOwnPart(attempt: CallAttempt): void {
    const { threadId, admission, silenced } = attempt;
    const isMuted = isToBeMuted(attempt, getSnapshot());
    const part: OwnPart = { threadId, callId: admission?.callId, isMuted, silenced };
    if (!haveSameMembers(part, ownPart.getSnapshot())) ownPart.set(part);
  }

  async function close(attempt: CallAttempt, state: Partial<GroupCallState>): Promise<void> {
    if (attempt !== current) return;
    current = undefined;
    last = {
      threadId: attempt.threadId,
      joinedAt: attempt.joinedAt,
      endedAt: Date.now(),
      wasMuted: isToBeMuted(attempt, getSnapshot()),
      silenced: attempt.silenced,
      joinsOnly: attempt.joinsOnly && !attempt.veskCall && !attempt.room,
    };
    attempt.scope.close();
    const closed = attempt.room && closeRoom(attempt.room);
    const earlier = leaving;
    leaving = Promise.all([leaveService(needs, attempt), attempt.opening, earlier]).then(() => {});
    set({ ...INITIAL_GROUP_CALL_STATE, ...state });
    await closed;
  }

  function openCall(): OpenCall | undefined {
    const state = getSnapshot();
    const self = state.participants.find(({ isLocal }) => isLocal);
    if (!current?.admission || !current.room || !self) return undefined;
    return { attempt: current, admission: current.admission, room: current.room, state, self };
  }
}

export async function closeRoom(room: CallRoom): Promise<void> {
  try {
    await room.disconnect();
  } catch (error) {
    callLog.warning("The group call's room did not close cleanly", { error });
  }
}

/** Screens can then offer to call again. */
const placeOf = ({ threadId, veskCall }: CallAttempt) => ({ threadId, veskCall });
