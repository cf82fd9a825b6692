import { createRoute } from "@tanstack/react-router";
import { routeOnDemand } from "@/renderer/pages/routes/route-on-demand";
import { workspaceLayoutRoute } from "@/renderer/pages/window-context/workspace-layout-route";

/** A chat of the computer's own Messages, or one that was composed and has no chat yet. */
export const messagesRoute = createRoute({
  getParentRoute: () => workspaceLayoutRoute,
  path: "/messages/$chatId",
  // A bad parameter is dropped, so that it never fails the route.
  validateSearch: ({ message }: Record<string, unknown>): Readonly<{ message?: string }> => ({
    message: typeof message === "string" && message !== "" && message.length <= 300 ? message : undefined,
  }),
  // The former screen stays until this one is there.
  pendingMs: Number.POSITIVE_INFINITY,
  component: routeOnDemand(() => import("./messages-page"), "MessagesRouteComponent"),
});
