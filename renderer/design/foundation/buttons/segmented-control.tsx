import { Toggle } from "@base-ui/react/toggle";
import { ToggleGroup } from "@base-ui/react/toggle-group";
import type { CSSProperties, ReactNode } from "react";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { FOCUS_RINGS } from "@/renderer/design/foundation/styles/style-sets";
import styles from "./segmented-control.module.css";

type Props<Value extends string> = Readonly<{
  label: string;
  options: readonly Readonly<{ value: Value; label: ReactNode }>[];
  value: Value;
  onValueChange(value: NoInfer<Value>): void;
  className?: string;
  style?: CSSProperties;
}>;

/** One choice among a few, all in sight. One of them always stays pressed. */
export function SegmentedControl<Value extends string>({
  label,
  options,
  value,
  onValueChange,
  className,
  style,
}: Props<Value>) {
  return (
    <ToggleGroup
      aria-label={label}
      value={[value]}
      onValueChange={([pressed]) => pressed !== undefined && onValueChange(pressed)}
      className={classNames(styles.group, className)}
      style={style}
    >
      {options.map((option) => (
        <Toggle
          key={option.value}
          value={option.value}
          className={classNames(styles.segment, FOCUS_RINGS.inside)}
        >
          {option.label}
        </Toggle>
      ))}
    </ToggleGroup>
  );
}
