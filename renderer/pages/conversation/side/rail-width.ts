import { CORNERS } from "@/renderer/design/foundation/tokens/tokens";

const MARGIN_PX = 12;

export const RAIL_PX = CORNERS.side + 2 * MARGIN_PX;
