/*
 * Decides what Home shows: a spinner, pinned messages, widgets, an error or a word that there is
 * nothing yet. The flags are worked out first from the chat list's status, the pins and the chats'
 * own answers, and each part is drawn on its own combination of them. One size from the sizer goes
 * to messages and widgets alike, so that their tiles match. Grouping and sorting are left to
 * HomeGridGroups.
 */
import { type ComponentProps, useRef } from "react";
import type { ThreadListSnapshot } from "@/renderer/chat/threads/list-snapshot";
import { CenterBox } from "@/renderer/design/composites/fields/center-box";
import { Notice } from "@/renderer/design/composites/fields/notice";
import { Spinner } from "@/renderer/design/composites/fields/spinner";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useFirstAnswers } from "@/renderer/platform/query/use-first-answers";
import type { WidgetGridLayout } from "@/renderer/platform/settings/preferences";
import { useMessagePins } from "@/renderer/transcript/pins/message-pins";
import { WidgetGridGroupSection, WidgetGridList, WidgetGridSection, WidgetGridSizer } from "./grid-layout";
import { HomeGridGroups } from "./home-grid-groups";
import { HomeGridLayoutMenu } from "./home-grid-layout-menu";
import styles from "./home-widget-grid.module.css";
import { PinnedMessageTile } from "./pinned-message-tile";

/**
 * The three props left out are supplied here: messages from the pins, size by the sizer and
 * scroller as a ref.
 */
type Props = Omit<ComponentProps<typeof HomeGridGroups>, "messages" | "size" | "scroller"> &
  Readonly<{
    /** The chat list's. */
    status: ThreadListSnapshot["status"];
    onLayoutChange(layout: WidgetGridLayout): void;
  }>;

/** The widgets of many chats, with what the person has pinned to Home. */
export function HomeWidgetGrid({ status, onLayoutChange, ...groups }: Props) {
  const { grid, layout } = groups;
  // Shared by the section and, by way of the groups, the sortable list of pins.
  const scroller = useRef<HTMLDivElement>(null);
  const messages = useMessagePins()?.remote ?? [];
  // Placeholders count too, so this can be true before any app has its record; isReady then keeps
  // them from being drawn.
  const hasWidgets = grid.shown.length > 0;
  // Each chat's apps come with an answer of their own.
  const lacksApps = grid.shown.some(
    ({ thread, tile }) => tile.kind === "placeholder" && !grid.snapshotOf(thread.id).isRead,
  );
  // Waits for Home's pins, the chat list and each chat with an unread placeholder. A chat that has
  // been read but lacks the app doesn't hold up the grid.
  const hasAnswers = useFirstAnswers(!grid.pinsLoaded || status === "loading" || lacksApps);
  const isReady = hasAnswers && grid.pinsLoaded;
  // Grouped by what is pinned, they stand among the pinned widgets.
  const standApart = isReady && messages.length > 0 && !(layout.group === "pinned" && hasWidgets);

  return (
    <WidgetGridSection
      title={rendererCopy["widget.grid.title"]}
      actions={<HomeGridLayoutMenu layout={layout} onLayoutChange={onLayoutChange} />}
      scroller={scroller}
    >
      <WidgetGridSizer>
        {(size) => (
          <>
            {standApart && (
              <WidgetGridGroupSection label={rendererCopy["widget.grid.pinned"]}>
                <WidgetGridList label={rendererCopy["widget.grid.pinned_documents"]} size={size}>
                  {messages.map((pin) => (
                    <li key={pin.id}>
                      <PinnedMessageTile pin={pin} side={size.side} />
                    </li>
                  ))}
                </WidgetGridList>
              </WidgetGridGroupSection>
            )}
            {!isReady && <HomeGridStatus status="loading" />}
            {isReady && hasWidgets && <HomeGridGroups {...groups} {...{ messages, size, scroller }} />}
            {isReady && !hasWidgets && messages.length === 0 && <HomeGridStatus status={status} />}
          </>
        )}
      </WidgetGridSizer>
    </WidgetGridSection>
  );
}

/**
 * Until the grid is ready the caller passes "loading" whatever the chat list says, so an error
 * shows only after that. A status other than these two gives the text for an empty grid.
 */
function HomeGridStatus({ status }: Readonly<{ status: ThreadListSnapshot["status"] }>) {
  if (status === "error") return <Notice>{rendererCopy["common.error.generic.desc"]}</Notice>;
  return (
    <CenterBox className={styles.status}>
      {status === "loading" ? (
        <Spinner label={rendererCopy["widget.grid.loading"]} />
      ) : (
        rendererCopy["widget.grid.empty"]
      )}
    </CenterBox>
  );
}
