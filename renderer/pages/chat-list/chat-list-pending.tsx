/*
 * Lists what awaits the person's answer above the chats, in two layers. The outer component reads
 * the context that changes with every event of the list and passes on four plain values. The inner
 * one is memoized and takes its callbacks from the steadier actions context, so events that leave
 * those values alone don't render the rows again.
 */
import { memo } from "react";
import { isListSettled } from "@/renderer/chat/threads/list-reader";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { SCROLL_FADE_STYLES } from "@/renderer/design/foundation/styles/style-sets";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { ChatListActionsContext, ChatListContext, useChatListPart } from "./chat-list-context";
import styles from "./chat-list-pending.module.css";
import type { ChatListDensity } from "./model/chat-list-row";
import { type PendingEntry, pendingEntryKey, pendingThreadId } from "./model/pending-entries";
import { useSectionMotion } from "./motion/use-section-motion";
import { PendingChatRow } from "./rows/pending-chat-row";
import sectionStyles from "./top-section.module.css";

/** The invitations and chats that wait for the person's yes, above the list. */
export function ChatListPending({ density }: Readonly<{ density: ChatListDensity }>) {
  const { list, needle, pendingMatches, currentUserId } = useChatListPart(ChatListContext);
  // Until the list has settled nothing is mounted at all, unlike the empty section that stays in
  // place afterwards.
  if (!isListSettled(list)) return null;
  return (
    <PendingSection
      entries={pendingMatches}
      isSearch={needle !== ""}
      currentUserId={currentUserId}
      density={density}
    />
  );
}

type SectionProps = Readonly<{
  /**
   * Has to keep its identity while nothing changes, or the memo below has no effect.
   */
  entries: readonly PendingEntry[];
  isSearch: boolean;
  currentUserId: string;
  density: ChatListDensity;
}>;

// It stays while it is empty, so that it can grow with its first row and shrink after its last.
const PendingSection = memo(function PendingSection({
  entries,
  isSearch,
  currentUserId,
  density,
}: SectionProps) {
  const { actions, meta } = useChatListPart(ChatListActionsContext);
  // Joins the keys into one string, which compares equal between renders as long as the same
  // entries stand in the same order; a new array wouldn't. A search passes undefined, so rows that
  // come and go with typing aren't reported as changes to the entries.
  const motion = useSectionMotion(isSearch ? undefined : entries.map(pendingEntryKey).join("\n"));
  // Undefined without entries, which drops the heading, the rows and the accessible name together
  // and leaves the bare section.
  const label = entries.length > 0 ? rendererCopy["chat_list.pending"] : undefined;
  return (
    <section ref={motion} className={sectionStyles.section} data-density={density} aria-label={label}>
      {label && density !== "orb" && (
        <div className={sectionStyles.heading} aria-hidden>
          {label}
        </div>
      )}
      {label && (
        <div className={classNames(styles.rows, SCROLL_FADE_STYLES.vertical)}>
          {entries.map((entry) => (
            <PendingChatRow
              key={pendingEntryKey(entry)}
              entry={entry}
              currentUserId={currentUserId}
              density={density}
              Link={meta.Link}
              onOpen={() => actions.openPending(pendingThreadId(entry))}
              onPrepare={() => actions.prepare(pendingThreadId(entry))}
            />
          ))}
        </div>
      )}
    </section>
  );
});
