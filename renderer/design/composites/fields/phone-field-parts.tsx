/*
 * Lays out two labelled inputs in one row that share an invalid state and a single error message
 * below. The row's ref goes to the hooks for shaking and refocusing, so they work on the inputs
 * and not on the message. The caller's input props pass through to each part, which adds the id,
 * the label and the error attributes itself.
 */
import { type ComponentProps, useId, useRef } from "react";
import { Reveal } from "@/renderer/design/composites/dialogs/reveal";
import { useLastDefined } from "@/renderer/design/foundation/hooks/use-last-defined";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { VISUALLY_HIDDEN_STYLE } from "@/renderer/design/foundation/styles/style-sets";
import { Text } from "@/renderer/design/foundation/typography/text";
import styles from "./field.module.css";
import { useRefocusWhenEnabled } from "./use-refocus-when-enabled";
import { useShakeOnError } from "./use-shake-on-error";

/**
 * `id` is left out because the part makes its own to tie the label to the input, and `className`
 * because the part sets the look.
 */
type PartProps = Omit<ComponentProps<"input">, "id" | "className"> & Readonly<{ label: string }>;

/**
 * `invalid` stands apart from `error`: inputs can be marked without a message.
 */
type Props = Readonly<{ callingCode: PartProps; number: PartProps; error?: string; invalid?: boolean }>;

/** The two inputs of a phone number over one message. The screen formats and checks the number itself. */
export function PhoneFieldParts({ callingCode, number, error, invalid = false }: Props) {
  const row = useRef<HTMLDivElement>(null);
  const messageId = useId();
  // Keeps the last text while the message closes, so it doesn't empty before it is gone. An empty
  // string counts as no error, as it does for `open` and `describedBy`.
  const lastError = useLastDefined(error || undefined);
  useShakeOnError(row, error);
  useRefocusWhenEnabled(row);
  // The description is dropped as soon as the error is, although the old text may still be on its
  // way out.
  const state = { invalid, describedBy: error ? messageId : undefined };
  return (
    <div className={styles.root}>
      {/* A number reads from its plus sign on in every language. Right to left, its groups would swap places. */}
      <div ref={row} className={styles.phone} dir="ltr">
        <PhoneFieldPart {...callingCode} {...state} kind="calling-code" />
        <PhoneFieldPart {...number} {...state} kind="number" />
      </div>
      <Reveal open={Boolean(error)}>
        <Text id={messageId} role="alert" tone="validation" className={styles.message}>
          {lastError}
        </Text>
      </Reveal>
    </div>
  );
}

/**
 * The attributes set after the spread win, so an `aria-describedby` or `aria-invalid` among the
 * caller's props has no effect.
 */
function PhoneFieldPart({
  label,
  kind,
  invalid,
  describedBy,
  ...input
}: PartProps & Readonly<{ kind: "calling-code" | "number"; invalid: boolean; describedBy?: string }>) {
  const id = useId();
  return (
    <>
      <label htmlFor={id} className={VISUALLY_HIDDEN_STYLE}>
        {label}
      </label>
      <input
        {...input}
        id={id}
        aria-invalid={invalid || undefined}
        aria-describedby={describedBy}
        className={classNames(styles.control, styles.large)}
        data-kind={kind}
      />
    </>
  );
}
