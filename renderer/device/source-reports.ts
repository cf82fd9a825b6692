import type { LocalSetting } from "@/renderer/platform/settings/local-setting";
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
 * source as denied until it hears more. `isLent` keeps whether it may have, also for the next page.
 */
export function createReportFilter<Report extends object>(
  send: (report: Report) => Promise<void>,
  now: () => number,
  isLent: Pick<LocalSetting<boolean>, "getSnapshot" | "set">,
) {
  let last: Readonly<{ text: string; time: number }> | undefined;

  return async (report: Report, since = now() - REPORT_INTERVAL_MS): Promise<void> => {
    const text = JSON.stringify(report);
    const saysNothing = Object.values(report).every((value) => value === "denied");
    if (saysNothing && !isLent.getSnapshot()) return;
    if (last?.text === text && last.time > since) return;
    if (!saysNothing) isLent.set(true);
    // Should the answer be lost, nobody knows which of the two the service has.
    last = undefined;
    await send(report);
    if (saysNothing) isLent.set(false);
    last = { text, time: now() };
  };
}
