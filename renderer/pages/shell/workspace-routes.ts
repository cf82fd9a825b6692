import { createRoute, lazyRouteComponent } from "@tanstack/react-router";
import { workspaceLayoutRoute } from "@/renderer/pages/window/workspace-layout-route";

workspaceLayoutRoute.update({
  component: lazyRouteComponent(() => import("./workspace-shell"), "WorkspaceRouteComponent"),
});

export const workspaceIndexRoute = createRoute({
  getParentRoute: () => workspaceLayoutRoute,
  path: "/",
  component: lazyRouteComponent(() => import("./workspace-index-page"), "WorkspaceIndexPage"),
});
