import { createRoute } from "@tanstack/react-router";
import { applicationRoute } from "@/renderer/pages/routes/account-routes";

/** The signed-in main window. Its screens hang from this, and the router gives it the shell that they show in. */
export const workspaceLayoutRoute = createRoute({
  getParentRoute: () => applicationRoute,
  id: "_workspace",
});
