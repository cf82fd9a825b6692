import { Field } from "@base-ui/react/field";
import type { ComponentProps, ReactNode } from "react";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import styles from "./field.module.css";
import { FieldFrame, type FieldProps, type FieldSize } from "./field-frame";

type InputProps = Omit<ComponentProps<"input">, "size" | "children">;

export type TextFieldProps = InputProps &
  FieldProps &
  Readonly<{
    size?: FieldSize;
    onValueChange?(text: string): void;
    /** Only a regular field shows it. */
    hint?: ReactNode;
    /** A small control inside a regular field, at its end. */
    action?: ReactNode;
    /** What a password manager's suggestion must satisfy. */
    passwordrules?: string;
  }>;

export function TextField({
  label,
  name,
  size = "large",
  hint,
  error,
  invalid,
  action,
  className,
  style,
  onValueChange,
  ...input
}: TextFieldProps) {
  return (
    <FieldFrame {...{ label, name, size, hint, error, className, style }}>
      <div className={styles.frame}>
        <Field.Control
          aria-invalid={invalid || undefined}
          {...input}
          dir={input.dir ?? (isLeftToRightEntry(input) ? "ltr" : undefined)}
          className={classNames(styles.control, styles[size])}
          onValueChange={(text) => onValueChange?.(text)}
        />
        {size === "regular" && action && <div className={styles.action}>{action}</div>}
      </div>
    </FieldFrame>
  );
}

/** Addresses and numbers run left to right in every language. */
function isLeftToRightEntry({ type = "", inputMode = "none" }: InputProps): boolean {
  return ["email", "url"].includes(type) || ["email", "url", "numeric", "decimal"].includes(inputMode);
}
