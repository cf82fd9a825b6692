import { type CSSProperties, type ReactNode, useId } from "react";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { FOCUS_RINGS } from "@/renderer/design/foundation/styles/style-sets";
import styles from "./swatch-picker.module.css";

type SwatchOption<Value extends string = string> = Readonly<{
  value: Value;
  label: string;
  swatch: ReactNode;
  /** The colour of the ring while the option is chosen. */
  selectionColor?: string;
}>;

type Props<Value extends string> = Readonly<{
  options: readonly SwatchOption<Value>[];
  value: Value | undefined;
  onValueChange(value: Value): void;
  disabled?: boolean;
  /** The side of a swatch in pixels. */
  size?: number;
}>;

/** Radio buttons drawn as colours or pictures. An `OptionGroup` with `isChoice` around it names them as a group. */
export function SwatchPicker<Value extends string>({
  options,
  value,
  onValueChange,
  disabled,
  size = 46,
}: Props<Value>) {
  const name = useId();
  return (
    <div className={styles.grid} style={{ "--swatch-side": `${size}px` } as CSSProperties}>
      {options.map((option) => (
        <label key={option.value} className={classNames(styles.option, FOCUS_RINGS.outsideWithin)}>
          <input
            type="radio"
            name={name}
            aria-label={option.label}
            checked={option.value === value}
            disabled={disabled}
            onChange={() => onValueChange(option.value)}
            className={styles.input}
          />
          <span className={styles.ring} style={{ color: option.selectionColor }}>
            <span className={styles.swatch} aria-hidden>
              {option.swatch}
            </span>
          </span>
        </label>
      ))}
    </div>
  );
}
