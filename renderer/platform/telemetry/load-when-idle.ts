import { createLogger } from "@/packages/log/logger";
import { whenPageRests } from "@/renderer/platform/when-page-rests";

const log = createLogger("telemetry");

/**
 * Keeps a large library out of the page's start. Returns a way to use it: what is asked before it is there runs
 * then, in order, and not at all if it fails to load.
 */
export function loadWhenIdle<Client>(
  name: string,
  load: () => Promise<Client>,
): (use: (client: Client) => void) => void {
  const loading = whenPageRests()
    .then(load)
    .catch((error: unknown) => void log.warning(`Could not load ${name}`, { error }));

  return (use) => {
    loading
      .then((client) => client && use(client))
      // A warning would be reported through the client that has just failed, and so on for ever.
      .catch((error: unknown) => log.info(`Could not report to ${name}`, { error }));
  };
}
