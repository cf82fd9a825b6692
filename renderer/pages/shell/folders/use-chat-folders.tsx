import { type ReactNode, useCallback, useMemo, useState } from "react";
import type { Thread } from "@/renderer/chat/model/thread";
import { useOpenedOnDemand } from "@/renderer/design/foundation/on-demand/use-opened-on-demand";
import type { ChatFolder } from "@/renderer/platform/account/chat-folder";
import { onDemand } from "@/renderer/platform/on-demand";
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

const chatFoldersSheet = onDemand(() => import("./chat-folders-sheet"));

/** `threads` are the chats that a folder's editor offers. Nothing looks at them while it is closed. */
export function useChatFolders(session: FoldersSession, threads: readonly Thread[]): ChatFolders {
  const folders = useFolderList(session);
  const { reorder } = useChatFolderMutations(session);
  const [screen, setScreen] = useState<ChatFoldersScreen>();
  const sheet = useOpenedOnDemand(chatFoldersSheet, screen !== undefined, () => setScreen(undefined), {
    startsAtField: true,
  });
  const offered = screen?.kind === "edit" ? threads : undefined;

  const manage = useCallback(() => setScreen({ kind: "manage" }), []);
  const threadMenu = useCallback(
    (threadId: string) => (
      <ThreadFolderMenuItems
        session={session}
        threadId={threadId}
        onNewFolder={() => setScreen({ kind: "edit", threadId })}
      />
    ),
    [session],
  );

  return useMemo(() => {
    if (!folders) return {};
    const dialogs = sheet && (
      <sheet.ChatFoldersSheet
        {...{ session, folders, screen }}
        threads={offered}
        onScreenChange={setScreen}
      />
    );
    return { folders, reorder, manage, threadMenu, dialogs };
  }, [session, folders, reorder, manage, threadMenu, sheet, screen, offered]);
}
