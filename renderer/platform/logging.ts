import type { DesktopBridge } from "@/packages/desktop-contract/contract";
import { configureLogging, consoleSink, type LogSink } from "@/packages/log/logger";
import { type RedactedLogEntry, redactEntry } from "@/packages/log/redaction";

export type RendererLogging = Readonly<{
  /** For monitoring, which is known only after logging has begun. It gets the entries from here on. */
  forwardTo(receive: (entry: RedactedLogEntry) => void): void;
}>;

/** The page's entries go to its console and, in the desktop client, to the host's log file. */
export function configureRendererLogging(
  bridge: Pick<DesktopBridge, "writeLog"> | undefined,
): RendererLogging {
  let forward: ((entry: RedactedLogEntry) => void) | undefined;
  const sinks: LogSink[] = [consoleSink];
  if (bridge) sinks.push({ write: (entry) => bridge.writeLog(redactEntry(entry)) });
  sinks.push({ write: (entry) => forward?.(redactEntry(entry)) });
  configureLogging({ sinks, minimumLevel: "info" });
  return {
    forwardTo(receive) {
      forward = receive;
    },
  };
}
