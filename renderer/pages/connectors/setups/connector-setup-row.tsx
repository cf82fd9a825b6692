/*
 * Draws a connector as a list row that opens its setup dialog, with the connected status in place
 * of the summary once it is set up.
 */
import type { ConnectorSetupEntry } from "@/renderer/connectors/connector-setup";
import { Row } from "@/renderer/design/composites/fields/row";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { ConnectorIconTile } from "@/renderer/pages/connectors/parts/connector-tiles";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./connector-setup-row.module.css";

type Props = Readonly<{ connector: ConnectorSetupEntry; onOpen(): void }>;

export function ConnectorSetupRow({ connector, onOpen }: Props) {
  const { id, title, summary, connected } = connector;
  const track = useTrackAction();
  // An empty summary leaves out the `bdi` element. Where there is one, `bdi` keeps text in another
  // writing direction from reordering what surrounds it.
  return (
    <Row
      leading={<ConnectorIconTile />}
      title={title}
      detail={connected ? rendererCopy["connectors.status.connected"] : summary && <bdi>{summary}</bdi>}
      // The service's words are never cut.
      multiline
      opens
      aria-haspopup="dialog"
      className={styles.row}
      onClick={track(`connector_${id}`, onOpen)}
    />
  );
}
