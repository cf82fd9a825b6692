import type { IpcMain, SystemPreferences } from "electron";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { PageAccess } from "@/src/main/bridge/page-access";
import { registerCallOperations } from "./call-operations";
import { createDisplayBlock } from "./display-block";

type Handler = Parameters<IpcMain["handle"]>[1];
type Status = ReturnType<SystemPreferences["getMediaAccessStatus"]>;

const { handlers, blocks, ...system } = vi.hoisted(() => ({
  handlers: new Map<string, unknown>(),
  blocks: new Set<number>(),
  getMediaAccessStatus: vi.fn<(medium: string) => string>(),
  askForMediaAccess: vi.fn<(medium: string) => Promise<boolean>>(),
  openExternal: vi.fn(async () => {}),
}));
vi.mock("electron", () => ({
  ipcMain: { handle: handlers.set.bind(handlers) },
  systemPreferences: system,
  shell: system,
  powerSaveBlocker: {
    start() {
      blocks.add(blocks.size);
      return blocks.size - 1;
    },
    stop: (block: number) => blocks.delete(block),
  },
}));

beforeEach(() => {
  const access: Pick<PageAccess, "isAllowed" | "hasCapability"> = {
    isAllowed: () => true,
    hasCapability: () => true,
  };
  registerCallOperations(access as PageAccess, { setDisplayAwake: createDisplayBlock() });
});

const { platform } = process;
const runOn = (value: string) => Object.defineProperty(process, "platform", { value });
afterEach(() => void runOn(platform));

const ask = async (channel: string, ...values: unknown[]) =>
  (handlers.get(`duvo:${channel}`) as Handler)({} as Parameters<Handler>[0], ...values);

test.each<[Status, says: boolean, onMac: string, onWindows: string]>([
  ["granted", false, "allowed", "allowed"],
  ["not-determined", true, "allowed", "allowed"],
  ["not-determined", false, "declined", "allowed"],
  ["denied", true, "denied", "denied"],
  ["restricted", true, "denied", "denied"],
])("access that is %s, to a person who would say %s", async (status, says, onMac, onWindows) => {
  system.getMediaAccessStatus.mockImplementation((medium) => (medium === "camera" ? status : "unknown"));
  system.askForMediaAccess.mockResolvedValue(says);
  runOn("darwin");
  expect([await ask("camera-access"), await ask("microphone-access")]).toEqual([onMac, "allowed"]);
  runOn("win32");
  expect(await ask("camera-access")).toBe(onWindows);
});

test("each system opens its own settings", async () => {
  runOn("darwin");
  await ask("microphone-settings");
  runOn("win32");
  await ask("camera-settings");
  expect(system.openExternal.mock.calls).toEqual([
    ["x-apple.systempreferences:com.apple.preference.security?Privacy_Microphone"],
    ["ms-settings:privacy-webcam"],
  ]);
});

test("the display is kept awake once, and released", async () => {
  await ask("display-awake", true);
  await ask("display-awake", true);
  expect(blocks.size).toBe(1);
  await ask("display-awake", false);
  expect(blocks.size).toBe(0);
});
