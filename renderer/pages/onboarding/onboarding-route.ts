import { createRoute, lazyRouteComponent } from "@tanstack/react-router";
import { accountRoute } from "@/renderer/pages/routes/account-routes";
import { redirectToReturnTo } from "@/renderer/pages/routes/session-guards";
import { returnToSearchSchema } from "@/renderer/platform/session/return-to";

export const onboardingRoute = createRoute({
  getParentRoute: () => accountRoute,
  path: "/onboarding",
  validateSearch: returnToSearchSchema,
  beforeLoad({ context, search }) {
    if (context.gate === "application") throw redirectToReturnTo(search.returnTo);
  },
  component: lazyRouteComponent(() => import("./onboarding-page"), "OnboardingPage"),
});
