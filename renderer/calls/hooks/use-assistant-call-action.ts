import type { AssistantCalls } from "@/renderer/calls/records/call-services";
import type { Thread } from "@/renderer/chat/model/thread";
import { findMainAgentThread } from "@/renderer/chat/model/thread-order";
import type { ThreadListSnapshot } from "@/renderer/chat/threads/list-snapshot";
import type { Observable } from "@/renderer/platform/state/observable";
import { useStorePart } from "@/renderer/platform/state/use-store";
import {
  type SessionCalls,
  useAssistantCalls,
  useInAssistantCall,
  useJoinedGroupCallThreadId,
} from "./session-calls";

type Session = SessionCalls &
  Readonly<{ chat: Readonly<{ threads: Observable<Pick<ThreadListSnapshot, "threads">> }> }>;

/** Calls the assistant from one of the person's own chats with it, or takes its call. Nothing where that can't be. */
export function useAssistantCallAction(
  session: Session,
  thread: Pick<Thread, "id" | "kind" | "workspaceId"> | undefined,
  onOpenThread: (threadId: string) => void,
): (() => void) | undefined {
  const calls = useAssistantCalls(session);
  const isTalking = useInAssistantCall(session.calls);
  const joinedThreadId = useJoinedGroupCallThreadId(session.groupCalls);
  const mainThreadId = useStorePart(
    session.chat.threads,
    ({ threads }) => thread && findMainAgentThread(threads, thread.workspaceId)?.id,
  );
  const isWithAssistant = thread?.kind === "main_agent" || thread?.kind === "private";
  if (!calls || isTalking || joinedThreadId !== undefined || !mainThreadId || !isWithAssistant)
    return undefined;

  return () => {
    const callingThreadId = startOrAnswer(calls, mainThreadId);
    if (callingThreadId !== thread.id) onOpenThread(callingThreadId);
  };
}

function startOrAnswer({ call, incoming }: AssistantCalls, mainThreadId: string): string {
  const invitation = incoming.getSnapshot();
  if (invitation) incoming.answer();
  else call.start(mainThreadId);
  return invitation?.threadId ?? mainThreadId;
}
