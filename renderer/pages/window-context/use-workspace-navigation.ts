import { useLocation, useParams, useRouter } from "@tanstack/react-router";
import { useMemo } from "react";
import { useLateOpening } from "@/renderer/design/foundation/notices/use-late-opening";
import { leadTypingTo, typeAhead } from "@/renderer/platform/typing-ahead";
import { messagesChatIdOfRow, messagesRowId } from "@/renderer/threads/messages-row-id";
import { goBack } from "./go-back";

/** A thread's id may also be that of a Messages chat's row. */
export type WorkspaceNavigation = Readonly<{
  openThread(threadId: string, messageId?: string): Promise<void>;
  /** Opens the thread where its news begins, and beside it the replies that this message is folded into. */
  openNews(threadId: string, messageId: string): Promise<void>;
  /** Opens the thread with one of its apps. */
  openApp(threadId: string, appId: string): Promise<void>;
  /** Leads into a workspace, or to the person's invitation to it. */
  openWorkspace(workspaceId: string): Promise<void>;
  /** Gives what opens a thread that the person has to wait for, as `useLateOpening` does. */
  threadOpener(): ThreadOpener;
  /**
   * Goes home when this is the open thread, as after archiving it. For an "Undo", it gives what opens the thread again if the
   * person is still where that led them.
   */
  leaveIfOpen(threadId: string): Promise<() => void>;
  /** Goes back to where the person was when this is the open thread, as after declining the invitation to it. */
  goBackIfOpen(threadId: string): Promise<void>;
  /** Opens the page, or goes back to where the person came from. */
  togglePage(page: TogglePage): void;
}>;

/**
 * False when the person has gone on, whom a toast leads to the thread. Until then what they type is for the thread, so the
 * opener belongs to a scope (`using`), which also ends when there is none to open.
 */
export type ThreadOpener = ((threadId: string, at?: "end") => boolean) & Disposable;

/** Pages that the person looks into from wherever they are. */
export type TogglePage = "/widgets" | "/explore";

/** The same object for the window's life. */
export function useWorkspaceNavigation(): WorkspaceNavigation {
  const router = useRouter();
  const beginOpening = useLateOpening();
  return useMemo(() => {
    const openAt = (
      threadId: string,
      search: Readonly<{ message?: string; news?: string; end?: boolean }>,
    ) => {
      // No field will come to take the focus.
      if (isOpen(threadId)) leadTypingTo(threadId);
      // Back leads to where they were, and news is where they are.
      const replace = search.news !== undefined && isOpen(threadId);
      return router.navigate({ ...placeOf(threadId), search, replace });
    };
    const openThread: WorkspaceNavigation["openThread"] = (threadId, messageId) =>
      openAt(threadId, { message: messageId });
    // A screen that is still loading counts, and not the one that shows until then.
    const currentPath = () => router.latestLocation.pathname;
    /** It stays the same when the client leads on from home to a chat. */
    const entryKey = () => {
      router.history.flush();
      return navigation.currentEntry?.key;
    };
    const isOpen = (threadId: string) => router.buildLocation(placeOf(threadId)).pathname === currentPath();
    return {
      openThread,
      openNews: (threadId, messageId) =>
        openAt(threadId, messagesChatIdOfRow(threadId) === undefined ? { news: messageId } : {}),
      openApp: (threadId, appId) =>
        router.navigate({ to: "/threads/$threadId", params: { threadId }, search: { app: appId } }),
      openWorkspace: (workspaceId) =>
        router.navigate({ to: "/workspace/$workspaceId", params: { workspaceId } }),
      threadOpener() {
        const path = currentPath();
        const openLate = beginOpening(() => currentPath() !== path);
        const ahead = typeAhead();
        const open = (threadId: string, at?: "end") => {
          if (isOpen(threadId)) {
            ahead.leadTo(threadId);
            // It may lie under something, or stand elsewhere than at its news. Whoever came here meanwhile knows that.
            if (currentPath() === path) void router.navigate(placeOf(threadId));
            return true;
          }
          return openLate(() => {
            ahead.leadTo(threadId);
            void openAt(threadId, at === "end" ? { end: true } : {});
          });
        };
        return Object.assign(open, { [Symbol.dispose]: ahead[Symbol.dispose] });
      },
      async leaveIfOpen(threadId) {
        if (!isOpen(threadId)) return () => {};
        const isHome = router.navigate({ to: "/" });
        const home = entryKey();
        await isHome;
        return () => {
          if (entryKey() === home) void openThread(threadId);
        };
      },
      async goBackIfOpen(threadId) {
        if (isOpen(threadId)) await goBack(router);
      },
      togglePage(page) {
        void (currentPath() === page ? goBack(router) : router.navigate({ to: page }));
      },
    };
  }, [router, beginOpening]);
}

/** The chats of the computer's own Messages have a page of their own. */
function placeOf(threadId: string) {
  const chatId = messagesChatIdOfRow(threadId);
  return chatId === undefined
    ? ({ to: "/threads/$threadId", params: { threadId } } as const)
    : ({ to: "/messages/$chatId", params: { chatId } } as const);
}

export function useOpenThreadId(): string | undefined {
  return useParams({ strict: false, select: ({ threadId }) => threadId });
}

/** The open chat's row in the list, which may be one of the computer's own Messages. */
export function useOpenRowId(): string | undefined {
  return useParams({
    strict: false,
    select: ({ threadId, chatId }) => threadId ?? (chatId === undefined ? undefined : messagesRowId(chatId)),
  });
}

/** Also while it still loads, as for the button that opened it. */
export function useIsPageOpen(page: TogglePage): boolean {
  return useLocation({ select: ({ pathname }) => pathname === page });
}
