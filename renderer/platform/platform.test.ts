/*
 * Checks which bridges are accepted and what platform comes out of the host's runtime info.
 * `createBridge` fills in the required members and validates the result; `detect` lays a few
 * changed fields over RUNTIME and runs `detectPlatform` on such a bridge, so a case names just
 * what differs. The regional source lives outside the tests and is reset after each one.
 */
import { bridgeOperations } from "virtual:bridge-operations";
import { afterEach, describe, expect, test, vi } from "vitest";
import type { DesktopBridge } from "@/packages/desktop-contract/contract";
import type { RuntimeInfo } from "@/packages/desktop-contract/shared-records";
import { validateDesktopBridge } from "./desktop-bridge";
import { regionalLocale, setRegionalSource } from "./localization/regional-locale";
import { detectPlatform } from "./platform";

const BUILD = { apiBaseUrl: "https://api.vesk.example/", firebaseProjectId: "vesk-production" };

const RUNTIME: RuntimeInfo = {
  contractVersion: 1,
  platform: "darwin",
  windowKind: "main",
  apiBaseUrl: BUILD.apiBaseUrl,
  firebaseProjectId: BUILD.firebaseProjectId,
  deviceId: "7d9f0c4e-3f5b-4a53-8d9e-0f6a2f1f0b11",
  appVersion: "1.2.3",
  region: "DE",
  locale: "de-DE",
};

/** A bridge with what every page has, and nothing else. */
function createBridge(members: Readonly<Record<string, unknown>> = {}): DesktopBridge {
  // The names come from `bridgeOperations`, so a newly required member is filled in without a
  // change here.
  const required = Object.keys(bridgeOperations).filter((name) => bridgeOperations[name] === "required");
  // `members` is spread last so that a case can also spoil a required one: `{ getRuntimeInfo:
  // undefined }` replaces the empty function.
  const bridge: unknown = { ...Object.fromEntries(required.map((name) => [name, () => {}])), ...members };
  // This both throws on a bad bridge and narrows `unknown` to `DesktopBridge`, without which the
  // return wouldn't type-check.
  validateDesktopBridge(bridge);
  return bridge;
}

const detect = (runtime: object) =>
  detectPlatform(BUILD, createBridge({ getRuntimeInfo: async () => ({ ...RUNTIME, ...runtime }) }));

// The listener function does nothing, so no window event reaches the code under test.
vi.stubGlobal("window", { addEventListener() {} });
afterEach(() => setRegionalSource(undefined));

describe("the bridge", () => {
  test("may lack what depends on the window and the run, and have what the page doesn't know", () => {
    expect(() =>
      createBridge({ later: 1, getMessagesAccess: undefined, showApplication: () => {} }),
    ).not.toThrow();
  });

  // A required member counts as missing whether it is absent or no function. An optional one may
  // be undefined, but once it has another value it must be a function, so `null` is refused as
  // well.
  test.each([
    { members: { getRuntimeInfo: undefined }, message: "Desktop bridge is missing getRuntimeInfo" },
    { members: { writeLog: "no" }, message: "Desktop bridge is missing writeLog" },
    { members: { getMessagesAccess: {} }, message: "Desktop bridge member getMessagesAccess is invalid" },
    { members: { showApplication: null }, message: "Desktop bridge member showApplication is invalid" },
  ])("is refused: $message", ({ members, message }) => {
    expect(() => createBridge(members)).toThrow(message);
  });

  test.each([null, undefined, "bridge", () => {}])("can't be %s", (value) => {
    expect(() => validateDesktopBridge(value)).toThrow("Desktop bridge is invalid");
  });
});

describe("the platform", () => {
  test("is what the host says, formats included", async () => {
    expect(await detect({ direction: "rtl" })).toMatchObject({
      kind: "desktop",
      windowKind: "main",
      apiBaseUrl: BUILD.apiBaseUrl,
      appVersion: "1.2.3",
      deviceId: RUNTIME.deviceId,
      region: "DE",
      forcedDirection: "rtl",
      asksForNotifications: true,
    });
    // The language is the one asked for, while the region and its 24-hour clock come from the
    // host. This has to follow `detect`, which brings the host's formats in.
    expect(regionalLocale("en")).toBe("en-DE-u-hc-h23");
  });

  test("talks to a developer's service while the host still names the build's", async () => {
    // `apiBaseUrl` stays as in BUILD, so the comparison of host and page still passes, and the
    // developer's address is put in place afterwards, with a slash at its end.
    const { apiBaseUrl } = await detect({ developerServer: "http://localhost:8000" });
    expect(apiBaseUrl).toBe("http://localhost:8000/");
  });

  test("has the system's own abilities only on its system", async () => {
    // RUNTIME still carries a `deviceId` here, so it is the system that decides whether the
    // platform passes it on.
    expect(await detect({ platform: "win32" })).toMatchObject({
      deviceId: undefined,
      canImportChrome: false,
      opensMapsApp: false,
      asksForNotifications: false,
      hidesWindowsFromCaptures: true,
    });
    expect(await detect({ platform: "linux" })).toMatchObject({ hidesWindowsFromCaptures: false });
  });

  test("is refused when host and page were built for different services", async () => {
    const message = "Desktop configuration does not match the renderer";
    await expect(detect({ apiBaseUrl: "https://staging.vesk.example/" })).rejects.toThrow(message);
    await expect(detect({ firebaseProjectId: "vesk-development" })).rejects.toThrow(message);
    // The contract version is checked as well, but this case doesn't tie it to the message above.
    await expect(detect({ contractVersion: 2 })).rejects.toThrow();
  });
});
