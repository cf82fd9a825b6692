import { memo, use, useCallback, useState } from "react";
import { CompactMessagesContext } from "@/renderer/platform/settings/compact-messages-context";
import type { RowMotionKind } from "@/renderer/transcript/motion/plan-row-motion";
import { LastDotsContext } from "@/renderer/transcript/motion/row-contexts";
import { RowMotion } from "@/renderer/transcript/motion/row-motion";
import { rowArrivalScale, rowTransformOrigin } from "@/renderer/transcript/motion/row-origin";
import type { PopRow } from "@/renderer/transcript/motion/use-leaving-bubble-bursts";
import { FirstSideContext } from "@/renderer/transcript/rich-text/first-side-context";
import type { ListController } from "./list-controller";
import { RowContent, type RowContentProps } from "./row-content";
import { RowGuard } from "./row-guard";
import { HoldRowContext } from "./use-held-row";

type Props = RowContentProps &
  Readonly<{
    list: ListController;
    motion: RowMotionKind | undefined;
    /** The indicator whose place it takes. */
    replacedKey: string | undefined;
    onSettled(key: string): void;
    onLeft(key: string): void;
    onPop: PopRow;
    onFocus(key: string, target: Element): void;
  }>;

/** One drawn row: measured, moved and guarded. */
export const ListRow = memo(function ListRow({
  list,
  motion,
  replacedKey,
  onSettled,
  onLeft,
  onPop,
  onFocus,
  ...content
}: Props) {
  const { row } = content;
  const { key } = row;
  const isCompact = use(CompactMessagesContext);
  const lastDots = use(LastDotsContext);
  const watch = useCallback((element: HTMLDivElement) => list.surface.watchRow(element, key), [list, key]);
  const [side] = useState(() => list.firstSideOf(key));
  const hold = useCallback(() => list.drawn.holdRow(key), [list, key]);
  const height = replacedKey === undefined ? undefined : list.geometry.measured(replacedKey);

  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: it only notes where the focus is.
    <div ref={watch} data-row-key={key} onFocus={({ target }) => onFocus(key, target)}>
      <RowMotion
        motion={motion}
        from={
          height === undefined
            ? undefined
            : { height, bubble: row.kind === "text" ? lastDots?.read() : undefined }
        }
        origin={rowTransformOrigin(row, isCompact)}
        scale={rowArrivalScale(row)}
        onSettled={() => onSettled(key)}
        onLeft={() => onLeft(key)}
        onRide={(distance) => list.rideToEnd(key, distance)}
        onPop={(element, onBurst) => onPop(row, element, isCompact, onBurst)}
      >
        <RowGuard row={row}>
          <HoldRowContext value={hold}>
            <FirstSideContext value={side}>
              <RowContent {...content} />
            </FirstSideContext>
          </HoldRowContext>
        </RowGuard>
      </RowMotion>
    </div>
  );
});
