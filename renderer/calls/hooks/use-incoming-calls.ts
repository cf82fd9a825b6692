import { useMemo } from "react";
import type { RingingGroupCall } from "@/renderer/calls/records/incoming-call";
import type { ChatEngine } from "@/renderer/chat/chat-engine";
import { focusedThreadIds, isInFocus } from "@/renderer/chat/model/focused-thread-ids";
import type { Thread } from "@/renderer/chat/model/thread";
import type { FocusFilter } from "@/renderer/platform/host/native-surfaces";
import { useOptionalStore } from "@/renderer/platform/state/use-store";
import { type IncomingCallLines, incomingCallLines } from "./incoming-call-lines";
import { type SessionCalls, useIncomingAssistantCall } from "./session-calls";

const NO_CALLS: readonly RingingGroupCall[] = [];
const NO_THREADS: readonly Thread[] = [];

/**
 * Who calls, by thread. Of people's calls only the system's Focus leaves any out: whoever calls a colleague doesn't know
 * which chats their window shows.
 */
export function useIncomingCalls(
  { chat }: Readonly<{ chat: Pick<ChatEngine, "threads"> }>,
  { calls, groupCalls }: SessionCalls,
  focus?: FocusFilter,
): IncomingCallLines {
  const invitation = useIncomingAssistantCall(calls);
  const ringing = useOptionalStore(groupCalls?.incoming) ?? NO_CALLS;
  // The list changes with every message, and matters only while people call.
  const threads = useOptionalStore(ringing.length > 0 ? chat.threads : undefined)?.threads ?? NO_THREADS;
  const filter = useOptionalStore(focus);
  return useMemo(() => {
    const focused = focusedThreadIds(filter, threads);
    return incomingCallLines(
      invitation,
      ringing,
      threads.filter((thread) => isInFocus(thread, focused)),
    );
  }, [invitation, ringing, threads, filter]);
}
