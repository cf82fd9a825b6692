/*
 * Gathers what the widgets board needs from the session, the preferences and the host, and hands
 * it over as props. Threads pass through the window's scope, then the list order, then a filter
 * that drops those without apps. Pins go two ways: to the board for its widgets, and to a provider
 * for pinned messages. Moving an app also updates the cached home pin.
 */
import { useRouteContext } from "@tanstack/react-router";
import { useMemo } from "react";
import { liveAppsOf } from "@/renderer/apps/frame/live-apps";
import { updateCachedHomePin } from "@/renderer/apps/records/home-pins";
import { orderThreadsForList } from "@/renderer/chat/model/thread-order";
import { AnalyticsScreen } from "@/renderer/design/foundation/analytics/analytics-screen";
import { useHomeWidgetPins } from "@/renderer/pages/apps/home/use-home-widget-pins";
import { useThreadList } from "@/renderer/pages/chat-list/data/use-thread-list";
import { useStableRows } from "@/renderer/pages/chat-list/model/use-stable-rows";
import { useScopedThreadList } from "@/renderer/pages/window-context/scope/use-scoped-thread-list";
import { useWorkspaceScope } from "@/renderer/pages/window-context/scope/workspace-scope";
import { useStore } from "@/renderer/platform/state/use-store";
import { MessagePinsProvider } from "@/renderer/transcript/pins/message-pins";
import { WidgetsBoard } from "./widgets-board";

/** The apps of all chats in one place. */
export function WidgetsPage() {
  const { session, preferences, host } = useRouteContext({ from: "/_account" });
  // The app windows may be absent. The pop-out handler is then falsy too, which the board takes as
  // a host without windows for apps.
  const { appViews, appWindows } = host.windows;
  const { apps, chat, account, queryClient } = session;
  // The status passed to the board comes from this scoped list, while the places that an app can
  // move to come from the whole thread store.
  const { list } = useScopedThreadList(useThreadList(chat.threads), host.system.focusFilter);
  // The others change with every message, and have nothing to show here.
  const threads = useStableRows(
    useMemo(
      () => orderThreadsForList(list.threads).filter(({ appIds }) => appIds.length > 0),
      [list.threads],
    ),
  );
  const pins = useHomeWidgetPins(session);
  // Serves as the board's key, so choosing another workspace mounts a new board. State held inside
  // the old one, such as whether the panel covers the tiles, doesn't carry over.
  const { selected } = useWorkspaceScope();
  const layout = useStore(preferences.widgetGridLayout);

  return (
    <AnalyticsScreen name="Widgets">
      <MessagePinsProvider value={pins.messagePins}>
        <WidgetsBoard
          key={selected}
          apps={apps}
          threads={threads}
          status={list.status}
          pins={pins}
          layout={layout}
          onLayoutChange={preferences.widgetGridLayout.set}
          allThreads={chat.threads}
          onMoved={(app) => void updateCachedHomePin(queryClient, app)}
          viewerId={account.profileId}
          live={useMemo(() => liveAppsOf(appViews, apps), [appViews, apps])}
          onPopOut={appWindows && ((app) => appWindows.open({ threadId: app.threadId, appId: app.id }))}
        />
      </MessagePinsProvider>
    </AnalyticsScreen>
  );
}
