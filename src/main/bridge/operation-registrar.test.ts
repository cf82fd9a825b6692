/*
 * Registers operations against a fake ipcMain that only stores the handlers by channel, then calls
 * those handlers as a page's request would. Access and capabilities are faked for each registrar,
 * while the contract is the real one, so the channels and the argument checks are those the pages
 * meet.
 */
import type { IpcMain, IpcMainInvokeEvent } from "electron";
import { beforeEach, expect, test, vi } from "vitest";
import type { DesktopCapability } from "@/packages/desktop-contract/operation";
import { configureLogging, consoleSink, type LogEntry } from "@/packages/log/logger";
import { createOperationRegistrar } from "./operation-registrar";
import type { PageAccess } from "./page-access";

type Handler = Parameters<IpcMain["handle"]>[1];

/**
 * Vitest moves vi.mock above the imports, so the map its factory uses has to be hoisted along with
 * it.
 */
const handlers = vi.hoisted(() => new Map<string, unknown>());
// Map's set needs its map as this, hence the bind.
vi.mock("electron", () => ({ ipcMain: { handle: handlers.set.bind(handlers) } }));

const entries: LogEntry[] = [];

beforeEach(() => {
  handlers.clear();
  entries.length = 0;
  configureLogging({ sinks: [{ write: (entry) => entries.push(entry) }], minimumLevel: "debug" });
  // Vitest runs a function returned from beforeEach after the test, which gives the console its
  // log back.
  return () => configureLogging({ sinks: [consoleSink], minimumLevel: "debug" });
});

const request = {} as IpcMainInvokeEvent;

/**
 * Being async, it turns a handler's synchronous throw into a rejection, which the tests can await.
 */
async function ask(channel: string, ...values: unknown[]): Promise<unknown> {
  return (handlers.get(channel) as Handler)(request, ...values);
}

function registrar({ isAllowed = true, capabilities = [] as DesktopCapability[] } = {}) {
  // The registrar uses just these two members, so the cast below hides nothing that it needs.
  const access: Pick<PageAccess, "isAllowed" | "hasCapability"> = {
    isAllowed: () => isAllowed,
    hasCapability: (capability) => capabilities.includes(capability),
  };
  return createOperationRegistrar(access as PageAccess);
}

test("A handler gets the arguments as the contract reads them, then the request", async () => {
  const run = vi.fn(() => "taken" as const);
  registrar()("setCaptureShortcut", run);
  expect(await ask("duvo:capture-shortcut-set", "Alt+W")).toBe("taken");
  expect(run).toHaveBeenCalledWith("Alt+W", request);

  const callMessages = vi.fn();
  registrar({ capabilities: ["messages"] })("callMessages", callMessages);
  await ask("duvo:messages-call", { op: "chats", limit: 1 });
  // The page sent one value, yet the handler gets null for the second before the request: parsing
  // fills in the argument left out.
  expect(callMessages.mock.lastCall?.slice(1)).toEqual([null, request]);
});

test("A failure of the handler is the request's", async () => {
  registrar()("relaunch", () => {
    throw new Error("No second start");
  });
  await expect(ask("duvo:relaunch")).rejects.toThrow("No second start");
});

test.each([
  ["too many", ["Alt+W", "Alt+X"]],
  ["too few", []],
  ["wrong", ["Alt+Nothing"]],
])("With %s arguments no request reaches its handler", async (_case, values) => {
  const run = vi.fn();
  registrar()("setCaptureShortcut", run);
  await expect(ask("duvo:capture-shortcut-set", ...values)).rejects.toThrow(/^Invalid desktop request$/);
  expect(run).not.toHaveBeenCalled();
  expect(entries).toMatchObject([
    { level: "warning", category: "auth", metadata: { channel: "duvo:capture-shortcut-set" } },
  ]);
});

test("A page without access doesn't learn whether its arguments fit", async () => {
  const run = vi.fn();
  registrar({ isAllowed: false })("setCaptureShortcut", run);
  // One value fits and the other doesn't, yet both meet the same refusal, because access is
  // checked before the arguments are parsed.
  for (const value of ["Alt+W", "Alt+Nothing"]) {
    await expect(ask("duvo:capture-shortcut-set", value)).rejects.toThrow(/^Unauthorized desktop request$/);
  }
  expect(run).not.toHaveBeenCalled();
});

test("What this run can't do stays unanswered", () => {
  registrar({ capabilities: ["wallet"] })("share", vi.fn());
  // The registrar returns before it reaches ipcMain, so the channel has no handler at all, not one
  // that refuses.
  expect(handlers.size).toBe(0);
});
