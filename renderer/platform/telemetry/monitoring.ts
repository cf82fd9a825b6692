/*
 * Filters what goes to a monitoring client that loads later. Errors of being offline and log
 * entries below a warning are dropped, and the rest waits in `loadWhenIdle` for the client. Errors
 * and attributes are redacted here, whereas log entries have to arrive redacted.
 */
import {
  describeError,
  type ErrorDescription,
  type RedactedLogEntry,
  redactMetadata,
} from "@/packages/log/redaction";
import { loadWhenIdle } from "./load-when-idle";
import type { MonitoringClient } from "./monitoring-client";
import type { PerformanceSink, Telemetry } from "./telemetry";

export type Monitoring = Telemetry & PerformanceSink & Readonly<{ log(entry: RedactedLogEntry): void }>;

/** Being offline is no fault of the client. */
const OFFLINE_ERROR_MESSAGES: readonly string[] = [
  "API transport failed: network",
  "API transport failed: timeout",
  "Credential operation failed: network-unavailable",
];

/** Decides what monitoring gets. Its client never sees anything that isn't redacted. */
export function createMonitoring(loadClient: () => Promise<MonitoringClient>): Monitoring {
  const withClient = loadWhenIdle("monitoring", loadClient);
  return {
    action(name, attributes = {}) {
      // Attributes are read when the client is there, perhaps long after the call, so a caller
      // must not change the object in between.
      withClient((client) => client.action(name, redactMetadata(attributes)));
    },
    error(error, attributes = {}) {
      const description = describeError(error);
      if (!isOffline(description))
        withClient((client) => client.error(description, redactMetadata(attributes)));
    },
    duration(name, start, duration, attributes) {
      withClient((client) => client.duration(name, start, duration, redactMetadata(attributes)));
    },
    log(entry) {
      const isTrouble = entry.level === "warning" || entry.level === "error";
      if (isTrouble && !(entry.error && isOffline(entry.error))) withClient((client) => client.log(entry));
    },
  };
}

/** A description goes on with the error's causes. */
function isOffline({ message }: ErrorDescription): boolean {
  // `API transport failed: network ← Failed to fetch` counts as offline, but `API transport
  // failed: network down` doesn't: the text must end there or go on with a cause.
  return OFFLINE_ERROR_MESSAGES.some((offline) => message === offline || message.startsWith(`${offline} ← `));
}
