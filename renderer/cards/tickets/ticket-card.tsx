import type { ComponentProps, ReactNode } from "react";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { FOCUS_RINGS } from "@/renderer/design/foundation/styles/style-sets";
import styles from "./ticket-card.module.css";

export type TicketTone = "accent" | "success" | "caution" | "failure" | "quiet";

type Props = Omit<ComponentProps<"div">, "onClick" | "ref"> &
  Readonly<{
    tone: TicketTone;
    /** What could be torn off: figures, mostly. */
    stub?: ReactNode;
    onClick?(): void;
  }>;

/** A ticket. With `onClick` it is a button as a whole. */
export function TicketCard({ tone, stub, onClick, className, children, ...rest }: Props) {
  const content = (
    <>
      <span aria-hidden className={styles.outline}>
        <span className={styles.shape} />
        {stub && <span className={styles.shape} />}
      </span>
      <span className={styles.main}>{children}</span>
      {stub && <span className={styles.stub}>{stub}</span>}
    </>
  );
  const looks = { "data-tone": tone, "data-has-stub": stub ? "" : undefined };
  if (!onClick) {
    return (
      <div {...rest} {...looks} className={classNames(styles.ticket, className)}>
        {content}
      </div>
    );
  }
  return (
    <button
      type="button"
      {...(rest as ComponentProps<"button">)}
      {...looks}
      className={classNames(styles.ticket, styles.pressable, FOCUS_RINGS.outside, className)}
      onClick={onClick}
    >
      {content}
    </button>
  );
}
