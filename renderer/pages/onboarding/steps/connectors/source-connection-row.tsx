import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import type { DeviceSources, DeviceSourcesSnapshot, SourceName } from "@/renderer/device/device-sources";
import { DesktopSourceIcon } from "@/renderer/pages/connectors/sources/desktop-source-icon";
import { DESKTOP_SOURCE_LABELS } from "@/renderer/pages/connectors/sources/desktop-source-labels";
import { ConnectAction, ConnectionRow } from "./connection-row";

type Props = Readonly<{
  source: SourceName;
  states: DeviceSourcesSnapshot;
  sources: Pick<DeviceSources, "connect" | "openSettings">;
}>;

/** One of this computer's sources. Nothing where the computer lacks it. */
export function SourceConnectionRow({ source, states, sources }: Props) {
  const track = useTrackAction();
  const state = states[source];
  if (!state) return null;
  const { name, use, blocked } = DESKTOP_SOURCE_LABELS[source];
  const isBlocked = state.blocked && !state.connecting;
  return (
    <ConnectionRow
      tile={<DesktopSourceIcon source={source} size={40} />}
      name={name}
      detail={use}
      problem={isBlocked ? blocked : undefined}
      action={
        <ConnectAction
          name={name}
          on={state.on && !state.connecting}
          loading={state.connecting}
          // The system asks for one at a time.
          disabled={Object.values(states).some(({ connecting }) => connecting)}
          onConnect={track(`connector_${source}_connect_account`, () => void sources.connect(source))}
          openSettings={
            isBlocked
              ? track(`connector_${source}_settings`, () => void sources.openSettings(source))
              : undefined
          }
        />
      }
    />
  );
}
