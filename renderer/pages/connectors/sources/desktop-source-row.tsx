import { createLogger } from "@/packages/log/logger";
import type { DeviceSourceState, DeviceSources, SourceName } from "@/renderer/device/device-sources";
import { ConnectorSourceRow } from "@/renderer/pages/connectors/parts/connector-rows";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { DesktopSourceIcon } from "./desktop-source-icon";
import { DESKTOP_SOURCE_LABELS } from "./desktop-source-labels";
import { SourceAction } from "./source-action";

type Props = Readonly<{
  sources: Pick<DeviceSources, "connect" | "disconnect" | "openSettings">;
  source: SourceName;
  state: DeviceSourceState;
  /** Another source connects. */
  disabled: boolean;
}>;

/** The service gets something of these as soon as they are on. Of the others it gets what the assistant asks for. */
const COPIED: readonly SourceName[] = ["contacts", "messages"];

const log = createLogger("connectors");

/** One of this computer's sources, to be switched on and off in place. */
export function DesktopSourceRow({ sources, source, state, disabled }: Props) {
  const { name, use, blocked } = DESKTOP_SOURCE_LABELS[source];
  const phase = phaseOf(state);

  async function disconnect() {
    try {
      await sources.disconnect(source);
    } catch (error) {
      // The source is off all the same: only a verification code that waited has not been refused.
      log.error("Could not withhold a verification code", { error });
    }
  }

  return (
    <ConnectorSourceRow
      tile={<DesktopSourceIcon source={source} size={36} />}
      name={name}
      status={
        phase === "connecting"
          ? rendererCopy["connectors.status.connecting"]
          : phase === "blocked"
            ? blocked
            : state.on && !COPIED.includes(source)
              ? rendererCopy["connectors.status.on_this_mac"]
              : use
      }
      warning={phase === "blocked"}
      busy={phase === "connecting"}
      action={
        <SourceAction
          name={name}
          element={`connector_${source}`}
          state={phase}
          disabled={disabled}
          connectLabel={rendererCopy["connected_accounts.action.connect"]({ provider: name })}
          disconnectLabel={rendererCopy["settings.sources.disconnect"]({ name })}
          onConnect={() => void sources.connect(source)}
          onDisconnect={() => void disconnect()}
          onOpenSettings={() => void sources.openSettings(source)}
        />
      }
    />
  );
}

function phaseOf({ connecting, blocked, connected }: DeviceSourceState) {
  if (connecting) return "connecting";
  if (blocked) return "blocked";
  return connected ? "on" : "off";
}
