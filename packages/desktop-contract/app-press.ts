/**
 * Told to a page's window when the person presses in an app that lies over the page, or goes there by keyboard. The page
 * hears nothing of what they do there, and still remembers the field that had the keys before.
 */
export const APP_PRESS_EVENT = "vesk:app-press";

/** Told to it when the person comes back by keyboard: what they type from then on is for the page. */
export const APP_LEFT_EVENT = "vesk:app-left";
