import { Outlet, useLocation, useRouteContext } from "@tanstack/react-router";
import { ArrivalNotice } from "@/renderer/pages/session/arrival-notice";
import { StartupErrorScreen } from "@/renderer/pages/session/startup-error-screen";
import { UpdateBannerProvider } from "@/renderer/pages/session/update-banner";
import { UpdateRequiredGate } from "@/renderer/pages/session/update-required-gate";
import { isWindowOnlyPath } from "./is-window-only-path";

export function RootLayout() {
  const { updateRequirement, developerServers, takeArrival } = useRouteContext({ from: "__root__" }).host
    .system;
  const isCompact = useLocation({ select: ({ pathname }) => isWindowOnlyPath(pathname) });
  return (
    <UpdateBannerProvider>
      <UpdateRequiredGate requirement={updateRequirement} servers={developerServers} isCompact={isCompact}>
        <Outlet />
      </UpdateRequiredGate>
      {takeArrival && <ArrivalNotice takeArrival={takeArrival} />}
    </UpdateBannerProvider>
  );
}

/** The last resort, also for an error screen whose own code didn't load. That is why it comes with the page. */
export function RootErrorScreen() {
  return <StartupErrorScreen retrying={false} onRetry={() => location.reload()} />;
}
