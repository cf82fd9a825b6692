/*
 * Draws the apps and messages on Home as one list that can be put into another order. Each kind is
 * looked up by id in a map of its own, while the ids alone are ordered and given to the sortable
 * list, which hands back the order to draw. After a move, the new order is merged with the saved
 * one and passed to onReorderPins.
 */
import type { RefObject } from "react";
import { createLogger } from "@/packages/log/logger";
import { mergeOrder } from "@/renderer/apps/records/merge-order";
import { SortableItem } from "@/renderer/design/composites/layout/sortable-item";
import { SortableList } from "@/renderer/design/composites/layout/sortable-list";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { useToast } from "@/renderer/design/foundation/notices/toast-provider";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { type HomeMessagePin, useMessagePins } from "@/renderer/transcript/pins/message-pins";
import { WidgetGridGroupSection, WidgetGridList } from "./grid-layout";
import type { WidgetGridSize } from "./grid-size";
import type { RenderWidget } from "./home-grid-group";
import { PinnedMessageTile } from "./pinned-message-tile";
import { orderOnHome, type WidgetCell, widgetTitle } from "./widget-cells";
import { WidgetChatLabel } from "./widget-chat-label";

const log = createLogger("widgets");

type Props = Readonly<{
  cells: readonly WidgetCell[];
  messages: readonly HomeMessagePin[];
  size: WidgetGridSize;
  scroller: RefObject<HTMLElement | null>;
  renderWidget: RenderWidget;
  /** Rejects when the order wasn't saved. Without it nothing can be moved. */
  onReorderPins?(order: readonly string[]): Promise<unknown>;
}>;

/** What is on Home, in the person's own order. */
export function HomePinnedList({ cells, messages, size, scroller, renderWidget, onReorderPins }: Props) {
  const toasts = useToast();
  const track = useTrackAction();
  const homeOrder = useMessagePins()?.homeOrder ?? [];
  const cellById = new Map(cells.map((cell) => [cell.tile.id, cell]));
  const messageById = new Map(messages.map((pin) => [pin.id, pin]));
  // The saved order may name ids that have no tile here. They are left out, and tiles that it
  // doesn't name come after the others.
  const ids = orderOnHome(homeOrder, [...cellById.keys(), ...messageById.keys()]);
  const label = rendererCopy["widget.grid.pinned"];

  // Catches a refusal itself, so the sortable list gets a promise that fulfils even when nothing
  // was saved.
  async function reorder(moved: readonly string[]): Promise<void> {
    try {
      // The moved ids are just those drawn here, so they are merged into the whole order, or ids
      // without a tile would lose their place. The Set adds drawn ids that the order lacks. With
      // Plan, unknown, note, Costs saved and Plan moved one step right, the result is note,
      // unknown, Plan, Costs.
      await onReorderPins?.(mergeOrder([...new Set([...homeOrder, ...ids])], moved));
    } catch (error) {
      log.warning("Could not save Home's order", { error });
      toasts.show({ message: rendererCopy["widget.reorder.failed"], failed: true });
    }
  }

  return (
    <WidgetGridGroupSection label={label}>
      <SortableList isGrid ids={ids} scroller={scroller} onReorder={track("app_reorder", reorder)}>
        {(order) => (
          <WidgetGridList label={label} size={size}>
            {order.map((id) => {
              // Should an id be in both maps, the app is drawn.
              const cell = cellById.get(id);
              const pin = messageById.get(id);
              // An empty text also gets the generic title below, since || passes over empty
              // strings.
              const title = cell ? widgetTitle(cell.tile) : pin?.message.text;
              return (
                <SortableItem
                  key={id}
                  id={id}
                  title={title || rendererCopy["widget.pinned_message.generic"]}
                  isMovable={onReorderPins !== undefined}
                >
                  {({ handle, isLifted }) =>
                    cell ? (
                      <>
                        {renderWidget(cell, { side: size.side, handle, isLifted })}
                        <WidgetChatLabel thread={cell.thread} />
                      </>
                    ) : (
                      pin && <PinnedMessageTile pin={pin} side={size.side} handle={handle} />
                    )
                  }
                </SortableItem>
              );
            })}
          </WidgetGridList>
        )}
      </SortableList>
    </WidgetGridGroupSection>
  );
}
