import { IconButton, type IconButtonProps } from "@/renderer/design/foundation/buttons/icon-button";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import styles from "./call-control-button.module.css";

/** The looks that a call's control can take. `on` is for what others hear or see right now. */
const CALL_CONTROL_STYLES = {
  quiet: styles.quiet,
  on: styles.on,
  disabled: styles.disabled,
  hangUp: styles.hangUp,
  answer: styles.answer,
};

export type CallControlStyle = keyof typeof CALL_CONTROL_STYLES;

export type CallControlButtonProps = Omit<IconButtonProps, "variant" | "style"> &
  Readonly<{ style?: CallControlStyle }>;

/** Its label says what a press does, so it has no pressed state: nobody understands “Unmute, pressed”. */
export function CallControlButton({
  disabled = false,
  style = "quiet",
  size = "call",
  className,
  ...rest
}: CallControlButtonProps) {
  return (
    <IconButton
      // A press disables the control until its change is through, and the next press may come from the keyboard.
      focusableWhenDisabled
      {...rest}
      variant="tint"
      size={size}
      disabled={disabled}
      className={classNames(CALL_CONTROL_STYLES[style], disabled && CALL_CONTROL_STYLES.disabled, className)}
    />
  );
}
