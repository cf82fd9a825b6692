/*
 * Shows a source that is shared from the phone as a cell with a mark instead of a button, since it
 * can't be changed here. `isOn` picks both the mark and its text.
 */
import { AppArtwork } from "@/renderer/brands/app-artwork";
import { CheckIcon, PhoneIcon } from "@/renderer/design/foundation/icons/icons";
import { Tooltip } from "@/renderer/design/foundation/overlays/tooltip";
import { VISUALLY_HIDDEN_STYLE } from "@/renderer/design/foundation/styles/style-sets";
import { ConnectorCell } from "@/renderer/pages/connectors/parts/connector-cell";
import { DesktopSourceTile } from "@/renderer/pages/connectors/parts/connector-tiles";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./phone-source-cell.module.css";
import { PHONE_SOURCES, type PhoneSourceId } from "./phone-sources";

type Props = Readonly<{ source: PhoneSourceId; isOn: boolean }>;

/** Only the phone can switch it. */
export function PhoneSourceCell({ source, isOn }: Props) {
  // Used twice, as the tooltip and as hidden text beside the icon, so screen readers get the
  // status without hovering.
  const text = rendererCopy[isOn ? "connectors.status.on_phone" : "connectors.status.phone_only"];
  const Mark = isOn ? CheckIcon : PhoneIcon;
  // `data-on` becomes undefined when off, because React would write false as the string "false"
  // and a bare `[data-on]` selector would still match. A source missing from the list shows its id
  // as the name.
  return (
    <ConnectorCell
      tile={
        <DesktopSourceTile>
          <AppArtwork artwork={source} size={36} />
        </DesktopSourceTile>
      }
      name={PHONE_SOURCES.find(({ id }) => id === source)?.name ?? source}
      action={
        <Tooltip label={text} side="inline-end">
          <span className={styles.mark} data-on={isOn || undefined}>
            <Mark size={16} />
            <span className={VISUALLY_HIDDEN_STYLE}>{text}</span>
          </span>
        </Tooltip>
      }
    />
  );
}
