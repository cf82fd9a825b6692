/*
 * Offers two menus of radio choices, one for how the widgets are grouped and one for how they are
 * sorted. No choice is held here: the checked item comes from the layout prop, and a pick hands a
 * whole new layout to onLayoutChange with just one field replaced. Both menus come from one
 * generic component, which is given the options and the value.
 */
import type { ComponentProps } from "react";
import { Menu } from "@/renderer/design/composites/menus/menu";
import { MenuRadioGroup } from "@/renderer/design/composites/menus/menu-items";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { LayersIcon, SortIcon } from "@/renderer/design/foundation/icons/icons";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { WidgetGridLayout } from "@/renderer/platform/settings/preferences";

/**
 * Without "as const" the values would widen to string, and a picked one would no longer fit the
 * layout's group.
 */
const WIDGET_GRID_GROUPS = [
  { value: "none", label: rendererCopy["widget.grid.group.none"] },
  { value: "chat", label: rendererCopy["widget.grid.group.chat"] },
  { value: "pinned", label: rendererCopy["widget.grid.group.pinned"] },
] as const;

const WIDGET_GRID_SORTS = [
  { value: "updated", label: rendererCopy["widget.grid.sort.updated"] },
  { value: "created", label: rendererCopy["widget.grid.sort.created"] },
  { value: "name", label: rendererCopy["widget.grid.sort.name"] },
] as const;

type Props = Readonly<{ layout: WidgetGridLayout; onLayoutChange(layout: WidgetGridLayout): void }>;

export function HomeGridLayoutMenu({ layout, onLayoutChange }: Props) {
  // Wraps an action and returns a function, which is why the handlers below call the result at
  // once. Picking the name sort turns { group: "chat", sort: "updated" } into { group: "chat",
  // sort: "name" }.
  const track = useTrackAction();
  return (
    <>
      <ChoiceMenu
        action={rendererCopy["widget.grid.group_action"]}
        icon={<LayersIcon />}
        label={rendererCopy["widget.grid.group_by"]}
        options={WIDGET_GRID_GROUPS}
        value={layout.group}
        onValueChange={(group) =>
          track("widgets_group", () => onLayoutChange({ ...layout, group }), { group })()
        }
      />
      <ChoiceMenu
        action={rendererCopy["widget.grid.sort_action"]}
        icon={<SortIcon />}
        label={rendererCopy["widget.grid.sort_by"]}
        options={WIDGET_GRID_SORTS}
        value={layout.sort}
        onValueChange={(sort) => track("widgets_sort", () => onLayoutChange({ ...layout, sort }), { sort })()}
      />
    </>
  );
}

type ChoiceProps<Value extends string> = ComponentProps<typeof MenuRadioGroup<Value>> &
  Readonly<{ action: string; icon: React.ReactNode }>;

/**
 * The action names the button and the icon fills it; the rest, with the label, goes to the radio
 * group.
 */
function ChoiceMenu<Value extends string>({ action, icon, ...choice }: ChoiceProps<Value>) {
  return (
    <Menu align="end" menu={<MenuRadioGroup {...choice} indicatorPosition="end" closesOnPick />}>
      <IconButton variant="glass" label={action} tooltipSide="bottom">
        {icon}
      </IconButton>
    </Menu>
  );
}
