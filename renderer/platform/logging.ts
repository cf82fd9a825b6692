import type { DesktopBridge } from "@/packages/desktop-contract/contract";
import { configureLogging, consoleSink, type LogSink } from "@/packages/log/logger";
import { redactEntry } from "@/packages/log/redaction";

/** The page's entries go to its console and, in the desktop client, to the host's log file. */
export function configureRendererLogging(bridge: Pick<DesktopBridge, "writeLog"> | undefined): void {
  const sinks: LogSink[] = [consoleSink];
  if (bridge) sinks.push({ write: (entry) => bridge.writeLog(redactEntry(entry)) });
  configureLogging({ sinks, minimumLevel: "info" });
}
