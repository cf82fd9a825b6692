/*
 * Lets cards show a thread and, where the viewer has an open invitation to it, join it. Every card
 * reads the same query of received invitations and picks its own thread's from it. A failed join
 * refetches that query, so the card's offer follows the list.
 */
import { useQuery } from "@tanstack/react-query";
import { useMemo } from "react";
import type { SharedThreadHost } from "@/renderer/cards/threads/shared-thread-cards";
import { invalidateAndRefetch } from "@/renderer/platform/query/invalidate-and-refetch";
import { useOptionalStore } from "@/renderer/platform/state/use-store";
import { receivedInvitationsQueryOptions } from "@/renderer/threads/thread-queries";
import type { CardHost } from "./build-workspace-pane-services";

/** Threads that the assistant has made, and the viewer's invitations to them. */
export function sharedThreadsOf({ session, onOpenThread, useOpenInvitation }: CardHost): SharedThreadHost {
  const { chat, queryClient } = session;
  const { threads } = chat;
  const receivedQuery = receivedInvitationsQueryOptions(threads);

  return {
    useThread(threadId) {
      // Cards may have no thread id yet. The hooks still run in the same order, with no row to
      // read.
      const row = useMemo(() => (threadId ? threads.row(threadId) : undefined), [threadId, threads.row]);
      return useOptionalStore(row)?.thread;
    },
    useInvitation(threadId) {
      const { data } = useQuery({ ...receivedQuery, enabled: threadId !== undefined });
      // The expiry is compared at render, so an invitation that runs out while its card is shown
      // stays until the next render.
      const invitation = data?.find(
        (each) =>
          each.threadId === threadId &&
          each.status === "pending" &&
          each.token !== "" &&
          each.expiresAt.getTime() > Date.now(),
      );
      if (!threadId || !invitation) return undefined;
      const { threadTitle, coverImageUrl, mainColor } = invitation;
      return {
        title: threadTitle,
        coverImageUrl,
        mainColor,
        async join() {
          const { kind } = await threads.acceptInvitation(invitation);
          // Any other outcome means that the list held here is out of date. It is refetched
          // without waiting, and the throw tells the card at once. If `acceptInvitation` itself
          // rejects, that error passes through and nothing is refetched.
          if (kind === "joined") return;
          void invalidateAndRefetch(queryClient, receivedQuery);
          throw new Error("The invitation is no longer available");
        },
      };
    },
    useOpenThread: () => onOpenThread,
    useOpenInvitation,
  };
}
