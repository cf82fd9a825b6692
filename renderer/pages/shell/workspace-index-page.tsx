import { Navigate, useLocation, useRouteContext } from "@tanstack/react-router";
import { orderThreadsForList } from "@/renderer/chat/model/thread-order";
import { AnalyticsScreen } from "@/renderer/design/foundation/analytics/analytics-screen";
import { useScopedThreadList } from "@/renderer/pages/window-context/scope/use-scoped-thread-list";
import { useWorkspaceScope } from "@/renderer/pages/window-context/scope/workspace-scope";
import { useStore } from "@/renderer/platform/state/use-store";

/** Leads to the list's first chat as soon as there is one. */
export function WorkspaceIndexPage() {
  const { session, host } = useRouteContext({ from: "/_account" });
  // Not a frame behind, as the sidebar is: the chat that was just archived must not be chosen again.
  const { list } = useScopedThreadList(useStore(session.chat.threads), host.system.focusFilter);
  const { settled } = useWorkspaceScope();
  // It stays until the next screen has loaded, and by then the person may have chosen another chat.
  const isLeaving = useLocation({ select: ({ pathname }) => pathname !== "/" });
  if (!settled || isLeaving) return null;

  const [first] = orderThreadsForList(list.threads);
  if (first) return <Navigate to="/threads/$threadId" params={{ threadId: first.id }} replace />;
  return list.status === "loading" ? null : <AnalyticsScreen name="Home" />;
}
