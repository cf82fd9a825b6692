import { Tooltip, type TooltipSide } from "@/renderer/design/foundation/overlays/tooltip";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import styles from "./button.module.css";
import { ButtonBase, type ButtonBaseProps } from "./button-base";

export type IconButtonProps = ButtonBaseProps &
  Readonly<{
    /** Its accessible name and its tooltip. */
    label: string;
    variant?: "plain" | "tint" | "glass" | "inverse";
    size?: "compact" | "regular" | "large" | "call";
    /** As shown in the tooltip, such as "⌘B". */
    shortcut?: string;
    /** `none` where the label already stands beside the button. */
    tooltipSide?: TooltipSide | "none";
  }>;

/** A round button that shows only an icon. */
export function IconButton({
  label,
  variant = "plain",
  size = "regular",
  shortcut,
  tooltipSide = "top",
  className,
  ...rest
}: IconButtonProps) {
  const hasTooltip = tooltipSide !== "none";
  return (
    <Tooltip
      label={label}
      shortcut={shortcut}
      side={hasTooltip ? tooltipSide : undefined}
      disabled={!hasTooltip}
    >
      <ButtonBase
        aria-label={label}
        {...rest}
        look={variant}
        data-size={size}
        className={classNames(styles.iconButton, className)}
      />
    </Tooltip>
  );
}
