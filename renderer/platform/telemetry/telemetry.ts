/*
 * Defines how actions and errors are reported, and joins several receivers into one Telemetry. A
 * call on the joined one runs through the sinks in list order, and attributes left out count as an
 * empty record.
 */
import type { LogMetadata } from "@/packages/log/logger";
import { withoutAbsent } from "./without-absent";

/** Reports actions and failures to the product's monitoring. */
export type Telemetry = Readonly<{
  action(name: string, attributes?: TelemetryAttributes): void;
  error(error: unknown, attributes?: TelemetryAttributes): void;
}>;

/** Takes how long something took. `start` is in epoch milliseconds. */
export type PerformanceSink = Readonly<{
  duration(name: string, start: number, duration: number, attributes: TelemetryAttributes): void;
}>;

export type TelemetryAttributes = LogMetadata;

export function createTelemetryFanOut(sinks: readonly Telemetry[]): Telemetry {
  return {
    action(name, attributes = {}) {
      // Each sink gets a copy of its own, without undefined members: { a: undefined, b: 0 }
      // arrives as { b: 0 }.
      for (const sink of sinks) sink.action(name, withoutAbsent(attributes));
    },
    error(error, attributes = {}) {
      for (const sink of sinks) sink.error(error, withoutAbsent(attributes));
    },
  };
}

export const NO_TELEMETRY: Telemetry = createTelemetryFanOut([]);
