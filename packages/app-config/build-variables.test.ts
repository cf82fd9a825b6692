/*
 * Checks that `readBuildConfiguration` turns the build's variables into a typed configuration, and
 * that it throws when one of them is missing or malformed. A hook stubs a valid minimum before
 * each test, so a test names just the variables that it changes, and a second hook takes the stubs
 * away again. Two tests cover a minimal and a full build, then a table spoils that minimum one
 * variable at a time.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { readBuildConfiguration } from "./build-variables";

/**
 * Taken from the declared environment, so a misspelled name in `REQUIRED` or in the table below
 * fails the type check.
 */
type Variable = Extract<keyof ImportMetaEnv, `VESK_${string}`>;

const REQUIRED: Partial<Record<Variable, string>> = {
  VESK_ENVIRONMENT: "staging",
  VESK_API_BASE_URL: "https://api.vesk.example",
  VESK_FIREBASE_PRODUCTION_API_KEY: "AIzaProduction_Key-0000",
  VESK_FIREBASE_PRODUCTION_PROJECT_ID: "vesk-production",
  VESK_FIREBASE_DEVELOPMENT_API_KEY: "AIzaDevelopment_Key-000",
  VESK_FIREBASE_DEVELOPMENT_PROJECT_ID: "vesk-development",
};
/**
 * 32 digits with lowercase letters. The case matters: the analytics key is refused in capitals,
 * while the KLIPY key is accepted in them.
 */
const HEX = "0123456789abcdef0123456789abcdef";

beforeEach(() => {
  for (const [name, value] of Object.entries(REQUIRED)) vi.stubEnv(name, value);
  // The tests run on a build that has one.
  vi.stubEnv("VESK_KLIPY_APP_KEY", undefined);
});
afterEach(() => {
  vi.unstubAllEnvs();
});

test("a build needs only its service and identity projects", () => {
  // `toEqual` passes over keys whose value is undefined, so the services left out needn't be
  // missing from the result. The empty `mediaOrigins` is the schema's default.
  expect(readBuildConfiguration()).toEqual({
    environment: "staging",
    apiBaseUrl: new URL("https://api.vesk.example/"),
    firebase: {
      production: { apiKey: "AIzaProduction_Key-0000", projectId: "vesk-production" },
      development: { apiKey: "AIzaDevelopment_Key-000", projectId: "vesk-development" },
    },
    mediaOrigins: [],
  });
});

test("the other services come with their settings", () => {
  // The space after the comma is deliberate: items are trimmed before they are checked and
  // returned.
  vi.stubEnv("VESK_MEDIA_ORIGINS", "https://a.example, https://b.example:8443");
  vi.stubEnv("VESK_PHONE_SIGNALS_KEY", "sdk_Ab1");
  vi.stubEnv("VESK_ANALYTICS_KEY", HEX);
  vi.stubEnv("VESK_MONITORING_APPLICATION_ID", "7f0c1de4-3a7e-4c55-9a55-0d8a3e7f6a10");
  vi.stubEnv("VESK_MONITORING_CLIENT_TOKEN", `pub${HEX}`);
  vi.stubEnv("VESK_KLIPY_APP_KEY", HEX.toUpperCase());
  expect(readBuildConfiguration()).toMatchObject({
    mediaOrigins: ["https://a.example", "https://b.example:8443"],
    phoneSignalsKey: "sdk_Ab1",
    analyticsKey: HEX,
    monitoring: { applicationId: "7f0c1de4-3a7e-4c55-9a55-0d8a3e7f6a10", clientToken: `pub${HEX}` },
    klipy: { appKey: HEX.toUpperCase() },
  });
});

// The rest of the configuration stays valid in each row, so the message can only come from the
// variable named, or from the setting that it lacks beside it.
test.each<[Variable, string | undefined, string]>([
  ["VESK_ENVIRONMENT", "test", "Must be development, staging, or production"],
  ["VESK_API_BASE_URL", undefined, "An API base URL is required"],
  ["VESK_API_BASE_URL", "", "An API base URL is required"],
  ["VESK_API_BASE_URL", "api.vesk.example", "Must be an absolute HTTP(S) URL"],
  ["VESK_API_BASE_URL", "https://", "Must be an absolute HTTP(S) URL with a valid host"],
  ["VESK_API_BASE_URL", "https://a_b.example", "Must be an absolute HTTP(S) URL with a valid host"],
  ["VESK_API_BASE_URL", "https://me@a.example", "Must not contain credentials, a query, or a fragment"],
  ["VESK_API_BASE_URL", "https://a.example/?", "Must not contain credentials, a query, or a fragment"],
  ["VESK_FIREBASE_PRODUCTION_API_KEY", undefined, "A Firebase Web API key is required"],
  ["VESK_FIREBASE_DEVELOPMENT_API_KEY", "too-short", "Must be a Firebase Web API key"],
  ["VESK_FIREBASE_PRODUCTION_PROJECT_ID", "", "A Firebase project ID is required"],
  ["VESK_FIREBASE_DEVELOPMENT_PROJECT_ID", "Vesk", "Must be a Firebase project ID"],
  ["VESK_MEDIA_ORIGINS", "https://a.example,http://b.example", "Must be comma-separated HTTPS origins"],
  ["VESK_MEDIA_ORIGINS", "https://a.example/", "Must be comma-separated HTTPS origins"],
  ["VESK_PHONE_SIGNALS_KEY", "Ab1", "Must be a public Prelude SDK key"],
  ["VESK_ANALYTICS_KEY", HEX.toUpperCase(), "Must be an Amplitude API key"],
  // Half of the monitoring's settings is a mistake in the build, not a build without monitoring.
  ["VESK_MONITORING_CLIENT_TOKEN", `pub${HEX}`, "Must be a Datadog RUM application ID"],
  ["VESK_KLIPY_APP_KEY", "short", "Must be a KLIPY app key"],
])("%s=%s is refused: %s", (name, value, message) => {
  vi.stubEnv(name, value);
  // The list must hold exactly one issue. An empty address would break both the length and the
  // pattern check, so this also holds the schema to stopping at the first failure.
  expect(() => readBuildConfiguration()).toThrow(
    expect.objectContaining({ issues: [expect.objectContaining({ message })] }),
  );
});
