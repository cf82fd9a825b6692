import { Children, type ReactNode } from "react";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { FOCUS_RINGS } from "@/renderer/design/foundation/styles/style-sets";
import styles from "./compact-tool-card.module.css";
import { ToolCardFrame } from "./tool-card-frame";
import { ToolCardTitle } from "./tool-card-text";

type Props = Readonly<{
  title: ReactNode;
  icon: ReactNode;
  /** At the end of the head. */
  action?: ReactNode;
  onOpen?(): void;
  /** A press anywhere opens it. Then nothing in it can be pressed by itself. */
  opensWhole?: boolean;
  /** As wide as its content. */
  hugs?: boolean;
  children?: ReactNode;
}>;

/** An icon and a title on one line, and below the title whatever there is to say. */
export function CompactToolCard({ title, icon, action, onOpen, opensWhole, hugs, children }: Props) {
  const lead = (
    <>
      <span className={styles.icon}>{icon}</span>
      {/* A plain string is the client's own, and not cut. */}
      <ToolCardTitle lines={typeof title === "string" ? undefined : 1}>{title}</ToolCardTitle>
    </>
  );
  return (
    <ToolCardFrame
      className={styles.card}
      data-hugs={hugs || undefined}
      onClick={opensWhole ? onOpen : undefined}
    >
      <span className={styles.head} data-has-action={action ? "" : undefined}>
        {onOpen && !opensWhole ? (
          <button
            type="button"
            className={classNames(styles.lead, styles.opens, FOCUS_RINGS.outside)}
            onClick={onOpen}
          >
            {lead}
          </button>
        ) : (
          <span className={styles.lead}>{lead}</span>
        )}
        {action && <span className={styles.action}>{action}</span>}
      </span>
      {Children.toArray(children).length > 0 && <span className={styles.body}>{children}</span>}
    </ToolCardFrame>
  );
}
