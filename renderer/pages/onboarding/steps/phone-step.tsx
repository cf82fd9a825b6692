/*
 * Runs the phone sign-in flow in its linking form and then completes the "phone" step of the
 * session's onboarding. The flow is loaded on demand and calls `complete` when it is through. A
 * failed completion puts a heading and a retry button in its place, unless the server says that
 * the number is missing, in which case the flow starts over. Signing out is offered beside both,
 * through a dialog of its own.
 */
import { useState } from "react";
import { accountAuth } from "@/renderer/account/account-auth";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { PieceOnDemand } from "@/renderer/design/foundation/on-demand/piece-on-demand";
import { Heading } from "@/renderer/design/foundation/typography/heading";
import { PHONE_GLASS_SCENE } from "@/renderer/glass/hero/scenes/drawn-scenes";
import { completionErrorText } from "@/renderer/pages/onboarding/completion-error-text";
import {
  OnboardingFooter,
  OnboardingSecondaryButton,
  OnboardingStepLayout,
} from "@/renderer/pages/onboarding/frame/onboarding-frame";
import { SmallStepHero } from "@/renderer/pages/onboarding/frame/step-hero";
import type { OnboardingHost } from "@/renderer/pages/onboarding/onboarding-host";
import { SignOutDialog } from "@/renderer/pages/session/sign-out-dialog";
import { useSignOutRequest } from "@/renderer/pages/session/use-sign-out-request";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { onDemand } from "@/renderer/platform/on-demand";
import { StepLoading } from "./step-parts";

// It brings the numbering plans of the whole world.
const phoneSignIn = onDemand(() => import("@/renderer/pages/sign-in/phone/phone-sign-in-flow"));

/** Gives the account a phone number. */
export function PhoneStep({ host }: Readonly<{ host: OnboardingHost }>) {
  const { session, actions, system } = host;
  const track = useTrackAction();
  const signOut = useSignOutRequest(actions);
  // The `key` of the flow. A higher count makes React mount a new flow, which drops whatever the
  // old one had entered.
  const [attempt, setAttempt] = useState(0);
  const [entering, setEntering] = useState(false);
  const [error, setError] = useState<string>();

  // Serves both the flow's `onSignedIn` and the retry button, so a retry completes again without
  // asking for the number again.
  async function complete(): Promise<void> {
    // An earlier error stays in place while this runs. Clearing it here would remove the retry
    // button that shows the loading and mount the flow again.
    setEntering(true);
    const outcome = await session.onboarding.complete("phone");
    setEntering(false);
    // Only a server failure with this code counts. The checks on `kind` come first because they
    // narrow the type to one that has a `code`.
    const isNumberMissing =
      outcome.kind === "failed" &&
      outcome.failure.kind === "server" &&
      outcome.failure.code === "onboarding_phone_required";
    if (isNumberMissing) setAttempt((count) => count + 1);
    // A missing number leaves no error, so the new flow shows, with `attempt` going from 0 to 1.
    // Being offline gives a text and with it the retry button.
    setError(isNumberMissing ? undefined : completionErrorText(outcome));
  }

  return (
    <OnboardingStepLayout step="phone">
      {error ? (
        <Heading>{rendererCopy["auth.phone.number.title"]}</Heading>
      ) : (
        <PieceOnDemand piece={phoneSignIn} fallback={<StepLoading />}>
          {({ PhoneSignInFlow }) => (
            <PhoneSignInFlow
              key={attempt}
              linking
              artwork={<SmallStepHero scene={PHONE_GLASS_SCENE} />}
              phoneSignIn={accountAuth(session).phoneLink}
              region={system.region}
              entering={entering}
              onSignedIn={complete}
            />
          )}
        </PieceOnDemand>
      )}
      <OnboardingFooter
        fullWidth
        error={error}
        secondary={
          <OnboardingSecondaryButton
            label={rendererCopy["common.action.sign_out"]}
            disabled={entering}
            onClick={signOut.request}
          />
        }
      >
        {error && (
          <Button size="large" morph loading={entering} onClick={track("retry", complete)}>
            {rendererCopy["common.action.retry"]}
          </Button>
        )}
      </OnboardingFooter>
      <SignOutDialog {...signOut.dialog} />
    </OnboardingStepLayout>
  );
}
