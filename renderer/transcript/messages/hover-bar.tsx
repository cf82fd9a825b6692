/*
 * Draws the bar beside a message, with a button for reactions, one for a reply and the time it was
 * sent. The props split in two: the bar itself uses the reply and the time, and passes the rest on
 * to the reaction button. There the quick reactions in the menu and the picker of all emoji work
 * on the same `reacting` object, so a choice in either ends in the same handlers. With `shows`
 * off, the buttons and the time go, but the element that the emoji picker is anchored to stays.
 */
import { use, useRef } from "react";
import { Menu } from "@/renderer/design/composites/menus/menu";
import { MenuItem, MenuSeparator } from "@/renderer/design/composites/menus/menu-items";
import { returnFocusToRow } from "@/renderer/design/composites/menus/row-context-menu";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { AddReactionIcon, MemeIcon, ReplyIcon } from "@/renderer/design/foundation/icons/icons";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { CompactMessagesContext } from "@/renderer/platform/settings/compact-messages-context";
import type { Sender } from "@/renderer/transcript/rows/transcript-row";
import { OtherDayContext } from "@/renderer/transcript/transcript-contexts";
import styles from "./hover-bar.module.css";
import { ReactionEmojiPicker } from "./reaction-emoji-picker";
import { type Reacting, ReactionPicker } from "./reaction-picker";
import { SentTime } from "./sent-time";

type ReactionProps = Readonly<{
  /** Without it the bar is only what the picker of all emoji hangs on. */
  shows: boolean;
  /**
   * Spread whole into the quick reactions, while the emoji picker takes its current value, its
   * choice and its closing from it.
   */
  reacting: Reacting;
  /**
   * The emoji picker is controlled from outside: it opens by this flag and asks for changes
   * through `reacting.onPickingChange`.
   */
  isPicking: boolean;
  onMenuOpenChange(open: boolean): void;
  /**
   * Without it the menu holds only reactions and is laid out horizontally; with it there is a
   * second part below, and the menu turns vertical.
   */
  onMeme?(): void;
}>;

type Props = ReactionProps & Readonly<{ id: string; sender: Sender; sentAt?: number; onReply?(): void }>;

export function MessageHoverBar({ id, sender, sentAt, onReply, ...reaction }: Props) {
  const { shows } = reaction;
  return (
    <div id={id} className={styles.bar} data-side={sender}>
      <AddReactionButton {...reaction} />
      {shows && onReply && (
        <IconButton
          label={rendererCopy["chat.message.menu.reply"]}
          variant="tint"
          size="compact"
          onClick={onReply}
        >
          <ReplyIcon />
        </IconButton>
      )}
      {shows && sentAt !== undefined && <BarTime at={sentAt} />}
    </div>
  );
}

/** Compact messages have their time beside them, where there is no room for a day. */
function BarTime({ at }: Readonly<{ at: number }>) {
  // The context holds a function, which turns the time of sending into a day, or into something
  // falsy when there is none to name.
  const day = use(OtherDayContext)(at);
  const isCompact = use(CompactMessagesContext);
  return day || !isCompact ? <SentTime at={at} day={day} className={styles.time} /> : null;
}

function AddReactionButton({ shows, reacting, isPicking, onMenuOpenChange, onMeme }: ReactionProps) {
  // Sits on the wrapper, not on the button, because the button is gone when `shows` is off and the
  // emoji picker still needs a place. It also leads back to the row: when the picker closes, the
  // focus goes to the nearest `data-message-row` around it.
  const anchor = useRef<HTMLDivElement>(null);
  const track = useTrackAction();
  const label = rendererCopy["chat.reaction.add"];
  const menu = (
    <>
      <ReactionPicker {...reacting} />
      {onMeme && (
        <>
          <MenuSeparator />
          <MenuItem icon={<MemeIcon />} onClick={track("message_meme", onMeme)}>
            {rendererCopy["chat.message.menu.meme"]}
          </MenuItem>
        </>
      )}
    </>
  );

  return (
    <div ref={anchor} className={styles.anchor} data-popup-open={isPicking ? "" : undefined}>
      {shows && (
        <Menu
          menu={menu}
          side="top"
          align="center"
          orientation={onMeme ? "vertical" : "horizontal"}
          // News moves the message, and would bring “Make a meme” under a hand on its way to an emoji.
          disableAnchorTracking
          springs
          onOpenChange={onMenuOpenChange}
        >
          <IconButton label={label} variant="tint" size="compact">
            <AddReactionIcon size={16} />
          </IconButton>
        </Menu>
      )}
      <ReactionEmojiPicker
        label={label}
        anchor={anchor}
        open={isPicking}
        onOpenChange={reacting.onPickingChange}
        value={reacting.ownReaction}
        onValueChange={reacting.onReact}
        finalFocus={() => returnFocusToRow(anchor.current?.closest<HTMLElement>("[data-message-row]"))}
      />
    </div>
  );
}
