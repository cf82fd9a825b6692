import type { ReactNode } from "react";
import { MorphingText } from "@/renderer/design/foundation/content/morphing-text";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import styles from "./button.module.css";
import { ButtonBase, type ButtonBaseProps } from "./button-base";

export type ButtonProps = ButtonBaseProps &
  Readonly<{
    variant?: "primary" | "secondary" | "tertiary" | "glass";
    size?: "small" | "regular" | "large";
    destructive?: boolean;
    /** A label of plain text morphs when it changes. */
    morph?: boolean;
    leading?: ReactNode;
    trailing?: ReactNode;
  }>;

const LOOKS = { primary: "inverse", secondary: "tint", tertiary: "plain", glass: "glass" } as const;

export function Button({
  variant = "primary",
  size = "regular",
  destructive = false,
  morph = false,
  leading,
  trailing,
  className,
  children,
  ...rest
}: ButtonProps) {
  return (
    <ButtonBase
      {...rest}
      look={LOOKS[variant]}
      data-size={size}
      data-destructive={destructive ? "" : undefined}
      className={classNames(styles.button, className)}
    >
      {leading}
      <span className={styles.label}>
        {morph && typeof children === "string" ? <MorphingText>{children}</MorphingText> : children}
      </span>
      {trailing}
    </ButtonBase>
  );
}
