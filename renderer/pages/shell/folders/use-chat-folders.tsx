import { lazy, type ReactNode, Suspense, startTransition, useCallback, useMemo, useState } from "react";
import type { Thread } from "@/renderer/chat/model/thread";
import { useHasBeenTrue } from "@/renderer/design/foundation/hooks/use-has-been-true";
import type { ChatFolder } from "@/renderer/platform/account/chat-folder";
import type { ChatFoldersScreen } from "./chat-folders-sheet";
import type { FoldersSession } from "./folders-session";
import { ThreadFolderMenuItems } from "./thread-folder-menu-items";
import { useChatFolderMutations } from "./use-chat-folder-mutations";
import { useFolderList } from "./use-folder-list";

/** Empty until the account's folders are known. The functions then keep their identity. */
export type ChatFolders = Readonly<{
  folders?: readonly ChatFolder[];
  reorder?(folderIds: readonly string[]): void;
  manage?(): void;
  /** The items of a row's folder submenu. They follow the folders by themselves, so the element may be kept. */
  threadMenu?(threadId: string): ReactNode;
  dialogs?: ReactNode;
}>;

const ChatFoldersSheet = lazy(async () => ({
  default: (await import("./chat-folders-sheet")).ChatFoldersSheet,
}));

/** `threads` are the chats that a folder's editor offers. Nothing looks at them while it is closed. */
export function useChatFolders(session: FoldersSession, threads: readonly Thread[]): ChatFolders {
  const folders = useFolderList(session);
  const { reorder } = useChatFolderMutations(session);
  const [screen, setScreen] = useState<ChatFoldersScreen>();
  const hasOpened = useHasBeenTrue(screen !== undefined);
  const offered = screen?.kind === "edit" ? threads : undefined;

  // As a transition, the sheet shows as soon as its code is there. React holds back what replaces a fallback.
  const open = useCallback((next: ChatFoldersScreen) => startTransition(() => setScreen(next)), []);
  const manage = useCallback(() => open({ kind: "manage" }), [open]);
  const threadMenu = useCallback(
    (threadId: string) => (
      <ThreadFolderMenuItems
        session={session}
        threadId={threadId}
        onNewFolder={() => open({ kind: "edit", threadId })}
      />
    ),
    [session, open],
  );

  return useMemo(() => {
    if (!folders) return {};
    const dialogs = (
      <Suspense>
        {hasOpened && (
          <ChatFoldersSheet {...{ session, folders, screen }} threads={offered} onScreenChange={setScreen} />
        )}
      </Suspense>
    );
    return { folders, reorder, manage, threadMenu, dialogs };
  }, [session, folders, reorder, manage, threadMenu, hasOpened, screen, offered]);
}
