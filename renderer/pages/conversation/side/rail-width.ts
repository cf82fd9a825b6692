import { CORNERS, SIDE_PANEL_METRICS } from "@/renderer/design/foundation/tokens/tokens";

const MARGIN_PX = 12;

export const RAIL_PX = CORNERS.side + 2 * MARGIN_PX;

const { width, margin, contentMinimum } = SIDE_PANEL_METRICS;
const DOCKED_PX = width + 2 * margin;

/** What an open card takes of the conversation: its width, or the rail's where it would leave too little and floats. */
export const OPEN_WIDTH = `clamp(${RAIL_PX}px, (100% - ${DOCKED_PX + contentMinimum - 1}px) * 1000, ${DOCKED_PX}px)`;
