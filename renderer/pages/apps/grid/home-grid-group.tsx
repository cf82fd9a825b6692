import type { ReactNode } from "react";
import type { SortableSlot } from "@/renderer/design/composites/layout/sortable-item";
import { WidgetGridList } from "./grid-layout";
import type { WidgetGridSize } from "./grid-size";
import styles from "./home-grid-group.module.css";
import { type WidgetCell, widgetCellKey } from "./widget-cells";
import { WidgetChatLabel } from "./widget-chat-label";

/** Draws one widget. The slot is that of a list in which it can be moved. */
export type RenderWidget = (
  cell: WidgetCell,
  place: Readonly<{ side: number }> & Partial<SortableSlot>,
) => ReactNode;

type Props = Readonly<{
  label: string;
  cells: readonly WidgetCell[];
  size: WidgetGridSize;
  renderWidget: RenderWidget;
  /** Its heading names the chat. */
  isOfOneChat?: boolean;
}>;

/** The chat's name under a tile. */
const LABEL_PX = 24;

export function HomeGridGroup({ label, cells, size, renderWidget, isOfOneChat = false }: Props) {
  const style = { containIntrinsicBlockSize: `auto ${size.side + LABEL_PX}px` };
  return (
    <WidgetGridList label={label} size={size}>
      {cells.map((cell) => (
        <li key={widgetCellKey(cell)} data-id={cell.tile.id} className={styles.cell} style={style}>
          {renderWidget(cell, { side: size.side })}
          {!isOfOneChat && <WidgetChatLabel thread={cell.thread} />}
        </li>
      ))}
    </WidgetGridList>
  );
}
