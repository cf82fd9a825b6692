/*
 * Checks which members a desktop host has for a given kind of window, set of capabilities and
 * system, and that building one stays quiet. A shared setup detects the platform through a fake
 * bridge, builds the host and lists the names of its defined members. The tests then compare those
 * names, so they tell whether an adapter is there and not how it works.
 */
import { expect, test, vi } from "vitest";
import { detectPlatform } from "@/renderer/platform/platform";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { createDesktopHost } from "./desktop-host";
import { answersArrived, createFakeBridge } from "./fake-bridge";

/**
 * Passed to the platform detection and also repeated in the fake's runtime info, so that page and
 * host agree on their build.
 */
const BUILD = { apiBaseUrl: "https://api.vesk.example/", firebaseProjectId: "vesk-production" };

// Accepts listeners and drops them, so no window event ever fires in these tests.
vi.stubGlobal("window", { addEventListener() {} });

async function setUp(
  options: Parameters<typeof createFakeBridge>[0] = {},
  system: "darwin" | "win32" = "darwin",
) {
  // `answers` comes after the spread, so answers given in `options` are replaced as a whole and
  // not merged.
  const { bridge, requests, logged } = createFakeBridge({
    ...options,
    answers: {
      getAppearance: async () => "system",
      getNativeFocusFilter: async () => null,
      getRuntimeInfo: async () => ({
        ...BUILD,
        contractVersion: 1,
        platform: system,
        windowKind: options.windowKind ?? "main",
        deviceId: crypto.randomUUID(),
        appVersion: "1.0.0",
      }),
    },
  });
  const platform = await detectPlatform(BUILD, bridge);
  if (platform.kind !== "desktop") throw new Error("The bridge was not taken");
  // Emptied in place, because the fake goes on recording into this same array. What the detection
  // asked is forgotten, and only requests made from here on are left to check.
  requests.length = 0;
  const host = createDesktopHost(platform, { environment: "production" }, "environment", {
    threadInSight: createObservableValue(undefined),
    callIn: () => undefined,
  });
  const { windows, media, system: ofSystem, sharing } = host.context;
  // Flattens the host and its context groups into one list of names. A name that sits in two
  // groups, such as `microphone`, appears once. Members that are undefined are left out, since the
  // host keeps the key of an adapter that the bridge doesn't support.
  const present = Object.entries({ ...host, ...windows, ...media, ...ofSystem, ...sharing })
    .filter(([, member]) => member !== undefined)
    .map(([name]) => name);
  return { host, present, requests, logged };
}

test.each([
  ["main", "captureShortcut menuBar appViews appWindows callWindow nativeSurfaces webCache appUpdate"],
  ["capture", "captureWindow"],
  ["popout", "appViews appWindows webCache"],
] as const)("the %s window has its own adapters only", async (windowKind, expected) => {
  // Limits the comparison to names that depend on the window. Members such as `appVersion` match
  // no prefix and would otherwise have to be listed in each row. A new adapter of this sort needs
  // its prefix here, or the test won't notice it.
  const byWindow = /^(?:capture|menuBar|appViews|appWindows|callWindow|nativeSurfaces|webCache|appUpdate)/;
  const { present } = await setUp({ windowKind, capabilities: [] });
  expect(present.filter((name) => byWindow.test(name)).sort()).toEqual(expected.split(" ").sort());
  expect(present).toEqual(expect.arrayContaining(["auth", "updateRequirement"]));
});

test.each([
  ["microphone", "calls camera microphone"],
  ["display-capture", "displayCapture"],
  [
    "notifications",
    "clearWorkspaceInvitations foregroundMessages notificationPermission notificationSettings notifications notifyWorkspaceInvitation",
  ],
  ["native", "focusFilter"],
  ["notes", "desktopSources"],
  ["mcp", ""],
  ["location", "location"],
  ["photo-library", "photoLibrary"],
  ["share", "shareText"],
] as const)("the capability %s brings %j", async (capability, expected) => {
  // The baseline has no capability at all, so the difference is what this one capability adds. The
  // added names are sorted before they are joined, so each expected list must be in alphabetical
  // order.
  const { present: without } = await setUp({ capabilities: [] });
  const { present } = await setUp({ capabilities: [capability] });
  const added = present.filter((name) => !without.includes(name));
  expect(added.sort().join(" ")).toBe(expected);
});

test("a device that the service can't call has no sources", async () => {
  expect((await setUp({}, "win32")).host.desktopSources).toBeUndefined();
});

test("making the host asks for nothing but the Focus filter", async () => {
  const { requests, logged } = await setUp();
  // Requests may also start a little after the host is made, so the test lets pending answers
  // arrive before it compares the whole list.
  await answersArrived();
  expect(requests).toEqual([["getNativeFocusFilter"]]);
  expect(logged).toEqual([]);
});
