import { isSensitiveKey, REDACTED, redactText } from "@/packages/log/redaction";
import type { AnalyticsProperties, AnalyticsSink } from "./analytics";
import { loadWhenIdle } from "./load-when-idle";

type Needs = Readonly<{ apiKey: string; appVersion: string | undefined }>;

/** Sends the events that the page tracks, and nothing that the library would gather by itself. */
export function createProductAnalyticsSink({ apiKey, appVersion }: Needs): AnalyticsSink {
  const withClient = loadWhenIdle("product analytics", async () => {
    const { createInstance, Identify } = await import("@amplitude/analytics-browser");
    const amplitude = createInstance();
    await amplitude.init(apiKey, {
      appVersion,
      // It would send the addresses of pages, link tokens included, and what people click and fill in.
      autocapture: false,
      // Which a remote configuration could switch on again.
      remoteConfig: { fetchRemoteConfig: false },
      enableDiagnostics: false,
      // The app's own scheme has no cookies.
      identityStorage: "localStorage",
    }).promise;
    return { amplitude, Identify };
  });

  // The library stamps an event some time after it took it, when somebody else may be signed in.
  let userId: string | undefined;
  const stamp = () => ({ user_id: userId, time: Date.now() });

  return {
    track(event, properties) {
      const origin = stamp();
      withClient(({ amplitude }) => amplitude.track(event, redactProperties(properties), origin));
    },
    identify(id) {
      userId = id;
      withClient(({ amplitude }) => amplitude.setUserId(id));
    },
    reset() {
      userId = undefined;
      withClient(({ amplitude }) => amplitude.reset());
    },
    setUserProperties(properties) {
      const origin = stamp();
      withClient(({ amplitude, Identify }) => {
        const change = new Identify();
        for (const [name, value] of Object.entries(properties)) {
          change.set(name, typeof value === "string" ? value : [...value]);
        }
        amplitude.identify(change, origin);
      });
    },
  };
}

/** The log's safety net, for texts: that somebody has a phone is no secret, its number is. */
function redactProperties(properties: AnalyticsProperties): AnalyticsProperties {
  return Object.fromEntries(
    Object.entries(properties).map(([name, value]) => {
      const redact = (text: string) => (isSensitiveKey(name) ? REDACTED : redactText(text));
      if (typeof value === "string") return [name, redact(value)];
      return [name, Array.isArray(value) ? value.map(redact) : value];
    }),
  );
}
