/*
 * Draws the small link that names a widget's chat and leads to it. What a label needs beyond its
 * thread (the participants, the viewer's id and the link component) comes through a context, so
 * whoever lays out the widgets provides it once. A label has to be rendered inside that provider,
 * or it throws.
 */
import { createContext, use } from "react";
import type { Thread } from "@/renderer/chat/model/thread";
import { threadDisplayTitle } from "@/renderer/chat/model/thread-names";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { FOCUS_RINGS, textLineStyles } from "@/renderer/design/foundation/styles/style-sets";
import type { ThreadLinkComponent } from "@/renderer/pages/chat-list/model/thread-link";
import type { ParticipantsByThreadId } from "@/renderer/threads/members/participants-reader";
import { ThreadAvatar } from "@/renderer/threads/thread-avatar";
import styles from "./widget-chat-label.module.css";

/** What it takes to name the chats that widgets belong to, and to lead there. */
export type WidgetChats = Readonly<{
  participants: ParticipantsByThreadId;
  viewerId: string;
  ChatLink: ThreadLinkComponent;
}>;

export const WidgetChatsContext = createContext<WidgetChats | undefined>(undefined);

/**
 * Throws instead of returning undefined, so callers can take the fields apart without a check of
 * their own.
 */
export function useWidgetChats(): WidgetChats {
  const chats = use(WidgetChatsContext);
  if (!chats) throw new Error("Widgets need their chats around them");
  return chats;
}

const AVATAR_PX = 16;

/** Leads to the chat that a widget belongs to. */
export function WidgetChatLabel({
  thread,
  isTitle = false,
}: Readonly<{ thread: Thread; isTitle?: boolean }>) {
  const { participants, viewerId, ChatLink } = useWidgetChats();
  // Undefined when there is no entry for the thread; the avatar and the title get the same value,
  // so they agree on who is in the chat.
  const people = participants.get(thread.id);
  return (
    <ChatLink
      threadId={thread.id}
      className={classNames(styles.label, FOCUS_RINGS.outside)}
      data-title={isTitle || undefined}
    >
      <ThreadAvatar thread={thread} participants={people} currentUserId={viewerId} size={AVATAR_PX} />
      <span dir="auto" className={textLineStyles.line}>
        {threadDisplayTitle(thread, people, viewerId)}
      </span>
    </ChatLink>
  );
}
