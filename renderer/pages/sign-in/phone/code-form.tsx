/*
 * Takes a verification code and has it checked, either as soon as the field is full or by the
 * submit button. The code itself lives with the caller: typing goes out through `onCodeChange` and
 * comes back as `code`. Two separate waits are counted down, one for sending again and one for
 * checking. While anything runs, the field, the button and the resend link are all disabled.
 */
import { useEffect, useRef } from "react";
import { CodeField } from "@/renderer/design/composites/fields/code-field";
import { Text } from "@/renderer/design/foundation/typography/text";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useSecondsUntil } from "@/renderer/platform/localization/use-seconds-until";
import { CODE_LENGTH } from "@/renderer/platform/sign-in/verification-code";
import { CodeResendLink } from "@/renderer/security/codes/code-resend-link";
import { flowFailureText } from "./flow-failure";
import { FlowForm, FlowSubmitButton, WaitCountdown } from "./flow-parts";
import type { StepStatus } from "./phone-flow-state";

/** What both pages that take a code are given. */
export type CodeStepProps = StepStatus &
  Readonly<{
    code: string;
    /** In epoch milliseconds: no code is sent, or checked, before then. */
    resendAt: number | undefined;
    verifyAt?: number;
    continueLabel?: string;
    onCodeChange(code: string): void;
    /**
     * Takes the code as an argument because the field calls it with the value just completed,
     * without relying on `code` having been updated.
     */
    onVerify(code: string): void;
    onResend(): void;
  }>;

/**
 * `onSubmit` takes no code: the page that supplies it reads the current one itself.
 */
type Props = CodeStepProps &
  Readonly<{ title: string; sentTo: string; fieldLabel: string; onSubmit(): void }>;

/** Six digits, checked as soon as the last one stands. */
export function CodeForm({
  title,
  sentTo,
  fieldLabel,
  continueLabel = rendererCopy["auth.phone.code.continue"],
  code,
  failure,
  running,
  resendAt,
  verifyAt,
  onCodeChange,
  onVerify,
  onSubmit,
  onResend,
}: Props) {
  const resendIn = useSecondsUntil(resendAt);
  const verifyIn = useSecondsUntil(verifyAt);
  const isBusy = running !== undefined;
  // Only these show the button as loading, with the text for checking. Any other work, such as a
  // resend, merely disables it.
  const isChecking = running === "verify" || running === "mailbox" || running === "entering";

  // Whatever has just happened (the page opened, a code was refused or sent anew), typing comes next.
  const field = useRef<HTMLInputElement>(null);
  // A disabled field can't hold the focus, so it is lost whenever work starts. The effect runs
  // after the render that enables the field again, when focusing works once more. It depends on
  // `isBusy` alone, so typing doesn't trigger it.
  useEffect(() => {
    if (!isBusy) field.current?.focus({ preventScroll: true });
  }, [isBusy]);

  // The button needs a code of exactly `CODE_LENGTH` characters and no seconds left to wait. The
  // countdown under it shows that same wait, while the one for a new code stands in the resend
  // link.
  return (
    <FlowForm
      title={title}
      intro={
        <>
          <Text>{sentTo}</Text>
          <CodeResendLink resendIn={resendIn} disabled={isBusy} onResend={onResend} />
        </>
      }
      onSubmit={onSubmit}
    >
      <CodeField
        ref={field}
        autoFocus
        label={fieldLabel}
        name="code"
        value={code}
        error={flowFailureText(failure)}
        invalid={failure?.kind === "invalid-code" || failure?.kind === "expired-code"}
        disabled={isBusy}
        onValueChange={onCodeChange}
        onValueComplete={onVerify}
      />
      <FlowSubmitButton loading={isChecking} disabled={isBusy || code.length !== CODE_LENGTH || verifyIn > 0}>
        {isChecking ? rendererCopy["common.status.checking"] : continueLabel}
      </FlowSubmitButton>
      <WaitCountdown seconds={verifyIn} />
    </FlowForm>
  );
}
