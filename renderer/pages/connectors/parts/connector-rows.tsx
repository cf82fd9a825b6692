import type { ReactNode } from "react";
import { Row } from "@/renderer/design/composites/fields/row";
import { ShimmerText } from "@/renderer/design/composites/status/shimmer-text";
import { ConnectorCell, ConnectorStatus } from "./connector-cell";
import styles from "./connector-rows.module.css";

type SourceProps = Readonly<{
  tile: ReactNode;
  name: string;
  status?: ReactNode;
  /** The person has to see to it. */
  warning?: boolean;
  /** The status is about something that goes on right now. */
  busy?: boolean;
  detail?: ReactNode;
  action?: ReactNode;
}>;

/** A source of the person's own devices, which has no page. */
export function ConnectorSourceRow({ tile, name, status, warning, busy, detail, action }: SourceProps) {
  const text = busy ? <ShimmerText tone={warning ? "secondary" : "tertiary"}>{status}</ShimmerText> : status;
  return (
    <ConnectorCell
      tile={tile}
      name={name}
      status={
        <>
          {status && <ConnectorStatus tone={warning ? "warning" : "plain"}>{text}</ConnectorStatus>}
          {detail && <ConnectorStatus>{detail}</ConnectorStatus>}
        </>
      }
      action={action}
    />
  );
}

type AccountProps = Readonly<{
  tile: ReactNode;
  title: string;
  detail?: ReactNode;
  /** Small buttons. */
  actions?: ReactNode;
}>;

/** An account on its connector's page, in an `OptionGroup`. */
export function ConnectorAccountRow({ tile, title, detail, actions }: AccountProps) {
  return (
    <Row
      leading={tile}
      title={title}
      detail={detail}
      action={actions && <span className={styles.actions}>{actions}</span>}
    />
  );
}
