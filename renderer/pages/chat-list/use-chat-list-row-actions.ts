import { type ReactNode, useMemo, useState } from "react";
import { useForwarding } from "@/renderer/design/foundation/hooks/use-forwarding";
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
  const { Link, threadFolderMenu, messageSearch, messages, onReportGroup, onDropFiles } = inputs;
  const tellArchived = useArchivedToast();
  const tellFailure = useUpdateFailure();
  const offerUndo: ThreadChangeNeeds["offerUndo"] = (threadIds, undo, title) =>
    tellArchived(threadIds, inputs.onArchived, undo, title);
  // An undo may run long after the render that offered it.
  const latest = useStableCallback(() => ({ ...inputs, offerUndo, tellFailure }));
  const [{ reorderPins, ...changes }] = useState(() => createThreadChanges(latest));

  const actions = useForwarding<ChatListRowActions>({
    ...changes,
    retry: inputs.onRetry,
    rowVisible: inputs.onRowVisible,
    openPending: (threadId) => inputs.onOpenInvitation?.(threadId),
    prepare: (threadId) => inputs.onPrepare?.(threadId),
    answerCall: (threadId) => inputs.onAnswerCall?.(threadId),
    declineCall: (threadId) => inputs.onDeclineCall?.(threadId),
    loadMoreHits: () => messageSearch?.loadMore(),
    retrySearch() {
      messageSearch?.retry();
      messages?.search?.retry();
    },
    loadMoreMessages: () => void messages?.inbox.loadMore(),
    retryMessages: () => void messages?.inbox.refresh(),
    leave: inputs.onArchived,
    showAllChats: inputs.expand,
    toggleSection: (section) => inputs.onToggleSection?.(section),
    block: inputs.onBlock,
    report: onReportGroup && (({ id }) => onReportGroup(id)),
    dropFiles: onDropFiles && (({ id }, files) => onDropFiles(id, files)),
    reorderPins: inputs.onReorderPins && reorderPins,
    reorderFolders: inputs.onReorderFolders,
  });
  return useMemo(() => ({ actions, meta: { Link, threadFolderMenu } }), [actions, Link, threadFolderMenu]);
}
