import { type ReactNode, useMemo } from "react";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { useUpdateFailure } from "@/renderer/pages/window-context/commands/use-update-failure";
import type { Person } from "@/renderer/platform/people/person";
import type { ChatListSection } from "@/renderer/platform/settings/chat-list-layout";
import type { ChatListActions, ChatListRowActions } from "./chat-list-context";
import type { MessagesSection } from "./model/messages-section";
import type { MessageSearch } from "./model/search-rows";
import { createThreadChanges, type ThreadChangeNeeds } from "./model/thread-changes";
import type { ThreadLinkComponent } from "./model/thread-link";
import { type LeaveChat, useArchivedToast } from "./use-archived-toast";

export type ChatListCallbacks = Omit<ThreadChangeNeeds, "offerUndo" | "tellFailure"> &
  Readonly<{
    onArchived: LeaveChat;
    onRetry(): void;
    onRowVisible(threadId: string): void;
    onBlock?(person: Person): void;
    onReportGroup?(threadId: string): void;
    onDropFiles?(threadId: string, files: readonly File[]): void;
    onOpenInvitation?(threadId: string): void;
    onPrepare?(threadId: string): void;
    onAnswerCall?(threadId: string): void;
    onDeclineCall?(threadId: string): void;
    onToggleSection?(section: ChatListSection): void;
    onReorderFolders?(folderIds: readonly string[]): void;
    /** Rows call it while they render, so this one alone has to keep its identity. */
    threadFolderMenu?(threadId: string): ReactNode;
  }>;

type Inputs = ChatListCallbacks &
  Readonly<{
    Link: ThreadLinkComponent;
    messageSearch?: MessageSearch;
    messages?: MessagesSection;
    expand(): void;
  }>;

/** It changes only when an optional callback comes or goes, so no row is drawn again for its sake. */
export function useChatListRowActions(inputs: Inputs): ChatListActions {
  const tellArchived = useArchivedToast();
  const tellFailure = useUpdateFailure();
  const offerUndo: ThreadChangeNeeds["offerUndo"] = (threadIds, undo, title) =>
    tellArchived(threadIds, inputs.onArchived, undo, title);
  const current = { ...inputs, offerUndo, tellFailure };
  const latest = useStableCallback(() => current);

  const { Link, threadFolderMenu } = inputs;
  const canBlock = inputs.onBlock !== undefined;
  const canReport = inputs.onReportGroup !== undefined;
  const canDropFiles = inputs.onDropFiles !== undefined;
  const canReorderPins = inputs.onReorderPins !== undefined;
  const canReorderFolders = inputs.onReorderFolders !== undefined;

  return useMemo((): ChatListActions => {
    const { reorderPins, ...changes } = createThreadChanges(latest);
    const actions: ChatListRowActions = {
      ...changes,
      retry: () => latest().onRetry(),
      rowVisible: (threadId) => latest().onRowVisible(threadId),
      openPending: (threadId) => latest().onOpenInvitation?.(threadId),
      prepare: (threadId) => latest().onPrepare?.(threadId),
      answerCall: (threadId) => latest().onAnswerCall?.(threadId),
      declineCall: (threadId) => latest().onDeclineCall?.(threadId),
      loadMoreHits: () => latest().messageSearch?.loadMore(),
      retrySearch() {
        latest().messageSearch?.retry();
        latest().messages?.search?.retry();
      },
      loadMoreMessages: () => void latest().messages?.inbox.loadMore(),
      retryMessages: () => void latest().messages?.inbox.refresh(),
      leave: (threadId) => latest().onArchived(threadId),
      showAllChats: () => latest().expand(),
      toggleSection: (section) => latest().onToggleSection?.(section),
      ...(canBlock && { block: (person) => latest().onBlock?.(person) }),
      ...(canReport && { report: ({ id }) => latest().onReportGroup?.(id) }),
      ...(canDropFiles && { dropFiles: ({ id }, files) => latest().onDropFiles?.(id, files) }),
      ...(canReorderPins && { reorderPins }),
      ...(canReorderFolders && { reorderFolders: (folderIds) => latest().onReorderFolders?.(folderIds) }),
    };
    return { actions, meta: { Link, threadFolderMenu } };
  }, [latest, Link, canBlock, canReport, canDropFiles, canReorderPins, canReorderFolders, threadFolderMenu]);
}
