import { createRoute, redirect } from "@tanstack/react-router";
import { rootRoute } from "@/renderer/pages/routes/root-route";
import {
  redirectToReturnTo,
  resolveSession,
  WHILE_SESSION_STARTS,
} from "@/renderer/pages/routes/session-guards";
import { returnToSearchSchema } from "@/renderer/platform/session/return-to";
import { SignInPage } from "./sign-in-page";

/** The page never navigates after a sign-in: every change of the session runs this guard again. */
export const signInRoute = createRoute({
  getParentRoute: () => rootRoute,
  path: "/sign-in",
  validateSearch: returnToSearchSchema,
  ...WHILE_SESSION_STARTS,
  async beforeLoad({ context, abortController, search: { returnTo } }) {
    const snapshot = await resolveSession(context.sessions, abortController.signal);
    if (snapshot.kind === "signed-out") return;
    const needsNoOnboarding = returnTo === "/text" || returnTo?.startsWith("/workspace/join/");
    if (snapshot.gate === "application" || needsNoOnboarding) throw redirectToReturnTo(returnTo);
    throw redirect({ to: "/onboarding", search: { returnTo }, replace: true });
  },
  // Not lazy: its own code is small, and fetching it would begin only when the guards have run.
  component: SignInPage,
});
