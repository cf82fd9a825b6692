import type { SortableHandle } from "@/renderer/design/composites/layout/sortable-item";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { LoadingDots } from "@/renderer/design/foundation/content/loading-dots";
import { ChatListActionsContext, useChatListPart } from "@/renderer/pages/chat-list/chat-list-context";
import type { ChatListDensity, ChatListRow } from "@/renderer/pages/chat-list/model/chat-list-row";
import { MessageHitRow } from "@/renderer/pages/chat-list/rows/message-hit-row";
import { MessagesChatRow, MessagesHitRow } from "@/renderer/pages/chat-list/rows/messages-rows";
import { PublicChatRow } from "@/renderer/pages/chat-list/rows/public-chat-row";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./chat-list-rows.module.css";
import { ChatListSectionHeading } from "./chat-list-section-heading";
import { ChatListThreadItem } from "./chat-list-thread-item";

type Props = Readonly<{
  entry: ChatListRow;
  density: ChatListDensity;
  currentUserId: string;
  /** It holds the list's one tab stop. */
  tabbable: boolean;
  reorder?: SortableHandle;
}>;

export function ChatListRowView({ entry, ...row }: Props) {
  const { actions, meta } = useChatListPart(ChatListActionsContext);
  const tabIndex = row.tabbable ? 0 : -1;
  const control = { size: "small", tabIndex, "data-row-key": entry.kind } as const;

  switch (entry.kind) {
    case "thread":
      return <ChatListThreadItem item={entry} {...row} />;
    case "messages":
      return <MessagesChatRow entry={entry} density={row.density} tabIndex={tabIndex} />;
    case "messagesHit":
      return <MessagesHitRow hit={entry.hit} tabIndex={tabIndex} />;
    case "messagesMore":
      return (
        <Button
          {...control}
          variant="tertiary"
          className={styles.more}
          onClick={() => actions.loadMoreMessages()}
        >
          {rendererCopy["messages_inbox.more_chats"]}
        </Button>
      );
    case "public":
      return <PublicChatRow chat={entry.chat} Link={entry.Link} density={row.density} tabIndex={tabIndex} />;
    case "hit":
      return (
        <MessageHitRow
          hit={entry.hit}
          title={entry.title}
          thread={entry.thread}
          participants={entry.participants}
          currentUserId={row.currentUserId}
          Link={meta.Link}
          tabIndex={tabIndex}
          onPrepare={() => actions.prepare(entry.hit.threadId)}
        />
      );
    case "sectionLabel":
      return <ChatListSectionHeading entry={entry} tabIndex={tabIndex} reorder={row.reorder} />;
    case "chatsLabel":
      return <h2 className={styles.label}>{rendererCopy["chat_list.label"]}</h2>;
    case "messagesLabel":
      return <h2 className={styles.label}>{rendererCopy["threads.search.messages"]}</h2>;
    case "showAllChats":
      return (
        <Button
          {...control}
          variant="tertiary"
          className={styles.more}
          onClick={() => actions.showAllChats()}
        >
          {rendererCopy["threads.search.all_chats"]}
        </Button>
      );
    case "searching":
      return (
        <output className={styles.note}>
          <LoadingDots />
        </output>
      );
    case "searchFailed":
      return (
        <div className={styles.note}>
          <span role="alert">{rendererCopy["threads.search.failed"]}</span>
          <Button {...control} variant="secondary" onClick={() => actions.retrySearch()}>
            {rendererCopy["common.action.retry"]}
          </Button>
        </div>
      );
    case "searchEmpty":
      return <output className={styles.note}>{rendererCopy["threads.search.messages_empty"]}</output>;
    case "searchElsewhere":
      return <output className={styles.note}>{rendererCopy["threads.search.messages_elsewhere"]}</output>;
  }
}
