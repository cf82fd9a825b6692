/*
 * Works out whether a thread can have a call of its own and, if so, what its button says and what
 * opening, joining and declining do. The kind of thread sets the rule, which the service's support
 * for rooms and a running assistant call can narrow. Only a thread that passes is handed on for
 * counting the people in its call.
 */
import {
  declineIncomingGroupCalls,
  useGroupCallsIfEnabled,
  useGroupCallThreadDuringAssistantCall,
  useIncomingGroupCallFor,
  useJoinedGroupCallThreadId,
  useSupportsVeskRooms,
} from "@/renderer/calls/hooks/session-calls";
import { useGroupCallCount } from "@/renderer/calls/hooks/use-group-call-presence";
import { ringsForThread } from "@/renderer/calls/incoming/rings-for-thread";
import type { ThreadCallState } from "@/renderer/calls/status/thread-call-button";
import { callStartedLine } from "@/renderer/calls/texts/incoming-call-texts";
import type { Thread, ThreadKind } from "@/renderer/chat/model/thread";
import type { ConversationParts } from "@/renderer/pages/conversation/conversation-parts";
import { useGroupCallOpening } from "@/renderer/pages/window-context/calls/call-contexts";

export type ThreadGroupCall = Readonly<{
  button: ThreadCallState;
  /** Whatever the button says. */
  open(): void;
  /**
   * Joins even where the button would start or return, unlike open.
   */
  join(): void;
  ringing: Readonly<{ isDirect: boolean; line: string }> | undefined;
  decline(): void;
}>;

/** Calls with the assistant are in the person's own threads, where the service has rooms for them. */
const GROUP_CALL_KINDS: Readonly<Record<ThreadKind, "always" | "vesk-rooms" | "never">> = {
  direct: "always",
  group: "always",
  main_agent: "vesk-rooms",
  private: "vesk-rooms",
  unknown: "never",
};

/** The thread's own call. Nothing where there can be none. */
export function useThreadGroupCall(
  session: ConversationParts["session"],
  threadId: string,
  thread: Thread | undefined,
  isCallable: boolean,
): ThreadGroupCall | undefined {
  const opening = useGroupCallOpening();
  const groupCalls = useGroupCallsIfEnabled(session);
  const isJoined = useJoinedGroupCallThreadId(groupCalls) === threadId;
  const incoming = useIncomingGroupCallFor(groupCalls, threadId);
  const hasVeskRooms = useSupportsVeskRooms(session);
  const isTalkingToVesk = useGroupCallThreadDuringAssistantCall(session) !== undefined;
  // A thread that is absent or can't be called is treated as "unknown", whose rule is "never".
  const rule = GROUP_CALL_KINDS[isCallable && thread ? thread.kind : "unknown"];
  // A private thread therefore loses its call while the person talks to the assistant, but a
  // direct one keeps it.
  const hasCall = rule === "always" || (rule === "vesk-rooms" && hasVeskRooms && !isTalkingToVesk);
  // Without a thread, nobody asks the service who is in the call.
  const count = useGroupCallCount(session, groupCalls, hasCall ? thread : undefined);
  if (!groupCalls || !opening || !thread || !hasCall) return undefined;

  const isDirect = thread.kind === "direct";
  const button = callButtonState(isJoined, count);
  const join = () => opening.join(threadId);
  // With two people in the call and the person not among them, open joins. With nobody there, or
  // once joined, it goes through opening.open.
  return {
    button,
    open: button.kind === "join" ? join : () => void opening.open(threadId),
    join,
    ringing:
      incoming && ringsForThread(thread)
        ? { isDirect, line: callStartedLine(isDirect, incoming.callerName) }
        : undefined,
    decline: () => declineIncomingGroupCalls(groupCalls, threadId),
  };
}

/**
 * Being joined comes before the count: joined with two people gives "return", not joined with
 * three gives "join" and 3, and an empty call gives "start".
 */
function callButtonState(isJoined: boolean, count: number): ThreadCallState {
  if (isJoined) return { kind: "return" };
  return count > 0 ? { kind: "join", count } : { kind: "start" };
}
