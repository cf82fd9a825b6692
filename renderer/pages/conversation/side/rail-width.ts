import { CORNERS, SIDE_PANEL_METRICS } from "@/renderer/design/foundation/tokens/tokens";

const MARGIN_PX = 12;

export const RAIL_PX = CORNERS.side + 2 * MARGIN_PX;

const { width, margin, contentMinimum } = SIDE_PANEL_METRICS;
const DOCKED_PX = width + 2 * margin;

/** What the rail takes of the conversation: nothing where it would leave too little. */
export const RAIL_WIDTH = `clamp(0px, ${whereLeftBy(RAIL_PX)}, ${RAIL_PX}px)`;

/** What an open card takes: its width, or the rail's where it would leave too little and floats. */
export const OPEN_WIDTH = `clamp(${RAIL_WIDTH}, ${whereLeftBy(DOCKED_PX)}, ${DOCKED_PX}px)`;

/** Far above any width where something this wide leaves the conversation enough, and below zero elsewhere. */
function whereLeftBy(widthPx: number): string {
  return `(100% - ${widthPx + contentMinimum - 1}px) * 1000`;
}
