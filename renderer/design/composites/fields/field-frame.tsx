import { Field } from "@base-ui/react/field";
import { type CSSProperties, type ReactNode, useRef } from "react";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { VISUALLY_HIDDEN_STYLE } from "@/renderer/design/foundation/styles/style-sets";
import styles from "./field.module.css";
import { FieldFooter, FieldMessage } from "./field-messages";
import { useRefocusWhenEnabled } from "./use-refocus-when-enabled";
import { useShakeOnError } from "./use-shake-on-error";

export type FieldSize = "large" | "regular";

/** What all text-like fields take. */
export type FieldProps = Readonly<{
  /** The accessible name. Only a regular field shows it. */
  label: string;
  name?: string;
  /** Shown under the field. A new one shakes it. */
  error?: string;
  /** Marks the control. It doesn't hold a form back: after a refusal the same entry may be sent again. */
  invalid?: boolean;
  className?: string;
  style?: CSSProperties;
}>;

type Props = Omit<FieldProps, "invalid"> &
  Readonly<{ size: FieldSize; hint?: ReactNode; noMessage?: boolean; children: ReactNode }>;

/** The label before a control and the message after it, tied to it for assistive technology. */
export function FieldFrame({ label, name, size, hint, error, noMessage, className, style, children }: Props) {
  const root = useRef<HTMLDivElement>(null);
  useShakeOnError(root, error);
  useRefocusWhenEnabled(root);
  const isRegular = size === "regular";
  return (
    <Field.Root ref={root} name={name} className={classNames(styles.root, className)} style={style}>
      <Field.Label className={isRegular ? styles.label : VISUALLY_HIDDEN_STYLE}>{label}</Field.Label>
      {children}
      {!noMessage &&
        (isRegular ? <FieldFooter hint={hint} error={error} /> : <FieldMessage message={error} />)}
    </Field.Root>
  );
}
