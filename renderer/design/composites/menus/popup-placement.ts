/** Between a popup and what it hangs on. */
export const POPUP_GAP_PX = 6;
