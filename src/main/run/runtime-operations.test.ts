/*
 * Registers the runtime operations against a mocked electron and calls their handlers directly,
 * with no real page behind them. The mock collects the handlers by channel in a map, and ask looks
 * one up and runs it with a made-up event. Each test gets a fresh folder and a fresh registration,
 * while windowKind can still change afterwards, because the access object reads it when asked.
 */
import { mkdtemp, rm } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import type { IpcMain, WebContents } from "electron";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { WindowKind } from "@/packages/desktop-contract/operation";
import type { PageAccess } from "@/src/main/bridge/page-access";
import type { LogSender } from "@/src/main/logs/log-relay";
import type { DesktopConfig } from "./desktop-config";
import { registerRuntimeOperations } from "./runtime-operations";

type Handler = Parameters<IpcMain["handle"]>[1];

/**
 * Hoisted, because vi.mock runs before the file's other statements and its factory needs the map
 * to exist.
 */
const handlers = vi.hoisted(() => new Map<string, unknown>());
vi.mock("electron", () => ({
  ipcMain: { handle: handlers.set.bind(handlers) },
  app: {
    isPackaged: true,
    getPreferredSystemLanguages: () => ["en-US"],
    getVersion: () => "1.2.0",
    getLocaleCountryCode: () => "at",
    // The language part says US, but rg overrides the region with Great Britain, hence the en-GB
    // expected below.
    getSystemLocale: () => "en_US@rg=gbzzzz",
  },
}));

const config: DesktopConfig = {
  environment: "production",
  apiBaseUrl: "https://api.vesk.example/",
  firebase: {
    production: { apiKey: "key", projectId: "vesk-production" },
    development: { apiKey: "key", projectId: "vesk-development" },
  },
  updateToken: undefined,
};
const DEVELOPER_SERVER = "http://localhost:7810/";
const DEVICE_ID = "6d1d2b3c-0c56-4f6f-9d2c-6f6a5b9f0c11";

let folder: string;
let windowKind: WindowKind;
/**
 * This and attach are made once for all tests here, so the tests look at the last call.
 */
const append = vi.fn();
const attach = vi.fn<(send: LogSender) => void>();

beforeEach(async () => {
  folder = await mkdtemp(join(tmpdir(), "vesk-runtime-"));
  // Leaves no handler that still points to the folder of the test before.
  handlers.clear();
  windowKind = "main";
  const access: Pick<PageAccess, "isAllowed" | "hasCapability" | "windowKind"> = {
    isAllowed: () => true,
    hasCapability: () => false,
    windowKind: () => windowKind,
  };
  registerRuntimeOperations(access as PageAccess, {
    config,
    apiBaseUrl: DEVELOPER_SERVER,
    developerServer: DEVELOPER_SERVER,
    developerServerFile: join(folder, "developer-server.json"),
    deviceId: Promise.resolve(DEVICE_ID),
    logFile: { append, read: async () => [] },
    logRelay: { attach, detach: () => {} },
    launchTimes: { take: () => null },
    mainWindow: { window: () => undefined, onPageEnded: () => {} },
    quit: { restart: () => {} },
    unsavedWork: { hasLost: () => false, forgetLost: () => {} },
  });
});

afterEach(() => rm(folder, { recursive: true }));

function ask(channel: string, values: unknown[] = [], sender: Partial<WebContents> = {}) {
  return (handlers.get(channel) as Handler)({ sender } as Parameters<Handler>[0], ...values);
}

test("A page learns of its run, and of the build's own service beside a developer's", async () => {
  windowKind = "capture";
  const info = await ask("duvo:runtime-info");
  // The launch runs against the developer's server, yet apiBaseUrl and the project are the
  // build's. The choice shows only in developerServer.
  expect(info).toEqual({
    contractVersion: 1,
    platform: process.platform,
    windowKind: "capture",
    apiBaseUrl: "https://api.vesk.example/",
    firebaseProjectId: "vesk-production",
    developerServer: DEVELOPER_SERVER,
    deviceId: DEVICE_ID,
    appVersion: "1.2.0",
    locale: "en-GB",
  });
});

test("A developer's choice of a service waits for the next launch", async () => {
  const choice = { build: config.apiBaseUrl, active: DEVELOPER_SERVER };
  expect(await ask("duvo:developer-server")).toEqual({ ...choice, next: null });
  // Build and active stay as they were at launch. Only next changes, and it reads back with a
  // closing slash that the address given here lacks.
  await ask("duvo:developer-server-set", ["https://staging.vesk.example"]);
  expect(await ask("duvo:developer-server")).toEqual({ ...choice, next: "https://staging.vesk.example/" });
  // Null takes the choice back, so next is null again.
  await ask("duvo:developer-server-set", [null]);
  expect(await ask("duvo:developer-server")).toEqual({ ...choice, next: null });
});

test.each<[WindowKind, string]>([
  ["main", "window"],
  ["capture", "capture"],
  ["popout", "widget"],
])("The log tells entries of the page kind %s as %s", async (kind, origin) => {
  windowKind = kind;
  const entry = { level: "info", category: "a", message: "b", metadata: {}, time: 1 };
  await ask("duvo:log-write", [entry]);
  expect(append).toHaveBeenLastCalledWith(entry, origin);
});

test("The host's warnings go to the page that asked, for as long as it runs", async () => {
  const page = { isDestroyed: () => false, isCrashed: vi.fn(() => false), send: vi.fn() };
  await ask("duvo:main-log-ready", [], page);
  // The function that the handler gave the relay, called here in the relay's place.
  const send = attach.mock.lastCall?.[0] as LogSender;
  const entry = { level: "warning", category: "a", message: "b", metadata: {}, time: 1 } as const;
  expect(send(entry)).toBe(true);
  // The sender asks the page anew for each entry, so the second one is refused and page.send keeps
  // its single call.
  page.isCrashed.mockReturnValue(true);
  expect(send(entry)).toBe(false);
  expect(page.send.mock.calls).toEqual([["duvo:main-log", entry]]);
});
