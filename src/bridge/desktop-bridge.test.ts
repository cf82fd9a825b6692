/*
 * Tests the bridge against a host that is an event emitter with a mocked invoke. Calls go from a
 * bridge function through invoke and come back as its answer, while emit plays the main process
 * sending events the other way. The page arguments decide which functions exist, so each test
 * opens a page of its own. The contract's schemas are the real ones and judge answers and event
 * values here too.
 */
import { EventEmitter } from "node:events";
import type { IpcRenderer } from "electron";
import { expect, test, vi } from "vitest";
import type { DesktopBridge } from "@/packages/desktop-contract/contract";
import { DESKTOP_CAPABILITIES, type WindowKind } from "@/packages/desktop-contract/operation";
import { capabilityArguments, windowKindArgument } from "@/packages/desktop-contract/page-arguments";
import { buildDesktopBridge } from "./desktop-bridge";

const EVERYTHING = capabilityArguments(new Set(DESKTOP_CAPABILITIES));

/**
 * The emitter brings on, off and emit. The default answer has to be a promise, because writeLog
 * and the schema report call catch on what invoke returns.
 */
function createHost() {
  const invoke = vi.fn(async (_channel: string, ..._values: unknown[]): Promise<unknown> => undefined);
  return Object.assign(new EventEmitter(), { invoke }) as unknown as IpcRenderer & { invoke: typeof invoke };
}

/**
 * The cast spares the tests a check before each call, but it also hides from the compiler that a
 * page may lack a function.
 */
function openPage(windowKind: WindowKind, ...pageArguments: string[]) {
  const host = createHost();
  const bridge = buildDesktopBridge([windowKindArgument(windowKind), ...pageArguments], host);
  return { host, bridge: bridge as Required<DesktopBridge> };
}

// An operation added to the contract changes the count of each row whose page has it. The 80
// functions between 63 and 143 need a capability.
test.each<[WindowKind, string[], number]>([
  ["capture", [], 21],
  ["popout", [], 29],
  ["main", [], 63],
  ["main", EVERYTHING, 143],
])("A page of the kind %s with the capabilities %j has its %i functions", (windowKind, granted, count) => {
  const { bridge } = openPage(windowKind, ...granted);
  expect(Object.values(bridge).filter((member) => typeof member === "function")).toHaveLength(count);
  expect("onMenuCommand" in bridge).toBe(windowKind === "main");
  expect("share" in bridge).toBe(granted.length > 0);
});

// Capabilities alone give nothing: without a window kind the builder returns before it reads them.
test("A page that no window of the client made has nothing", () => {
  expect(buildDesktopBridge(["--type=renderer", ...EVERYTHING], createHost())).toEqual({});
});

test("A call takes its values to the host and the answer back", async () => {
  const { host, bridge } = openPage("main");
  host.invoke.mockResolvedValueOnce("saved");
  expect(await bridge.setCaptureShortcut("Alt+W")).toBe("saved");
  expect(host.invoke).toHaveBeenCalledWith("duvo:capture-shortcut-set", "Alt+W");

  host.invoke.mockRejectedValueOnce(new Error("Unauthorized desktop request"));
  await expect(bridge.relaunch()).rejects.toThrow("Unauthorized desktop request");
});

test("A credential's failure is its code", async () => {
  const { host, bridge } = openPage("main");
  const binding = {
    identity: { uid: "u1", projectId: "vesk", tenantId: null },
    generation: "6d1d2b3c-0c56-4f6f-9d2c-6f6a5b9f0c11",
  };
  host.invoke.mockResolvedValueOnce({ ok: true, value: "token" });
  expect(await bridge.getAuthToken(binding)).toBe("token");

  host.invoke.mockResolvedValueOnce({ ok: false, failure: "network-unavailable" });
  await expect(bridge.getAuthToken(binding)).rejects.toThrow(/^network-unavailable$/);

  // A malformed answer must fail in a schema, as the one issue shows, and not reach the page as a
  // token or an unknown failure code.
  for (const answer of [{ ok: true, value: "" }, { ok: false, failure: "other" }, "token"]) {
    host.invoke.mockResolvedValueOnce(answer);
    await expect(bridge.getAuthToken(binding)).rejects.toMatchObject({ issues: [expect.anything()] });
  }
});

test("A page never learns what came of its log entry", async () => {
  const { host, bridge } = openPage("main");
  host.invoke.mockRejectedValueOnce(new Error("Invalid desktop request"));
  const entry = { level: "info", category: "a", message: "b", metadata: {}, time: 1 } as const;
  expect(bridge.writeLog(entry)).toBeUndefined();
  expect(host.invoke).toHaveBeenCalledWith("duvo:log-write", entry);
});

test("Events reach their listeners until these leave", () => {
  const { host, bridge } = openPage("main", ...EVERYTHING);
  const onSleep = vi.fn();
  const onLocked = vi.fn();
  const leave = bridge.onSleepChanged(onSleep);
  bridge.onWalletLocked(onLocked);
  host.emit("duvo:sleep-changed", {}, true);
  host.emit("duvo:wallet-locked", {});
  leave();
  // The second call finds no listener to remove and must pass without an error.
  leave();
  host.emit("duvo:sleep-changed", {}, false);
  // The event object is dropped on the way, and a signal's listener gets no value at all.
  expect(onSleep.mock.calls).toEqual([[true]]);
  expect(onLocked.mock.calls).toEqual([[]]);
});

test("An event with a wrong value goes to the host's log instead", () => {
  const { host, bridge } = openPage("main");
  const listener = vi.fn();
  bridge.onWindowChromeChanged(listener);
  // Both members are wrong. The report names their paths, joined by a comma, and leaves out the
  // values.
  host.emit("duvo:window-chrome-changed", {}, { insetTop: 100, translucent: "yes" });
  expect(listener).not.toHaveBeenCalled();
  expect(host.invoke.mock.calls).toEqual([
    [
      "duvo:log-write",
      {
        level: "error",
        category: "desktop",
        message: "A message from main failed its schema",
        metadata: { channel: "duvo:window-chrome-changed", paths: "insetTop, translucent" },
        time: expect.any(Number),
      },
    ],
  ]);
});
