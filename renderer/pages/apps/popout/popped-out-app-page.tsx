/*
 * Feeds the popped-out app from the session's stores, the route's search and the host's window.
 * The mode is kept in the route: a switch asks the window first, and the route follows once the
 * window has answered with a change.
 */
import { useNavigate, useSearch } from "@tanstack/react-router";
import { useMemo } from "react";
import type { AppWindowMode } from "@/packages/desktop-contract/apps";
import type { AccountSession } from "@/renderer/account/account-session";
import { liveAppsOf } from "@/renderer/apps/frame/live-apps";
import type { AppViews } from "@/renderer/platform/host/app-views";
import type { AppWindows } from "@/renderer/platform/host/app-windows";
import { useStorePart } from "@/renderer/platform/state/use-store";
import { PoppedOutApp } from "./popped-out-app";

type Props = Readonly<{
  session: AccountSession;
  threadId: string;
  appId: string;
  appViews: AppViews | undefined;
  appWindows: AppWindows | undefined;
  onClose(): void;
}>;

/** Joins the app to its account and to its window. */
export function PoppedOutAppPage({ session, threadId, appId, appViews, appWindows, onClose }: Props) {
  const { apps, chat } = session;
  const { mode } = useSearch({ from: "/popout/$threadId/$appId" });
  const navigate = useNavigate();
  // Has three answers: undefined until the list is ready, then true or false. A thread that the
  // list doesn't know gives false, because the comparison turns a missing result into false.
  const isListed = useStorePart(chat.threads, ({ status }) =>
    status === "ready" ? chat.threads.peek(threadId)?.appIds.includes(appId) === true : undefined,
  );
  const live = useMemo(() => liveAppsOf(appViews, apps), [appViews, apps]);

  async function changeMode(next: AppWindowMode) {
    // Undefined without a host window as well as when the window stays as it is. In both cases the
    // route keeps its mode and the caller learns that nothing changed.
    const change = await appWindows?.setMode(next);
    // So that a reload comes back in this mode.
    if (change) void navigate({ to: ".", search: { mode: next }, replace: true });
    return change;
  }

  return (
    <PoppedOutApp
      {...{ apps, threadId, appId, isListed, live, mode, onClose }}
      onModeChange={changeMode}
      onSettle={() => appWindows?.settle()}
      onDrag={appWindows?.drag}
    />
  );
}
