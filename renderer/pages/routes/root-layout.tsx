/*
 * Frames whatever route is shown: the update gate goes around the outlet, the session and arrival
 * notices beside it, and the provider of the update banner around them all. The layout follows the
 * session store to learn whether work has begun, and tells the gate to wait while it has. Compact
 * windows get neither of the two session notices.
 */
import { Outlet, useLocation, useRouteContext } from "@tanstack/react-router";
import { ArrivalNotice } from "@/renderer/pages/session/arrival-notice";
import { SignedOutNotice } from "@/renderer/pages/session/signed-out-notice";
import { StartupErrorScreen } from "@/renderer/pages/session/startup-error-screen";
import { UnclearNotice } from "@/renderer/pages/session/unclear-notice";
import { UpdateBannerProvider } from "@/renderer/pages/session/update-banner";
import { UpdateRequiredGate } from "@/renderer/pages/session/update-required-gate";
import { useHasBegunWork } from "@/renderer/pages/session/use-has-begun-work";
import { useStore } from "@/renderer/platform/state/use-store";
import { isWindowOnlyPath } from "./is-window-only-path";

export function RootLayout() {
  const { host, sessions } = useRouteContext({ from: "__root__" });
  const { updateRequirement, developerServers, takeArrival } = host.system;
  const snapshot = useStore(sessions);
  // In any state but `ready` the hook gets undefined. It is still called, because hooks have to
  // run in the same order on each render.
  const hasBegunWork = useHasBegunWork(snapshot.kind === "ready" ? snapshot.session : undefined);
  // The selector returns a boolean, so moving between two paths with the same answer doesn't by
  // itself render the layout again.
  const isCompact = useLocation({ select: ({ pathname }) => isWindowOnlyPath(pathname) });
  return (
    <UpdateBannerProvider>
      <UpdateRequiredGate
        requirement={updateRequirement}
        servers={developerServers}
        isCompact={isCompact}
        waits={hasBegunWork}
      >
        <Outlet />
      </UpdateRequiredGate>
      {!isCompact && (
        <>
          <UnclearNotice />
          <SignedOutNotice sessions={sessions} />
        </>
      )}
      {takeArrival && <ArrivalNotice takeArrival={takeArrival} />}
    </UpdateBannerProvider>
  );
}

/** The last resort, also for an error screen whose own code didn't load. That is why it comes with the page. */
export function RootErrorScreen() {
  return <StartupErrorScreen retrying={false} onRetry={() => location.reload()} />;
}
