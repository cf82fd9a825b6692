import { useParams, useRouter } from "@tanstack/react-router";
import { useMemo } from "react";

export type WorkspaceNavigation = Readonly<{
  openThread(threadId: string, messageId?: string): Promise<void>;
  /** Goes home when this is the open thread, as after archiving it. */
  leaveIfOpen(threadId: string): Promise<void>;
}>;

/** The same object for the window's life. */
export function useWorkspaceNavigation(): WorkspaceNavigation {
  const router = useRouter();
  return useMemo(
    () => ({
      openThread: (threadId, messageId) =>
        router.navigate({
          to: "/threads/$threadId",
          params: { threadId },
          search: messageId ? { message: messageId } : {},
        }),
      async leaveIfOpen(threadId) {
        const { pathname } = router.buildLocation({ to: "/threads/$threadId", params: { threadId } });
        // A screen that is still loading counts, and not the one that shows until then.
        if (router.latestLocation.pathname === pathname) await router.navigate({ to: "/" });
      },
    }),
    [router],
  );
}

export function useOpenThreadId(): string | undefined {
  return useParams({ strict: false, select: ({ threadId }) => threadId });
}
