import { type ReactNode, useState } from "react";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { CheckIcon, InfoIcon } from "@/renderer/design/foundation/icons/icons";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { ARRIVAL_STYLES, FOCUS_RINGS } from "@/renderer/design/foundation/styles/style-sets";
import styles from "./ticket-options.module.css";

export function TicketOptionList({ children }: Readonly<{ children: ReactNode }>) {
  return <div className={classNames(ARRIVAL_STYLES.read, styles.list)}>{children}</div>;
}

type Props = Readonly<{
  children: ReactNode;
  /** At the row's end, such as a price. */
  end?: ReactNode;
  isChosen: boolean;
  /** Another option was chosen instead. */
  isGone?: boolean;
  disabled?: boolean;
  onChoose(): void;
  detailsLabel: string;
  onDetails(): void;
}>;

/** One of a ticket's options, to choose or to look at first. */
export function TicketOptionRow({
  children,
  end,
  isChosen,
  isGone = false,
  disabled = false,
  onChoose,
  detailsLabel,
  onDetails,
}: Props) {
  // One that was chosen before it came into view doesn't pop in.
  const [wasChosen] = useState(isChosen);
  return (
    <div className={styles.place} data-gone={isGone || undefined} inert={isGone}>
      <div className={styles.row}>
        <button
          type="button"
          aria-pressed={isChosen}
          // The chosen one has the focus, which a disabled button would drop on the page.
          disabled={disabled && !isChosen}
          aria-disabled={disabled || undefined}
          className={classNames(styles.option, FOCUS_RINGS.inside)}
          onClick={disabled ? undefined : onChoose}
        >
          <span
            aria-hidden
            className={styles.mark}
            data-chosen={isChosen ? (wasChosen ? "still" : "") : undefined}
          >
            {isChosen && <CheckIcon size={11} />}
          </span>
          <span className={styles.content}>{children}</span>
          {end && <span className={styles.end}>{end}</span>}
        </button>
        <IconButton label={detailsLabel} size="compact" aria-haspopup="dialog" onClick={onDetails}>
          <InfoIcon size={16} />
        </IconButton>
      </div>
    </div>
  );
}
