/*
 * Sends a raised hand, reactions and changes to the assistant to the service, and silences people
 * on this device. The requests run through startOperation under "hand", "reaction" or "assistant",
 * and a call is dropped while its name is in state.changing. Switching the assistant on publishes
 * the session id that later changes of its mode or muting need. Silencing sends no request: it
 * updates the attempt, the room and the published state together.
 */
import type { AssistantMode } from "@/renderer/calls/records/call-participant";
import type { GroupCallState } from "@/renderer/calls/records/group-call-state";
import { personIdOf } from "@/renderer/calls/records/room-members";
import { isBadRequest, isRateLimited } from "@/renderer/calls/service/call-refusals";
import { callLog } from "./call-log";
import { failureOf, showsInTime, startOperation } from "./call-operations";
import type { CurrentCall } from "./current-call";
import type { GroupCallNeeds } from "./group-call-needs";

/** What everybody may do in a call: a hand, reactions, and the assistant's part in it. */
export function createMemberControls({ client }: Pick<GroupCallNeeds, "client">, call: CurrentCall) {
  return {
    setHand,
    react,
    setAssistant,
    setAssistantMode: (mode: AssistantMode) =>
      changeAssistant((threadId, sessionId) => client.setAssistantMode(threadId, mode, sessionId)),
    setAssistantMuted: (muted: boolean) =>
      changeAssistant((threadId, sessionId) => client.setAssistantMuted(threadId, muted, sessionId)),
    setSilenced,
  };

  function setHand(raised: boolean): void {
    const open = call.connected();
    if (!open?.state.supports.hand || open.state.changing.has("hand")) return;
    const { attempt, self } = open;
    // Looks at the local participant as the call shows it, not at what was asked for.
    const isShown = ({ participants }: GroupCallState) =>
      participants.some(({ isLocal, isHandRaised }) => isLocal && isHandRaised === raised);
    const work = async (signal: AbortSignal) => {
      const request = client.setHand(attempt.threadId, self.id, raised);
      const failure = await failureOf(request, signal, "Could not change a hand in a group call", "hand");
      // There are two ways to fail: the request itself, or a hand that doesn't show in time
      // although the request went through.
      return failure ?? ((await showsInTime(call, isShown, signal)) ? undefined : "hand");
    };
    startOperation(call, "hand", attempt.scope.fork, work, isShown);
  }

  function react(emoji: string): void {
    const open = call.connected();
    if (!open?.state.supports.reactions || open.state.changing.has("reaction")) return;
    const { attempt, self } = open;
    startOperation(call, "reaction", attempt.scope.fork, async (signal) => {
      try {
        await client.react(attempt.threadId, self.id, emoji);
        return undefined;
      } catch (error) {
        // The service won't take this reaction, which gets its own failure and no warning in the
        // log.
        if (isBadRequest(error)) return "reactionNotTaken";
        // More than the service takes at once. The others see enough of them.
        if (isRateLimited(error)) return undefined;
        if (!signal.aborted) callLog.warning("Could not send a reaction in a group call", { error });
        return "reaction";
      }
    });
  }

  function setAssistant(enabled: boolean): void {
    const open = call.connected();
    if (!open?.state.supports.assistant || open.state.changing.has("assistant")) return;
    const { threadId, scope } = open.attempt;
    const work = (signal: AbortSignal) => {
      const warning = "Could not change Vesk's place in a group call";
      return failureOf(change(signal), signal, warning, "assistant");
    };
    // Enabling is done when an assistant is among the participants, disabling when none is left.
    const isDone = ({ participants }: GroupCallState) =>
      participants.some(({ isAssistant }) => isAssistant) === enabled;
    startOperation(call, "assistant", scope.fork, work, isDone);

    async function change(signal: AbortSignal): Promise<void> {
      const { state, sessionId } = await client.setAssistant(threadId, enabled);
      // The answer is dropped once the signal is aborted, so that a call that is gone doesn't
      // write into the current state.
      if (!signal.aborted) call.publish({ assistant: state, assistantSessionId: sessionId });
    }
  }

  // Without a session id nothing is sent. The name is the one setAssistant uses, so the assistant
  // isn't switched and adjusted at the same time.
  function changeAssistant(request: (threadId: string, sessionId: string) => Promise<void>): void {
    const open = call.connected();
    const sessionId = open?.state.assistantSessionId;
    if (!open || !sessionId || open.state.changing.has("assistant")) return;
    const { threadId, scope } = open.attempt;
    startOperation(call, "assistant", scope.fork, (signal) => {
      const warning = "Could not change how Vesk takes part in a group call";
      return failureOf(request(threadId, sessionId), signal, warning, "assistant");
    });
  }

  /** Only on this device. */
  function setSilenced(participantId: string, isSilenced: boolean): void {
    const open = call.inRoom();
    if (!open) return;
    const { attempt, room, state } = open;
    const member = room.members().find(({ identity }) => identity === participantId);
    // The attempt remembers the person, while the room and the published set go by the participant
    // id. For somebody who isn't among the room's members, the participant id stands in for the
    // person.
    const personId = member ? personIdOf(member) : participantId;
    // Taking the person out first keeps the list free of duplicates: silencing p1 in [p1, p2]
    // gives [p2, p1], and undoing it gives [p2].
    const others = attempt.silenced.filter((id) => id !== personId);
    attempt.silenced = isSilenced ? [...others, personId] : others;
    room.setAudible(participantId, !isSilenced);
    // A copy, so that the set in the earlier snapshot stays as it was.
    const silenced = new Set(state.silenced);
    if (isSilenced) silenced.add(participantId);
    else silenced.delete(participantId);
    call.publish({ silenced });
    call.refresh(attempt);
  }
}
