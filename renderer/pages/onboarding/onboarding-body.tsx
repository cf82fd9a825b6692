/*
 * Chooses between the current step, the load failure and the warm-up screen. The step is held in
 * local state that follows the controller's snapshot through a transition, while progress and
 * failure are read from the snapshot directly. From one step to the next the page frame stays
 * mounted, and only the step switch inside it is replaced, by its key.
 */
import { useEffect, useState } from "react";
import { useHasBeenTrue } from "@/renderer/design/foundation/hooks/use-has-been-true";
import { runTransition } from "@/renderer/design/foundation/motion/run-transition";
import { WarmupScreen } from "@/renderer/pages/session/warmup-screen";
import type { OnboardingStep } from "@/renderer/platform/account/onboarding-api";
import type { OnboardingController } from "@/renderer/platform/account/onboarding-controller";
import type { HostSharing } from "@/renderer/platform/host/host";
import { useStore } from "@/renderer/platform/state/use-store";
import { connectAccount } from "./connect-account";
import { OnboardingPageFrame } from "./frame/onboarding-frame";
import type { OnboardingHost } from "./onboarding-host";
import { OnboardingLoadFailure } from "./onboarding-load-failure";
import { OnboardingStepSwitch } from "./onboarding-step-switch";

type Props = Pick<OnboardingHost, "session" | "actions" | "system"> &
  Readonly<{ sharing: Pick<HostSharing, "reservePresenter"> }>;

/** The bar starts with what the sign-in was worth. */
const SIGN_IN_SHARE = 0.25;

export function OnboardingBody({ session, sharing, ...rest }: Props) {
  const { onboarding } = session;
  const step = useCurrentOnboardingStep(onboarding);
  const snapshot = useStore(onboarding);
  // The failure stays in view while the load is tried again.
  const hasFailed = useHasBeenTrue(snapshot.loadFailure !== undefined);
  // Binding the session as first argument leaves steps to pass just the provider, presenter and
  // signal.
  const host: OnboardingHost = {
    ...rest,
    session,
    reservePresenter: sharing.reservePresenter,
    connectAccount: connectAccount.bind(null, session),
  };

  if (step) {
    // Maps 0 to 1 onto 0.25 to 1: a snapshot progress of 0.4 gives 0.25 + 0.75 * 0.4 = 0.55.
    const progress = SIGN_IN_SHARE + (1 - SIGN_IN_SHARE) * snapshot.progress;
    return (
      <OnboardingPageFrame progress={progress}>
        <OnboardingStepSwitch key={step} step={step} host={host} />
      </OnboardingPageFrame>
    );
  }
  // An empty list is truthy, so once the steps are known and none is left, this shows the warm-up
  // even after an earlier failure.
  if (!hasFailed || snapshot.steps) return <WarmupScreen />;
  return (
    <OnboardingPageFrame>
      <OnboardingLoadFailure host={host} />
    </OnboardingPageFrame>
  );
}

/** The first pending step. A finished one stays until the next has been drawn, to make way for it. */
function useCurrentOnboardingStep(onboarding: OnboardingController): OnboardingStep | undefined {
  const [step, setStep] = useState(() => onboarding.getSnapshot().steps?.[0]);
  useEffect(() => {
    const follow = () => runTransition(() => setStep(onboarding.getSnapshot().steps?.[0]));
    // Catches up with a change that came between the first render and this effect, which the
    // subscription below wouldn't report.
    follow();
    return onboarding.subscribe(follow);
  }, [onboarding]);
  return step;
}
