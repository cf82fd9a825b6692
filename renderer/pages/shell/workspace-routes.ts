import { createRoute, lazyRouteComponent } from "@tanstack/react-router";
import { applicationRoute } from "@/renderer/pages/routes/account-routes";

/** The signed-in main window. */
export const workspaceLayoutRoute = createRoute({
  getParentRoute: () => applicationRoute,
  id: "_workspace",
  component: lazyRouteComponent(() => import("./signed-in-page"), "SignedInPage"),
});

export const workspaceIndexRoute = createRoute({ getParentRoute: () => workspaceLayoutRoute, path: "/" });

export const threadRoute = createRoute({
  getParentRoute: () => workspaceLayoutRoute,
  path: "/threads/$threadId",
});
