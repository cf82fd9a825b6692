/*
 * Puts together the page's analytics and telemetry from the keys in the build's configuration.
 * With monitoring keys, the page's log and, on the desktop, the host's log are forwarded to
 * monitoring, which also becomes the one target of the telemetry fan-out; without them the fan-out
 * gets an empty list. Analytics gets a sink that sends, one that logs, or both.
 */
import type { BuildConfiguration } from "@/packages/app-config/build-variables";
import type { DesktopBridge } from "@/packages/desktop-contract/contract";
import { createLogger } from "@/packages/log/logger";
import type { RendererLogging } from "@/renderer/platform/logging";
import { ANALYTICS_LOG_SINK, type Analytics, createAnalytics } from "./analytics";
import { createMonitoring, type Monitoring } from "./monitoring";
import { createProductAnalyticsSink } from "./product-analytics";
import { createTelemetryFanOut, type PerformanceSink, type Telemetry } from "./telemetry";

export type PageTelemetry = Readonly<{
  analytics: Analytics;
  telemetry: Telemetry;
  /** Only with monitoring. */
  performanceSink?: PerformanceSink;
  /** A session is ready. Saying so again changes nothing. */
  identify(profileId: string): void;
  /** The person signed out. */
  reset(): void;
}>;

type HostLog = Pick<DesktopBridge, "onMainLog" | "mainLogReady">;

type Needs = Readonly<{
  config: Pick<BuildConfiguration, "environment" | "analyticsKey" | "monitoring">;
  platform: Readonly<{ kind: "browser" } | { kind: "desktop"; appVersion: string; bridge: HostLog }>;
  logging: RendererLogging;
}>;

const log = createLogger("telemetry");

/** Connects the page to the services that the build has keys for. The others' libraries never load. */
export function createTelemetry({ config, platform, logging }: Needs): PageTelemetry {
  const { environment, analyticsKey, monitoring: monitoringKeys } = config;
  const desktop = platform.kind === "desktop" ? platform : undefined;
  const appVersion = desktop?.appVersion;

  const monitoring =
    monitoringKeys &&
    createMonitoring(async () => {
      const { startMonitoringClient } = await import("./monitoring-client");
      return startMonitoringClient({ ...monitoringKeys, environment, appVersion });
    });
  if (monitoring) {
    // `log` is handed over without its object, here and to the host's bridge, so it must not come
    // to rely on `this`.
    logging.forwardTo(monitoring.log);
    if (desktop) forwardHostLog(desktop.bridge, monitoring);
  }

  const sinks = analyticsKey ? [createProductAnalyticsSink({ apiKey: analyticsKey, appVersion })] : [];
  // A development build with a key therefore both sends and logs, a production build with a key
  // only sends, and a build without one only logs.
  if (!analyticsKey || environment === "development") sinks.push(ANALYTICS_LOG_SINK);
  const analytics = createAnalytics(sinks);
  let identified: string | undefined;

  return {
    analytics,
    telemetry: createTelemetryFanOut(monitoring ? [monitoring] : []),
    performanceSink: monitoring,
    identify(profileId) {
      // After `p1`, another `p1` stops here, while `p2` goes on. So does `p1` after a reset, which
      // clears the memory.
      if (profileId !== identified) analytics.identify(profileId);
      identified = profileId;
    },
    reset() {
      identified = undefined;
      analytics.reset();
    },
  };
}

/** The host has no monitoring of its own. It keeps its entries until the main page takes them. */
function forwardHostLog({ onMainLog, mainLogReady }: HostLog, monitoring: Monitoring): void {
  // A bridge may lack either method, and one is of no use without the other.
  if (!onMainLog || !mainLogReady) return;
  // Listening comes first, since the waiting entries may arrive as soon as the host hears that the
  // page is ready.
  onMainLog(monitoring.log);
  mainLogReady().catch((error: unknown) => log.warning("Could not take main's log entries", { error }));
}
