import { Outlet, useLocation, useRouteContext } from "@tanstack/react-router";
import { ArrivalNotice } from "@/renderer/pages/entry/arrival-notice";
import { UpdateBannerProvider } from "@/renderer/pages/entry/update-banner";
import { UpdateRequiredGate } from "@/renderer/pages/entry/update-required-gate";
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
