import { createRoute, redirect } from "@tanstack/react-router";
import { rootRoute } from "@/renderer/pages/routes/root-route";
import { routeOnDemand } from "@/renderer/pages/routes/route-on-demand";

/** Only development runs have the gallery. A build leaves its code out. */
export const galleryRoute = createRoute({
  getParentRoute: () => rootRoute,
  path: "/dev/playground",
  beforeLoad() {
    if (!import.meta.env.DEV) throw redirect({ to: "/", replace: true });
  },
  component: import.meta.env.DEV ? routeOnDemand(() => import("./gallery"), "Gallery") : undefined,
});
