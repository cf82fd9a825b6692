/*
 * Fits the shared code form to a phone number. It words the form for that number, adds the way
 * back to change it, and wraps submitting and resending in tracking before they reach the parent's
 * callbacks.
 */
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { PhoneNumber } from "@/renderer/platform/sign-in/phone-number";
import { CodeForm, type CodeStepProps } from "./code-form";
import { FlowBackButton } from "./flow-parts";
import { displayPhoneNumber } from "./phone-entry";

/**
 * An undefined title falls back to the default text, so the parent can pass an optional one as it
 * is.
 */
type Props = CodeStepProps & Readonly<{ phone: PhoneNumber; title?: string; onChangePhone(): void }>;

/**
 * The step's props are spread into the form first, so that the tracked onResend replaces the plain
 * one. In the opposite order resends would go untracked.
 */
export function VerificationCodeStep({
  phone,
  title = rendererCopy["auth.phone.code.title"],
  onChangePhone,
  ...step
}: Props) {
  const track = useTrackAction();
  return (
    <>
      <FlowBackButton
        disabled={step.running !== undefined}
        onClick={track("change_phone_number", onChangePhone)}
      />
      <CodeForm
        {...step}
        title={title}
        sentTo={rendererCopy["auth.phone.code.sent_to"]({ phone: displayPhoneNumber(phone) })}
        fieldLabel={rendererCopy["auth.phone.code.label"]}
        onSubmit={track("continue", () => step.onVerify(step.code))}
        onResend={track("resend_code", step.onResend)}
      />
    </>
  );
}
