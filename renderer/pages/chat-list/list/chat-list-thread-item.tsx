import { use, useMemo } from "react";
import type { SortableHandle } from "@/renderer/design/composites/layout/sortable-item";
import { ChatListActionsContext, useChatListPart } from "@/renderer/pages/chat-list/chat-list-context";
import type { ChatListDensity, ThreadRow } from "@/renderer/pages/chat-list/model/chat-list-row";
import type { ThreadRowActions } from "@/renderer/pages/chat-list/rows/thread-row-actions";
import { ThreadRowFrame } from "@/renderer/pages/chat-list/rows/thread-row-frame";
import { BulkSelectionMenu } from "./bulk-selection-menu";
import { SelectedRowsContext } from "./use-chat-list-selection";

type Props = Readonly<{
  item: ThreadRow;
  density: ChatListDensity;
  currentUserId: string;
  tabbable: boolean;
  reorder?: SortableHandle;
}>;

export function ChatListThreadItem({ item, tabbable, ...frame }: Props) {
  const { actions, meta } = useChatListPart(ChatListActionsContext);
  const selection = use(SelectedRowsContext);
  const { thread } = item;
  const isSelected = selection.has(thread.id);

  const bound = useMemo((): ThreadRowActions => {
    const { block, report, dropFiles } = actions;
    return {
      // One that was archived as a request still is one.
      onMarkRead: thread.isPending ? undefined : () => actions.markRead(thread),
      onMarkUnread: () => actions.markUnread(thread),
      onTogglePin: () => actions.togglePin(thread),
      onToggleMute: () => actions.toggleMute(thread),
      onArchive: () => actions.archive(thread),
      onBlock: block,
      onReport: report && (() => report(thread)),
      onDropFiles: dropFiles && ((files) => dropFiles(thread, files)),
      onPrepare: () => actions.prepare(thread.id),
      onAnswerCall: () => actions.answerCall(thread.id),
      onDeclineCall: () => actions.declineCall(thread.id),
      folderMenu: meta.threadFolderMenu?.(thread.id),
    };
  }, [actions, meta, thread]);

  return (
    <ThreadRowFrame
      // In the rail the link is another element, and an open menu would give the focus back to the old one.
      key={String(frame.density === "orb")}
      {...frame}
      row={item}
      actions={bound}
      Link={meta.Link}
      tabIndex={tabbable ? 0 : -1}
      selected={selection.size > 0 ? isSelected : undefined}
      menu={isSelected && selection.size > 1 ? <BulkSelectionMenu items={selection} /> : undefined}
    />
  );
}
