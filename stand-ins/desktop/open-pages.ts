import type { WebContents } from "./web-contents";

/** Every page that the host knows, by its id. */
export const openPages = new Map<number, WebContents>();
