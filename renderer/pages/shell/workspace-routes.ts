/*
 * Hangs the start page and the workspace page below the layout route and has their code imported
 * on demand. The layout route itself gets its component here, when this module is loaded.
 */
import { createRoute } from "@tanstack/react-router";
import { routeOnDemand } from "@/renderer/pages/routes/route-on-demand";
import { workspaceLayoutRoute } from "@/renderer/pages/window-context/workspace-layout-route";

workspaceLayoutRoute.update({
  component: routeOnDemand(() => import("./workspace-shell"), "WorkspaceRouteComponent"),
});

export const workspaceIndexRoute = createRoute({
  getParentRoute: () => workspaceLayoutRoute,
  path: "/",
  component: routeOnDemand(() => import("./workspace-index-page"), "WorkspaceIndexPage"),
});

/**
 * Any `setup` other than "tools" becomes undefined, so an unknown value in the address does not
 * fail the route.
 */
export const workspaceRoute = createRoute({
  getParentRoute: () => workspaceLayoutRoute,
  path: "/workspace/$workspaceId",
  /** Whoever has just joined sets their tools up first. */
  validateSearch: ({ setup }: Record<string, unknown>): Readonly<{ setup?: "tools" }> => ({
    setup: setup === "tools" ? setup : undefined,
  }),
  component: routeOnDemand(() => import("./workspace-entry-page"), "WorkspaceEntryPage"),
});
