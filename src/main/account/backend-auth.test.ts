/*
 * Signs in with a custom token and looks at the address that reaches fetch. It is the local
 * service's only if build, packaging, setting and backend all allow it; each row after the first
 * changes one or two of these and ends at the public issuer.
 */
import { expect, test, vi } from "vitest";
import { createBackendAuth } from "./backend-auth";

const runtime = vi.hoisted(() => ({ isPackaged: false, fetch: vi.fn() }));
vi.mock("electron", () => ({
  app: {
    // A getter, so that a row can still change the value after the mock is made.
    get isPackaged() {
      return runtime.isPackaged;
    },
    getPath: () => "/user-data",
  },
}));

const STAND_IN = "http://127.0.0.1:7810/";
const ISSUER = "https://identitytoolkit.googleapis.com/";
const projects = {
  production: { apiKey: "production-key", projectId: "production" },
  development: { apiKey: "key", projectId: "development" },
};

test.each([
  { run: "a development build on the stand-in", asks: `${STAND_IN}identity/` },
  { run: "a build that people install", build: "production", asks: ISSUER },
  { run: "a packaged client", isPackaged: true, asks: ISSUER },
  { run: "a run without a stand-in", standIn: "", asks: ISSUER },
  { run: "a run on another local service", apiBaseUrl: "http://127.0.0.1:7811/", asks: ISSUER },
  {
    run: "a stand-in on another computer",
    standIn: "https://elsewhere.example/",
    apiBaseUrl: "https://elsewhere.example/",
    asks: ISSUER,
  },
])("$run sends a credential to $asks", async (given) => {
  const {
    build = "development",
    isPackaged = false,
    standIn = STAND_IN,
    apiBaseUrl = STAND_IN,
    asks,
  } = given;
  vi.stubEnv("VESK_ENVIRONMENT", build);
  vi.stubEnv("VESK_SERVICE_STAND_IN", standIn);
  runtime.isPackaged = isPackaged;
  // The failing fetch ends the sign-in once the address is recorded. Exactly one call also means
  // no retry.
  runtime.fetch.mockReset().mockRejectedValue(new Error("No network"));

  const auth = createBackendAuth({ projects, apiBaseUrl, fetch: runtime.fetch, onChange() {} });
  await expect(auth.signInWithCustomToken("token")).rejects.toThrow("network-unavailable");
  // The key is the development project's in each row, even for a production build, since the
  // project follows apiBaseUrl.
  expect(runtime.fetch).toHaveBeenCalledExactlyOnceWith(
    `${asks}v1/accounts:signInWithCustomToken?key=key`,
    expect.objectContaining({ method: "POST" }),
  );
});
