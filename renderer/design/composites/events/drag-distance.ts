/** Less than this, and a press is a click: a quick hand slips by some pixels. */
export const DRAG_DISTANCE_PX = 12;
