/*
 * Shows a button that sums up a message's reactions and, once clicked, a popover that lists them.
 * The outer component stays rendered with an empty list, so its ref and motion hook outlive the
 * badge itself. The inner one starts as a bare button and wraps it in a popover from the first
 * click on. A removal comes back from the list through a local handler, which closes the popover
 * and settles the focus before it calls the owner.
 */
import { type RefObject, use, useRef, useState } from "react";
import { flushSync } from "react-dom";
import type { Reaction } from "@/renderer/chat/model/message";
import { InfoPopover } from "@/renderer/design/composites/menus/info-popover";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { FOCUS_RINGS } from "@/renderer/design/foundation/styles/style-sets";
import { numberFormat } from "@/renderer/platform/localization/formats";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { CompactMessagesContext } from "@/renderer/platform/settings/compact-messages-context";
import type { Sender } from "@/renderer/transcript/rows/transcript-row";
import styles from "./reaction-badge.module.css";
import { reactionGroups } from "./reaction-groups";
import { ReactorList } from "./reactor-list";
import { RowTabIndexContext } from "./row-tab-index-context";
import { useBadgeMotion } from "./use-badge-motion";

type Props = Readonly<{
  reactions?: readonly Reaction[];
  sender: Sender | "notice";
  /** Removes the viewer's reaction. */
  onRemove?(): void;
}>;

/**
 * One shared array, so that rerenders without reactions hand the motion hook the same reference.
 */
const NO_REACTIONS: readonly Reaction[] = [];
/**
 * Groups past the third lose their emoji here but still count: five reactions in four groups show
 * three emoji and a 5. The accessible label names them all.
 */
const SHOWN_GROUPS = 3;

/** Sums up a message's reactions, and opens the list of who reacted. Keep it mounted without any, so the first one pops. */
export function ReactionBadge({ reactions = NO_REACTIONS, ...rest }: Props) {
  const holder = useRef<HTMLSpanElement>(null);
  useBadgeMotion(holder, reactions);
  return reactions.length > 0 && <Badge holder={holder} reactions={reactions} {...rest} />;
}

type BadgeProps = Props &
  Readonly<{ holder: RefObject<HTMLSpanElement | null>; reactions: readonly Reaction[] }>;

function Badge({ holder, reactions, sender, onRemove }: BadgeProps) {
  const compact = use(CompactMessagesContext);
  const tabIndex = use(RowTabIndexContext);
  const [hasPopover, setHasPopover] = useState(false);
  const [open, setOpen] = useState(false);
  const groups = reactionGroups(reactions);

  function openFirstTime() {
    // A popover that is mounted open doesn't grow in.
    flushSync(() => setHasPopover(true));
    // Wrapping the button in the popover mounts a new element, so the focus that the old one had
    // must be set again. This needs the synchronous flush above, or the query would still find the
    // old button.
    holder.current?.querySelector("button")?.focus({ preventScroll: true });
    setOpen(true);
  }

  // `reactions` still holds the one being removed, so a length of 1 means that the badge is about
  // to vanish. The focus then goes to the nearest ancestor with a tabindex.
  function remove() {
    setOpen(false);
    // The badge goes with its last reaction, and can't take the focus back.
    if (reactions.length === 1)
      holder.current?.closest<HTMLElement>("[tabindex]")?.focus({ preventScroll: true });
    onRemove?.();
  }

  const button = (
    <button
      type="button"
      className={classNames(styles.badge, FOCUS_RINGS.outside)}
      tabIndex={tabIndex}
      aria-haspopup="dialog"
      aria-label={groups.map((group) => rendererCopy["chat.reaction.group"](group)).join(", ")}
      onClick={hasPopover ? undefined : openFirstTime}
    >
      <span className={styles.emoji}>
        {groups
          .slice(0, SHOWN_GROUPS)
          .map(({ emoji }) => emoji)
          .join("")}
      </span>
      {reactions.length > 1 && (
        <span className={styles.count}>{numberFormat().format(reactions.length)}</span>
      )}
    </button>
  );

  // Compact mode gives all senders the same place, except that a notice keeps its own.
  return (
    <span
      ref={holder}
      className={styles.holder}
      data-place={compact && sender !== "notice" ? "compact" : sender}
    >
      {hasPopover ? (
        <InfoPopover
          title={rendererCopy["chat.reaction.title"]}
          content={<ReactorList reactions={reactions} onRemove={onRemove && remove} />}
          open={open}
          onOpenChange={setOpen}
        >
          {button}
        </InfoPopover>
      ) : (
        button
      )}
    </span>
  );
}
