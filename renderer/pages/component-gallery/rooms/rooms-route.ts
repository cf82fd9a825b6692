import { createRoute, redirect } from "@tanstack/react-router";
import { rootRoute } from "@/renderer/pages/routes/root-route";
import { routeOnDemand } from "@/renderer/pages/routes/route-on-demand";

/** Only development runs show rooms without a call. A build leaves the code for it out. */
export const roomsRoute = createRoute({
  getParentRoute: () => rootRoute,
  path: "/dev/rooms",
  beforeLoad() {
    if (!import.meta.env.DEV) throw redirect({ to: "/", replace: true });
  },
  component: import.meta.env.DEV ? routeOnDemand(() => import("./rooms-page"), "RoomsPage") : undefined,
});
