import type { DeviceSourcesSnapshot, SourceName } from "./device-sources";
import type { DesktopSourcesReport } from "./device-wire-api";

const BLOCKABLE: readonly SourceName[] = ["screen", "files", "reminders", "notes", "messages"];
/** An unchanged report is repeated after this time, in case the service has lost it. */
const REPORT_INTERVAL_MS = 10 * 60_000;

export function sourcesReportOf(sources: DeviceSourcesSnapshot): DesktopSourcesReport {
  const blocked = BLOCKABLE.filter((source) => sources[source]?.blocked);
  return {
    screen: accessOf(sources, "screen"),
    files: accessOf(sources, "files"),
    ...(sources.notes?.on && { notes: "allowed" }),
    ...(sources.messages?.on && { messages: "allowed" }),
    ...(blocked.length > 0 && { blocked }),
  };
}

export function accessOf(sources: DeviceSourcesSnapshot, source: SourceName): "allowed" | "denied" {
  return sources[source]?.on ? "allowed" : "denied";
}

/**
 * Sends a report unless the service has heard the same after `since`, by default the last ten minutes. It takes every
 * source as denied until it hears more.
 */
export function createReportFilter<Report extends object>(
  send: (report: Report) => Promise<void>,
  now: () => number,
) {
  let last: Readonly<{ text: string; saysNothing: boolean; time: number }> | undefined;

  return async (report: Report, since = now() - REPORT_INTERVAL_MS): Promise<void> => {
    const text = JSON.stringify(report);
    const saysNothing = Object.values(report).every((value) => value === "denied");
    if (saysNothing && (last?.saysNothing ?? true)) return;
    if (last?.text === text && last.time > since) return;
    await send(report);
    last = { text, saysNothing, time: now() };
  };
}
