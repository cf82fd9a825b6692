/*
 * Puts the shared code form to use for a code sent by email, with its own texts, a back button and
 * tracked actions. The code, the waits and the failure pass through untouched.
 */
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { CodeForm, type CodeStepProps } from "./code-form";
import { FlowBackButton } from "./flow-parts";

type Props = CodeStepProps & Readonly<{ hint: string; onBack(): void }>;

export function MailboxCodeStep({ hint, onBack, ...step }: Props) {
  const track = useTrackAction();
  // The spread comes first so that the tracked `onResend` replaces the plain one. `onVerify` stays
  // as it was: a code checked on completion isn't tracked as `verify_mailbox_code`, while one sent
  // by the button is.
  return (
    <>
      <FlowBackButton
        label={rendererCopy["common.action.back"]}
        disabled={step.running !== undefined}
        onClick={track("mailbox_code_back", onBack)}
      />
      <CodeForm
        {...step}
        title={rendererCopy["auth.mailbox.code.title"]}
        sentTo={rendererCopy["auth.mailbox.code.sent_to"]({ email: hint })}
        fieldLabel={rendererCopy["auth.mailbox.code.label"]}
        onSubmit={track("verify_mailbox_code", () => step.onVerify(step.code))}
        onResend={track("resend_mailbox_code", step.onResend)}
      />
    </>
  );
}
