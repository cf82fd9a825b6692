import { createLogger } from "@/packages/log/logger";

const log = createLogger("group-call-room");

/** Ends what a room holds, newest first and each once. One that fails holds up none of the others. */
export function releaseAll(resources: (() => void)[]): void {
  for (let end = resources.pop(); end; end = resources.pop()) {
    try {
      end();
    } catch (error) {
      log.error("Could not release a group call room resource", { error });
    }
  }
}
