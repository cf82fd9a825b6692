/*
 * Plays a Windows taskbar for the window status: a single played window that records its overlay
 * and button calls, and a mocked runtime. Each test builds its own status through `start`, which
 * also hands out `pageEnded` to play the end of the page. The mocks are shared, so what they
 * recorded is cleared before each test.
 */
import type { BrowserWindow } from "electron";
import { beforeEach, expect, test, vi } from "vitest";
import { playRun } from "@/src/main/lifecycle/testing/play-run";
import { PlayedWindow } from "@/src/main/lifecycle/testing/play-window";
import type { InputMute } from "@/src/main/media/input-mute";
import { createWindowStatus } from "./window-status";

/**
 * `vi.mock` is moved above the imports, so the object that its factory returns has to be hoisted
 * too, or it wouldn't exist yet.
 */
const runtime = vi.hoisted(() => ({
  app: { isPackaged: true, setBadgeCount: vi.fn() },
  nativeImage: {
    // Gives text in place of a picture, so that an expectation can read both the file and the
    // width from it.
    createFromPath: (file: string) => ({ resize: ({ width = 0 }) => `${file} at ${width}` }),
  },
  powerSaveBlocker: { start: vi.fn(() => 1), stop: vi.fn() },
  screen: { getDisplayMatching: () => ({ scaleFactor: 1.25 }) },
}));
vi.mock("electron", () => runtime);

const taskbar = Object.assign(new PlayedWindow(), { setOverlayIcon: vi.fn(), setThumbarButtons: vi.fn() });
const window = taskbar.asHost();

function start(current: () => BrowserWindow | undefined, inputMute?: InputMute) {
  const run = playRun(current);
  return { ...createWindowStatus({ ...run, pictures: "tray", inputMute }), pageEnded: run.endPage };
}

beforeEach(() => {
  vi.clearAllMocks();
  // The status reads the platform once, when it is created, so this has to come before `start`.
  vi.stubGlobal("process", { ...process, platform: "win32" });
});

test("On Windows the unread count lies on the taskbar button, also of a window that comes later", () => {
  let current: BrowserWindow | undefined;
  const status = start(() => current);
  // There is no window yet, so nothing is drawn, but the count of 3 is kept for `showUnread`.
  status.setBadge(3);
  current = window;
  status.showUnread(window);
  expect(taskbar.setOverlayIcon).toHaveBeenLastCalledWith(expect.anything(), "3 unread");
  status.setBadge(0);
  expect(taskbar.setOverlayIcon).toHaveBeenLastCalledWith(null, "");
});

test("A call has its buttons in the taskbar until it or its page ends, and a headset follows it", () => {
  const inputMute = { show: vi.fn() };
  const status = start(() => window, inputMute);
  status.showCallControls({ muted: true, canMute: false, group: true });
  expect(status.inCall()).toBe(true);
  const [microphone, end] = taskbar.setThumbarButtons.mock.lastCall?.[0] ?? [];
  expect(microphone).toMatchObject({
    tooltip: "Unmute",
    flags: ["disabled"],
    icon: expect.stringMatching(/call-unmute\.png at 40$/),
  });
  expect(end).toMatchObject({ tooltip: "Leave call" });
  end.click();
  expect(taskbar.webContents.sent.at(-1)?.at(-1)).toBe("end");

  status.showCallControls(null);
  status.pageEnded();
  // After the call's own buttons comes a single call with an empty list: the first null clears
  // them, and the page's end finds none left to clear. The headset hears both nulls.
  expect(taskbar.setThumbarButtons.mock.calls.slice(1)).toEqual([[[]]]);
  expect(status.inCall()).toBe(false);
  expect(inputMute.show.mock.calls).toEqual([[expect.objectContaining({ muted: true })], [null], [null]]);
});

test("The display sleeps again when the page that kept it awake ends", () => {
  const status = start(() => window);
  status.setDisplayAwake(true);
  status.pageEnded();
  status.pageEnded();
  // The id is the 1 that the mocked blocker gave out. The second end of the page finds nothing
  // left to stop.
  expect(runtime.powerSaveBlocker.stop.mock.calls).toEqual([[1]]);
});
