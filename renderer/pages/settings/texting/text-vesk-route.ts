import { createRoute } from "@tanstack/react-router";
import { accountRoute } from "@/renderer/pages/routes/account-routes";
import { routeOnDemand } from "@/renderer/pages/routes/route-on-demand";

/** Also for somebody whose onboarding isn't done: the page itself says what is missing. */
export const textVeskRoute = createRoute({
  getParentRoute: () => accountRoute,
  path: "/text",
  component: routeOnDemand(() => import("./text-vesk-setup-page"), "TextVeskSetupPage"),
});
