import { type QueryClient, useQueryClient } from "@tanstack/react-query";
import { useRef, useState } from "react";
import type { AccountSession } from "@/renderer/account/account-session";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import type { InviteTarget } from "@/renderer/pages/window/invitations";
import { useOnAbort } from "@/renderer/pages/window/use-on-abort";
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
  const finding = useRef<AbortController>(undefined);
  const openThreadInvitation = useStableCallback(async (threadId: string) => {
    finding.current?.abort();
    finding.current = new AbortController();
    const signal = AbortSignal.any([session.signal, finding.current.signal]);
    try {
      await openInvitationTarget({ session, queryClient, show }, threadId, signal);
    } catch (error) {
      if (!signal.aborted) throw error;
    }
  });
  return { target, open, setOpen, show, openThreadInvitation };
}

type Needs = Readonly<{ session: Session; queryClient: QueryClient; show(target: InviteTarget): void }>;

/** Rejects when nobody can be invited into the thread. */
async function openInvitationTarget(
  { session: { account, chat }, queryClient, show }: Needs,
  threadId: string,
  signal: AbortSignal,
): Promise<void> {
  const [thread, { members }] = await Promise.all([
    chat.threads.thread(threadId, signal),
    queryClient.fetchQuery({ ...threadMembersQueryOptions(chat.threads, threadId), staleTime: 0 }),
  ]);
  signal.throwIfAborted();
  const { kind, isArchived, callOnly, workspaceId } = thread;
  const memberIds = new Set(members.map(({ id }) => id));
  if (isArchived || (kind !== "group" && kind !== "private") || !memberIds.has(account.profileId)) {
    throw new Error("Conversation is no longer available for invitations");
  }
  if (callOnly) throw new Error("Standalone calls are shared by call link");
  show({ threadId, workspaceId, isGroup: kind === "group", memberIds });
}
