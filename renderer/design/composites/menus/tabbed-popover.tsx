import { Popover } from "@base-ui/react/popover";
import { type ReactElement, type ReactNode, useState } from "react";
import { unlessEscapeWasUsed } from "@/renderer/design/composites/events/escape-key";
import type { ChoiceOption } from "@/renderer/design/composites/fields/choice-option";
import { GlassRadioField } from "@/renderer/design/composites/fields/glass-radio-field";
import { ShortcutScope } from "@/renderer/design/foundation/shortcuts/shortcut-scope";
import styles from "./popover.module.css";
import { type PopoverFocus, type PopoverPlacement, PopoverPopup } from "./popover-popup";

/** What a panel adds below its scrolling content, so that its last row can scroll out from under the switch. */
export const TAB_SWITCH_CLEARANCE = "var(--tab-switch-clearance, 0px)";

export type PopoverTab<Value extends string = string> = ChoiceOption<Value> &
  Readonly<{ content: ReactNode }>;

type Props<Value extends string> = PopoverPlacement &
  PopoverFocus &
  Readonly<{
    label: string;
    tabsLabel: string;
    open: boolean;
    onOpenChange(open: boolean): void;
    tabs: readonly PopoverTab<Value>[];
    tab: Value;
    onTabChange(value: Value): void;
    trigger: ReactElement;
  }>;

/** Several panels in one popover, behind a switch that floats over them. */
export function TabbedPopover<Value extends string>(props: Props<Value>) {
  const { label, tabsLabel, open, onOpenChange, tabs, tab, onTabChange, trigger, ...popup } = props;
  const current = findTab(tabs, tab).value;
  const hasSwitch = tabs.length > 1;
  return (
    <Popover.Root open={open} onOpenChange={unlessEscapeWasUsed((next) => onOpenChange(next))}>
      {/* The press that closes the popover isn't one that takes the focus elsewhere. */}
      <Popover.Trigger render={trigger} onMouseDown={(event) => event.preventDefault()} />
      <PopoverPopup aria-label={label} {...popup}>
        <ShortcutScope open={open}>
          <div className={styles.tabs} data-has-switch={hasSwitch || undefined}>
            <TabPanels tabs={tabs} current={current} />
            {hasSwitch && (
              <div className={styles.tabSwitch}>
                <GlassRadioField
                  material="glass"
                  label={tabsLabel}
                  options={tabs}
                  value={current}
                  onValueChange={onTabChange}
                />
              </div>
            )}
          </div>
        </ShortcutScope>
      </PopoverPopup>
    </Popover.Root>
  );
}

function findTab<Value extends string>(tabs: readonly PopoverTab<Value>[], value: Value): PopoverTab<Value> {
  const tab = tabs.find((each) => each.value === value) ?? tabs[0];
  if (!tab) throw new Error("A picker panel holds at least one tab.");
  return tab;
}

/** A panel is built when it is first shown and then kept, with its search and its scroll position. */
function TabPanels({ tabs, current }: Readonly<{ tabs: readonly PopoverTab[]; current: string }>) {
  const [seen, setSeen] = useState([current]);
  if (!seen.includes(current)) setSeen([...seen, current]);
  return tabs
    .filter(({ value }) => seen.includes(value))
    .map(({ value, content }) => (
      <div key={value} className={styles.tabPanel} hidden={value !== current}>
        {content}
      </div>
    ));
}
