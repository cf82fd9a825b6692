import { createRoute, redirect } from "@tanstack/react-router";
import { rootRoute } from "@/renderer/pages/routes/root-route";
import { routeOnDemand } from "@/renderer/pages/routes/route-on-demand";
import { OAUTH_RESULT_PATH, postOAuthCallback } from "@/renderer/platform/host/oauth-window";

// Taken before the router starts: that reads a code of digits as a number, and writes it into the address again.
let answer = location.pathname === OAUTH_RESULT_PATH && location.search ? location.href : undefined;

/** Where a browser's person comes back from a provider, in the window that was opened for it. */
export const oauthResultRoute = createRoute({
  getParentRoute: () => rootRoute,
  path: OAUTH_RESULT_PATH,
  validateSearch: () => ({}),
  beforeLoad() {
    if (!answer) return;
    postOAuthCallback(answer);
    answer = undefined;
    window.close();
    throw redirect({ to: OAUTH_RESULT_PATH, search: {}, replace: true });
  },
  component: routeOnDemand(() => import("./oauth-result-page"), "OAuthResultPage"),
});
