/*
 * Offers a retry and a way to sign out when the steps couldn't be loaded. Nothing here moves on
 * after a successful retry: the refreshed controller's snapshot then has steps, and OnboardingBody
 * replaces this screen. The error is a fixed text, so it stays in view while the retry runs.
 */
import { useMutation } from "@tanstack/react-query";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { DeveloperServerBanner } from "@/renderer/pages/session/developer-server-banner";
import { SignOutDialog } from "@/renderer/pages/session/sign-out-dialog";
import { useSignOutRequest } from "@/renderer/pages/session/use-sign-out-request";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { OnboardingFooter, OnboardingSecondaryButton, OnboardingStepLayout } from "./frame/onboarding-frame";
import type { OnboardingHost } from "./onboarding-host";

/** The service didn't say what is left to set up. */
export function OnboardingLoadFailure({ host }: Readonly<{ host: OnboardingHost }>) {
  const { session, actions, system } = host;
  const track = useTrackAction();
  // The button and the dialog below share this one request: a press goes to its request function,
  // and the dialog draws from its dialog props.
  const signOut = useSignOutRequest(actions);
  // The function is passed without its controller, so refresh must not depend on being called as a
  // method. A rejected retry doesn't throw from mutate; it ends the loading state, and the button
  // can be pressed again.
  const retry = useMutation({ mutationFn: session.onboarding.refresh });
  return (
    <OnboardingStepLayout step="load-failure">
      <OnboardingFooter
        error={rendererCopy["onboarding.error.load"]}
        secondary={
          <OnboardingSecondaryButton
            label={rendererCopy["common.action.sign_out"]}
            onClick={signOut.request}
          />
        }
      >
        <Button size="large" loading={retry.isPending} onClick={track("retry", () => retry.mutate())}>
          {rendererCopy["common.action.retry"]}
        </Button>
      </OnboardingFooter>
      <SignOutDialog {...signOut.dialog} />
      <DeveloperServerBanner servers={system.developerServers} />
    </OnboardingStepLayout>
  );
}
