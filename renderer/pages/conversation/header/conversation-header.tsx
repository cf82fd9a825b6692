import { type ReactNode, useCallback } from "react";
import type { Conversation } from "@/renderer/chat/conversation/conversation";
import type { Thread } from "@/renderer/chat/model/thread";
import { threadDisplayTitle } from "@/renderer/chat/model/thread-names";
import { watchSize } from "@/renderer/design/composites/events/watch-size";
import { PictureButton } from "@/renderer/design/composites/fields/picture-button";
import { ShimmerText } from "@/renderer/design/composites/status/shimmer-text";
import { AnimatedText } from "@/renderer/design/foundation/content/animated-text";
import { useToastAnchor } from "@/renderer/design/foundation/notices/toast-provider";
import { AssistantMark } from "@/renderer/mark/assistant-mark";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useOnlineCount, usePresenceLabel } from "@/renderer/platform/presence/use-presence";
import { useStorePart } from "@/renderer/platform/state/use-store";
import { ThreadAvatar } from "@/renderer/threads/thread-avatar";
import type { ThreadPeople } from "@/renderer/transcript/people/thread-people";
import styles from "./conversation-header.module.css";

type Props = Readonly<{ conversation: Conversation; thread: Thread | undefined; people: ThreadPeople }>;
type PillProps = Readonly<{ pill: ReactNode; onPillHeightChange(height: number): void }>;

/** A band under which the transcript fades away, with the chat's name on it. It also moves the window. */
export function ConversationHeader({
  conversation,
  thread,
  people,
  pill,
  onPillHeightChange,
}: Props & PillProps) {
  const watchPill = useCallback(
    (element: HTMLDivElement) => watchSize(element, () => onPillHeightChange(element.offsetHeight)),
    [onPillHeightChange],
  );
  return (
    <header ref={useToastAnchor()} className={styles.header}>
      {thread && (
        <h1 className={styles.heading}>
          <ConversationHeaderTitle conversation={conversation} thread={thread} people={people} />
        </h1>
      )}
      <div ref={watchPill} className={styles.pill}>
        {pill}
      </div>
    </header>
  );
}

function ConversationHeaderTitle({ conversation, thread, people }: Props & Readonly<{ thread: Thread }>) {
  const { viewerId, members, agentPalette } = people;
  const participants = [...members.values()];
  const isAnswering = useStorePart(conversation, ({ turnState }) => turnState?.activeTurn !== undefined);
  const isBuilding = useStorePart(conversation, ({ turnState }) => turnState?.hasBackgroundWork === true);
  const subtitle = useConversationSubtitle(thread, viewerId);

  const picture =
    thread.kind === "main_agent" ? (
      <AssistantMark size={24} palette={agentPalette} isTyping={isAnswering} typingMark="reply" />
    ) : (
      <ThreadAvatar
        thread={thread}
        participants={participants}
        currentUserId={viewerId}
        size={thread.kind === "direct" ? 28 : 24}
      />
    );
  return (
    <PictureButton
      className={styles.title}
      picture={
        <span aria-hidden className={styles.picture}>
          {picture}
        </span>
      }
      title={threadDisplayTitle(thread, participants, viewerId)}
      subtitle={
        isBuilding ? (
          <ShimmerText>{rendererCopy["thread.header.building"]}</ShimmerText>
        ) : (
          subtitle && <AnimatedText>{subtitle}</AnimatedText>
        )
      }
    />
  );
}

function useConversationSubtitle({ kind, participantIds }: Thread, viewerId: string): string | undefined {
  const others = participantIds.filter((id) => id !== viewerId);
  const online = useOnlineCount(others);
  const presence = usePresenceLabel(kind === "direct" ? others[0] : undefined);
  if (kind !== "group") return presence;
  const count = participantIds.length;
  return online > 0
    ? rendererCopy["members.count_online"]({ members: count, online })
    : rendererCopy["members.count"]({ count });
}
