import { type QueryClient, useQueryClient } from "@tanstack/react-query";
import { useRef, useState } from "react";
import type { AccountSession } from "@/renderer/account/account-session";
import { peopleNaming } from "@/renderer/chat/model/members";
import { threadDisplayTitle } from "@/renderer/chat/model/thread-names";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { useLateOpening } from "@/renderer/design/foundation/notices/use-late-opening";
import type { InvitationFlow, InviteTarget } from "@/renderer/pages/window-context/invitations";
import { useOnAbort } from "@/renderer/pages/window-context/use-on-abort";
import { ALWAYS_STALE } from "@/renderer/platform/query/query-client";
import { typeToNextField } from "@/renderer/platform/typing-ahead";
import { threadMembersQueryOptions } from "@/renderer/threads/thread-queries";

type Session = Pick<AccountSession, "account" | "chat" | "signal">;

export type InviteState = ReturnType<typeof useInviteTarget>;

/** The thread that people are invited into. It outlives the dialog, which fades out with it. */
export function useInviteTarget(session: Session) {
  const queryClient = useQueryClient();
  const [target, setTarget] = useState<InviteTarget>();
  const [open, setOpen] = useState(false);
  useOnAbort(target?.signal, () => {
    setOpen(false);
    setTarget(undefined);
  });

  const show = useStableCallback((next: InviteTarget) => {
    setTarget(next);
    setOpen(true);
  });
  const beginOpening = useLateOpening();
  /** A name that is typed meanwhile is for the dialog. */
  async function showFound(finding: Promise<InviteTarget>, flow?: InvitationFlow): Promise<void> {
    const openLate = beginOpening();
    let opens = false;
    const callOff = typeToNextField(() => opens);
    try {
      const target = await finding;
      opens = openLate(() => show({ ...target, ...flow }));
    } finally {
      if (!opens) callOff();
    }
  }
  const finding = useRef<AbortController>(undefined);
  const openThreadInvitation = useStableCallback(async (threadId: string) => {
    finding.current?.abort();
    finding.current = new AbortController();
    const signal = AbortSignal.any([session.signal, finding.current.signal]);
    try {
      await showFound(findInvitationTarget({ session, queryClient }, threadId, signal));
    } catch (error) {
      if (!signal.aborted) throw error;
    }
  });
  const openCallInvitation = useStableCallback(async (threadId: string, flow: InvitationFlow) => {
    const signal = flow.signal ? AbortSignal.any([session.signal, flow.signal]) : session.signal;
    await showFound(findInvitationTarget({ session, queryClient }, threadId, signal, true), flow);
  });
  return { target, open, setOpen, show, openThreadInvitation, openCallInvitation };
}

type Needs = Readonly<{ session: Session; queryClient: QueryClient }>;

/** Rejects when nobody can be invited into the thread, or its call. */
async function findInvitationTarget(
  { session: { account, chat }, queryClient }: Needs,
  threadId: string,
  signal: AbortSignal,
  isForCall = false,
): Promise<InviteTarget> {
  const [thread, answer] = await Promise.all([
    chat.threads.thread(threadId, signal),
    queryClient.fetchQuery({ ...threadMembersQueryOptions(chat.threads, threadId), staleTime: ALWAYS_STALE }),
  ]);
  signal.throwIfAborted();
  const { kind, isArchived, callOnly, workspaceId } = thread;
  const memberIds = new Set(answer.members.map(({ id }) => id));
  const takesPeople = kind === "group" || kind === (isForCall ? "direct" : "private");
  if (isArchived || !takesPeople || !memberIds.has(account.profileId)) {
    throw new Error("Conversation is no longer available for invitations");
  }
  const target = { threadId, workspaceId, isGroup: kind === "group", memberIds };
  if (isForCall) return { ...target, call: callOnly ? "link" : kind === "direct" ? "new" : "continue" };
  if (callOnly) throw new Error("Standalone calls are shared by call link");
  return { ...target, title: threadDisplayTitle(thread, peopleNaming(answer), account.profileId) };
}
