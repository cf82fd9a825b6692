/**
 * The event on a page's window with which the host offers the keys that open quick capture, since the system keeps
 * them from every page. Its `detail` is their chord. A listener that cancels it has taken them, and they open nothing.
 */
export const CAPTURE_KEYS_EVENT = "vesk:capture-keys";
