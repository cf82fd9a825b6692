/** When a home run last fell into the cove, in seconds since the room opened. The ballpark writes it. */
export const homeRunSplash = { at: Number.NEGATIVE_INFINITY };
