/*
 * Lets the person add a passkey and then completes the step. `PasskeyStep` turns the host's
 * session into plain callbacks, and `PasskeyStepView` draws from these alone, so it can be
 * rendered without a session. `usePasskeyStep` holds the phases and decides when `complete` runs.
 * Once the passkey is added, the same main button confirms instead of adding.
 */
import { accountAuth } from "@/renderer/account/account-auth";
import { DoneMark } from "@/renderer/design/composites/status/done-mark";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { currentPlatform } from "@/renderer/design/foundation/current-platform";
import { FACE_GLASS_SCENE } from "@/renderer/glass/hero/scenes/drawn-scenes";
import {
  OnboardingFooter,
  OnboardingSkipButton,
  OnboardingStepLayout,
} from "@/renderer/pages/onboarding/frame/onboarding-frame";
import { StepHero } from "@/renderer/pages/onboarding/frame/step-hero";
import type { CompleteStep, OnboardingHost } from "@/renderer/pages/onboarding/onboarding-host";
import { SignOutButton } from "@/renderer/pages/session/sign-out-button";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./passkey-step.module.css";
import { StepHeading, StepLoading } from "./step-parts";
import { usePasskeyStep } from "./use-passkey-step";

type Props = Readonly<{ host: OnboardingHost; allowsSkip: boolean; complete: CompleteStep }>;

export function PasskeyStep({ host, ...rest }: Props) {
  const { session, actions } = host;
  const { passkeys } = accountAuth(session);
  // The service leaves the step out where there are none.
  if (!passkeys) {
    return (
      <OnboardingStepLayout step="passkey">
        <StepLoading />
      </OnboardingStepLayout>
    );
  }
  return (
    <PasskeyStepView
      {...rest}
      add={async (signal) => {
        // Either signal ends the request: the session's, or the step's own, which skipping aborts.
        // The refresh below takes the session's signal alone, so leaving the step does not cut it
        // short.
        await passkeys.add(AbortSignal.any([session.signal, signal]));
        // The next refresh makes up for one that fails.
        session.users.refresh(session.signal).catch(() => {});
      }}
      unsentWork={actions.unsentWork}
      onSignOut={() => void actions.signOut({ deleteUnsentWork: true })}
    />
  );
}

/**
 * The sign-out props take their types from `SignOutButton`, so the two cannot drift apart.
 */
type ViewProps = Omit<Props, "host"> &
  Readonly<{ add(signal: AbortSignal): Promise<void> }> &
  Pick<Parameters<typeof SignOutButton>[0], "unsentWork" | "onSignOut">;

export function PasskeyStepView({ add, complete, allowsSkip, unsentWork, onSignOut }: ViewProps) {
  const track = useTrackAction();
  // Goes into the texts as the name of the system's sheet. Every platform other than "windows"
  // gets "Touch ID".
  const sheet = currentPlatform() === "windows" ? "Windows Hello" : "Touch ID";
  const { phase, skipping, confirming, error, addPasskey, confirm, skip } = usePasskeyStep({
    add,
    complete,
    sheet,
  });
  const isAdded = phase === "added";
  // Skipping completes through `confirm` as well, so `confirming` is also true then. The main
  // button therefore checks `skipping` too, and is disabled rather than loading.
  const isBusy = phase === "adding" || confirming;

  return (
    <OnboardingStepLayout step="passkey">
      <StepHero scene={FACE_GLASS_SCENE} />
      <StepHeading
        key={isAdded ? "added" : "ready"}
        title={
          isAdded ? (
            <span className={styles.added}>
              {rendererCopy["onboarding.passkey.added"]({ sheet })}
              <DoneMark size={25} ring />
            </span>
          ) : (
            rendererCopy["onboarding.passkey.title"]
          )
        }
      >
        {rendererCopy["onboarding.passkey.use_sheet"]({ sheet })}
      </StepHeading>
      <OnboardingFooter error={error} secondary={secondary()}>
        <Button
          size="large"
          morph
          loading={isBusy && !skipping}
          disabled={skipping}
          onClick={isAdded ? track("continue", confirm) : track("add_passkey", addPasskey)}
        >
          {isAdded
            ? rendererCopy["common.action.continue"]
            : rendererCopy["onboarding.passkey.enable"]({ sheet })}
        </Button>
      </OnboardingFooter>
    </OnboardingStepLayout>
  );

  function secondary() {
    // A step that must be done offers signing out in every phase, also after the passkey is added.
    if (!allowsSkip)
      return <SignOutButton disabled={confirming} unsentWork={unsentWork} onSignOut={onSignOut} />;
    // `skip` does nothing in this phase, and the step is about to complete by itself.
    if (isAdded) return undefined;
    // Stays enabled while a passkey is being added, as skipping is the way out of a system sheet
    // that never answers.
    return <OnboardingSkipButton disabled={skipping} onSkip={skip} />;
  }
}
