/*
 * Registers the widgets screen below the workspace layout and imports the page's code on demand,
 * so that it stays out of the route's own module.
 */
import { createRoute } from "@tanstack/react-router";
import { routeOnDemand } from "@/renderer/pages/routes/route-on-demand";
import { workspaceLayoutRoute } from "@/renderer/pages/window-context/workspace-layout-route";

export const widgetsRoute = createRoute({
  getParentRoute: () => workspaceLayoutRoute,
  path: "/widgets",
  // The former screen stays until this one is there.
  pendingMs: Number.POSITIVE_INFINITY,
  component: routeOnDemand(() => import("./widgets-page"), "WidgetsPage"),
});
