import { EventEmitter } from "node:events";

/** The system's own installer of new versions. There is none here, so it never says anything. */
export const autoUpdater = new EventEmitter();
