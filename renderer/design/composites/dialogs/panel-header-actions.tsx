/*
 * Builds the trailing buttons of a bar from two independent inputs: `children` become the items of
 * a menu, and `sizing` brings a toggle whose label and icon follow its `expanded` state. The
 * component keeps no state of its own, so the owner of `sizing` decides what is shown.
 */
import type { ReactNode } from "react";
import { Menu } from "@/renderer/design/composites/menus/menu";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { CollapseIcon, ExpandIcon, MoreIcon } from "@/renderer/design/foundation/icons/icons";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { BarButton } from "./bar-button";
import type { PanelExpansion } from "./nav-stack-model";

type Props = Readonly<{
  sizing?: PanelExpansion;
  /** Menu items. */
  children?: ReactNode;
}>;

/** The end of a page's bar: its menu, and the toggle of a side panel that can expand. */
export function PanelHeaderActions({ sizing, children }: Props) {
  const track = useTrackAction();
  // Without children there is no menu button, and without `sizing` no toggle. With neither,
  // nothing is rendered.
  return (
    <>
      {children && (
        <Menu align="end" keepMounted menu={children}>
          <BarButton label={rendererCopy["panel.more_actions"]} icon={MoreIcon} />
        </Menu>
      )}
      {sizing && (
        <BarButton
          label={rendererCopy[sizing.expanded ? "panel.collapse" : "panel.expand"]}
          icon={sizing.expanded ? CollapseIcon : ExpandIcon}
          onClick={track("panel_expand_toggle", () => sizing.toggle())}
        />
      )}
    </>
  );
}
