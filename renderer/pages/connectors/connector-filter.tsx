/*
 * Draws one button per entry of `CONNECTOR_FILTERS` and holds no choice itself: the caller's
 * `value` decides which one looks and reads as pressed. A click goes through `track`, under a name
 * such as `connector_filter_email`, to `onChange`. The chosen button stays clickable, so
 * `onChange` may get the current value again.
 */
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { CONNECTOR_FILTERS, type ConnectorFilterValue } from "./connector-catalogue";
import styles from "./connector-filter.module.css";

type Props = Readonly<{ value: ConnectorFilterValue; onChange(value: ConnectorFilterValue): void }>;

export function ConnectorFilter({ value: chosen, onChange }: Props) {
  const track = useTrackAction();
  return (
    <fieldset aria-label={rendererCopy["connectors.filter.label"]} className={styles.filter}>
      {CONNECTOR_FILTERS.map(({ value, label }) => (
        <Button
          key={value}
          size="small"
          variant={value === chosen ? "primary" : "secondary"}
          aria-pressed={value === chosen}
          onClick={track(`connector_filter_${value}`, () => onChange(value))}
        >
          {label}
        </Button>
      ))}
    </fieldset>
  );
}
