/*
 * Two nested pathless routes guard the signed-in part of the app. The outer one waits for
 * requireSession, the inner one sends whoever still lacks the application gate to onboarding.
 * Their layouts are loaded on demand from one module.
 */
import { createRoute, redirect } from "@tanstack/react-router";
import { parseReturnTo } from "@/renderer/platform/session/return-to";
import { rootRoute } from "./root-route";
import { routeOnDemand } from "./route-on-demand";
import { requireSession, WHILE_SESSION_STARTS } from "./session-guards";

/** Everything that needs a signed-in account. */
export const accountRoute = createRoute({
  getParentRoute: () => rootRoute,
  id: "_account",
  ...WHILE_SESSION_STARTS,
  beforeLoad: ({ context, abortController, location }) =>
    requireSession(context.sessions, abortController.signal, location.href),
  component: routeOnDemand(() => import("./account-layouts"), "AccountLayout"),
});

/** Everything that needs the onboarding done as well. */
export const applicationRoute = createRoute({
  getParentRoute: () => accountRoute,
  id: "_application",
  // The parent's beforeLoad has finished by now. The redirect carries the wanted address along as
  // returnTo.
  beforeLoad({ context, location }) {
    if (context.gate === "application") return;
    throw redirect({ to: "/onboarding", search: { returnTo: parseReturnTo(location.href) }, replace: true });
  },
  component: routeOnDemand(() => import("./account-layouts"), "ApplicationLayout"),
});
