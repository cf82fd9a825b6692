import { type ComponentProps, useState } from "react";
import type { Conversation } from "@/renderer/chat/conversation/conversation";
import type { ConversationSnapshot } from "@/renderer/chat/conversation/conversation-snapshot";
import type { Thread } from "@/renderer/chat/model/thread";
import { threadDisplayTitle } from "@/renderer/chat/model/thread-names";
import { PictureButton } from "@/renderer/design/composites/fields/picture-button";
import { InfoPopover } from "@/renderer/design/composites/menus/info-popover";
import { ShimmerText } from "@/renderer/design/composites/status/shimmer-text";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { unlessDoubleClick } from "@/renderer/design/foundation/buttons/unless-double-click";
import { AnimatedText } from "@/renderer/design/foundation/content/animated-text";
import { useHoverPrefetch } from "@/renderer/design/foundation/hooks/use-hover-prefetch";
import { Tooltip } from "@/renderer/design/foundation/overlays/tooltip";
import { AssistantMark } from "@/renderer/mark/assistant-mark";
import { ParticipantFaces } from "@/renderer/pages/people/profile/participant-faces";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { Person } from "@/renderer/platform/people/person";
import { useOnlineCount, usePresenceLabel } from "@/renderer/platform/presence/use-presence";
import { createObservableValue, type Observable } from "@/renderer/platform/state/observable";
import { useStorePart } from "@/renderer/platform/state/use-store";
import { ThreadAvatar } from "@/renderer/threads/thread-avatar";
import type { ThreadPeople } from "@/renderer/transcript/senders/thread-people";
import styles from "./conversation-header.module.css";

export type HeaderDetails = Readonly<{
  /** They show already. */
  isOpen?: boolean;
  /** For whoever seems about to open them. */
  prepare(): void;
  open(): void;
  /** As shown, such as "⌘I". */
  shortcut?: string;
  openMembers(): void;
}>;

type Props = Readonly<{
  /** Without one, the assistant never answers here. */
  conversation?: Conversation;
  thread: Thread;
  people: ThreadPeople;
  /** Whom the chat goes by, where others than its members do. */
  participants?: readonly Person[];
  /** How many have been invited and haven't answered. */
  invited?: number;
  /** In place of who is there. */
  subtitle?: string;
  /** Absent where the viewer may not see them. */
  details?: HeaderDetails;
}>;

/** Keeps a direct chat's title as wide as it is while the person comes and goes. */
const RESERVED_SUBTITLE = rendererCopy["presence.last_seen.minutes"]({ count: 59 });

const NO_TURNS = createObservableValue({});

/** The chat's picture and name, and who is there and can read it. It leads to the details. */
export function ConversationHeaderTitle({
  conversation,
  thread,
  people,
  participants = [...people.members.values()],
  invited = 0,
  subtitle,
  details,
}: Props) {
  const { viewerId, members, agentPalette } = people;
  const track = useTrackAction();
  const turns: Observable<Pick<ConversationSnapshot, "turnState">> = conversation ?? NO_TURNS;
  const isAnswering = useStorePart(turns, ({ turnState }) => turnState?.activeTurn !== undefined);
  const isBuilding = useStorePart(turns, ({ turnState }) => turnState?.hasBackgroundWork === true);
  const presence = useConversationSubtitle(thread, viewerId, invited);
  const prefetch = useHoverPrefetch(details?.prepare);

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
  const title = (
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
          (subtitle ??
          (presence && (
            <span className={styles.subtitle}>
              <AnimatedText>{presence}</AnimatedText>
              {thread.kind === "direct" && <span className={styles.reserve}>{RESERVED_SUBTITLE}</span>}
            </span>
          )))
        )
      }
      {...(details && {
        ...prefetch,
        "aria-haspopup": "dialog",
        // Once the details have closed again, a space would bring them back.
        onMouseDown: (event) => event.preventDefault(),
        onClick: unlessDoubleClick(track("thread_title", details.open)),
      })}
    />
  );
  if (!details) return title;
  if (thread.kind === "direct") {
    return (
      <Tooltip label={rendererCopy["thread_settings.details"]} shortcut={details.shortcut} side="bottom">
        {title}
      </Tooltip>
    );
  }
  if (thread.kind !== "group" || members.size === 0) return title;
  return (
    <MembersPopover people={people} isNeeded={!details.isOpen} onOpenMembers={details.openMembers}>
      {title}
    </MembersPopover>
  );
}

type PopoverProps = Readonly<{ people: ThreadPeople; isNeeded: boolean; onOpenMembers(): void }> &
  Pick<ComponentProps<typeof InfoPopover>, "children">;

/** Shows the first members while the pointer rests on the title. */
function MembersPopover({ people, isNeeded, onOpenMembers, children }: PopoverProps) {
  const { viewerId, members, onOpenProfile } = people;
  const track = useTrackAction();
  const [isOpen, setOpen] = useState(false);
  // It would come back with the details' end, when no pointer asks for it, and take the keys.
  if (isOpen && !isNeeded) setOpen(false);
  const leaveFor = (open: () => void) => {
    setOpen(false);
    open();
  };
  return (
    <InfoPopover
      title={rendererCopy["thread_settings.members"]}
      openOnHover
      open={isOpen}
      onOpenChange={(open, details) => {
        // A press leads to the details.
        const isPress = details.reason === "trigger-press";
        if (isPress) details.cancel();
        setOpen(open && isNeeded && !isPress);
      }}
      content={
        <ParticipantFaces
          participants={[...members.values()]}
          viewerId={viewerId}
          onOpenMembers={track("members", () => leaveFor(onOpenMembers))}
          onOpenProfile={
            onOpenProfile &&
            track("member_row", ({ id, username }) => leaveFor(() => onOpenProfile({ userId: id, username })))
          }
        />
      }
    >
      {children}
    </InfoPopover>
  );
}

function useConversationSubtitle(thread: Thread, viewerId: string, invited: number): string | undefined {
  const { kind, participantIds, isWorkspaceVisible } = thread;
  const others = participantIds.filter((id) => id !== viewerId);
  const online = useOnlineCount(others);
  const presence = usePresenceLabel(kind === "direct" ? others[0] : undefined);
  if (kind === "direct") return presence;
  const members = participantIds.length;
  // People can be invited into a chat with the assistant, too.
  const isShared = kind === "group" || (kind === "private" && others.length + invited > 0);
  const count =
    online > 0
      ? rendererCopy["members.count_online"]({ members, online })
      : rendererCopy["members.count"]({ count: members });
  const facts = [
    isWorkspaceVisible && rendererCopy["thread_settings.visibility.public"],
    isShared && count,
    invited > 0 && rendererCopy["members.invited"]({ count: invited }),
  ];
  return facts.filter(Boolean).join(" · ") || undefined;
}
