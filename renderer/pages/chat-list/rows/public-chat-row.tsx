/*
 * Shows a public chat as a row with a cover and a title, and with no actions. The same text serves
 * the row and the card that `ThreadRowLink` is given.
 */
import { threadDisplayTitle } from "@/renderer/chat/model/thread-names";
import { VISUALLY_HIDDEN_STYLE } from "@/renderer/design/foundation/styles/style-sets";
import type { ChatListDensity, PublicChat } from "@/renderer/pages/chat-list/model/chat-list-row";
import { ROW_METRICS } from "@/renderer/pages/chat-list/model/row-metrics";
import type { ThreadLinkComponent } from "@/renderer/pages/chat-list/model/thread-link";
import { ThreadCover } from "@/renderer/threads/members/thread-participants-avatar";
import { ChatListRowText } from "./chat-list-row-text";
import styles from "./row.module.css";
import { ThreadRowLink } from "./thread-row-link";

type Props = Readonly<{
  /**
   * Its id is used for the link as it stands.
   */
  chat: PublicChat;
  density: ChatListDensity;
  Link: ThreadLinkComponent;
  tabIndex: number;
}>;

/** A chat of the workspace that the person hasn't joined: there is nothing to do with it but look. */
export function PublicChatRow({ chat, density, Link, tabIndex }: Props) {
  // Named as a group and from its title alone, as no participants are passed.
  const title = threadDisplayTitle({ kind: "group", title: chat.title });
  // Built once for two places. In the rail it appears in the card, and the row keeps a hidden
  // title so that the link still has a name.
  const text = <ChatListRowText title={title} compact />;
  return (
    <ThreadRowLink Link={Link} threadId={chat.id} density={density} tabIndex={tabIndex} card={text}>
      <span className={styles.picture}>
        <ThreadCover thread={chat} size={ROW_METRICS[density].picture} />
      </span>
      {density === "orb" ? <span className={VISUALLY_HIDDEN_STYLE}>{title}</span> : text}
    </ThreadRowLink>
  );
}
