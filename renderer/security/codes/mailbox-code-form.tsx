/*
 * Shows a field for a mailed code, with a way to ask for another one. The code itself is held by
 * the caller: typed text is reduced to digits, reported through `onCodeChange`, and comes back as
 * `code`. Submission has two paths, the last digit as it is typed and the form's own submit, which
 * serves a second try with a code that is already complete. The same countdown decides whether the
 * wait or the resend button is shown.
 */
import { FormStack } from "@/renderer/design/composites/fields/form-stack";
import { TextField } from "@/renderer/design/composites/fields/text-field";
import { useWholeCompositions } from "@/renderer/design/composites/fields/use-whole-compositions";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { ButtonRow } from "@/renderer/design/foundation/buttons/button-row";
import { AnimatedText } from "@/renderer/design/foundation/content/animated-text";
import { Text } from "@/renderer/design/foundation/typography/text";
import { digitsIn } from "@/renderer/platform/localization/plain-digits";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useSecondsUntil } from "@/renderer/platform/localization/use-seconds-until";
import { CODE_LENGTH } from "@/renderer/platform/sign-in/verification-code";
import { pressResend } from "./press-resend";

type Props = Readonly<{
  /** Names the address that the code went to. */
  hint: string;
  submitLabel: string;
  resendAt: number | undefined;
  code: string;
  error: string | undefined;
  /** The name of the step that runs. */
  busy: string | undefined;
  /**
   * Gets digits only, never more than `CODE_LENGTH` of them.
   */
  onCodeChange(code: string): void;
  onSubmit(code: string): void;
  onResend(): void;
}>;

/** Takes a code from an e-mail, inside a dialog. The last digit submits it. */
export function MailboxCodeForm({
  hint,
  submitLabel,
  resendAt,
  code,
  error,
  busy,
  onCodeChange,
  onSubmit,
  onResend,
}: Props) {
  // Zero seconds offers the resend button and more than zero shows the countdown, so the two never
  // appear together.
  const seconds = useSecondsUntil(resendAt);
  const isBusy = busy !== undefined;
  const countdown = `${rendererCopy["auth.phone.code.resend.prefix"]} ${rendererCopy["auth.phone.code.resend.countdown"]({ seconds })}`;

  function change(text: string) {
    // Not the field's `maxLength`: that would cut a code that is pasted with blanks in it.
    const digits = digitsIn(text).slice(0, CODE_LENGTH);
    // Input that leaves the digits as they were ends here. With "123456" in the field, a further 7
    // is cut off again, and without this check the same code would be submitted a second time.
    if (digits === code) return;
    onCodeChange(digits);
    // Passes `digits` and not `code`, which still holds the value from before this change until
    // the caller renders again.
    if (digits.length === CODE_LENGTH) onSubmit(digits);
  }

  function submit() {
    // The disabled button doesn't cover every way to submit a form, so length and busy state are
    // checked here too.
    if (code.length === CODE_LENGTH && !isBusy) onSubmit(code);
  }

  return (
    <FormStack gap="sm" onSubmit={submit}>
      <Text>{rendererCopy["auth.mailbox.code.sent_to"]({ email: hint })}</Text>
      <TextField
        autoFocus
        size="regular"
        label={rendererCopy["account_security.code.label"]}
        name="code"
        data-dd-privacy="hidden"
        inputMode="numeric"
        autoComplete="one-time-code"
        {...useWholeCompositions(code, ({ currentTarget }) => change(currentTarget.value))}
        hint={seconds > 0 && <AnimatedText variant="count">{countdown}</AnimatedText>}
        error={error}
        invalid={error !== undefined}
        disabled={isBusy}
      />
      <ButtonRow
        leading={
          seconds === 0 && (
            <Button variant="tertiary" size="small" disabled={isBusy} onClick={pressResend(onResend)}>
              {rendererCopy["account_security.code.resend"]}
            </Button>
          )
        }
        primary={
          <Button type="submit" loading={isBusy} disabled={code.length !== CODE_LENGTH}>
            {submitLabel}
          </Button>
        }
      />
    </FormStack>
  );
}
