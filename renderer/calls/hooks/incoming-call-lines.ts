/*
 * Turns the assistant's invitation and the ringing group calls into one line of text for each
 * thread, kept in the order in which they are added.
 */
import { ringsForThread } from "@/renderer/calls/incoming/rings-for-thread";
import type { IncomingCallInvitation, RingingGroupCall } from "@/renderer/calls/records/incoming-call";
import { callStartedLine, incomingAssistantCallLine } from "@/renderer/calls/texts/incoming-call-texts";
import type { Thread } from "@/renderer/chat/model/thread";

/** What a chat's row says of the call that rings there. */
type IncomingCallLine = Readonly<{ isDirect: boolean; line: string }>;
export type IncomingCallLines = ReadonlyMap<string, IncomingCallLine>;

export const EMPTY_CALL_LINES: IncomingCallLines = new Map();

/** By thread, the assistant's first. A group's thread can ring twice, and says so once. */
export function incomingCallLines(
  assistantInvitation: IncomingCallInvitation | undefined,
  groupInvitations: readonly RingingGroupCall[],
  threads: readonly Thread[],
): IncomingCallLines {
  // Only for no invitations at all. If each one is skipped below, the result is a new empty map.
  if (!assistantInvitation && groupInvitations.length === 0) return EMPTY_CALL_LINES;
  const lines = new Map<string, IncomingCallLine>();
  // Goes in first, so it leads the map and a group call in the same thread can't replace it.
  if (assistantInvitation) {
    const line = incomingAssistantCallLine(assistantInvitation);
    lines.set(assistantInvitation.threadId, { isDirect: true, line });
  }
  for (const { threadId, callerName } of groupInvitations) {
    const thread = threads.find(({ id }) => id === threadId);
    // The first call of a thread wins: if Ben and then Cleo ring hikers, only Ben's line is kept.
    // Unknown threads are passed over.
    if (!thread || !ringsForThread(thread) || lines.has(threadId)) continue;
    const isDirect = thread.kind === "direct";
    lines.set(threadId, { isDirect, line: callStartedLine(isDirect, callerName) });
  }
  return lines;
}
