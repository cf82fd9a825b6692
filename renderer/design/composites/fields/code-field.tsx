import { Field } from "@base-ui/react/field";
import { type ClipboardEvent, type Ref, type SyntheticEvent, useLayoutEffect, useState } from "react";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { CODE_LENGTH } from "@/renderer/platform/sign-in/verification-code";
import {
  applyCodeEdit,
  CODE_CHARACTER_SETS,
  type CodeCharacters,
  splitEdit,
  type TextEdit,
} from "./code-edit";
import styles from "./field.module.css";
import { FieldFrame, type FieldProps } from "./field-frame";
import { useWholeCompositions } from "./use-whole-compositions";

type Props = FieldProps &
  Readonly<{
    value: string;
    onValueChange?(code: string): void;
    /** Follows every change that leaves the code complete. */
    onValueComplete?(code: string): void;
    /** Takes what is pasted, in place of the field. */
    onPasteText?(text: string): void;
    characters?: CodeCharacters;
    /** For a screen that shows the error itself. The field still shakes. */
    noMessage?: boolean;
    disabled?: boolean;
    autoComplete?: string;
    autoFocus?: boolean;
    ref?: Ref<HTMLInputElement>;
  }>;

/** Takes a code of six characters: typed, filled in by the system, or pasted with the message around it. */
export function CodeField({
  value,
  onValueChange,
  onValueComplete,
  onPasteText,
  characters = "digits",
  invalid,
  disabled,
  autoComplete = "one-time-code",
  autoFocus,
  ref,
  ...frame
}: Props) {
  const characterSet = CODE_CHARACTER_SETS[characters];
  const [caret, placeCaret] = useState<Readonly<{ input: HTMLInputElement; at: number }>>();
  // Writing the cleaned text sends the caret to the end. It must be back before the next key arrives.
  useLayoutEffect(() => caret?.input.setSelectionRange(caret.at, caret.at), [caret]);

  function apply(input: HTMLInputElement, edit: TextEdit) {
    const { next, caret: at } = applyCodeEdit(edit, characterSet.clean);
    if (next !== input.value) placeCaret({ input, at });
    if (next === value) return;
    onValueChange?.(next);
    if (next.length === CODE_LENGTH) onValueComplete?.(next);
  }

  function type({ currentTarget: input }: SyntheticEvent<HTMLInputElement>) {
    apply(input, splitEdit(value, input.value, input.selectionEnd ?? undefined));
  }

  function paste(event: ClipboardEvent<HTMLInputElement>) {
    event.preventDefault();
    const inserted = event.clipboardData.getData("text/plain");
    if (onPasteText) return onPasteText(inserted);
    const input = event.currentTarget;
    const start = input.selectionStart ?? value.length;
    apply(input, { head: value.slice(0, start), inserted, tail: value.slice(input.selectionEnd ?? start) });
  }

  return (
    <FieldFrame {...frame} size="large">
      <Field.Control
        {...characterSet.input}
        {...useWholeCompositions(value, type)}
        {...{ ref, disabled, autoComplete, autoFocus }}
        dir="ltr"
        data-dd-privacy="hidden"
        aria-invalid={invalid || undefined}
        className={classNames(styles.control, styles.large, styles.code)}
        onPaste={paste}
      />
    </FieldFrame>
  );
}
