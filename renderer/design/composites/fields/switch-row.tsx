/*
 * Renders a setting as a line of text with a switch, and under it any sub-options, which are
 * switches of their own or carry an action. The row and its switchable sub-options share one line
 * component, a label around text and switch, so that a press on the text flips it too. The layout
 * context around the row picks its look. No state is kept here: `checked` comes in from the
 * parent, and flips go out through the callbacks.
 */
import { type ReactNode, use, useId } from "react";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import styles from "./row.module.css";
import { isGridLayout, RowLayoutContext } from "./row-layout";
import { RowItem, RowLeading, RowText } from "./row-parts";
import { ToggleSwitch } from "./toggle-switch";

type Switching = Readonly<{ checked: boolean; onCheckedChange(checked: boolean): void }>;

/**
 * Either a switch or an action. The rendering tells them apart by whether the key `action` is
 * present, so even an undefined `action` makes it the second kind.
 */
export type SwitchSubOption = Readonly<{ key: string; title: string; detail?: string }> &
  (Switching | Readonly<{ action: ReactNode }>);

type Props = Switching &
  Readonly<{
    leading?: ReactNode;
    title: ReactNode;
    detail?: ReactNode;
    disabled?: boolean;
    busy?: boolean;
    /** Always listed under the row. Their switches show only while it is on. */
    options?: readonly SwitchSubOption[];
  }>;

export function SwitchRow({ leading, options = [], ...setting }: Props) {
  const hasOptions = options.length > 0;
  return (
    <RowItem look={isGridLayout(use(RowLayoutContext)) ? "card" : "separated"}>
      <SwitchLine {...setting} leading={leading} className={hasOptions ? undefined : styles.hoverable} />
      {hasOptions && (
        <ul className={styles.subOptions}>
          {options.map((option) => (
            <li key={option.key}>
              <SwitchRowOption option={option} isRowOn={setting.checked} disabled={setting.disabled} />
            </li>
          ))}
        </ul>
      )}
    </RowItem>
  );
}

type LineProps = Omit<Props, "options"> & Readonly<{ isSubOption?: boolean; className?: string }>;

/**
 * `toggle` is what remains for the switch: `checked`, its callback, `disabled` and `busy`. The ids
 * name the switch by the title alone, although the label around it also holds the detail, which
 * becomes the description. Without a detail no description id is passed.
 */
function SwitchLine({ leading, title, detail, isSubOption, className, ...toggle }: LineProps) {
  const titleId = useId();
  const detailId = useId();
  return (
    // biome-ignore lint/a11y/noLabelWithoutControl: the switch holds the input
    <label className={classNames(styles.line, className)}>
      <RowLeading>{leading}</RowLeading>
      <RowText
        {...{ title, detail, titleId, detailId }}
        oneLine={isSubOption ? "neither" : "title"}
        tone={isSubOption ? "light" : "default"}
        dimmed={toggle.disabled}
      />
      <ToggleSwitch {...toggle} labelledBy={titleId} describedBy={detail ? detailId : undefined} />
    </label>
  );
}

type OptionProps = Readonly<{ option: SwitchSubOption; isRowOn: boolean; disabled?: boolean }>;

function SwitchRowOption({ option, isRowOn, disabled }: OptionProps) {
  const { title, detail } = option;
  // Only an option without an action, in a row that is on, gets a switch. While the row is off,
  // the same option falls through to the plain text below, so it stays listed but can't be
  // flipped.
  if (isRowOn && !("action" in option)) {
    const { checked, onCheckedChange } = option;
    return (
      <SwitchLine
        {...{ title, detail, checked, onCheckedChange, disabled }}
        isSubOption
        className={styles.subOption}
      />
    );
  }
  return (
    <div className={classNames(styles.line, styles.subOption)}>
      <RowText title={title} detail={detail} oneLine="neither" tone="light" dimmed={disabled} />
      {"action" in option && option.action}
    </div>
  );
}
