/*
 * Puts the widgets of many threads in one grid and opens any of them in the side panel. The grid
 * hook merges threads, apps and pins into items; opening, tile actions and drawing all work from
 * those same items. A follower is rendered for each thread that the grid names, apart from the
 * tiles. The names of chats reach the labels through context instead of through each tile.
 */
import { useMemo } from "react";
import type { LiveApps } from "@/renderer/apps/frame/live-apps";
import { useOpenApp } from "@/renderer/apps/panel/use-open-app";
import { usePreparedApps } from "@/renderer/apps/panel/use-prepared-apps";
import type { AppRecord } from "@/renderer/apps/records/app-record";
import type { ThreadAppsStore } from "@/renderer/apps/records/thread-apps-store";
import { AppTileView } from "@/renderer/apps/tiles/app-tile-view";
import { useAppTileActions } from "@/renderer/apps/tiles/use-app-tile-actions";
import { useOpenIntent } from "@/renderer/apps/tiles/use-open-intent";
import type { Thread } from "@/renderer/chat/model/thread";
import type { ThreadListSnapshot } from "@/renderer/chat/threads/list-snapshot";
import type { ThreadsStore } from "@/renderer/chat/threads/threads-store";
import { HomeWidgetGrid } from "@/renderer/pages/apps/grid/home-widget-grid";
import { useHomePinToggle } from "@/renderer/pages/apps/grid/use-home-pin-toggle";
import { FollowThreadApps, useWidgetGrid } from "@/renderer/pages/apps/grid/use-widget-grid";
import { WidgetChatsContext } from "@/renderer/pages/apps/grid/widget-chat-label";
import type { HomeWidgetPins } from "@/renderer/pages/apps/home/use-home-widget-pins";
import { ThreadLink } from "@/renderer/pages/chat-list/thread-links";
import type { WidgetGridLayout } from "@/renderer/platform/settings/preferences";
import { isNamedByMembers, useThreadParticipants } from "@/renderer/threads/members/use-thread-participants";
import { AppSidePanel } from "./app-side-panel";

type Props = Readonly<{
  apps: ThreadAppsStore;
  /** Those with apps, in the chat list's order. */
  threads: readonly Thread[];
  status: ThreadListSnapshot["status"];
  pins: HomeWidgetPins;
  layout: WidgetGridLayout;
  onLayoutChange(layout: WidgetGridLayout): void;
  /** Where an app can move to. */
  allThreads: ThreadsStore;
  onMoved(app: AppRecord): void;
  viewerId: string;
  live: LiveApps | undefined;
  /** Absent where the host has no windows for apps. */
  onPopOut?(app: AppRecord): void;
}>;

/** The widgets, and beside them the one that is open. */
export function WidgetsBoard(props: Props) {
  // The live apps are left out here, since the name is taken below by the prepared ones, which are
  // what tiles and panel must get.
  const { apps, threads, status, pins, layout, onLayoutChange, allThreads, onMoved, viewerId, onPopOut } =
    props;
  // Needed before the hooks below, which take its items, apps, pinned ids and followed threads.
  const grid = useWidgetGrid(apps, threads, pins.apps);
  const openApp = useOpenApp({ items: grid.items, apps: grid.apps, onPopOut });
  // The second argument tells whether there is anything to prepare for; an empty grid passes
  // false.
  const live = usePreparedApps(props.live, grid.items.length > 0);
  const intentOf = useOpenIntent(live?.prepared);
  const toggle = useHomePinToggle(grid.pinnedIds);
  // The list ref goes to the element around the tiles, and the remaining actions are spread into
  // each tile. The dialogs are drawn outside the side panel's area, so they don't become inert
  // with the tiles when the panel covers them.
  const { list, dialogs, ...actions } = useAppTileActions<HTMLDivElement>({
    apps,
    items: grid.items,
    threads: allThreads,
    viewerId,
    onMoved,
  });
  // Participants are asked for only where the thread takes its name from its members; other
  // followed threads are filtered out first.
  const participants = useThreadParticipants(allThreads, grid.followed.filter(isNamedByMembers));
  // Kept the same object until the participants or the viewer change. A new one at each render
  // would redraw everything that reads the context.
  const chats = useMemo(() => ({ participants, viewerId, ChatLink: ThreadLink }), [participants, viewerId]);

  return (
    <WidgetChatsContext value={chats}>
      <AppSidePanel tiles={list} openApp={openApp} live={live}>
        <HomeWidgetGrid
          {...{ grid, status, layout, onLayoutChange }}
          onReorderPins={pins.setOrder}
          renderWidget={({ thread, tile }, place) => (
            <AppTileView
              {...actions}
              {...place}
              tile={tile}
              live={live}
              tint={thread.mainColor}
              isOpen={tile.id === openApp.openAppId}
              onOpen={() => openApp.toggle(tile.id)}
              intent={tile.kind === "app" ? intentOf(tile.app) : undefined}
              isMoving={grid.snapshotOf(thread.id).movingIds.has(tile.id)}
              onPopOut={openApp.popOut}
              pin={{ isPinned: grid.pinnedIds.has(tile.id), toggle }}
            />
          )}
        />
      </AppSidePanel>
      {grid.followed.map(({ id }) => (
        <FollowThreadApps key={id} apps={apps} threadId={id} />
      ))}
      {dialogs}
    </WidgetChatsContext>
  );
}
