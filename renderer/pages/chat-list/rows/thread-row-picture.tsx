/*
 * Draws a chat's avatar at the size its density asks for, wrapped in its presence and corner
 * badge, with a pulse on top while a call rings.
 */
import type { ReactNode } from "react";
import { CallLivePulse } from "@/renderer/calls/controls/call-live-pulse";
import type { Thread } from "@/renderer/chat/model/thread";
import { PresenceAvatar } from "@/renderer/design/composites/status/presence-avatar";
import { useHasBeenTrue } from "@/renderer/design/foundation/hooks/use-has-been-true";
import type { ChatListDensity } from "@/renderer/pages/chat-list/model/chat-list-row";
import { ROW_METRICS } from "@/renderer/pages/chat-list/model/row-metrics";
import type { Person } from "@/renderer/platform/people/person";
import { ThreadAvatar } from "@/renderer/threads/thread-avatar";
import styles from "./row.module.css";

type Props = Readonly<{
  thread: Thread;
  participants: readonly Person[];
  currentUserId: string;
  density: ChatListDensity;
  online: boolean;
  ringing: boolean;
  badge?: ReactNode;
}>;

/**
 * Whatever isn't named here goes on to `ThreadAvatar`, so a prop added to `Props` reaches it
 * unless it is taken out first.
 */
export function ThreadRowPicture({ density, online, ringing, badge, ...avatar }: Props) {
  // Wrapper and avatar share this one size; giving them different ones would put the badge off the
  // picture's edge.
  const size = ROW_METRICS[density].picture;
  // Asks about `!online`, so a false answer stands for a row not yet seen offline, and only that
  // sets `data-long-online`.
  const wasOffline = useHasBeenTrue(!online);
  return (
    <span className={styles.picture} data-long-online={!wasOffline || undefined}>
      <PresenceAvatar size={size} online={online} badge={badge}>
        <ThreadAvatar {...avatar} size={size} avatarEdge="subtle" />
      </PresenceAvatar>
      {ringing && <CallLivePulse />}
    </span>
  );
}
