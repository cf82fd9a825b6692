import { datadogLogs } from "@datadog/browser-logs";
import { datadogRum, type RumEvent } from "@datadog/browser-rum";
import { readClientPath } from "@/packages/app-config/client-routes";
import { type ErrorDescription, type RedactedLogEntry, redactText } from "@/packages/log/redaction";

type Attributes = RedactedLogEntry["metadata"];

export type MonitoringClient = Readonly<{
  action(name: string, attributes: Attributes): void;
  error(error: ErrorDescription, attributes: Attributes): void;
  log(entry: RedactedLogEntry): void;
  duration(name: string, start: number, duration: number, attributes: Attributes): void;
}>;

type Needs = Readonly<{
  applicationId: string;
  clientToken: string;
  environment: string;
  appVersion: string | undefined;
}>;

/** Of what the libraries can gather by themselves, only the visits of screens and their timings go out. */
export function startMonitoringClient({
  applicationId,
  clientToken,
  environment,
  appVersion,
}: Needs): MonitoringClient {
  const shared = {
    clientToken,
    service: appVersion === undefined ? "vesk-web" : "vesk-desktop",
    env: environment,
    version: appVersion,
    // The app's own scheme has no cookies.
    sessionPersistence: "local-storage",
    telemetrySampleRate: 0,
  } as const;

  datadogRum.init({
    ...shared,
    applicationId,
    // A replay shows people's conversations, a click is named after the text under it, and the addresses of
    // requests hold keys, link tokens and what people search for.
    sessionReplaySampleRate: 0,
    trackUserInteractions: false,
    trackResources: false,
    trackLongTasks: false,
    beforeSend: admitEvent,
  });
  datadogLogs.init({
    ...shared,
    forwardErrorsToLogs: false,
    beforeSend(event) {
      hideAddresses(event.view);
      return true;
    },
  });

  return {
    action: (name, attributes) => datadogRum.addAction(name, attributes),
    error({ kind, message, stack }, attributes) {
      datadogRum.addError(Object.assign(new Error(message), { name: kind, stack }), attributes);
    },
    duration(name, start, duration, context) {
      // The library drops what starts before the page did, as a launch does.
      const startTime = start < performance.timeOrigin ? start + duration : start;
      datadogRum.addDurationVital(name, { startTime, duration, context });
    },
    log({ level, category, message, metadata, error, time }) {
      // Not as `date`: the library drops what is older than the page, as the host's first entries are.
      const details = { category, metadata, error, logged_at: new Date(time).toISOString() };
      datadogLogs.logger.log(message, details, level === "warning" ? "warn" : level);
    },
  };
}

function admitEvent(event: RumEvent): boolean {
  hideAddresses(event.view);
  if (event.type === "view") {
    const largestPaint = event.view.performance?.lcp;
    if (largestPaint?.resource_url) largestPaint.resource_url = redactText(largestPaint.resource_url);
  }
  // The library also picks errors up from the window and the console, raw and with causes that can't be changed
  // here. The log brings the same ones, redacted.
  return event.type !== "error" || event.error.source === "custom";
}

function hideAddresses(view: { url: string; referrer?: string }): void {
  view.url = routeAddress(view.url);
  if (view.referrer) view.referrer = routeAddress(view.referrer);
}

/** Names the screen, such as `/group/join/$token`, without what it shows. */
function routeAddress(address: string): string {
  if (!URL.canParse(address)) return "";
  const { protocol, host, pathname } = new URL(address);
  return `${protocol}//${host}${readClientPath(pathname)?.to ?? "/unknown"}`;
}
