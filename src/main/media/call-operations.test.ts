/*
 * Runs the registered call operations against a mocked Electron and compares what they answer and
 * what they ask of the system. Before each test the operations are registered anew, which puts
 * their handlers into a shared map. A test then calls a handler by its channel, or takes the
 * recording handler from the mocked session, and looks at the mocks. The platform is switched
 * within a test, since the code under test reads it at the time of the call.
 */
import type {
  BrowserWindow,
  DisplayMediaRequestHandlerHandlerRequest,
  IpcMain,
  Session,
  SystemPreferences,
} from "electron";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { PageAccess } from "@/src/main/bridge/page-access";
import { registerCallOperations } from "./call-operations";
import type { DisplaySharing } from "./display-sharing";
import { createDisplayWakeLock } from "./display-wake-lock";

type Handler = Parameters<IpcMain["handle"]>[1];
type Status = ReturnType<SystemPreferences["getMediaAccessStatus"]>;

type RecordHandler = NonNullable<Parameters<Session["setDisplayMediaRequestHandler"]>[0]>;

/**
 * The mock of Electron is moved above the imports, so what it uses must be hoisted too. The rest
 * object holds the remaining functions and serves as system preferences, shell and capturer at
 * once.
 */
const { handlers, blocks, defaultSession, ...system } = vi.hoisted(() => ({
  handlers: new Map<string, unknown>(),
  blocks: new Set<number>(),
  defaultSession: { setDisplayMediaRequestHandler: vi.fn<(handler: RecordHandler) => void>() },
  getMediaAccessStatus: vi.fn<(medium: string) => string>(),
  askForMediaAccess: vi.fn<(medium: string) => Promise<boolean>>(),
  openExternal: vi.fn(async () => {}),
  getSources: vi.fn(),
}));
vi.mock("electron", () => ({
  ipcMain: { handle: handlers.set.bind(handlers) },
  session: { defaultSession },
  systemPreferences: system,
  shell: system,
  desktopCapturer: system,
  powerSaveBlocker: {
    // The size of the set is the number of blocks held. The first start gives 0, and a second one
    // without a stop between would give 1 and leave two.
    start() {
      blocks.add(blocks.size);
      return blocks.size - 1;
    },
    stop: (block: number) => blocks.delete(block),
  },
}));

const mainFrame = { url: "vesk://app/threads/1" };
const chosen = { id: "window:7:0", name: "Notes" };
const displaySharing = {
  sources: vi.fn(),
  prepare: vi.fn(),
  cancel: vi.fn(),
  consume: async (allowed: () => boolean) => (allowed() ? chosen : undefined),
  isPrepared: () => true,
  clear: vi.fn(),
};
const openGuidedPane = vi.fn(async () => {});
const callWindow = { show: vi.fn(), fit: vi.fn(), takeClicks: vi.fn(), protect: vi.fn() };

// Calls are cleared before registration, so the last recording handler is the one of this test.
// The map keeps its entries, and registration overwrites them.
beforeEach(() => {
  vi.clearAllMocks();
  const access: Pick<PageAccess, "isAllowed" | "hasCapability"> = {
    isAllowed: () => true,
    hasCapability: () => true,
  };
  registerCallOperations(access as PageAccess, {
    entry: "vesk://app/",
    mainWindow: {
      window: () => ({ isDestroyed: () => false, webContents: { mainFrame } }) as unknown as BrowserWindow,
    },
    displaySharing: displaySharing as unknown as DisplaySharing,
    openGuidedPane,
    windowStatus: { setDisplayAwake: createDisplayWakeLock(), showCallControls: () => {} },
    callWindow,
  });
});

const { platform } = process;
/**
 * The property can't be assigned, only redefined.
 */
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
  // Only the camera has the status of the row. The microphone's is unknown, which must count as
  // allowed on a Mac, whatever the camera gets.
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

test("the client tries to record the screen, since the settings list only who has tried", async () => {
  // The failed try must not keep the settings from opening, nor surface as an unhandled rejection.
  system.getSources.mockRejectedValue(new Error("Failed to get sources."));
  await ask("display-settings");
  expect(system.getSources).toHaveBeenCalledOnce();
  expect(openGuidedPane).toHaveBeenCalledExactlyOnceWith("screen-recording");
});

test("the display is kept awake once, and released", async () => {
  await ask("display-awake", true);
  // The lock still holds block 0 and starts no other. As 0 is a valid block, the lock has to
  // compare with undefined, or the release below would do nothing.
  await ask("display-awake", true);
  expect(blocks.size).toBe(1);
  await ask("display-awake", false);
  expect(blocks.size).toBe(0);
});

// Each wish overrides one part of a request that would be served. The frame in the page has the
// same address as the main frame but is another object, so the address alone must not be enough.
test.each<[string, isServed: boolean, wish: Partial<DisplayMediaRequestHandlerHandlerRequest>]>([
  ["the page itself", true, {}],
  ["a frame in it", false, { frame: { url: mainFrame.url } as never }],
  ["a page that has gone meanwhile", false, { frame: null }],
  ["nobody's press", false, { userGesture: false }],
  ["a recording with sound", false, { audioRequested: true }],
])("%s gets the chosen window: %s. The floating call stays out of it", async (_case, isServed, wish) => {
  const record = defaultSession.setDisplayMediaRequestHandler.mock.lastCall?.[0] as RecordHandler;
  const request = {
    frame: mainFrame,
    videoRequested: true,
    audioRequested: false,
    userGesture: true,
    ...wish,
  };
  const answer = vi.fn();
  record(request as never, answer);
  // The choice is consumed asynchronously, so the answer is waited for. The nested list also
  // proves that there was just one answer, with null as the refusal.
  await expect.poll(() => answer.mock.calls).toEqual([[isServed ? { video: chosen } : null]]);
  expect(callWindow.protect.mock.calls).toEqual(isServed ? [[true]] : []);
});
