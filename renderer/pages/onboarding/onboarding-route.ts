import { createRoute } from "@tanstack/react-router";
import { accountRoute } from "@/renderer/pages/routes/account-routes";
import { routeOnDemand } from "@/renderer/pages/routes/route-on-demand";
import { redirectToReturnTo } from "@/renderer/pages/routes/session-guards";
import { returnToSearchSchema } from "@/renderer/platform/session/return-to";

export const onboardingRoute = createRoute({
  getParentRoute: () => accountRoute,
  path: "/onboarding",
  validateSearch: returnToSearchSchema,
  beforeLoad({ context, search }) {
    if (context.gate === "application") throw redirectToReturnTo(search.returnTo);
  },
  component: routeOnDemand(() => import("./onboarding-page"), "OnboardingPage"),
});
