import { createRoute } from "@tanstack/react-router";
import { routeOnDemand } from "@/renderer/pages/routes/route-on-demand";
import { workspaceLayoutRoute } from "@/renderer/pages/window-context/workspace-layout-route";

export type ThreadSearch = Readonly<{
  /** The message to open at. */
  message?: string;
  /** False opens at the message without marking it. */
  highlight?: boolean;
  /** The message that the person was told of. The chat opens where its news begins, which may be before it. */
  news?: string;
  /** Opens at the end, where something of the person's own has just come. */
  end?: boolean;
  /** The app to open beside the conversation. */
  app?: string;
  /** The workspace whose public chats may hold this thread. */
  publicWorkspace?: string;
}>;

export const threadRoute = createRoute({
  getParentRoute: () => workspaceLayoutRoute,
  path: "/threads/$threadId",
  // A bad parameter is dropped, so that it never fails the route.
  validateSearch: ({
    message,
    highlight,
    news,
    end,
    app,
    publicWorkspace,
  }: Record<string, unknown>): ThreadSearch => ({
    message: idOf(message),
    highlight: typeof highlight === "boolean" ? highlight : undefined,
    news: idOf(news),
    end: end === true || undefined,
    app: idOf(app),
    publicWorkspace: idOf(publicWorkspace),
  }),
  // Nothing waits for it: the page has loading states of its own.
  loader: ({ context, params }) => context.session.chat.prepare(params.threadId),
  // The former screen stays until this one is there.
  pendingMs: Number.POSITIVE_INFINITY,
  component: routeOnDemand(() => import("./thread-page"), "ThreadRouteComponent"),
  errorComponent: routeOnDemand(() => import("./thread-route-error"), "ThreadRouteError"),
});

const idOf = (value: unknown) => (typeof value === "string" && value !== "" ? value : undefined);
