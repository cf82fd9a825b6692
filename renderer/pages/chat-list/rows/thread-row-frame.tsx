/*
 * Puts one chat on screen: a link holding picture and text, with swipe buttons and call buttons
 * beside it in a shared slot. Title, other person, presence and typing line are derived once from
 * the row and handed down, so link, picture, text and menu agree. Density, a given menu and a
 * ringing call together decide whether the row can be swiped. At "orb" density a label stands in
 * the row and the full text goes into the link's card.
 */
import { type ReactNode, useMemo } from "react";
import { isAgentId } from "@/renderer/chat/model/members";
import { threadDisplayTitle } from "@/renderer/chat/model/thread-names";
import type { SortableHandle } from "@/renderer/design/composites/layout/sortable-item";
import type { ChatListDensity, ThreadRow } from "@/renderer/pages/chat-list/model/chat-list-row";
import type { ThreadLinkComponent } from "@/renderer/pages/chat-list/model/thread-link";
import { SwipeActionButtons } from "@/renderer/pages/chat-list/swipe/swipe-action-buttons";
import { useThreadSwipe } from "@/renderer/pages/chat-list/swipe/use-thread-swipe";
import { useIsOnline } from "@/renderer/platform/presence/use-presence";
import { describeTypists } from "@/renderer/threads/members/typing-line";
import { ShortcutHint } from "@/renderer/threads/shortcut-hint";
import { ChatListRowText, OrbRowLabel } from "./chat-list-row-text";
import { IncomingCallButtons } from "./incoming-call-buttons";
import styles from "./row.module.css";
import type { ThreadRowActions } from "./thread-row-actions";
import { ThreadRowLink } from "./thread-row-link";
import { ThreadRowMenu } from "./thread-row-menu";
import { ThreadRowPicture } from "./thread-row-picture";

type Props = Readonly<{
  row: ThreadRow;
  actions: ThreadRowActions;
  currentUserId: string;
  density: ChatListDensity;
  Link: ThreadLinkComponent;
  tabIndex: number;
  /** Absent while nothing in the list is selected. */
  selected?: boolean;
  /** In place of the row's own. */
  menu?: ReactNode;
  reorder?: SortableHandle;
  /** Set into the picture's corner. */
  badge?: ReactNode;
}>;

/** A chat in the list. Scrolling mounts rows by the dozen, so a row at rest has no popup and makes no entrance. */
export function ThreadRowFrame({
  row,
  actions,
  currentUserId,
  density,
  Link,
  tabIndex,
  selected,
  menu,
  reorder,
  badge,
}: Props) {
  const { thread, participants, busy, call, shortcut } = row;
  // A missing call and a call of another kind both give false, so neither stops the row from being
  // swiped.
  const ringing = call?.kind === "ringing";
  // "compact" counts as full too: it keeps its text in the row and can be swiped.
  const full = density !== "orb";
  // A swipe acts on one chat, which would surprise within a selection, and it would slide under the call's buttons.
  const swipes = full && !menu && !ringing;
  // Called even where swiping is off, since hooks must run in the same order on every render. The
  // condition travels as `enabled` instead.
  const swipe = useThreadSwipe(thread, actions, { enabled: swipes, busy });
  const { title, peer, online, typing } = useThreadRowPeople(row, currentUserId);

  // One element for two places: the row itself when `full`, and the link's `card`, which the link
  // shows at "orb" alone.
  const text = <ChatListRowText row={row} title={title} typing={typing} compact={density === "compact"} />;
  return (
    <div ref={swipe.slot} className={styles.slot} data-density={density}>
      {swipes && <SwipeActionButtons swipe={swipe} busy={busy} />}
      <ThreadRowLink
        Link={Link}
        threadId={thread.id}
        density={density}
        tabIndex={tabIndex}
        selected={selected}
        online={online}
        ringing={ringing}
        shortcut={shortcut}
        menu={menu || <ThreadRowMenu thread={thread} busy={busy} peer={peer} actions={actions} />}
        card={text}
        reorder={reorder}
        actions={actions}
      >
        <ThreadRowPicture
          thread={thread}
          participants={participants}
          currentUserId={currentUserId}
          density={density}
          online={online}
          ringing={ringing}
          badge={badge}
        />
        {full ? text : <OrbRowLabel row={row} title={title} typing={typing} />}
        {shortcut && (
          <span className={styles.keyHint} data-key-hint>
            <ShortcutHint chord={shortcut} />
          </span>
        )}
      </ThreadRowLink>
      <IncomingCallButtons
        threadId={thread.id}
        title={title}
        call={call}
        full={full}
        onAnswer={actions.onAnswerCall}
        onDecline={actions.onDeclineCall}
      />
    </div>
  );
}

/**
 * Works out whom the row is about, from the viewer's side. In a direct chat between "me" and
 * "ana", viewed by "me", the peer is "ana". Groups have no peer, nor has a direct chat whose other
 * participants are all agents, and the menu then offers no blocking.
 */
function useThreadRowPeople({ thread, participants, typists }: ThreadRow, viewerId: string) {
  // Recomputed when one of the four inputs changes identity, so a new but equal `participants`
  // array costs a new run.
  const people = useMemo(() => {
    // Without `typists` there is no typing line at all, whereas an empty list is still passed to
    // `describeTypists`.
    const actors = typists?.map(({ actor }) => actor);
    return {
      title: threadDisplayTitle(thread, participants, viewerId),
      peer:
        thread.kind === "direct"
          ? participants.find(({ id }) => id !== viewerId && !isAgentId(id))
          : undefined,
      typing: actors && describeTypists(actors, participants, viewerId),
    };
  }, [thread, participants, typists, viewerId]);
  // Stands outside the memo because a hook may not run inside its callback, and is called without
  // a peer too, with an undefined id.
  return { ...people, online: useIsOnline(people.peer?.id) };
}
