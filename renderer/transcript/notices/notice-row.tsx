/*
 * Draws the notices of what happened in a chat. A row with a `replyRootId` becomes a line with a
 * button to the replies, any other an event that people can react to. For events, one optional
 * action, `onReact`, governs the wave button, the menu and the emoji picker alike. Much of the
 * rest looks after the focus: the article around the notice takes it whenever the control that had
 * it may disappear.
 */
import { memo, use, useRef, useState } from "react";
import { RowContextMenu } from "@/renderer/design/composites/menus/row-context-menu";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { THEME_SURFACE_STYLES, themeAppearanceStyle } from "@/renderer/transcript/bubbles/theme-appearance";
import { ReactionBadge } from "@/renderer/transcript/messages/reaction-badge";
import { ReactionEmojiPicker } from "@/renderer/transcript/messages/reaction-emoji-picker";
import { ReactionPicker } from "@/renderer/transcript/messages/reaction-picker";
import { useMenuOpening } from "@/renderer/transcript/messages/use-menu-opening";
import type { SystemNoticeRow } from "@/renderer/transcript/rows/transcript-row";
import { ThreadPeopleContext } from "@/renderer/transcript/senders/thread-people";
import type { TranscriptActions } from "@/renderer/transcript/transcript-actions";
import { JoinAccessContext } from "@/renderer/transcript/transcript-contexts";
import { NoticeLine } from "./notice-line";
import { noticeQuickReactions } from "./notice-quick-reactions";
import styles from "./notice-row.module.css";
import { noticeTextOf } from "./notice-text";
import { WaveButton } from "./wave-button";

type Props = Readonly<{ row: SystemNoticeRow; actions: TranscriptActions }>;

/**
 * The hooks for reactions live in `EventNotice`, so this early return skips none of them. Because
 * of `memo`, a row is drawn again only if `row` or `actions` is a new object, or a context that it
 * reads changes.
 */
export const NoticeRow = memo(function NoticeRow({ row, actions }: Props) {
  const { replyRootId } = row;
  if (replyRootId === undefined) return <EventNotice row={row} actions={actions} />;
  const { onOpenReplies } = actions;
  return (
    <div className={styles.withControl}>
      <NoticeLine text={row.text} />
      <Button
        variant="secondary"
        size="small"
        disabled={!onOpenReplies}
        onClick={() => onOpenReplies?.(replyRootId)}
      >
        {rendererCopy["chat.reply.chain.title"]}
      </Button>
    </div>
  );
});

/** For the beginning of a chat that has no notice of it. */
export function OwnJoinLine() {
  // `use` may stand inside the markup, unlike other hooks. If the context is empty, the line
  // stands alone.
  return (
    <div className={styles.withControl}>
      <NoticeLine text={rendererCopy["chat.notice.joined_you"]} />
      {use(JoinAccessContext)}
    </div>
  );
}

/** Something that happened in the chat. People react to it as to a message. */
function EventNotice({ row, actions: { onReact, onOpenPersonalData } }: Props) {
  const track = useTrackAction();
  const joinAccess = use(JoinAccessContext);
  const people = use(ThreadPeopleContext);
  const element = useRef<HTMLElement>(null);
  const [isPicking, setPicking] = useState(false);
  // Without `onReact` the menu would be empty, so it mustn't open.
  const menu = useMenuOpening(() => onReact !== undefined);
  // With a notice and the people at hand, the text is worked out at each render and so follows a
  // change of name. Otherwise the text stored in the row is shown.
  const { text, emphasis } =
    row.notice && people ? noticeTextOf(row.notice, row.actorId, people.viewerId, people.members) : row;
  // If this is undefined, `NoticeLine` draws plain text instead of a button that opens a dialog.
  const showAccess =
    row.wavesAt && onOpenPersonalData ? track("notice_data_access", onOpenPersonalData) : undefined;
  // Undefined if nobody can react here, which the markup below uses to leave out the controls. A
  // call with undefined as the reaction takes the viewer's own away.
  const react = onReact && ((reaction: string | undefined) => onReact(row.messageId, reaction));
  // The article can take the focus by its `tabIndex` of -1. `preventScroll` keeps the list from
  // jumping when it does.
  const focusRow = () => element.current?.focus({ preventScroll: true });

  function wave(reaction: string) {
    // The button is about to go, and would take the focus with it.
    focusRow();
    react?.(reaction);
  }

  // Takes the focus back only from inside a dialog, as after Escape. If somebody has already
  // clicked elsewhere, it stays where they went. This goes together with `finalFocus={false}` on
  // the picker.
  function onPickingChange(open: boolean) {
    setPicking(open);
    // The popover's own return would go to the first button in the row, which a reaction may take away.
    if (!open && element.current?.ownerDocument.activeElement?.closest("[role=dialog]")) focusRow();
  }

  // The wave is offered until the viewer has any reaction of their own, not just a wave. The
  // theme's swatch is hidden from screen readers, as the text already tells of the change.
  const trailing = (
    <>
      {row.theme && (
        <span aria-hidden className={styles.theme} style={themeAppearanceStyle(row.theme)}>
          <span className={classNames(styles.swatch, THEME_SURFACE_STYLES.own)} />
        </span>
      )}
      {react && row.wavesAt && !row.ownReaction && <WaveButton onWave={wave} />}
      <ReactionBadge reactions={row.reactions} sender="notice" onRemove={react && (() => react(undefined))} />
    </>
  );

  // The emoji picker stands beside the menu and not in it, because the menu closes when “More
  // reactions” opens the picker. The menu's key is the id of its opening, so that each opening
  // starts with a fresh menu.
  return (
    <>
      <article
        ref={element}
        data-message-row
        className={styles.notice}
        tabIndex={-1}
        aria-label={text}
        {...menu.handlers}
      >
        <NoticeLine text={text} emphasis={emphasis} trailing={trailing} onClick={showAccess} />
        {row.ownJoin && joinAccess && <div className={styles.withControl}>{joinAccess}</div>}
      </article>
      {react && menu.opening && (
        <RowContextMenu key={menu.opening.id} opening={menu.opening} onClosed={menu.forget}>
          <ReactionPicker
            emoji={noticeQuickReactions(row.noticeKind)}
            ownReaction={row.ownReaction}
            onReact={react}
            onPickingChange={setPicking}
          />
        </RowContextMenu>
      )}
      {react && (
        <ReactionEmojiPicker
          label={rendererCopy["chat.reaction.add"]}
          anchor={element}
          align="center"
          open={isPicking}
          onOpenChange={onPickingChange}
          value={row.ownReaction}
          onValueChange={react}
          finalFocus={false}
        />
      )}
    </>
  );
}
