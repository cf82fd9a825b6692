/*
 * Holds the warm-up screen until the session is at the onboarding gate and there is a step or a
 * failure to show, and only then asks for the body's code. The same warm-up is the fallback for
 * that piece, so the wait looks the same throughout.
 */
import { useRouteContext } from "@tanstack/react-router";
import { useHasBeenTrue } from "@/renderer/design/foundation/hooks/use-has-been-true";
import { PieceOnDemand } from "@/renderer/design/foundation/on-demand/piece-on-demand";
import { UpdateBannerFrame } from "@/renderer/pages/session/update-banner";
import { WarmupScreen } from "@/renderer/pages/session/warmup-screen";
import { onDemand } from "@/renderer/platform/on-demand";
import { useStore } from "@/renderer/platform/state/use-store";

// Every first sign-in on a device passes here, and mostly there is nothing to set up.
const onboardingBody = onDemand(() => import("./onboarding-body"));

export function OnboardingPage() {
  const { sessions, session, sessionActions, host } = useRouteContext({ from: "/_account" });
  const { steps, loadFailure } = useStore(session.onboarding);
  // An empty or missing list counts as nothing to show. Having been true once is enough, so the
  // body isn't unmounted when the last step is done or a retry clears the failure.
  const hasContent = useHasBeenTrue(!!steps?.length || loadFailure !== undefined);
  const snapshot = useStore(sessions);
  const isReady = snapshot.kind === "ready" && snapshot.gate === "onboarding";
  return (
    <UpdateBannerFrame update={host.system.appUpdate}>
      {isReady && hasContent ? (
        <PieceOnDemand piece={onboardingBody} fallback={<WarmupScreen />}>
          {({ OnboardingBody }) => (
            <OnboardingBody
              session={session}
              actions={sessionActions}
              system={host.system}
              sharing={host.sharing}
            />
          )}
        </PieceOnDemand>
      ) : (
        <WarmupScreen />
      )}
    </UpdateBannerFrame>
  );
}
