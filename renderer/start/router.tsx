/*
 * Joins the routes of the pages into one tree and makes the router from it. The context given to
 * the router is what the routes work with, and RootView reads it back from the router's options.
 * The router's type is derived from the function that makes it and registered with the library, so
 * links and navigation are checked against this tree. The code of the signed-in routes can also be
 * fetched apart from any navigation.
 */
import { createRouter, Navigate } from "@tanstack/react-router";
import type { RouteContext } from "@/renderer/account/route-context";
import { widgetsRoute } from "@/renderer/pages/apps/board/widgets-route";
import { popoutRoute } from "@/renderer/pages/apps/popout/popout-route";
import { captureRoute } from "@/renderer/pages/capture/capture-route";
import { galleryRoute } from "@/renderer/pages/component-gallery/gallery-route";
import { roomsRoute } from "@/renderer/pages/component-gallery/rooms/rooms-route";
import { oauthResultRoute } from "@/renderer/pages/connectors/oauth-result-route";
import { threadRoute } from "@/renderer/pages/conversation/thread-route";
import { exploreRoute } from "@/renderer/pages/ideas/explore-route";
import {
  groupInvitationRoute,
  profileLinkRoute,
  workspaceInvitationRoute,
  workspaceJoinLinkRoute,
} from "@/renderer/pages/links/link-routes";
import { messagesRoute } from "@/renderer/pages/messages-inbox/messages-route";
import { onboardingRoute } from "@/renderer/pages/onboarding/onboarding-route";
import { accountRoute, applicationRoute } from "@/renderer/pages/routes/account-routes";
import { rootRoute } from "@/renderer/pages/routes/root-route";
import { routeOnDemand } from "@/renderer/pages/routes/route-on-demand";
import { textVeskRoute } from "@/renderer/pages/settings/texting/text-vesk-route";
import { workspaceIndexRoute, workspaceRoute } from "@/renderer/pages/shell/workspace-routes";
import { signInRoute } from "@/renderer/pages/sign-in/sign-in-route";
import { workspaceLayoutRoute } from "@/renderer/pages/window-context/workspace-layout-route";

/**
 * A route is matched together with its parents, so its place decides what runs before it and is
 * drawn around it. A thread passes through the root, account, application and workspace layout
 * routes, while sign-in has only the root above it. Moving a route to another branch changes that
 * even if its path stays the same.
 */
const routeTree = rootRoute.addChildren([
  signInRoute,
  captureRoute,
  popoutRoute,
  galleryRoute,
  roomsRoute,
  oauthResultRoute,
  accountRoute.addChildren([
    onboardingRoute,
    textVeskRoute,
    workspaceInvitationRoute,
    workspaceJoinLinkRoute,
    applicationRoute.addChildren([
      workspaceLayoutRoute.addChildren([
        workspaceIndexRoute,
        threadRoute,
        messagesRoute,
        groupInvitationRoute,
        profileLinkRoute,
        workspaceRoute,
        exploreRoute,
        widgetsRoute,
      ]),
    ]),
  ]),
]);

export function createAppRouter(context: RouteContext) {
  return createRouter({
    routeTree,
    context,
    defaultErrorComponent: routeOnDemand(
      () => import("@/renderer/pages/routes/session-error-screen"),
      "SessionErrorScreen",
    ),
    notFoundMode: "root",
    // Replaces the unknown address in the history, so that going back doesn't lead to it and
    // straight here again.
    defaultNotFoundComponent: () => <Navigate to="/" replace />,
  });
}

/**
 * Derived, so a route added to the tree is known to the type without a second list.
 */
export type AppRouter = ReturnType<typeof createAppRouter>;

/**
 * The code of the signed-in window, which the router asks for only once the guards have let the person in. Not the
 * conversation's: that loads while the chat list is drawn.
 */
export async function loadSignedInRoutes(router: AppRouter): Promise<void> {
  // The index route and its parents below the root, which are drawn together.
  const routes = [accountRoute, applicationRoute, workspaceLayoutRoute, workspaceIndexRoute];
  // Fetched side by side. One chunk that fails rejects the whole, though the others go on loading.
  await Promise.all(routes.map((route) => router.loadRouteChunk(route)));
}

/**
 * Types only. Without it the library's links and hooks would take any string for a path.
 */
declare module "@tanstack/react-router" {
  interface Register {
    router: AppRouter;
  }
}
