import type { ReactNode } from "react";
import { RowItem } from "@/renderer/design/composites/fields/row-parts";
import { ShimmerText } from "@/renderer/design/composites/status/shimmer-text";
import { ChevronForwardIcon } from "@/renderer/design/foundation/icons/icons";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { FOCUS_RINGS } from "@/renderer/design/foundation/styles/style-sets";
import styles from "./connector-cell.module.css";

type Props = Readonly<{
  tile: ReactNode;
  name: string;
  /** A `ConnectorStatus`, mostly. */
  status?: ReactNode;
  /** A control at the end. */
  action?: ReactNode;
  /** The cell leads to a page. */
  onOpen?(): void;
}>;

/** A connector, a source or a tool server in an `OptionGroup` with the grid layout. */
export function ConnectorCell({ tile, name, status, action, onOpen }: Props) {
  const face = (
    <>
      <span className={styles.tile}>{tile}</span>
      <span className={styles.texts}>
        <span className={styles.name}>
          <bdi>{name}</bdi>
        </span>
        {status}
      </span>
    </>
  );
  return (
    <RowItem look="card" className={styles.cell}>
      {onOpen ? (
        <button
          type="button"
          className={classNames(FOCUS_RINGS.inside, styles.face, styles.opens)}
          onClick={onOpen}
        >
          {face}
          {!action && <ChevronForwardIcon size={16} className={styles.chevron} />}
        </button>
      ) : (
        <span className={styles.face}>{face}</span>
      )}
      {action && <span className={styles.action}>{action}</span>}
    </RowItem>
  );
}

type StatusProps = Readonly<{
  /** `pending` for what goes on right now, `warning` for what the person has to see to. */
  tone?: "pending" | "warning" | "plain";
  children: ReactNode;
}>;

export function ConnectorStatus({ tone = "plain", children }: StatusProps) {
  if (tone === "warning") return <span className={styles.warning}>{children}</span>;
  if (tone === "plain")
    return (
      <span className={styles.status}>
        <bdi>{children}</bdi>
      </span>
    );
  return (
    <ShimmerText tone="tertiary" className={styles.status}>
      {children}
    </ShimmerText>
  );
}
