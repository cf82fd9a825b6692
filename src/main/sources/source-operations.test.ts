/*
 * Tests the registered operations by calling their handlers directly, and the guided panes with a
 * played window and pointer. The mock of electron collects handlers by channel and opened
 * addresses in shared objects, which the tests read and change.
 */
import { expect, test, vi } from "vitest";
import { desktopContract, type RequestName } from "@/packages/desktop-contract/contract";
import type { PageAccess } from "@/src/main/bridge/page-access";
import { PlayedWindow } from "@/src/main/lifecycle/testing/play-window";
import type { Messages } from "@/src/main/messages-inbox/messages";
import { createGuidedPanes } from "./guided-panes";
import { registerMacOperations } from "./mac-operations";
import { registerDesktopSourceOperations } from "./source-operations";

/**
 * Vitest moves vi.mock above the imports, so what its factories use has to be hoisted with them.
 */
const { handlers, opened, pointer } = vi.hoisted(() => ({
  handlers: new Map<string, (...values: unknown[]) => unknown>(),
  opened: [] as string[],
  pointer: { x: 0, y: 0 },
}));
vi.mock("electron", () => ({
  ipcMain: { handle: handlers.set.bind(handlers) },
  screen: { getCursorScreenPoint: () => pointer },
  shell: { openExternal: async (url: string) => opened.push(url) },
}));
vi.mock("@/src/main/coding-agents/agent-installer", () => ({
  createAgentInstaller: () => async () => "installed",
}));

const access = { isAllowed: () => true, hasCapability: () => true, isAuthorized: vi.fn(() => true) };
/**
 * Finds the handler by the channel of the contract, and gives it an empty object in place of the
 * event.
 */
const ask = async (name: RequestName, ...values: unknown[]) =>
  handlers.get(desktopContract[name].channel)?.({}, ...values);

test("an answer of Messages never reaches a page that took the asking one's place", async () => {
  const messages: Pick<Messages, "call"> = { call: async () => ({ access: "allowed", chats: [] }) };
  registerDesktopSourceOperations(access as unknown as PageAccess, {
    openGuidedPane: async () => {},
    messages: messages as Messages,
  });
  const request = { op: "chats", limit: 1 };
  expect(await ask("callMessages", request)).toEqual({ access: "allowed", chats: [] });
  // The source still answers as before; only the page's authorization is gone, so the error must
  // come from the check that follows the answer.
  access.isAuthorized.mockReturnValueOnce(false);
  await expect(ask("callMessages", request)).rejects.toThrow("Messages window is no longer authorized");
});

test("a coding agent gets the tools of the client's own service only", async () => {
  const apiBaseUrl = "https://api.vesk.example";
  const mainWindow = { window: () => undefined };
  registerMacOperations(access as unknown as PageAccess, { apiBaseUrl, mainWindow });
  // Both addresses have the same path, so only the service before it decides.
  const install = (service: string) => ask("installAgent", { tool: "codex", url: `${service}/api/v1/mcp` });
  expect(await install(apiBaseUrl)).toBe("installed");
  await expect(install("https://api.other.example")).rejects.toThrow("Not a Vesk MCP endpoint.");
});

const window = new PlayedWindow({ x: 100, y: 100, width: 800, height: 600 });
window.show();

test("the guide to a privacy pane comes from where the person pressed, and never fails", async () => {
  const permissionGuide = vi.fn(() => JSON.stringify({ outcome: "cancelled", reason: "back" }));
  const openPane = createGuidedPanes({ guide: { permissionGuide }, mainWindow: window.asHost });
  Object.assign(pointer, { x: 300, y: 200 });
  await openPane("screen-recording");
  // A box of 96 by 32 around the pointer: 300 - 48 = 252 and 200 - 16 = 184.
  const from = { x: 252, y: 184, width: 96, height: 32 };
  expect(permissionGuide).toHaveBeenLastCalledWith(JSON.stringify({ pane: "screen-recording", from }));
  // The window begins at x = 100, so this pointer is one point outside it, and the guide gets no
  // `from`.
  Object.assign(pointer, { x: 99, y: 200 });
  // This is no JSON, yet the call has to resolve, and without opening the system's settings as
  // well.
  permissionGuide.mockReturnValueOnce("unreadable");
  await openPane("full-disk-access");
  expect(permissionGuide).toHaveBeenLastCalledWith(JSON.stringify({ pane: "full-disk-access" }));
  expect(opened).toEqual([]);

  // Without a guide the pane is opened through its settings address instead.
  await createGuidedPanes({ guide: undefined, mainWindow: window.asHost })("full-disk-access");
  expect(opened).toEqual(["x-apple.systempreferences:com.apple.preference.security?Privacy_AllFiles"]);
});
