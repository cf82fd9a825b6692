/*
 * Draws the location's row from two inputs: the live sharing state, read from the store here, and
 * the pending or failed change, handed in by the parent. Together they give a phase for the
 * buttons and a text for the status. Button presses go back through `onChange`, except for opening
 * the settings, which calls the location directly.
 */
import { AppArtwork } from "@/renderer/brands/app-artwork";
import { ConnectorSourceRow } from "@/renderer/pages/connectors/parts/connector-rows";
import { DesktopSourceTile } from "@/renderer/pages/connectors/parts/connector-tiles";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useStore } from "@/renderer/platform/state/use-store";
import type { LocationControl, LocationSharing, LocationSharingState } from "./location-sharing";
import { SourceAction } from "./source-action";

type Props = Readonly<{ location: LocationSharing }> &
  Pick<LocationControl, "pending" | "failedAtReports"> &
  Readonly<{ onChange: LocationControl["run"] }>;

/** Where this computer is. A later report that gets through makes good an earlier failure. */
export function LocationSourceRow({ location, pending, failedAtReports, onChange }: Props) {
  const sharing = useStore(location);
  // A change that began at 3 reports and failed gives 3 === 3, so the failure shows. The next
  // report makes the count 4 and it disappears. Without a failure the value is undefined, which
  // equals no count.
  const hasFailed = failedAtReports === sharing.reportCount;
  // A pending disconnect also counts as "connecting" here, which disables the button, but the
  // status text and the busy mark react to a pending connect only.
  const phase = pending ? "connecting" : phaseOf(sharing);
  const isBlocked = phase === "blocked";
  return (
    <ConnectorSourceRow
      tile={
        <DesktopSourceTile>
          <AppArtwork artwork="location" size={36} />
        </DesktopSourceTile>
      }
      name={rendererCopy["location.title"]}
      status={statusText(pending === "connect", hasFailed, sharing)}
      warning={!pending && (isBlocked || hasFailed)}
      busy={pending === "connect"}
      action={
        <SourceAction
          name={rendererCopy["location.title"]}
          element="connector_location"
          state={phase}
          connectLabel={rendererCopy["location.action.connect"]}
          disconnectLabel={rendererCopy["location.action.disconnect"]}
          onConnect={() => onChange("connect")}
          onDisconnect={() => onChange("disconnect")}
          onOpenSettings={() => void location.openSettings()}
        />
      }
    />
  );
}

/**
 * The person's switch comes first: access that is denied while sharing is off is "off", not
 * "blocked". Access that isn't known yet counts as "on".
 */
function phaseOf({ connected, access }: LocationSharingState) {
  if (!connected) return "off";
  return access === "denied" || access === "restricted" ? "blocked" : "on";
}

/**
 * The first match wins, so a failure is told before a block. The sharing text needs both the
 * switch on and access "allowed".
 */
function statusText(isConnecting: boolean, hasFailed: boolean, sharing: LocationSharingState) {
  if (isConnecting) return rendererCopy["connectors.status.connecting"];
  if (hasFailed) return rendererCopy["location.status.failed"];
  if (phaseOf(sharing) === "blocked") return rendererCopy["location.status.blocked"];
  return rendererCopy[
    sharing.connected && sharing.access === "allowed" ? "location.status.sharing" : "location.status.off"
  ];
}
