/*
 * Draws a found message as a row that links to that message in its chat. The heading has the
 * chat's title and the message's time; below it come the author, if there is one, and the excerpt
 * with its matches marked. The picture is the chat's own when the caller has the thread, and is
 * otherwise made from the hit.
 */
import { fullNameOf } from "@/renderer/chat/model/person-names";
import type { SearchHit } from "@/renderer/chat/model/search";
import type { Thread } from "@/renderer/chat/model/thread";
import { useHoverPrefetch } from "@/renderer/design/foundation/hooks/use-hover-prefetch";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { FOCUS_RINGS } from "@/renderer/design/foundation/styles/style-sets";
import { SIZES } from "@/renderer/design/foundation/tokens/tokens";
import { messageRowKey } from "@/renderer/pages/chat-list/model/chat-list-row";
import type { ThreadLinkComponent } from "@/renderer/pages/chat-list/model/thread-link";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { Person } from "@/renderer/platform/people/person";
import { ThreadCover } from "@/renderer/threads/members/thread-participants-avatar";
import { ThreadAvatar } from "@/renderer/threads/thread-avatar";
import { ChatListTime } from "./chat-list-time";
import styles from "./message-hit-row.module.css";
import rowStyles from "./row.module.css";
import { RowLine } from "./row-line";
import { rowLinkProps } from "./row-link-props";

type Props = Readonly<{
  hit: SearchHit;
  title: string;
  /** When it is in the list. */
  thread?: Thread;
  /**
   * Used to name the author and to draw the thread's picture. May be empty.
   */
  participants: readonly Person[];
  currentUserId: string;
  Link: ThreadLinkComponent;
  tabIndex: number;
  /**
   * Handed to the hover prefetch, to get the chat ready before it is opened.
   */
  onPrepare?(): void;
}>;

/** A message that the search found. */
export function MessageHitRow({
  hit,
  title,
  thread,
  participants,
  currentUserId,
  Link,
  tabIndex,
  onPrepare,
}: Props) {
  const prefetch = useHoverPrefetch(onPrepare);
  // The assistant's name wins even if the hit has an author. With neither, this is undefined and
  // the line is left out.
  const author = hit.isAssistant
    ? rendererCopy["chat.agent.name"]
    : hit.author && fullNameOf(hit.author, participants);
  // For a chat without a thread the cover gets the hit's own fields, with `id` set to the chat's
  // id. `rowLinkProps` is called without a callback, so a plain click just follows the link.
  return (
    <Link
      {...rowLinkProps()}
      {...prefetch}
      threadId={hit.threadId}
      messageId={hit.messageId}
      tabIndex={tabIndex}
      className={classNames(rowStyles.row, FOCUS_RINGS.inside)}
      data-row-key={messageRowKey(hit)}
    >
      <span className={classNames(rowStyles.picture, styles.picture)}>
        {thread ? (
          <ThreadAvatar thread={thread} participants={participants} currentUserId={currentUserId} />
        ) : (
          <ThreadCover thread={{ ...hit, id: hit.threadId }} size={SIZES.list} />
        )}
      </span>
      <span className={styles.text}>
        <span className={styles.heading}>
          <RowLine className={styles.title}>{title}</RowLine>
          <ChatListTime since={hit.createdAt} />
        </span>
        {author && <RowLine className={styles.author}>{author}</RowLine>}
        <span className={styles.excerpt} dir="auto">
          {hit.snippet.map(({ text, highlighted }, index) => {
            // A `mark` tells the match apart by its element and not by style alone. Each run of
            // white space becomes one space, so "The \n\n early " reads "The early ", and as the
            // text is a React child, markup in it shows as typed.
            const Part = highlighted ? "mark" : "span";
            // biome-ignore lint/suspicious/noArrayIndexKey: a part is nothing but its place in the excerpt
            return <Part key={index}>{text.replace(/\s+/g, " ")}</Part>;
          })}
        </span>
      </span>
    </Link>
  );
}
