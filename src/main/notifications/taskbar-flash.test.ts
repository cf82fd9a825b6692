/*
 * Runs the real notifications and the real taskbar flash together, with a played window and a
 * stubbed centre. Showing a notification reaches the flash before it is posted, and taking
 * notifications back, or focusing the window, ends it. The window's flashFrame just records its
 * last value, which the tests read after each step.
 */
import { EventEmitter } from "node:events";
import { app } from "electron";
import { expect, test } from "vitest";
import { PlayedWindow } from "@/src/main/lifecycle/testing/play-window";
import { createNotifications, type Notifications } from "./notifications";
import { createTaskbarFlash } from "./taskbar-flash";

function start(state: PlayedWindow["state"] = "shown") {
  const button = { isFlashing: false };
  const flashFrame = (isFlashing: boolean) => void Object.assign(button, { isFlashing });
  const window = Object.assign(new PlayedWindow(), { state, flashFrame }).asHost();
  const notifications = createNotifications({
    center: {
      // Posting attaches listeners, so the stub has to be a real emitter; show and close are
      // called on it too.
      post: ({ id, groupId }) => Object.assign(new EventEmitter(), { id, groupId, show() {}, close() {} }),
    },
    flash: createTaskbarFlash({ window: () => window }),
    onOpen() {},
    onMarkRead() {},
  });
  const show = (id: string, threadId: string, silent = false) =>
    notifications.show({ id, threadId, title: "Maya", body: "Hi", silent });
  // Read through a function, since a plain value would stay as it was when start returned.
  return { window, notifications, show, isFlashing: () => button.isFlashing };
}

test("the taskbar's button flashes for a sound that comes from the background", async () => {
  const { show, isFlashing } = start();
  await show("m1", "lisbon", true);
  expect(isFlashing()).toBe(false);
  await show("m2", "lisbon");
  expect(isFlashing()).toBe(true);
  // Where the window is closed, the taskbar has no button.
  for (const state of ["focused", "hidden"] as const) {
    const other = start(state);
    await other.show("m1", "lisbon");
    expect(other.isFlashing()).toBe(false);
  }
});

test.each<[way: string, end: (notifications: Notifications, window: Electron.BrowserWindow) => void]>([
  ["read elsewhere", ({ clear }) => clear(["books"])],
  ["deleted", ({ remove }) => remove(["m3"])],
  ["of an account that ends", ({ clearAll }) => clearAll()],
  ["in front of the person", (_notifications, window) => app.emit("browser-window-focus", {}, window)],
])("it rests once the last of it is %s", async (_way, end) => {
  const { window, notifications, show, isFlashing } = start();
  await show("m1", "lisbon");
  await show("m2", "lisbon");
  // Of what comes at once, only the first makes a sound.
  await show("m3", "books", true);
  // Takes m1 and m2 by their group. The silent m3 was recorded because the button was flashing
  // already, so it alone now keeps it flashing.
  notifications.clear(["lisbon"]);
  expect(isFlashing()).toBe(true);
  end(notifications, window);
  expect(isFlashing()).toBe(false);
});
