/*
 * Puts the pinned apps and the pinned messages of Home into one row with one order. The grid hook
 * turns the app pins into cells, the messages come from the same pins object, and both are looked
 * up by id while a merged list of ids sets the sequence. The labels take their data from the
 * context around the row. The components that follow the threads stand outside the part that opens
 * and closes, so they are mounted whether or not the row is open.
 */
import { useMemo } from "react";
import type { AccountSession } from "@/renderer/account/account-session";
import { liveAppsOf } from "@/renderer/apps/frame/live-apps";
import { AppTileView } from "@/renderer/apps/tiles/app-tile-view";
import { Reveal } from "@/renderer/design/composites/dialogs/reveal";
import { scrollAlong } from "@/renderer/design/composites/events/scroll-along";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { SCROLL_FADE_STYLES } from "@/renderer/design/foundation/styles/style-sets";
import { PinnedMessageTile } from "@/renderer/pages/apps/grid/pinned-message-tile";
import { useHomePinToggle } from "@/renderer/pages/apps/grid/use-home-pin-toggle";
import { FollowThreadApps, useWidgetGrid } from "@/renderer/pages/apps/grid/use-widget-grid";
import { orderOnHome } from "@/renderer/pages/apps/grid/widget-cells";
import { WidgetChatLabel, WidgetChatsContext } from "@/renderer/pages/apps/grid/widget-chat-label";
import { ThreadLink } from "@/renderer/pages/chat-list/thread-links";
import { useWorkspaceNavigation } from "@/renderer/pages/window-context/use-workspace-navigation";
import type { AppViews } from "@/renderer/platform/host/app-views";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { isNamedByMembers, useThreadParticipants } from "@/renderer/threads/members/use-thread-participants";
import styles from "./home-row.module.css";
import type { HomeWidgetPins } from "./use-home-widget-pins";

type Props = Readonly<{
  session: AccountSession;
  appViews: AppViews | undefined;
  pins: HomeWidgetPins;
  isOpen: boolean;
  /** Of a tile, in pixels. */
  side: number;
}>;

/**
 * One shared array, so the grid hook gets the same reference on every render; a literal in the
 * call would be new each time.
 */
const NO_THREADS: readonly never[] = [];

/** What the person has pinned to Home, in a row. */
export function HomeRow({ session, appViews, pins, isOpen, side }: Props) {
  const { apps, chat, account } = session;
  const { openApp } = useWorkspaceNavigation();
  // No thread is passed as listed, only the pins, because the row is for pinned apps and not for
  // everything in a chat.
  const { followed, pinned, pinnedIds } = useWidgetGrid(apps, NO_THREADS, pins.apps);
  const toggle = useHomePinToggle(pinnedIds);
  const live = useMemo(() => liveAppsOf(appViews, apps), [appViews, apps]);
  const participants = useThreadParticipants(chat.threads, followed.filter(isNamedByMembers));
  const viewerId = account.profileId;
  // A context value: a new object on every render would render every label again.
  const chats = useMemo(() => ({ participants, viewerId, ChatLink: ThreadLink }), [participants, viewerId]);

  // Without message pins both lists are empty, and the row is the apps alone, in the order of
  // their cells.
  const { remote = [], homeOrder = [] } = pins.messagePins ?? {};
  const cellById = new Map(pinned.map((cell) => [cell.tile.id, cell]));
  const messageById = new Map(remote.map((pin) => [pin.id, pin]));
  // The saved order wins, and ids that it lacks follow, apps before messages. With the order m1,
  // gone, a1, the apps a1 and a2 and the message m1, the row is m1, a1, a2: the id that is no
  // longer shown drops out.
  const ids = orderOnHome(homeOrder, [...cellById.keys(), ...messageById.keys()]);

  return (
    <WidgetChatsContext value={chats}>
      <Reveal open={isOpen}>
        <ul
          aria-label={rendererCopy["widget.grid.pinned"]}
          className={classNames(SCROLL_FADE_STYLES.horizontal, styles.row)}
          onWheel={scrollAlong}
        >
          {ids.map((id) => {
            // The id comes from one of the two maps, so both are asked, and the one that knows it
            // fills the list item.
            const cell = cellById.get(id);
            const pin = messageById.get(id);
            return (
              <li key={id} className={styles.cell} style={{ inlineSize: side }}>
                {cell?.tile.kind === "app" && (
                  <>
                    <AppTileView
                      tile={cell.tile}
                      live={live}
                      tint={cell.thread.mainColor}
                      side={side}
                      onOpen={() => openApp(cell.thread.id, id)}
                      pin={{ isPinned: true, toggle }}
                    />
                    <WidgetChatLabel thread={cell.thread} />
                  </>
                )}
                {pin && <PinnedMessageTile pin={pin} side={side} />}
              </li>
            );
          })}
        </ul>
      </Reveal>
      {followed.map(({ id }) => (
        <FollowThreadApps key={id} apps={apps} threadId={id} />
      ))}
    </WidgetChatsContext>
  );
}
