/*
 * Draws a conversation's apps as a list of tiles, with those still being made first and outside
 * the sortable part. The tiles, their order and the live apps come from the thread's apps; opening
 * goes back to the caller. An observer on the list's children reports which tiles are in view, and
 * that report has to be emptied when the list is hidden or its tiles change.
 */
import { type RefObject, useEffect } from "react";
import type { AppTile } from "@/renderer/apps/records/app-record";
import { appDisplayTitle } from "@/renderer/apps/records/app-state";
import { updateCachedHomePin } from "@/renderer/apps/records/home-pins";
import { AppTileView } from "@/renderer/apps/tiles/app-tile-view";
import { useAppTileActions } from "@/renderer/apps/tiles/use-app-tile-actions";
import { useOpenIntent } from "@/renderer/apps/tiles/use-open-intent";
import { SortableItem, type SortableSlot } from "@/renderer/design/composites/layout/sortable-item";
import { SortableList } from "@/renderer/design/composites/layout/sortable-list";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./app-tile-list.module.css";
import type { AppsChat, ThreadApps } from "./use-thread-apps";

type Props = Readonly<{
  chat: Pick<AppsChat, "session" | "thread">;
  apps: ThreadApps;
  /**
   * Both the root for judging what is in view and the element that the sortable list is given for
   * scrolling.
   */
  scroller: RefObject<HTMLElement | null>;
  /** False while the side panel's card stands in the list's place. */
  isShown: boolean;
  onOpen(appId: string): void;
}>;

/** The apps of the conversation, to open, arrange, move and delete. */
export function AppTileList({ chat, apps, scroller, isShown, onOpen }: Props) {
  const { session, thread } = chat;
  const { tiles, movingIds, openApp, live, reorder, onVisibleChange } = apps;
  const track = useTrackAction();
  const openIntent = useOpenIntent(live?.prepared);
  // The viewer, the threads and the store all come from the session, so moving an app can reach
  // threads other than this one.
  const { list, dialogs, ...actions } = useAppTileActions({
    apps: session.apps,
    items: tiles,
    threads: session.chat.threads,
    viewerId: session.account.profileId,
    onMoved: (app) => void updateCachedHomePin(session.queryClient, app),
  });
  const creating = tiles.filter(({ kind }) => kind === "creating");
  // Keyed by id because the sortable list hands back ids, not tiles. Tiles still being made are
  // left out, so their ids never enter an order that gets saved.
  const sortable = new Map(tiles.filter(({ kind }) => kind !== "creating").map((tile) => [tile.id, tile]));
  const ids = [...sortable.keys()];
  // A hidden list passes no ids, which reports an empty view and stops the observing.
  useVisibleTiles(list, scroller, isShown ? tiles.map(({ id }) => id) : [], onVisibleChange);

  const draw = (tile: AppTile, slot?: SortableSlot) => (
    <AppTileView
      {...actions}
      {...slot}
      tile={tile}
      live={isShown ? live : undefined}
      tint={thread?.mainColor}
      onOpen={() => onOpen(tile.id)}
      intent={tile.kind === "app" ? openIntent(tile.app) : undefined}
      isMoving={movingIds.has(tile.id)}
      onPopOut={openApp.popOut}
    />
  );

  return (
    <>
      <ul ref={list} aria-label={rendererCopy["chat.block.thread_app.title"]} className={styles.list}>
        {creating.map((tile) => (
          <li key={tile.id} data-id={tile.id}>
            {draw(tile)}
          </li>
        ))}
        <SortableList ids={ids} scroller={scroller} onReorder={track("app_reorder", reorder)}>
          {(order) =>
            order.flatMap((id) => {
              // The order can name an id that has no tile here; it is then left out instead of
              // being drawn empty.
              const tile = sortable.get(id);
              if (!tile) return [];
              const title =
                tile.kind === "app" ? appDisplayTitle(tile.app) : rendererCopy["miniapp.status.ready_soon"];
              return (
                <SortableItem key={id} id={id} title={title} isMovable={tile.kind === "app"}>
                  {(slot) => draw(tile, slot)}
                </SortableItem>
              );
            })
          }
        </SortableList>
      </ul>
      {dialogs}
    </>
  );
}

/** Tells which tiles the person can see, in the list's order. */
function useVisibleTiles(
  list: RefObject<HTMLElement | null>,
  scroller: RefObject<HTMLElement | null>,
  ids: readonly string[],
  onChange: (ids: readonly string[]) => void,
): void {
  // The ids arrive as a new array at each render. Joined as text they compare by content, so the
  // observer is rebuilt only when a tile comes, goes or changes place.
  const key = ids.join(" ");
  useEffect(() => {
    // Clears the former report first, since the early return below would otherwise leave tiles
    // counted as visible after the list is hidden.
    onChange([]);
    if (!key || !list.current) return;
    // The observer's callback gets only the tiles whose state changed, so the full set has to be
    // kept between calls.
    const visible = new Set<Element>();
    const tiles = [...list.current.children];
    const observer = new IntersectionObserver(
      (entries) => {
        for (const { target, isIntersecting } of entries) {
          if (isIntersecting) visible.add(target);
          else visible.delete(target);
        }
        // Walks the tiles and not the set, whose order is that of coming into view. If the third
        // tile appears before the first, the report still names the first one first. A child
        // without an id is skipped.
        onChange(tiles.flatMap((tile) => (visible.has(tile) ? (tile.getAttribute("data-id") ?? []) : [])));
      },
      { root: scroller.current },
    );
    for (const tile of tiles) observer.observe(tile);
    return () => observer.disconnect();
  }, [list, scroller, key, onChange]);
}
