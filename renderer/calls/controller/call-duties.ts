/*
 * Runs a device's background work during an open call: it confirms the join, tells the service
 * about the rooms and the screen, polls ringing and the assistant, and ends the call at its
 * expiry. What the admission doesn't support is not started. The work runs in the attempt's scope,
 * which closes with the call, and its findings go out through `call.publish` and `call.end`.
 * `start` comes first, since it installs the senders that `reportPresence` triggers later.
 */
import { buildCallScreenContext } from "@/renderer/calls/records/call-screen-context";
import type { CallScreenView } from "@/renderer/calls/records/group-call";
import { findLocalMember, hasOtherPerson, userIdOf } from "@/renderer/calls/records/room-members";
import { isCallEnded } from "@/renderer/calls/service/call-refusals";
import { createLaterTries } from "@/renderer/platform/api/later-tries";
import { repeatWhileUnknown } from "@/renderer/platform/api/retries";
import { delay } from "@/renderer/platform/async/abort";
import type { AbortableScope } from "@/renderer/platform/async/abortable-scope";
import { createLatestQueue } from "@/renderer/platform/async/latest-queue";
import { waitUntil } from "@/renderer/platform/async/wait-until";
import { selectFrom } from "@/renderer/platform/state/observable";
import { callLog } from "./call-log";
import type { CurrentCall, OpenCall } from "./current-call";
import type { GroupCallNeeds } from "./group-call-needs";

const FOLLOW_MS = 2000;
/**
 * Indexed by the failures so far: the first waits 1000 ms, the next three 8000 ms each, and the
 * fifth finds no entry and gives up, after 25 seconds of waiting.
 */
const RECEIPT_RETRIES_MS = [1000, 8000, 8000, 8000];
/** How ringing ends when nobody comes. */
const UNANSWERED = ["declined", "missed", "ended", "failed", "busy"];

