/*
 * Guards "/onboarding" and keeps the place the person was heading for. A returnTo in the address
 * is stored, a bare address gets the stored one back, and an open application gate clears the
 * store and leads there.
 */
import { createRoute, redirect } from "@tanstack/react-router";
import { accountRoute } from "@/renderer/pages/routes/account-routes";
import { routeOnDemand } from "@/renderer/pages/routes/route-on-demand";
import { redirectToReturnTo } from "@/renderer/pages/routes/session-guards";
import { parseReturnTo, returnToSearchSchema } from "@/renderer/platform/session/return-to";

export const onboardingRoute = createRoute({
  getParentRoute: () => accountRoute,
  path: "/onboarding",
  validateSearch: returnToSearchSchema,
  beforeLoad({ context: { gate, session }, search: { returnTo = "/" } }) {
    const { onboardingReturn } = session;
    if (gate === "application") {
      onboardingReturn.write("/");
      throw redirectToReturnTo(returnTo);
    }
    if (returnTo !== "/") return onboardingReturn.write(returnTo);
    // Each start of the client leads to "/", which nobody chose.
    const remembered = parseReturnTo(onboardingReturn.read()) ?? "/";
    // No loop follows: with "/settings" remembered, the redirect runs beforeLoad again with that
    // returnTo, which is written above and returns early.
    if (remembered !== "/") {
      throw redirect({ to: "/onboarding", search: { returnTo: remembered }, replace: true });
    }
  },
  component: routeOnDemand(() => import("./onboarding-page"), "OnboardingPage"),
});
