/*
 * Asks the person to go on with Google in the phone flow. New and returning users get the same
 * controls with different art and words. Continuing goes through the form's submit, and the minor
 * button below is either a cancel or the way back to another number, depending on what runs.
 */
import { ProviderLogo } from "@/renderer/brands/provider-logo";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Text } from "@/renderer/design/foundation/typography/text";
import { GMAIL_GLASS_SCENE } from "@/renderer/glass/hero/scenes/brand-scenes";
import { StepHero } from "@/renderer/pages/onboarding/frame/step-hero";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { flowFailureText } from "./flow-failure";
import { FlowError, FlowForm, FlowMinorButton, FlowSubmitButton } from "./flow-parts";
import { MethodArt } from "./method-art";
import type { StepStatus } from "./phone-flow-state";

/**
 * `isNewUser` chooses only the picture, the title and the description; the actions are the same
 * for both.
 */
type Props = StepStatus &
  Readonly<{ isNewUser: boolean; onContinue(): void; onCancel(): void; onChangePhone(): void }>;

export function GoogleContinuationStep({
  isNewUser,
  failure,
  running,
  onContinue,
  onCancel,
  onChangePhone,
}: Props) {
  const track = useTrackAction();
  // Any work at all makes the main button load, but only `google` can be cancelled. During other
  // work, the button for changing the number stays in place, disabled.
  const isBusy = running !== undefined;
  // A `google-cancelled` failure shows no message, since the person caused it and needs no
  // telling. The main button takes the focus, so Enter continues at once.
  return (
    <FlowForm
      art={isNewUser ? <StepHero scene={GMAIL_GLASS_SCENE} /> : <MethodArt method="google" />}
      title={rendererCopy[isNewUser ? "gmail.onboarding.title" : "auth.google.sign_in.title"]}
      intro={
        <Text>
          {rendererCopy[isNewUser ? "gmail.onboarding.description" : "auth.google.sign_in.description"]}
        </Text>
      }
      onSubmit={track("google_sign_in", onContinue)}
    >
      <FlowError message={failure?.kind === "google-cancelled" ? undefined : flowFailureText(failure)} />
      <FlowSubmitButton autoFocus loading={isBusy} leading={<ProviderLogo provider="google" size={20} />}>
        {rendererCopy["gmail.onboarding.action.continue_with_google"]}
      </FlowSubmitButton>
      {running === "google" ? (
        <FlowMinorButton onClick={onCancel}>{rendererCopy["common.action.cancel"]}</FlowMinorButton>
      ) : (
        <FlowMinorButton disabled={isBusy} onClick={track("change_phone_number", onChangePhone)}>
          {rendererCopy["auth.google.action.change_phone"]}
        </FlowMinorButton>
      )}
    </FlowForm>
  );
}
