import { createLogger } from "@/packages/log/logger";

const log = createLogger("session");
const PREFIX = "duvo.saved-pins:";

/** Older builds kept pins on the device. The service has them now. */
export function removeLegacySavedPins(): void {
  try {
    // Their places change under a loop, also when another window writes.
    for (const key of Object.keys(localStorage)) if (key.startsWith(PREFIX)) localStorage.removeItem(key);
  } catch (error) {
    log.debug("Old pins could not be removed", { error });
  }
}
