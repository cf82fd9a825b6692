/*
 * Shows a chat that the person has yet to accept, either an invitation or a thread already there.
 * `pendingRowParts` brings both kinds down to a title, an inviter and a picture, and the row lays
 * these out by density. In the rail just the picture is left, with the words in a tooltip and the
 * accessible name; elsewhere a button stands over the row and does what the link does.
 */
import type { ReactNode } from "react";
import { firstNameOf, fullNameOf } from "@/renderer/chat/model/person-names";
import type { Thread } from "@/renderer/chat/model/thread";
import { threadDisplayTitle } from "@/renderer/chat/model/thread-names";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { PeopleGroup } from "@/renderer/design/foundation/avatars/people-group";
import { OrbPicture } from "@/renderer/design/foundation/brand/orb-picture";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { useHoverPrefetch } from "@/renderer/design/foundation/hooks/use-hover-prefetch";
import { Tooltip } from "@/renderer/design/foundation/overlays/tooltip";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { FOCUS_RINGS } from "@/renderer/design/foundation/styles/style-sets";
import type { ChatListDensity } from "@/renderer/pages/chat-list/model/chat-list-row";
import {
  invitationPeople,
  invitationTitle,
  type PendingEntry,
  pendingEntryKey,
  pendingThreadId,
} from "@/renderer/pages/chat-list/model/pending-entries";
import { ROW_METRICS } from "@/renderer/pages/chat-list/model/row-metrics";
import type { ThreadLinkComponent } from "@/renderer/pages/chat-list/model/thread-link";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { Person } from "@/renderer/platform/people/person";
import { ThreadAvatar } from "@/renderer/threads/thread-avatar";
import { awaitsName } from "./chat-list-row-text";
import styles from "./pending-chat-row.module.css";
import rowStyles from "./row.module.css";
import { RowLine } from "./row-line";
import { rowLinkProps } from "./row-link-props";

type Props = Readonly<{
  /**
   * Its `kind` decides where the title, the inviter and the picture come from.
   */
  entry: PendingEntry;
  currentUserId: string;
  density: ChatListDensity;
  Link: ThreadLinkComponent;
  /**
   * Called by the button alone; the link opens the chat through its address.
   */
  onOpen(): void;
  /**
   * Shared by the link and the button, so resting on either prepares the chat.
   */
  onPrepare(): void;
}>;

/** A chat that waits for the person's yes. */
export function PendingChatRow({ entry, currentUserId, density, Link, onOpen, onPrepare }: Props) {
  const track = useTrackAction();
  const prefetch = useHoverPrefetch(onPrepare);
  // The density sets the picture's size, so the parts are worked out for the row as it is shown.
  const { title, inviter, picture } = pendingRowParts(entry, currentUserId, ROW_METRICS[density].picture);
  // Undefined when nobody is known to ask, and then the line is left out.
  const line = inviter && rendererCopy["invitation.invited_by_name"]({ name: inviter });
  // Link and button report the same action, so a click counts alike wherever it lands.
  const action = entry.kind === "invitation" ? "invitation_row" : "thread_row";
  const isOrb = density === "orb";

  // The button is a sibling of the link and not its child, because HTML allows no button inside an
  // anchor. In the rail the link is named by title and line, such as "Trip" alone when there is no
  // inviter; elsewhere its text names it. `data-unnamed` is set just for threads, since an
  // invitation has its title at once.
  return (
    <div className={styles.pending} data-row-key={pendingEntryKey(entry)}>
      <Tooltip label={title} side="inline-end" disabled={!isOrb}>
        <Link
          {...rowLinkProps(track(action))}
          {...prefetch}
          threadId={pendingThreadId(entry)}
          className={classNames(rowStyles.row, FOCUS_RINGS.inside)}
          data-density={density}
          aria-label={isOrb ? [title, line].filter(Boolean).join(", ") : undefined}
        >
          <span className={rowStyles.picture}>{picture}</span>
          {!isOrb && (
            <span
              className={styles.text}
              data-unnamed={(entry.kind === "thread" && awaitsName(entry)) || undefined}
            >
              <RowLine className={styles.title}>{title}</RowLine>
              {line && <span className={styles.inviter}>{line}</span>}
            </span>
          )}
          {!isOrb && <span className={styles.room} data-label={BUTTON_LABEL} aria-hidden />}
        </Link>
      </Tooltip>
      {!isOrb && (
        // It leads where the link does, so it is for the pointer alone.
        <Button
          {...prefetch}
          variant="secondary"
          size="small"
          className={styles.button}
          tabIndex={-1}
          aria-hidden
          onMouseDown={(event) => event.preventDefault()}
          onClick={track(action, () => onOpen())}
        >
          {BUTTON_LABEL}
        </Button>
      )}
    </div>
  );
}

/**
 * Read when a row renders, by which time the module has run to its end, so it may stand below the
 * component.
 */
const BUTTON_LABEL = rendererCopy["invitation.action.invited"];

/**
 * Takes the picture's size from the caller and knows nothing of densities.
 */
export function pendingRowParts(
  entry: PendingEntry,
  viewerId: string,
  size: number,
): Readonly<{ title: string; inviter: string | undefined; picture: ReactNode }> {
  // A thread brings its own participants and picture. Its inviter is worked out from who has
  // spoken, as the thread names none.
  if (entry.kind === "thread") {
    const { thread, participants } = entry;
    return {
      title: threadDisplayTitle(thread, participants, viewerId),
      inviter: whoAsks(thread, participants, viewerId),
      picture: (
        <ThreadAvatar thread={thread} participants={participants} currentUserId={viewerId} size={size} />
      ),
    };
  }
  const { inviter, coverImageUrl, mainColor } = entry.invitation;
  // Reduces each person to what the group picture needs: a key, a name and an image.
  const people = invitationPeople(entry, viewerId).map((person) => ({
    id: person.id,
    name: fullNameOf(person),
    src: person.avatarUrl,
  }));
  // A function and not an element, so that the group picture can ask for the side it needs.
  const cover = (side: number) => <OrbPicture src={coverImageUrl} tint={mainColor} size={side} />;
  // An address of nothing but spaces counts as no cover. Two people without a cover thus show as
  // faces, while one person, or any number with a cover, gets the orb.
  return {
    title: invitationTitle(entry, viewerId),
    inviter: firstNameOf(inviter),
    picture: (
      <PeopleGroup
        people={people}
        size={size}
        tint={mainColor}
        // One face alone is the picture of the chat with that person.
        orb={coverImageUrl?.trim() || people.length === 1 ? cover : undefined}
      />
    ),
  };
}

/** Whoever has written into a chat of two, and until somebody has, nobody. The assistant brings all others. */
function whoAsks(
  { kind, recentSpeakerIds }: Thread,
  participants: readonly Person[],
  viewerId: string,
): string | undefined {
  // Anything but a direct chat is put down to the assistant, whoever has written in it.
  if (kind !== "direct") return rendererCopy["chat.agent.name"];
  // The viewer's own messages don't count. If several others have spoken, the first in the order
  // of `participants` is taken.
  const writer = participants.find(({ id }) => id !== viewerId && recentSpeakerIds.includes(id));
  return writer && firstNameOf(writer);
}
