/*
 * Draws a controlled switch on top of Base UI: the caller owns `checked` and gets the next value
 * through the callback. Busy goes before disabled and makes the switch read-only, which blocks
 * flips but leaves it focusable.
 */
import { Switch } from "@base-ui/react/switch";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { FOCUS_RINGS } from "@/renderer/design/foundation/styles/style-sets";
import { Spinner } from "./spinner";
import styles from "./toggle-switch.module.css";

type Props = Readonly<{
  checked: boolean;
  onCheckedChange(checked: boolean): void;
  disabled?: boolean;
  /** Shows a spinner in its place and can't be flipped, but keeps the focus. */
  busy?: boolean;
  label?: string;
  /**
   * Takes the id of the text that names the switch, and wins over `label` if both are given.
   */
  labelledBy?: string;
  describedBy?: string;
}>;

export function ToggleSwitch({
  checked,
  onCheckedChange,
  disabled,
  busy,
  label,
  labelledBy,
  describedBy,
}: Props) {
  return (
    <Switch.Root
      checked={checked}
      onCheckedChange={(next) => onCheckedChange(next)}
      disabled={disabled && !busy}
      readOnly={busy}
      aria-busy={busy || undefined}
      aria-label={label}
      aria-labelledby={labelledBy}
      aria-describedby={describedBy}
      className={classNames(styles.track, FOCUS_RINGS.outside)}
    >
      {busy ? <Spinner size={16} /> : <Switch.Thumb className={styles.thumb} />}
    </Switch.Root>
  );
}
