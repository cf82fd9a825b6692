import { useId } from "react";
import type { SortableHandle } from "@/renderer/design/composites/layout/sortable-item";
import { CountBadge } from "@/renderer/design/composites/status/count-badge";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { ChevronDownIcon, ChevronForwardIcon } from "@/renderer/design/foundation/icons/icons";
import { ChatListActionsContext, useChatListPart } from "@/renderer/pages/chat-list/chat-list-context";
import { chatListRowKey, type SectionLabelRow } from "@/renderer/pages/chat-list/model/chat-list-row";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./chat-list-rows.module.css";

type Props = Readonly<{ entry: SectionLabelRow; tabIndex: number; reorder?: SortableHandle }>;

export function ChatListSectionHeading({ entry, tabIndex, reorder }: Props) {
  const { toggleSection } = useChatListPart(ChatListActionsContext).actions;
  const { section, title, collapsed, unread } = entry;
  const hidesUnread = collapsed && unread > 0;
  const unreadText = rendererCopy["threads.unread_count"]({ count: unread });
  const unreadId = useId();

  return (
    <h2 className={styles.section}>
      <Button
        {...reorder?.listeners}
        ref={reorder?.ref}
        variant="tertiary"
        size="small"
        className={styles.toggle}
        tabIndex={tabIndex}
        data-row-key={chatListRowKey(entry)}
        aria-expanded={!collapsed}
        // `aria-description` would be ignored beside the handle's instructions.
        aria-describedby={
          [hidesUnread && unreadId, reorder?.describedBy].filter(Boolean).join(" ") || undefined
        }
        onClick={(event) => {
          // The release that ends a drag.
          if (!event.defaultPrevented) toggleSection(section);
        }}
        trailing={
          <>
            {unread > 0 && <CountBadge count={unread} variant="quiet" className={styles.count} />}
            <span className={styles.chevron}>
              {collapsed ? <ChevronForwardIcon size={12} /> : <ChevronDownIcon size={12} />}
            </span>
          </>
        }
      >
        <bdi>{title}</bdi>
      </Button>
      {hidesUnread && (
        <span id={unreadId} hidden>
          {unreadText}
        </span>
      )}
    </h2>
  );
}