/** What a device owes the service while it is in a call, and what it follows there. */
export function createCallDuties(
  { client, here }: Pick<GroupCallNeeds, "client" | "here">,
  call: CurrentCall,
  screen: () => CallScreenView,
) {
  return { start, reportPresence };

  function start(open: OpenCall): void {
    const { attempt, admission } = open;
    const { callId, expiresAt } = admission;
    reportPresence(open);
    if (admission.supportsRooms) announceRooms(open);
    if (admission.supportsViewing && callId) tellScreen(open, callId);
    if (admission.supportsRinging && callId) followRinging(open, callId);
    if (admission.supportsAssistant) followAssistant(open);
    // Both server times are in seconds, and `clockOffset` is server minus local time in
    // milliseconds. With the server at 1000 s and this device at 990,000 ms the offset is 10,000,
    // so an expiry at 1600 s becomes 1,590,000 ms here, 600 s away on either clock.
    if (expiresAt !== undefined && admission.serverTime !== undefined)
      endAt(open, expiresAt * 1000 - attempt.clockOffset);
  }

  /** Also after an outage, in which the service may have missed the device and its screen, or ended the call. */
  function reportPresence(open: OpenCall): void {
    const { supportsCallEvents, callId } = open.admission;
    if (supportsCallEvents && callId) reportJoining(open, callId);
    open.attempt.tellRooms?.();
    open.attempt.tellScreen?.();
  }

  // A repeated report starts at once, without waiting for the earlier one, but `attempt.joining`
  // then covers both. `allSettled` keeps a failed report from rejecting it.
  function reportJoining({ attempt, self }: OpenCall, callId: string): void {
    const receipt = { callId, participantId: self.id };
    attempt.receipt = receipt;
    // Whoever leaves waits for an earlier one, too.
    attempt.scope.fork((signal) => (attempt.joining = Promise.allSettled([attempt.joining, report(signal)])));

    async function report(signal: AbortSignal): Promise<void> {
      for (let failures = 0; ; failures += 1) {
        try {
          return await client.confirm(attempt.threadId, { ...receipt, connected: true });
        } catch (error) {
          if (signal.aborted) return;
          if (isCallEnded(error)) {
            callLog.info("A group call ended before this device's join was confirmed");
            call.end(attempt, "ended");
            return;
          }
          callLog.warning("Could not confirm joining a group call", { error });
        }
        const wait = RECEIPT_RETRIES_MS[failures];
        if (wait === undefined) return;
        await delay(wait, signal);
      }
    }
  }

  /** The host is picked from the devices that show rooms. Where somebody is shows only on the globe, and is told only there. */
  function announceRooms({ attempt, admission, self }: OpenCall): void {
    const isOnGlobe = selectFrom(call, ({ room, auditorium }) => room === "globe" && !auditorium);
    const show = () => {
      // Read at each sending, so a repeat carries the present place; off the globe or in the
      // auditorium it is `undefined`.
      const place = isOnGlobe.getSnapshot() ? here?.() : undefined;
      return client.showRooms(attempt.threadId, self.id, place, admission.supportsHostTransfer);
    };
    const tellRooms = createLatestQueue(attempt.scope, async (_, signal) => {
      try {
        await repeatWhileUnknown(show, signal);
      } catch (error) {
        if (!signal.aborted) callLog.warning("Could not show a group call's rooms", { error });
      }
    });
    attempt.tellRooms = tellRooms;
    attempt.scope.defer(isOnGlobe.subscribe(tellRooms));
    tellRooms();
  }

  function tellScreen({ attempt, self }: OpenCall, callId: string): void {
    // The last context the service took. It is set only after `viewing` succeeds, so after a
    // failure the same context still counts as untold.
    let told: string | undefined;
    const untilTold = createLaterTries(() => attempt.tellScreen?.(), attempt.scope.signal);
    attempt.tellScreen = createLatestQueue(attempt.scope, async (_, signal) => {
      const context = buildCallScreenContext(screen());
      const text = JSON.stringify(context);
      if (text === told) return;
      try {
        await untilTold(() => client.viewing(attempt.threadId, callId, self.id, context));
        told = text;
      } catch (error) {
        if (!signal.aborted) callLog.warning("Could not send the call's screen context", { error });
      }
    });
    attempt.tellScreen();
  }

  function followRinging({ attempt, room }: OpenCall, callId: string): void {
    follow(attempt.scope, "Could not read the call's ringing status", async (signal) => {
      const status = await client.ringing(attempt.threadId, callId, signal);
      if (signal.aborted) return;
      const members = room.members();
      const isCaller = status?.callerId === userIdOf(findLocalMember(members));
      // With a status, only the caller sees ringing, and only while alone: once another person is
      // in, it stops even if `answered` is still false. Without one, a second member stops it, and
      // a lone member leaves it as it was.
      if (status && UNANSWERED.includes(status.status)) call.end(attempt, "ended");
      else if (status) call.publish({ ringing: !status.answered && isCaller && !hasOtherPerson(members) });
      else if (members.length > 1) call.publish({ ringing: false });
    });
  }

  function followAssistant({ attempt }: OpenCall): void {
    follow(attempt.scope, "Could not read Vesk's state in a group call", async (signal) => {
      // Compared after the request: if this went from "joining" to something else meanwhile, the
      // reply is dropped and the next look asks again.
      const before = call.getSnapshot().assistant;
      const { state, sessionId } = await client.assistant(attempt.threadId, signal);
      const { assistant, changing } = call.getSnapshot();
      // What was read before a change says nothing about what came of it.
      if (signal.aborted || changing.has("assistant") || assistant !== before) return;
      call.publish({ assistant: state, assistantSessionId: sessionId });
    });
  }

  // Ending an attempt that is no longer current does nothing, so a late wake can't end the call
  // after it.
  function endAt({ attempt }: OpenCall, endsAt: number): void {
    call.publish({ endsAt });
    attempt.scope.fork(async (signal) => {
      await waitUntil(endsAt, signal);
      await call.end(attempt, "ended");
    });
  }
}

/**
 * The pause stands outside the try, so a failed look waits as long as a good one. A success resets
 * `isFailing`: three failures, a success and another failure make two log lines.
 */
function follow(scope: AbortableScope, warning: string, look: (signal: AbortSignal) => Promise<void>): void {
  scope.fork(async (signal) => {
    let isFailing = false;
    while (!signal.aborted) {
      try {
        await look(signal);
        isFailing = false;
      } catch (error) {
        // An outage is one line in the log, however long it lasts.
        if (!isFailing && !signal.aborted) callLog.warning(warning, { error });
        isFailing = true;
      }
      await delay(FOLLOW_MS, signal);
    }
  });
}
