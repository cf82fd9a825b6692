/*
 * Draws the page on which the number is typed and submitted. The entry, the running operation and
 * the failure come in as props, and actions go back out through callbacks; only the countdown is
 * worked out here. The lower part has two forms: a send button with its wait, or, when other ways
 * in are offered, a retry button with the providers. Either button submits the same form, so
 * `onSubmit` serves sending, retrying and continuing with a code that was sent before.
 */
import type { ReactNode } from "react";
import { LabelledDivider } from "@/renderer/design/composites/dialogs/labelled-divider";
import { Stack } from "@/renderer/design/composites/fields/stack";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { FadeSwap } from "@/renderer/design/foundation/content/fade-swap";
import { Text } from "@/renderer/design/foundation/typography/text";
import { ProviderButtons } from "@/renderer/pages/sign-in/provider-buttons";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useSecondsUntil } from "@/renderer/platform/localization/use-seconds-until";
import { formatRetryCountdown, type SignInProvider } from "@/renderer/platform/sign-in/sign-in-texts";
import { flowFailureText } from "./flow-failure";
import { FlowBackButton, FlowForm, FlowMinorButton, FlowSubmitButton, WaitCountdown } from "./flow-parts";
import { displayPhoneNumber, type PhoneEntry, toE164 } from "./phone-entry";
import type { PhoneFlowCopy, PhoneFlowState, StepStatus } from "./phone-flow-state";
import { PhoneNumberInput } from "./phone-number-input";

type Props = StepStatus &
  Readonly<{
    entry: PhoneEntry;
    region: string | undefined;
    sendAt: PhoneFlowState["sendAt"];
    codeSentTo: PhoneFlowState["codeSentTo"];
    /**
     * Its presence alone switches the lower part to the providers and changes the name under which
     * submitting is tracked.
     */
    otherWaysIn: OtherWays | undefined;
    artwork: ReactNode;
    copy: PhoneFlowCopy | undefined;
    onEntryChange(entry: PhoneEntry): void;
    onSubmit(): void;
    /**
     * Without it the page has no back button.
     */
    onBack?(): void;
  }>;

type OtherWays = Readonly<{
  signingInWith: SignInProvider | undefined;
  signInWith(method: SignInProvider): void;
  cancel(): void;
}>;

export function PhoneNumberStep({
  entry,
  region,
  failure,
  running,
  sendAt,
  codeSentTo,
  otherWaysIn,
  artwork,
  copy,
  onEntryChange,
  onSubmit,
  onBack,
}: Props) {
  const track = useTrackAction();
  const phone = toE164(entry);
  // Both sides are normalized, so the way the number was typed doesn't matter. The check for
  // undefined is needed because an unfinished number and a missing code would otherwise count as a
  // match.
  const hasCode = phone !== undefined && phone === codeSentTo;
  // With a code at hand, submitting only leads to the code page and sends nothing, so the wait
  // doesn't apply.
  const resendIn = useSecondsUntil(phone && !hasCode ? sendAt[phone] : undefined);
  const isBusy = running !== undefined;
  // An unfinished number doesn't disable the button: submitting it is what brings up the message
  // at the field. Only an empty number or a running wait blocks.
  const canSend = entry.national !== "" && resendIn === 0;
  return (
    <>
      {onBack && (
        <FlowBackButton
          label={rendererCopy["common.action.back"]}
          disabled={isBusy}
          onClick={track("back", onBack)}
        />
      )}
      <FlowForm
        art={artwork}
        title={copy?.title ?? rendererCopy["auth.phone.number.title"]}
        intro={
          <Text>
            {hasCode
              ? rendererCopy["auth.phone.code.sent_to"]({ phone: displayPhoneNumber(phone) })
              : (copy?.description ?? rendererCopy["auth.phone.number.description"])}
          </Text>
        }
        onSubmit={track(otherWaysIn ? "retry_send_code" : "continue", onSubmit)}
      >
        <PhoneNumberInput
          entry={entry}
          region={region}
          error={flowFailureText(failure)}
          invalid={failure?.kind === "invalid-phone" || failure?.kind === "number-refused"}
          disabled={isBusy}
          onEntryChange={onEntryChange}
        />
        {/* Enter presses a form's first submit button, which must not be a disabled one that is fading out. */}
        <button type="submit" hidden disabled={!canSend} />
        <FadeSwap id={otherWaysIn ? "other-ways-in" : "send"}>
          {otherWaysIn ? (
            <OtherWaysIn ways={otherWaysIn} resendIn={resendIn} running={running} />
          ) : (
            <Stack gap="sm">
              <FlowSubmitButton loading={running === "send" || running === "entering"} disabled={!canSend}>
                {hasCode
                  ? rendererCopy["auth.phone.code.continue"]
                  : (copy?.continueLabel ?? rendererCopy["auth.phone.number.continue.phone"])}
              </FlowSubmitButton>
              <WaitCountdown seconds={resendIn} />
            </Stack>
          )}
        </FadeSwap>
      </FlowForm>
    </>
  );
}

/**
 * While a provider's sign-in runs, cancel takes the place of retry and is the one control here
 * that still works. The wait holds back only the retry: with 12 seconds left its button shows the
 * countdown, but the providers can be chosen.
 */
function OtherWaysIn({
  ways,
  resendIn,
  running,
}: Pick<StepStatus, "running"> & Readonly<{ ways: OtherWays; resendIn: number }>) {
  const isBusy = running !== undefined;
  return (
    <Stack gap="sm">
      {running === "direct" ? (
        <FlowMinorButton onClick={ways.cancel}>{rendererCopy["common.action.cancel"]}</FlowMinorButton>
      ) : (
        <FlowSubmitButton variant="secondary" loading={running === "send"} disabled={isBusy || resendIn > 0}>
          {resendIn > 0 ? formatRetryCountdown(resendIn) : rendererCopy["common.action.retry"]}
        </FlowSubmitButton>
      )}
      <LabelledDivider inset="control">{rendererCopy["auth.phone.fallback.or"]}</LabelledDivider>
      <ProviderButtons running={ways.signingInWith} disabled={isBusy} onChoose={ways.signInWith} />
    </Stack>
  );
}
