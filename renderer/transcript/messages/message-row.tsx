import { memo, use, useId, useState } from "react";
import { Notice } from "@/renderer/design/composites/fields/notice";
import { RowContextMenu } from "@/renderer/design/composites/menus/row-context-menu";
import { useUnseenFailure } from "@/renderer/design/foundation/notices/use-unseen-failure";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { TimeFormatContext } from "@/renderer/platform/localization/time-format-context";
import { CompactMessagesContext } from "@/renderer/platform/settings/compact-messages-context";
import type { FrameProps } from "@/renderer/transcript/bubbles/frame-props";
import { safeFilename } from "@/renderer/transcript/media/safe-filename";
import { RowSpacing } from "@/renderer/transcript/rows/row-spacing";
import { type MessageRow, rowSide } from "@/renderer/transcript/rows/transcript-row";
import { SenderAvatar } from "@/renderer/transcript/senders/sender-avatar";
import { MessageSenderFrame } from "@/renderer/transcript/senders/sender-frame";
import { showsSender } from "@/renderer/transcript/senders/sender-identity";
import { ThreadPeopleContext } from "@/renderer/transcript/senders/thread-people";
import type { TranscriptActions } from "@/renderer/transcript/transcript-actions";
import { MessageHoverBar } from "./hover-bar";
import { hasMenuItems, type MessageActions, messageActionsOf } from "./message-actions";
import { MessageContent } from "./message-content";
import { messageLabel } from "./message-label";
import { MessageMarksLine } from "./message-marks-line";
import { MessageMenu } from "./message-menu";
import styles from "./message-row.module.css";
import { ReactionBadge } from "./reaction-badge";
import { RepliesSummary } from "./replies-summary";
import { RowTabIndexContext } from "./row-tab-index-context";
import type { SavePhase } from "./save-menu-items";
import { ShownHighlight } from "./shown-highlight";
import { useMenuOpening } from "./use-menu-opening";
import { useRowAttention } from "./use-row-attention";

type Props = Readonly<{
  row: MessageRow;
  actions: TranscriptActions;
  /** What surrounds a message, the strip has for all. */
  inStrip?: boolean;
}>;

/** A text, attachments or tool row. Its hover bar and its menu are mounted only while someone is at it. */
export const MessageRowView = memo(function MessageRowView({ row, actions, inStrip = false }: Props) {
  const people = use(ThreadPeopleContext);
  const compact = use(CompactMessagesContext);
  const timeFormat = use(TimeFormatContext);
  const contentId = useId();
  const actionsId = useId();
  const [popup, setPopup] = useState<"quick-reactions" | "all-emoji">();
  const [savePhase, setSavePhase] = useState<SavePhase>("idle");
  const tellUnseen = useUnseenFailure();

  const offered = messageActionsOf(row, actions);
  const attention = useRowAttention();
  const menu = useMenuOpening((picked) => hasMenuItems(row, offered, picked));
  const isAttended = attention.isShown || !!menu.opening || !!popup;

  const side = rowSide(row.sender, compact);
  const togglePopup = (which: typeof popup) => (open: boolean) =>
    setPopup((current) => (open ? which : current === which ? undefined : current));
  const reacting = offered.react && {
    ownReaction: row.ownReaction,
    onReact: offered.react,
    onPickingChange: togglePopup("all-emoji"),
  };

  const frame: FrameProps = {
    ...deliveryProps(row, offered),
    sender: side,
    badge: badgeOf(row, side, offered),
    action: (isAttended || attention.isLeft) && reacting && (
      <MessageHoverBar
        id={actionsId}
        sender={side}
        shows={row.showsActions === true}
        sentAt={row.sentAt}
        onReply={offered.reply}
        onMeme={offered.meme}
        reacting={reacting}
        isPicking={popup === "all-emoji"}
        onMenuOpenChange={togglePopup("quick-reactions")}
      />
    ),
    leading: !inStrip && row.endsRun && !compact && showsSender(people, row.author) && (
      <SenderAvatar author={row.author} isWorking={row.isInProgress} />
    ),
  };

  const content = (
    <>
      <div id={contentId}>
        {(row.forwarded || row.pinned) && <MessageMarksLine row={row} side={side} />}
        <MessageContent row={row} frame={frame} actions={actions} />
      </div>
      {savePhase === "failed" && (
        <div className={styles.failure} data-side={side}>
          <Notice variant="line">{rendererCopy["common.error.generic.desc"]}</Notice>
        </div>
      )}
    </>
  );

  return (
    <RowSpacing row={inStrip ? undefined : row}>
      <article
        data-message-row
        data-left={(!isAttended && attention.isLeft) || undefined}
        className={styles.row}
        tabIndex={-1}
        aria-label={messageLabel(row, people, timeFormat)}
        aria-describedby={contentId}
        // They stand in the content, which would be read with them.
        aria-owns={frame.action ? actionsId : undefined}
        aria-busy={row.isInProgress}
        {...attention.handlers}
        {...menu.handlers}
      >
        <ShownHighlight row={row} inStrip={inStrip} />
        <RowTabIndexContext value={attention.hasFocus ? 0 : -1}>
          {inStrip ? (
            content
          ) : (
            <MessageSenderFrame author={row.author} startsRun={row.startsRun} sentAt={row.sentAt}>
              {content}
            </MessageSenderFrame>
          )}
        </RowTabIndexContext>
      </article>
      {menu.opening && (
        <RowContextMenu key={menu.opening.id} opening={menu.opening} onClosed={menu.forget}>
          <MessageMenu
            row={row}
            offered={offered}
            opening={menu.opening}
            reacting={reacting}
            isSaving={savePhase === "saving"}
            onSavePhase={(phase, { filename }) => {
              setSavePhase(phase);
              if (phase === "failed") tellUnseen({ detail: safeFilename(filename) });
            }}
          />
        </RowContextMenu>
      )}
    </RowSpacing>
  );
});

function deliveryProps(row: MessageRow, { send }: MessageActions): Omit<FrameProps, "sender"> {
  return {
    own: row.sender === "own",
    delivery: row.pending?.delivery,
    onRetry: send?.retry,
    onTakeBack: send?.takeBack,
    readState: row.readState,
    reservesReadSpace: row.reservesReadSpace,
    edited: row.edited,
  };
}

function badgeOf(row: MessageRow, side: FrameProps["sender"], { react, openReplies }: MessageActions) {
  return (
    <div
      className={styles.badges}
      data-side={row.replies && side}
      data-reacted={row.reactions?.length ? "" : undefined}
    >
      {row.replies && <RepliesSummary replies={row.replies} onOpen={openReplies} />}
      <ReactionBadge reactions={row.reactions} sender={side} onRemove={react && (() => react(undefined))} />
    </div>
  );
}
