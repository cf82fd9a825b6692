/*
 * Builds an account's call services over one fake group call, which both the assistant's calls and
 * the group's calls use. The assistant's invitation and the ringing group calls live in two
 * observables that the returned helpers set, while answers from both sides gather in one list. A
 * test rings first, then answers or declines, and then reads that list.
 */
import { createAssistantCall } from "@/renderer/calls/assistant/assistant-call";
import type {
  AssistantCalls,
  GroupCallAvailability,
  GroupCalls,
} from "@/renderer/calls/records/call-services";
import type { IncomingCallInvitation, RingingGroupCall } from "@/renderer/calls/records/incoming-call";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { createFakeGroupCall } from "./fake-group-call";
import { sampleInvitation } from "./sample-invitation";

/** An account's calls over a fake call. “main” is the chat with the assistant, and nobody rings until a test says so. */
export function createFakeSessionCalls(
  availability: GroupCallAvailability = { enabled: true, supportsVeskRooms: true },
) {
  const call = createFakeGroupCall();
  const assistantCall = createAssistantCall({
    call,
    mainThreadId: () => "main",
    isPersonal: (threadId) => threadId === "main",
  });
  // Holds one invitation at most, so ringing again replaces the one before.
  const invitation = createObservableValue<IncomingCallInvitation | undefined>(undefined);
  let missedId: string | undefined;
  const ringing = createObservableValue<readonly RingingGroupCall[]>([]);
  /** What was answered and declined: `["decline", "call-1"]`. */
  const answers: string[][] = [];
  // The id has to be read before the invitation is cleared, or each entry would lose it. With
  // nobody ringing, the answer is still listed, with an empty id.
  const takeInvitation = (answer: string) => () => {
    answers.push([answer, invitation.getSnapshot()?.id ?? ""]);
    invitation.set(undefined);
  };

  const calls: AssistantCalls = {
    call: assistantCall,
    incoming: {
      ...invitation,
      answer: takeInvitation("answer"),
      decline: takeInvitation("decline"),
      wasMissed: (id) => id === missedId,
      dispose() {},
    },
  };
  const groupCalls: GroupCalls = {
    call,
    incoming: {
      ...ringing,
      // Only notes the answer: the call stays among the ringing ones until `ring` sets another
      // list. `void` drops the number that `push` returns.
      decline: (id) => void answers.push(["decline", id]),
      noticeIn: () => undefined,
      announced: () => undefined,
      outcome: () => undefined,
      dispose() {},
    },
    guests: { pending: async () => [], decide: async () => {} },
    audioDevices: { ...createObservableValue({}), publish() {} },
    availability: async () => availability,
    presence: async () => new Map(),
    isOver: async () => true,
  };
  return {
    calls,
    groupCalls,
    call,
    answers,
    /** The assistant calls. */
    ringVesk: () => invitation.set(sampleInvitation({ threadId: "main", callerId: undefined })),
    /** Nobody has taken it. */
    missVesk() {
      // Keeps the id before clearing, for `wasMissed` to compare. Only the latest one is kept, and
      // calling this while nobody rings forgets it.
      missedId = invitation.getSnapshot()?.id;
      invitation.set(undefined);
    },
    /** Somebody calls in each of the threads. */
    ring: (...threadIds: readonly string[]) =>
      ringing.set(
        threadIds.map((threadId, index) => {
          // Numbered by place: `ring("ana", "bo")` gives "call-1" and "call-2". The next ring
          // replaces the list and starts from "call-1" again, and without threads it empties the
          // list.
          const id = `call-${index + 1}`;
          return { id, threadId, messageId: "", invitation: sampleInvitation({ id, threadId }) };
        }),
      ),
  };
}
