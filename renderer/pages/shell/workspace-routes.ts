import { createRoute, lazyRouteComponent } from "@tanstack/react-router";
import { applicationRoute } from "@/renderer/pages/routes/account-routes";

/** The signed-in main window. */
export const workspaceLayoutRoute = createRoute({
  getParentRoute: () => applicationRoute,
  id: "_workspace",
  component: lazyRouteComponent(() => import("./workspace-shell"), "WorkspaceRouteComponent"),
});

export const workspaceIndexRoute = createRoute({
  getParentRoute: () => workspaceLayoutRoute,
  path: "/",
  component: lazyRouteComponent(() => import("./workspace-index-page"), "WorkspaceIndexPage"),
});
