import { createLogger } from "@/packages/log/logger";

const log = createLogger("conversation");

/** Takes the failure of an operation whose outcome the conversation's snapshot already tells the person. */
export function showsInSnapshot(error: unknown): void {
  log.debug("A conversation's operation failed", { error });
}
