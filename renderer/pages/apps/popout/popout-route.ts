import { createRoute } from "@tanstack/react-router";
import type { AppWindowMode } from "@/packages/desktop-contract/apps";
import { rootRoute } from "@/renderer/pages/routes/root-route";
import { routeOnDemand } from "@/renderer/pages/routes/route-on-demand";

/** The page of an app's own window. It has no guards: whoever is signed in, it stays and says what is missing. */
export const popoutRoute = createRoute({
  getParentRoute: () => rootRoute,
  path: "/popout/$threadId/$appId",
  validateSearch: ({ mode }: Record<string, unknown>): Readonly<{ mode: AppWindowMode }> => ({
    mode: mode === "widget" ? "widget" : "app",
  }),
  component: routeOnDemand(() => import("./popout-screen"), "PopoutScreen"),
});
