import { type QueryClient, useQueryClient } from "@tanstack/react-query";
import { useRef, useState } from "react";
import type { AccountSession } from "@/renderer/account/account-session";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { useLateOpening } from "@/renderer/design/foundation/notices/use-late-opening";
import type { InvitationFlow, InviteTarget } from "@/renderer/pages/window-context/invitations";
import { useOnAbort } from "@/renderer/pages/window-context/use-on-abort";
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
  const finding = useRef<AbortController>(undefined);
  const openThreadInvitation = useStableCallback(async (threadId: string) => {
    finding.current?.abort();
    finding.current = new AbortController();
    const signal = AbortSignal.any([session.signal, finding.current.signal]);
    const openLate = beginOpening();
    try {
      const target = await findInvitationTarget({ session, queryClient }, threadId, signal);
      openLate(() => show(target));
    } catch (error) {
      if (!signal.aborted) throw error;
    }
  });
  const openCallInvitation = useStableCallback(async (threadId: string, flow: InvitationFlow) => {
    const signal = flow.signal ? AbortSignal.any([session.signal, flow.signal]) : session.signal;
    const openLate = beginOpening();
    const target = await findInvitationTarget({ session, queryClient }, threadId, signal, true);
    openLate(() => show({ ...target, ...flow }));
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
  const [thread, { members }] = await Promise.all([
    chat.threads.thread(threadId, signal),
    queryClient.fetchQuery({ ...threadMembersQueryOptions(chat.threads, threadId), staleTime: 0 }),
  ]);
  signal.throwIfAborted();
  const { kind, isArchived, callOnly, workspaceId } = thread;
  const memberIds = new Set(members.map(({ id }) => id));
  const takesPeople = kind === "group" || kind === (isForCall ? "direct" : "private");
  if (isArchived || !takesPeople || !memberIds.has(account.profileId)) {
    throw new Error("Conversation is no longer available for invitations");
  }
  const target = { threadId, workspaceId, isGroup: kind === "group", memberIds };
  if (isForCall) return { ...target, call: callOnly ? "link" : kind === "direct" ? "new" : "continue" };
  if (callOnly) throw new Error("Standalone calls are shared by call link");
  return target;
}
