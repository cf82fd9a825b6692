import { createLogger } from "@/packages/log/logger";

const log = createLogger("session");
const PREFIX = "duvo.saved-pins:";

/** Older builds kept pins on the device. The service has them now. */
export function removeLegacySavedPins(): void {
  try {
    // Backwards, since each removal moves the keys behind it.
    for (let index = localStorage.length - 1; index >= 0; index -= 1) {
      const key = localStorage.key(index);
      if (key?.startsWith(PREFIX)) localStorage.removeItem(key);
    }
  } catch (error) {
    log.debug("Old pins could not be removed", { error });
  }
}
