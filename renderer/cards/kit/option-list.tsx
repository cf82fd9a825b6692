/*
 * Renders the options as an ordered list of buttons and reports a press by the option's id. No
 * selection is kept here, so a caller that wants one answer only has to set `disabled` itself.
 */
import type { ReactNode } from "react";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { ARRIVAL_STYLES, FOCUS_RINGS } from "@/renderer/design/foundation/styles/style-sets";
import { numberFormat } from "@/renderer/platform/localization/formats";
import styles from "./option-list.module.css";

type CardOption = Readonly<{
  /**
   * Both the React key and what `onSelect` receives, so it has to be unique within the list.
   */
  id: string;
  label: string;
  /** Stands before the label, in place of a number. */
  leading?: ReactNode;
}>;

type Props = Readonly<{
  options: readonly CardOption[];
  onSelect(id: string): void;
  /**
   * Index 0 shows as 1. An option with `leading` shows that instead, but still uses up its number.
   */
  numbered?: boolean;
  disabled?: boolean;
}>;

/** Answers to choose from, a press each. */
export function OptionList({ options, onSelect, numbered = false, disabled = false }: Props) {
  return (
    <ol className={classNames(ARRIVAL_STYLES.read, styles.list)}>
      {options.map(({ id, label, leading }, index) => (
        <li key={id}>
          <button
            type="button"
            disabled={disabled}
            className={classNames(styles.option, FOCUS_RINGS.inside)}
            data-leads={leading ? "" : undefined}
            onClick={() => onSelect(id)}
          >
            {leading ??
              (numbered && <span className={styles.number}>{numberFormat().format(index + 1)}</span>)}
            <span dir="auto">{label}</span>
          </button>
        </li>
      ))}
    </ol>
  );
}
