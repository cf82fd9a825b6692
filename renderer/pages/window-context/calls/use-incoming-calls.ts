/*
 * Joins the invitation, the ringing group calls and the scoped thread list into the lines for
 * incoming calls. Each source may be absent, and the hooks still run in the same order.
 */
import { useMemo } from "react";
import type { AccountSession } from "@/renderer/account/account-session";
import { type IncomingCallLines, incomingCallLines } from "@/renderer/calls/hooks/incoming-call-lines";
import type { SessionCalls } from "@/renderer/calls/hooks/session-calls";
import type { RingingGroupCall } from "@/renderer/calls/records/incoming-call";
import type { ThreadListSnapshot } from "@/renderer/chat/threads/list-snapshot";
import { useScopedThreadList } from "@/renderer/pages/window-context/scope/use-scoped-thread-list";
import type { FocusFilter } from "@/renderer/platform/host/native-surfaces";
import { useOptionalStore } from "@/renderer/platform/state/use-store";

/**
 * One shared array, so that the fallback keeps its identity between renders and doesn't make the
 * `useMemo` below compute again.
 */
const NO_CALLS: readonly RingingGroupCall[] = [];
/**
 * Stands in for the list while nothing rings in `groupCalls`, again as one stable object.
 */
const NO_THREADS: Pick<ThreadListSnapshot, "threads"> = { threads: [] };

/** What rings, by thread. People's calls ring only in chats that the list shows now. */
export function useIncomingCalls(
  { chat }: Pick<AccountSession, "chat">,
  { calls, groupCalls }: SessionCalls,
  focus?: FocusFilter,
): IncomingCallLines {
  const invitation = useOptionalStore(calls?.incoming);
  const ringing = useOptionalStore(groupCalls?.incoming) ?? NO_CALLS;
  // The list changes with every message, and matters only while people call.
  const all = useOptionalStore(ringing.length > 0 ? chat.threads : undefined) ?? NO_THREADS;
  // With nobody ringing this scopes the empty list, because a hook can't be skipped.
  const { threads } = useScopedThreadList(all, focus).list;
  return useMemo(() => incomingCallLines(invitation, ringing, threads), [invitation, ringing, threads]);
}
