import { useParams, useRouter } from "@tanstack/react-router";
import { useMemo } from "react";

export type WorkspaceNavigation = Readonly<{
  openThread(threadId: string, messageId?: string): Promise<void>;
  /**
   * Gives what opens a thread that is still being made. Only the latest does, and whoever has gone elsewhere
   * meanwhile stays there.
   */
  threadOpener(): (threadId: string) => Promise<void>;
  /** Goes home when this is the open thread, as after archiving it. */
  leaveIfOpen(threadId: string): Promise<void>;
}>;

/** The same object for the window's life. */
export function useWorkspaceNavigation(): WorkspaceNavigation {
  const router = useRouter();
  return useMemo(() => {
    const openThread: WorkspaceNavigation["openThread"] = (threadId, messageId) =>
      router.navigate({
        to: "/threads/$threadId",
        params: { threadId },
        search: messageId ? { message: messageId } : {},
      });
    // A screen that is still loading counts, and not the one that shows until then.
    const currentPath = () => router.latestLocation.pathname;
    let latestOpener: unknown;
    return {
      openThread,
      threadOpener() {
        const path = currentPath();
        const open = async (threadId: string) => {
          if (open === latestOpener && currentPath() === path) await openThread(threadId);
        };
        latestOpener = open;
        return open;
      },
      async leaveIfOpen(threadId) {
        const { pathname } = router.buildLocation({ to: "/threads/$threadId", params: { threadId } });
        if (currentPath() === pathname) await router.navigate({ to: "/" });
      },
    };
  }, [router]);
}

export function useOpenThreadId(): string | undefined {
  return useParams({ strict: false, select: ({ threadId }) => threadId });
}
