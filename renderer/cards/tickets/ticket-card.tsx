/*
 * Draws a ticket from a main part and, if there is one, a stub. Both parts are the same inside a
 * plain div and inside a button, and the presence of onClick decides which of the two holds them.
 * The parts are spans, since a button may hold only phrasing content.
 */
import type { ComponentProps, ReactNode } from "react";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { FOCUS_RINGS } from "@/renderer/design/foundation/styles/style-sets";
import styles from "./ticket-card.module.css";

export type TicketTone = "accent" | "success" | "caution" | "failure" | "quiet";

/**
 * The ref is left out because the root element may be a div or a button.
 */
type Props = Omit<ComponentProps<"div">, "onClick" | "ref"> &
  Readonly<{
    tone: TicketTone;
    /** What could be torn off: figures, mostly. */
    stub?: ReactNode;
    onClick?(): void;
  }>;

/** A ticket in the colour of its tone. With `onClick` it is a button as a whole. */
export function TicketCard({ tone, stub, onClick, className, children, ...rest }: Props) {
  const content = (
    <>
      <TicketPart isMain hasEdge={Boolean(stub)}>
        {children}
      </TicketPart>
      {stub && <TicketPart hasEdge>{stub}</TicketPart>}
    </>
  );
  // Content with buttons of its own belongs in this branch, as HTML allows no button inside
  // another.
  if (!onClick) {
    return (
      <div {...rest} data-tone={tone} className={classNames(styles.ticket, className)}>
        {content}
      </div>
    );
  }
  return (
    <button
      type="button"
      {...(rest as ComponentProps<"button">)}
      data-tone={tone}
      className={classNames(styles.ticket, styles.pressable, FOCUS_RINGS.outside, className)}
      onClick={onClick}
    >
      {content}
    </button>
  );
}

type PartProps = Readonly<{
  isMain?: boolean;
  /** Another part hangs on it. */
  hasEdge: boolean;
  children: ReactNode;
}>;

/**
 * The edge is named from each part's own side: with a stub the main part gets "below" and the stub
 * "above". A ticket without a stub has no edge at all.
 */
function TicketPart({ isMain = false, hasEdge, children }: PartProps) {
  return (
    <span className={isMain ? styles.main : styles.stub}>
      <span
        aria-hidden
        className={styles.outline}
        data-edge={hasEdge ? (isMain ? "below" : "above") : undefined}
      />
      {children}
    </span>
  );
}
