import { createRoute } from "@tanstack/react-router";
import { rootRoute } from "@/renderer/pages/routes/root-route";
import { routeOnDemand } from "@/renderer/pages/routes/route-on-demand";

/** The page of a window of its own. It has no guards: whoever is signed in, it stays and says what is missing. */
export const captureRoute = createRoute({
  getParentRoute: () => rootRoute,
  path: "/capture",
  component: routeOnDemand(() => import("./capture-page"), "CapturePage"),
});
