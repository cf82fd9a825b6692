/*
 * Draws the button that names a message's chat and reports clicks for opening the chat list. It
 * holds no state: the caller passes in the title, the chord and whether the list is open, and
 * changes them in answer to `onClick`.
 */
import type { Thread } from "@/renderer/chat/model/thread";
import { ChevronDownIcon } from "@/renderer/design/foundation/icons/icons";
import { Tooltip } from "@/renderer/design/foundation/overlays/tooltip";
import type { ShortcutString } from "@/renderer/design/foundation/shortcuts/chord";
import { ariaKeyShortcuts, formatShortcut } from "@/renderer/design/foundation/shortcuts/format-shortcut";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { FOCUS_RINGS, textLineStyles, WASH_STYLES } from "@/renderer/design/foundation/styles/style-sets";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { Person } from "@/renderer/platform/people/person";
import { ThreadAvatar } from "@/renderer/threads/thread-avatar";
import styles from "./capture.module.css";

type Props = Readonly<{
  /**
   * Separate from `thread`, so the chat can still be named when its thread is missing and the
   * avatar is left out.
   */
  title: string;
  /** Missing once the chat is out of reach. */
  thread: Thread | undefined;
  /**
   * Used only for the avatar, together with `viewerId`.
   */
  participants: readonly Person[];
  viewerId: string;
  /**
   * Null drops the shortcut from the tooltip and from `aria-keyshortcuts`. Otherwise the chord is
   * formatted twice, once for reading and once in the form that the attribute needs.
   */
  chord: ShortcutString | null;
  /**
   * Only announced through `aria-expanded`. The list itself is rendered elsewhere.
   */
  isOpen: boolean;
  onClick(): void;
}>;

/** Names the chat that a message goes to, and opens the list of the others. */
export function DestinationButton(props: Props) {
  const { title, thread, participants, viewerId, chord, isOpen, onClick } = props;
  return (
    <Tooltip
      label={rendererCopy["capture.destination"]}
      shortcut={chord ? formatShortcut(chord) : undefined}
      side="inline-end"
    >
      <button
        type="button"
        aria-label={rendererCopy["capture.destination_named"]({ chat: title })}
        aria-expanded={isOpen}
        aria-keyshortcuts={chord ? ariaKeyShortcuts(chord) : undefined}
        className={classNames(WASH_STYLES.wash, FOCUS_RINGS.outside, styles.destination)}
        onClick={onClick}
      >
        {thread && <ThreadAvatar {...{ thread, participants }} currentUserId={viewerId} size={20} />}
        <span className={textLineStyles.line}>{title}</span>
        <ChevronDownIcon size={14} />
      </button>
    </Tooltip>
  );
}
