/*
 * Wraps archiving and leaving in two mutations and reduces their states to one name and one flag.
 * Both hand `leaveIfOpen` to the call that does the work, pass its promise through `tellLate`, and
 * run `onEnded` only on success.
 */
import { useMutation } from "@tanstack/react-query";
import { useRouteContext } from "@tanstack/react-router";
import { useLateFailure } from "@/renderer/pages/chat-details/use-late-failure";
import { useArchiveThread } from "@/renderer/pages/chat-list/use-archive-thread";
import { useWorkspaceNavigation } from "@/renderer/pages/window-context/use-workspace-navigation";
import { leaveThreadAndRefresh } from "@/renderer/threads/leave-thread-and-refresh";

export type ThreadEnding = Readonly<{
  archive(): void;
  leave(): void;
  /**
   * Archiving is named first should both be pending.
   */
  running: "archive" | "leave" | undefined;
  /**
   * True while the latest attempt of either stands as failed. Trying the same one again clears its
   * part, but starting the other doesn't.
   */
  failed: boolean;
}>;

/** The ways in which a chat leaves the viewer's list. `onEnded` runs when one has worked. */
export function useThreadEnding(threadId: string, onEnded: () => void): ThreadEnding {
  const { session } = useRouteContext({ from: "/_account" });
  const { leaveIfOpen } = useWorkspaceNavigation();
  const tellLate = useLateFailure();
  const archiveThread = useArchiveThread(session, leaveIfOpen);
  const archive = useMutation({
    mutationFn: () => tellLate(archiveThread(threadId)),
    onSuccess: onEnded,
  });
  const leave = useMutation({
    mutationFn: () => tellLate(leaveThreadAndRefresh(session.chat.threads, threadId, leaveIfOpen)),
    onSuccess: onEnded,
  });
  return {
    archive: archive.mutate,
    leave: leave.mutate,
    running: archive.isPending ? "archive" : leave.isPending ? "leave" : undefined,
    failed: archive.isError || leave.isError,
  };
}
