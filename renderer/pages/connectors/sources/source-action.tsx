import { Menu } from "@/renderer/design/composites/menus/menu";
import { MenuItem } from "@/renderer/design/composites/menus/menu-items";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { MoreIcon } from "@/renderer/design/foundation/icons/icons";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

type Props = Readonly<{
  /** The source, and the start of its actions' names in analytics. */
  name: string;
  element: string;
  state: "off" | "connecting" | "blocked" | "on";
  /** Another source connects: they ask one at a time. */
  disabled?: boolean;
  connectLabel: string;
  disconnectLabel: string;
  onConnect(): void;
  onDisconnect(): void;
  onOpenSettings(): void;
}>;

/** What a person can do about a source: one that the system refuses leads to the settings, and can still be turned off. */
export function SourceAction(props: Props) {
  const { name, element, state, disabled, connectLabel, disconnectLabel } = props;
  const track = useTrackAction();
  const disconnect = track(`${element}_disconnect`, props.onDisconnect);
  if (state === "on") {
    return (
      <Button variant="secondary" size="small" aria-label={disconnectLabel} onClick={disconnect}>
        {rendererCopy["gmail.accounts.action.disconnect"]}
      </Button>
    );
  }
  if (state === "blocked") {
    return (
      <>
        <Button variant="secondary" size="small" onClick={track(`${element}_settings`, props.onOpenSettings)}>
          {rendererCopy["common.action.open_settings"]}
        </Button>
        <Menu align="end" menu={<MenuItem onClick={disconnect}>{disconnectLabel}</MenuItem>}>
          <IconButton label={rendererCopy["settings.sources.more"]({ name })} variant="tint" size="compact">
            <MoreIcon size={16} />
          </IconButton>
        </Menu>
      </>
    );
  }
  return (
    <Button
      variant="glass"
      size="small"
      disabled={disabled || state === "connecting"}
      focusableWhenDisabled={state === "connecting"}
      aria-label={connectLabel}
      onClick={track(`${element}_connect_account`, props.onConnect)}
    >
      {rendererCopy["connectors.action.connect"]}
    </Button>
  );
}
