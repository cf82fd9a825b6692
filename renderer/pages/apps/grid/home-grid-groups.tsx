/*
 * Lays out the shown widgets in one of three ways: a section for each chat, what is on Home ahead
 * of the rest, or one plain list. The cells are sorted and then held in the order found before
 * they are grouped, so that a changed record doesn't make tiles jump. Pinned messages are drawn
 * here only in the pinned layout; for the other two the caller draws them.
 */
import type { ComponentProps } from "react";
import { threadDisplayTitle } from "@/renderer/chat/model/thread-names";
import { useFoundOrder } from "@/renderer/design/composites/menus/use-found-order";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { WidgetGridLayout } from "@/renderer/platform/settings/preferences";
import { WidgetGridGroupSection } from "./grid-layout";
import { HomeGridGroup } from "./home-grid-group";
import { HomePinnedList } from "./home-pinned-list";
import type { WidgetGridState } from "./use-widget-grid";
import { groupByThread, sortWidgets } from "./widget-cells";
import { useWidgetChats, WidgetChatLabel } from "./widget-chat-label";

type Props = Omit<ComponentProps<typeof HomePinnedList>, "cells"> &
  Readonly<{ grid: WidgetGridState; layout: WidgetGridLayout }>;

/** The widgets as the person wants them grouped and sorted. None changes its place while they look on. */
export function HomeGridGroups({ grid, layout, ...list }: Props) {
  const { messages, size, renderWidget } = list;
  const { participants, viewerId } = useWidgetChats();
  // A new order is taken when this key changes, so on another grouping or sorting. Until then the
  // tiles keep their places by id, and new ones join at the end.
  const sorted = useFoundOrder(
    sortWidgets(grid.shown, layout.sort),
    `${layout.group} ${layout.sort}`,
    ({ tile }) => tile.id,
  );

  if (layout.group === "chat")
    return groupByThread(sorted).map(([thread, cells]) => {
      const title = threadDisplayTitle(thread, participants.get(thread.id), viewerId);
      return (
        <WidgetGridGroupSection
          key={thread.id}
          label={title}
          title={<WidgetChatLabel thread={thread} isTitle />}
        >
          <HomeGridGroup label={title} {...{ cells, size, renderWidget }} isOfOneChat />
        </WidgetGridGroupSection>
      );
    });

  // With neither pinned cells nor messages this falls through to the plain list, so there is no
  // empty pinned section.
  if (layout.group === "pinned" && grid.pinned.length + messages.length > 0) {
    // The shown cells include the pinned ones, which would stand in both sections without this
    // filter.
    const others = sorted.filter(({ tile }) => !grid.pinnedIds.has(tile.id));
    const label = rendererCopy["widget.grid.others"];
    return (
      <>
        <HomePinnedList {...list} cells={grid.pinned} />
        {others.length > 0 && (
          <WidgetGridGroupSection label={label}>
            <HomeGridGroup cells={others} {...{ label, size, renderWidget }} />
          </WidgetGridGroupSection>
        )}
      </>
    );
  }

  return (
    <HomeGridGroup label={rendererCopy["widget.grid.title"]} cells={sorted} {...{ size, renderWidget }} />
  );
}
