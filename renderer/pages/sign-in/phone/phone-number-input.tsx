/*
 * Joins the calling code and the national number into one run of typing. An input event's text
 * goes to the functions of phone-entry, and their answer is split: the entry goes up to the
 * parent, which hands it back as a prop, and the cursor stays here as state. A layout effect then
 * moves focus and caret to where the answer wants them.
 */
import { type KeyboardEvent, type SyntheticEvent, useLayoutEffect, useRef, useState } from "react";
import { isBackspaceBeyondText } from "@/renderer/design/composites/fields/field-keys";
import { PhoneFieldParts } from "@/renderer/design/composites/fields/phone-field-parts";
import { useWholeCompositions } from "@/renderer/design/composites/fields/use-whole-compositions";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import {
  applyCallingCodeInput,
  applyNumberInput,
  formatNationalNumber,
  type NumberChange,
  numberPlaceholder,
  type PhoneEdit,
  type PhoneEntry,
} from "./phone-entry";

type Props = Readonly<{
  entry: PhoneEntry;
  region: string | undefined;
  error: string | undefined;
  invalid: boolean;
  disabled: boolean;
  onEntryChange(entry: PhoneEntry): void;
}>;

const DELETIONS: Readonly<Record<string, NumberChange["deletion"]>> = {
  deleteContentBackward: "backward",
  deleteContentForward: "forward",
};

/** Two fields that are typed through as if they were one. The number takes the focus when it shows. */
export function PhoneNumberInput({ entry, region, error, invalid, disabled, onEntryChange }: Props) {
  const callingCodeInput = useRef<HTMLInputElement>(null);
  const numberInput = useRef<HTMLInputElement>(null);
  const [cursor, moveCursor] = useState<Omit<PhoneEdit, "entry">>({ focus: "number" });

  // Writing the formatted text sends the caret to the end. It must be back before the next key arrives.
  useLayoutEffect(() => {
    const input = (cursor.focus === "number" ? numberInput : callingCodeInput).current;
    if (!input) return;
    // Without a caret the end of the text is meant, as when the focus crosses to the other field.
    const caret = cursor.caret ?? input.value.length;
    input.focus({ preventScroll: true });
    input.setSelectionRange(caret, caret);
  }, [cursor]);

  function apply({ entry: next, ...nextCursor }: PhoneEdit) {
    // Each edit brings a new object, so the effect runs even if focus and caret have the same
    // values as before.
    moveCursor(nextCursor);
    onEntryChange(next);
  }

  function changeNumber({
    currentTarget: { value: text, selectionEnd },
    nativeEvent,
  }: SyntheticEvent<HTMLInputElement>) {
    // Other kinds of input, such as filling in or deleting a whole word, count as no deletion, and
    // the digits are simply read from the text.
    const deletion = nativeEvent instanceof InputEvent ? DELETIONS[nativeEvent.inputType] : undefined;
    apply(applyNumberInput(entry, { text, caret: selectionEnd ?? text.length, deletion }));
  }

  function leaveEmptyNumber(event: KeyboardEvent<HTMLInputElement>) {
    if (!isBackspaceBeyondText(event)) return;
    // The focus moves during this key press, which could otherwise still delete a digit of the
    // calling code.
    event.preventDefault();
    moveCursor({ focus: "callingCode" });
  }

  const callingCode = useWholeCompositions(`+${entry.callingCode}`, ({ currentTarget }) =>
    apply(applyCallingCodeInput(entry, currentTarget.value)),
  );
  const number = useWholeCompositions(formatNationalNumber(entry), changeNumber);
  const shared = { type: "tel", inputMode: "tel", disabled } as const;
  return (
    <PhoneFieldParts
      error={error}
      invalid={invalid}
      callingCode={{
        ...shared,
        ref: callingCodeInput,
        label: rendererCopy["auth.phone.number.calling_code"],
        autoComplete: "tel-country-code",
        ...callingCode,
      }}
      number={{
        ...shared,
        ref: numberInput,
        label: rendererCopy["auth.phone.number.label"],
        name: "phone",
        autoComplete: "tel-national",
        placeholder: numberPlaceholder(entry.callingCode, region),
        ...number,
        onKeyDown: leaveEmptyNumber,
      }}
    />
  );
}
