import { createRoute } from "@tanstack/react-router";
import { accountRoute } from "@/renderer/pages/routes/account-routes";
import { routeOnDemand } from "@/renderer/pages/routes/route-on-demand";
import { workspaceLayoutRoute } from "@/renderer/pages/window-context/workspace-layout-route";

// Somebody who isn't done with the onboarding may already join a workspace.

export const workspaceInvitationRoute = createRoute({
  getParentRoute: () => accountRoute,
  path: "/workspace/join/$token",
  component: routeOnDemand(() => import("./workspace-invitation-page"), "WorkspaceInvitationPage"),
});

export const workspaceJoinLinkRoute = createRoute({
  getParentRoute: () => accountRoute,
  path: "/workspace/link/$token",
  component: routeOnDemand(() => import("./workspace-join-link-page"), "WorkspaceJoinLinkPage"),
});

export const groupInvitationRoute = createRoute({
  getParentRoute: () => workspaceLayoutRoute,
  path: "/group/join/$token",
  /** Whether the link is also one to the group's call. */
  validateSearch: ({ call }: Record<string, unknown>): Readonly<{ call?: boolean }> => ({
    call: typeof call === "boolean" ? call : undefined,
  }),
  component: routeOnDemand(() => import("./group-invitation-page"), "GroupInvitationPage"),
});

export const profileLinkRoute = createRoute({
  getParentRoute: () => workspaceLayoutRoute,
  path: "/user/$username",
  component: routeOnDemand(() => import("./profile-link-page"), "ProfileLinkPage"),
});
