import { type RefObject, useLayoutEffect, useMemo, useState } from "react";
import { useHolds } from "@/renderer/design/composites/dialogs/use-holds";
import { SIDE_PANEL_METRICS } from "@/renderer/design/foundation/tokens/tokens";
import { watchSize } from "@/renderer/gpu/kit/watch-size";
import type { PanelSizingHandle } from "./side-panel-sizing-context";
import { useReportedFlag } from "./use-reported-flag";

/** Widths are the card's, in pixels. */
export type SidePanelSizing = Readonly<{
  /** The person may resize it. */
  enabled: boolean;
  expanded: boolean;
  /** It takes all the room, whether expanded or dragged there. */
  covers: boolean;
  measured: boolean;
  dragging: boolean;
  width: number;
  minimum: number;
  maximum: number;
  context: PanelSizingHandle | undefined;
  start(): void;
  end(): void;
  resize(width: number): void;
}>;

const { width: DEFAULT_PX, margin: MARGIN_PX } = SIDE_PANEL_METRICS;

/** Sizes a side panel within its parent element. While `isAllowed` is false it forgets what the person chose. */
export function useSidePanelSizing(
  panel: RefObject<HTMLElement | null>,
  isAllowed: boolean,
  onExpandedChange?: (covers: boolean) => void,
): SidePanelSizing {
  const parentWidth = useParentWidth(panel);
  const [requested, setRequested] = useState<number>(DEFAULT_PX);
  const [wantsAll, setWantsAll] = useState(false);
  const [dragging, setDragging] = useState(false);
  const [isAskedFor, enable] = useHolds();
  if (!isAllowed && (wantsAll || requested !== DEFAULT_PX)) {
    setRequested(DEFAULT_PX);
    setWantsAll(false);
  }

  const maximum = parentWidth === undefined ? DEFAULT_PX : Math.max(0, parentWidth - 2 * MARGIN_PX);
  const minimum = Math.min(DEFAULT_PX, maximum);
  const clamp = (asked: number) => Math.min(Math.max(asked, minimum), maximum);
  const enabled = isAllowed && isAskedFor;
  const expanded = enabled && wantsAll;
  const chosen = expanded ? maximum : clamp(requested);
  const covers = enabled && chosen === maximum;
  useReportedFlag(covers, onExpandedChange);

  const canShrink = covers && maximum > minimum;
  const context = useMemo(
    () =>
      isAllowed
        ? {
            enable,
            expanded: canShrink,
            toggle() {
              setWantsAll(!canShrink);
              // The width to which it was dragged would leave the rest no room.
              if (canShrink && !expanded) setRequested(DEFAULT_PX);
            },
          }
        : undefined,
    [isAllowed, enable, expanded, canShrink],
  );

  return {
    enabled,
    expanded,
    covers,
    measured: parentWidth !== undefined,
    dragging,
    width: enabled ? chosen : minimum,
    minimum,
    maximum,
    context,
    start: () => setDragging(true),
    end: () => setDragging(false),
    resize(asked) {
      setWantsAll(false);
      // Whole pixels keep text sharp, and spare the layouts in between.
      setRequested(clamp(Math.round(asked)));
    },
  };
}

function useParentWidth(child: RefObject<HTMLElement | null>): number | undefined {
  const [width, setWidth] = useState<number>();
  useLayoutEffect(() => {
    const parent = child.current?.parentElement;
    if (!parent) return;
    const measure = () => setWidth(parent.clientWidth);
    // The first report comes too late for the first paint.
    measure();
    return watchSize(parent, measure);
  }, [child]);
  return width;
}
