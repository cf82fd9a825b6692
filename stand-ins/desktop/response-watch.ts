import type { EventEmitter } from "node:events";
import { passIfGone } from "./devtools-connection";

/** A page that takes no message for so long hangs. A busy one may need some seconds. */
const HANG_MS = 15_000;

export type ResponseWatch = (taken: Promise<unknown>, patienceMs?: number) => void;

/** Follows messages until a page has taken them, and tells the host when it stops and starts to do so. */
export function watchResponses(page: EventEmitter): ResponseWatch {
  let isHanging = false;
  return (taken, patienceMs = HANG_MS) => {
    const timer = setTimeout(() => {
      if (isHanging) return;
      isHanging = true;
      page.emit("unresponsive");
    }, patienceMs);
    const respond = () => {
      if (isHanging) page.emit("responsive");
    };
    taken
      .then(respond, passIfGone)
      .catch((error: Error) => console.error("A page took no message.", error.message))
      .finally(() => {
        clearTimeout(timer);
        isHanging = false;
      });
  };
}
