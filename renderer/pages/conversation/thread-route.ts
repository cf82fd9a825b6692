import { createRoute, lazyRouteComponent } from "@tanstack/react-router";
import { workspaceLayoutRoute } from "@/renderer/pages/shell/workspace-routes";

export type ThreadSearch = Readonly<{
  /** The message to open at. */
  message?: string;
  /** False opens at the message without marking it. */
  highlight?: boolean;
  /** The workspace whose public chats may hold this thread. */
  publicWorkspace?: string;
}>;

export const threadRoute = createRoute({
  getParentRoute: () => workspaceLayoutRoute,
  path: "/threads/$threadId",
  // A bad parameter is dropped, so that it never fails the route.
  validateSearch: ({ message, highlight, publicWorkspace }: Record<string, unknown>): ThreadSearch => ({
    message: idOf(message),
    highlight: typeof highlight === "boolean" ? highlight : undefined,
    publicWorkspace: idOf(publicWorkspace),
  }),
  // The former screen stays until this one is there.
  pendingMs: Number.POSITIVE_INFINITY,
  component: lazyRouteComponent(() => import("./thread-page"), "ThreadPage"),
});

const idOf = (value: unknown) => (typeof value === "string" && value !== "" ? value : undefined);
