import { createRoute } from "@tanstack/react-router";
import { routeOnDemand } from "@/renderer/pages/routes/route-on-demand";
import { workspaceLayoutRoute } from "@/renderer/pages/window/workspace-layout-route";

workspaceLayoutRoute.update({
  component: routeOnDemand(() => import("./workspace-shell"), "WorkspaceRouteComponent"),
});

export const workspaceIndexRoute = createRoute({
  getParentRoute: () => workspaceLayoutRoute,
  path: "/",
  component: routeOnDemand(() => import("./workspace-index-page"), "WorkspaceIndexPage"),
});
