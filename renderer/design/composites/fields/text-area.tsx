/*
 * Puts a multi-line text control inside the shared field frame, which takes the label, hint and
 * error. The value and disabled state go to the library's control, and the props that nobody else
 * claims go to the textarea element itself.
 */
import { Field } from "@base-ui/react/field";
import type { ComponentProps, ReactNode } from "react";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import styles from "./field.module.css";
import { FieldFrame, type FieldProps, type FieldSize } from "./field-frame";

type Props = Omit<ComponentProps<"textarea">, "children"> &
  FieldProps &
  Readonly<{ size?: FieldSize; hint?: ReactNode; onValueChange?(text: string): void }>;

export function TextArea({
  label,
  name,
  size = "large",
  hint,
  error,
  invalid,
  className,
  style,
  id,
  value,
  defaultValue,
  disabled,
  onValueChange,
  ...textarea
}: Props) {
  // An `invalid` of false becomes undefined, so it doesn't ask for an `aria-invalid="false"`. The
  // arrow function passes on the text alone, without the library's event details.
  return (
    <FieldFrame {...{ label, name, size, hint, error, className, style }}>
      <Field.Control
        {...{ id, value, defaultValue, disabled }}
        aria-invalid={invalid || undefined}
        className={classNames(styles.control, styles[size], styles.area)}
        onValueChange={(text) => onValueChange?.(text)}
        render={<textarea {...textarea} />}
      />
    </FieldFrame>
  );
}
