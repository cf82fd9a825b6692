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
import { useTitleAmongWorkspaces } from "@/renderer/threads/use-title-among-workspaces";
import styles from "./capture.module.css";

type Props = Readonly<{
  destination: Thread;
  participants: readonly Person[];
  viewerId: string;
  chord: ShortcutString | null;
  isOpen: boolean;
  onClick(): void;
}>;

/** Names the chat that a message goes to, and opens the list of the others. */
export function DestinationButton({ destination, participants, viewerId, chord, isOpen, onClick }: Props) {
  const chat = useTitleAmongWorkspaces()(destination, participants, viewerId);
  return (
    <Tooltip
      label={rendererCopy["capture.destination"]}
      shortcut={chord ? formatShortcut(chord) : undefined}
      side="inline-end"
    >
      <button
        type="button"
        aria-label={rendererCopy["capture.destination_named"]({ chat })}
        aria-expanded={isOpen}
        aria-keyshortcuts={chord ? ariaKeyShortcuts(chord) : undefined}
        className={classNames(WASH_STYLES.wash, FOCUS_RINGS.outside, styles.destination)}
        onClick={onClick}
      >
        <ThreadAvatar {...{ participants }} thread={destination} currentUserId={viewerId} size={20} />
        <span className={textLineStyles.line}>{chat}</span>
        <ChevronDownIcon size={14} />
      </button>
    </Tooltip>
  );
}
