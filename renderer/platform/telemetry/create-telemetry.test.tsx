/*
 * Builds the telemetry twice: once without keys, where events only reach a mocked log writer, and
 * once with keys for both services, where the real libraries load and their traffic is caught
 * instead of sent. The second test plays two people's sessions, then polls the recorded requests,
 * since the libraries load and send in their own time. Secrets are planted in the address,
 * properties, metadata and an error's cause, so that one search over all that was recorded shows
 * whether any got out.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { createLogger } from "@/packages/log/logger";
import type { RedactedLogEntry } from "@/packages/log/redaction";
import { ApiTransportError } from "@/renderer/platform/api/api-errors";
import { configureRendererLogging } from "@/renderer/platform/logging";
import { createRenderErrorHandlers } from "@/renderer/platform/uncaught-errors";
import { createTelemetry } from "./create-telemetry";

/**
 * One letter repeated, so that the final search for `LLLL` finds even a cut-off piece of the
 * token.
 */
const LINK_TOKEN = "L".repeat(43);
const SERVICE = "https://api.example/";

function desktop(waiting: readonly RedactedLogEntry[] = []) {
  let listener: ((entry: RedactedLogEntry) => void) | undefined;
  const bridge = {
    onMainLog(added: typeof listener) {
      listener = added;
      return () => {};
    },
    mainLogReady: vi.fn(async () => {
      // Entries come only on this call, and only to a listener set before it; with none they are
      // silently lost.
      for (const entry of waiting) listener?.(entry);
    }),
  };
  return { kind: "desktop", appVersion: "1.2.3", bridge } as const;
}

/** Stands in for the network. Gives the addresses and bodies of all that the libraries sent. */
function recordTraffic() {
  const requests: { url: string; body: string }[] = [];
  const record = async (url: string | URL, body?: BodyInit | null) =>
    requests.push({ url: String(url), body: await new Response(body).text() });
  vi.stubGlobal("fetch", async (url: string | URL, init?: RequestInit) => {
    // The app's own service is answered but not recorded: the test itself requests an address with
    // the token there, which would otherwise trip the final search.
    if (!String(url).startsWith(SERVICE)) await record(url, init?.body);
    return Response.json({ code: 200 });
  });
  // `record` returns a promise, which is truthy, so the library takes each beacon as accepted.
  vi.spyOn(navigator, "sendBeacon").mockImplementation((url, body) => Boolean(record(url, body)));
  return requests;
}

test("a build without keys only logs its events, and leaves the host its entries", () => {
  const platform = desktop();
  const writeLog = vi.fn();
  const logging = configureRendererLogging({ writeLog });
  const { analytics, identify } = createTelemetry({
    config: { environment: "production" },
    platform,
    logging,
  });
  identify("p1");
  identify("p1");
  analytics.track("Signed In", { phoneNumber: "+15550100001" });
  expect(writeLog.mock.calls.map(([{ message, metadata }]) => [message, metadata])).toEqual([
    ["Identify", { userId: "p1" }],
    ["Signed In", { phoneNumber: "[REDACTED]" }],
  ]);
  expect(platform.bridge.mainLogReady).not.toHaveBeenCalled();
});

test("the real libraries send what the page reports, and none of its secrets", async () => {
  const requests = recordTraffic();
  const address = location.href;
  history.replaceState(null, "", `/group/join/${LINK_TOKEN}?code=SECRET`);
  onTestFinished(() => history.replaceState(null, "", address));
  const { analytics, telemetry, identify, reset } = createTelemetry({
    config: {
      environment: "production",
      analyticsKey: "a".repeat(32),
      monitoring: { applicationId: crypto.randomUUID(), clientToken: `pub${"b".repeat(32)}` },
    },
    platform: desktop([{ level: "error", category: "main", message: "Of the host", metadata: {}, time: 1 }]),
    logging: configureRendererLogging(undefined),
  });
  const sentTo = (place: string) =>
    requests.flatMap(({ url, body }) => (url.includes(place) ? [body] : [])).join("\n");

  // The event is tracked under `p1` before the library has loaded, and `p2` has signed in by the
  // time it is sent. It must still carry `p1`.
  identify("p1");
  analytics.track("Link Opened", { link: `https://vesk.example/group/join/${LINK_TOKEN}`, phone: "SECRET" });
  reset();
  identify("p2");
  // From here on the library also watches the console, which shows entries as they are.
  const { datadogRum } = await import("@datadog/browser-rum");
  await expect.poll(() => datadogRum.getInternalContext()?.view).toBeDefined();

  const log = createLogger("test");
  const offline = new ApiTransportError("network", { cause: new TypeError("Failed to fetch") });
  const failure = new Error("Broken", { cause: new Error("At https://api.example/verify?code=SECRET") });
  // Neither of the next two may go out: the first is below a warning, the second is an error of
  // being offline. Both begin with `Only `, which the final search looks for.
  log.info("Only chatter");
  log.error("Only offline", { error: offline });
  log.warning("Of the page", { metadata: { token: "SECRET" } });
  telemetry.error(offline);
  telemetry.action("Shared", { email: "SECRET" });
  createRenderErrorHandlers(telemetry).onCaughtError(failure, { componentStack: "at Screen" });
  // Monitoring could note this request's address by itself. The token in it shows that it doesn't.
  await fetch(`${SERVICE}workspaces/invitations/${LINK_TOKEN}`);

  await expect.poll(() => sentTo("amplitude")).toContain("Link Opened");
  // Monitoring sends what has gathered before a page goes to sleep. The mark is its own, for tests.
  window.dispatchEvent(Object.assign(new Event("freeze"), { __ddIsTrusted: true }));
  await expect.poll(() => sentTo("/v2/rum")).toContain('"render_failure":"recovery"');
  await expect.poll(() => sentTo("/v2/logs")).toContain("A screen failed and shows its recovery");

  // Parsing works only while there is a single request to this service, as two bodies joined by a
  // line break are no JSON. The array also has to match in length, so one event is all there may
  // be.
  expect(JSON.parse(sentTo("amplitude")).events).toMatchObject([
    { event_type: "Link Opened", user_id: "p1" },
  ]);
  expect(sentTo("/v2/rum")).toContain("/group/join/$token");
  expect(sentTo("/v2/rum")).toContain("Shared");
  // The `s` flag lets the match run across bodies, and the order shows that the host's entry went
  // out before the page's.
  expect(sentTo("/v2/logs")).toMatch(/Of the host.*Of the page/s);
  expect(JSON.stringify(requests)).not.toMatch(/SECRET|LLLL|Only |API transport failed/);
  expect(new Set(requests.map(({ url }) => new URL(url).host))).toEqual(
    new Set(["api2.amplitude.com", "browser-intake-datadoghq.com"]),
  );
});
