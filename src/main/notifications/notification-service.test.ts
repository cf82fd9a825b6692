/*
 * Starts the service on pretended platforms and follows a choice from the system's notification to
 * the intents, the window and the dialog. Electron's app, notifications and push emitter are
 * replaced, and the events that the system would send are emitted by hand. The platform and
 * isPackaged are read when the service is created, so runOn has to come before create.
 */
import type { EventEmitter } from "node:events";
import {
  type BrowserWindow,
  clipboard,
  dialog,
  type NotificationConstructorOptions,
  pushNotifications,
} from "electron";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { playRun } from "@/src/main/lifecycle/testing/play-run";
import { createNotificationService } from "./notification-service";

/**
 * The mock's factory runs while the imports are still loading, so what it uses has to be made
 * before them. Being an emitter, this app can also send "ready".
 */
const runtime = await vi.hoisted(async () => {
  const { EventEmitter } = await import("node:events");
  const app = { isPackaged: false, getName: () => "Vesk", getPath: () => "/" };
  return Object.assign(new EventEmitter(), app);
});
vi.mock("electron", async (load) => {
  const { EventEmitter } = await import("node:events");
  class Notification extends EventEmitter {
    constructor(options: NotificationConstructorOptions) {
      super();
      Object.assign(this, options);
    }
    show = () => void shown.push(this);
  }
  // The rest of electron stays real, so that the dialog and the clipboard can be spied on.
  return { ...(await load<object>()), app: runtime, Notification, pushNotifications: new EventEmitter() };
});

let shown: EventEmitter[] = [];
const { platform } = process;
beforeEach(() => {
  shown = [];
});
// The platform belongs to the whole process, so a test that changed it must not leave it changed
// for the next.
afterEach(() => runOn(platform, false));

function runOn(value: string, isPackaged: boolean): void {
  Object.defineProperty(process, "platform", { value });
  runtime.isPackaged = isPackaged;
}

const intents = { openThread: vi.fn(), openLink: vi.fn(), markRead: vi.fn() };
let window: BrowserWindow | undefined;
const run = playRun(() => window);
const { showWindow } = run.mainWindow;
const create = (pushEnvironment: string | null = null) =>
  createNotificationService({
    ...{ native: { pushEnvironment }, apiBaseUrl: "https://api.vesk.example", intents, ...run },
  });

test("a chosen notification opens what it is about, in front", async () => {
  runOn("win32", false);
  const { notifications } = create();
  const texts = { title: "Maya", body: "Hi", silent: false };
  await notifications?.show({ ...texts, id: "m1", threadId: "lisbon" });
  await notifications?.show({ ...texts, id: "w1", workspaceId: "studio" });
  await notifications?.tell({ id: "outdated", title: "Time for an update", body: "" });
  // The third is the client's own notice: it brings the window to the front but calls neither
  // intent, hence three calls of showWindow beside one of each intent.
  for (const notification of shown) notification.emit("click");
  expect(intents.openThread.mock.calls).toEqual([["lisbon", { notification: { messageId: "m1" } }]]);
  expect(intents.openLink.mock.calls).toEqual([[{ kind: "workspace", workspaceId: "studio" }]]);
  expect(showWindow.mock.calls).toEqual([[true], [true], [true]]);
});

test("a reply that may not have been sent can be copied, also one that started the client", async () => {
  runOn("win32", false);
  const ask = vi.spyOn(dialog, "showMessageBox").mockResolvedValue({ response: 1, checkboxChecked: false });
  const copyText = vi.spyOn(clipboard, "writeText").mockResolvedValue();
  const words = { replyUnconfirmed: "Not sent?", copy: "Copy", dismiss: "Dismiss" };
  const otherWords = { replyPlaceholder: "", replyFailed: "", markRead: "", reply: "" };
  /** `userText` is there when the person started the client from a notification. */
  const start = (userText?: string) => {
    const { notifications } = create();
    runtime.emit("ready", {}, { userText });
    notifications?.configure({ ...words, ...otherWords });
    return notifications;
  };
  // Neither of these starts has text to recover, so the one question below comes from the third.
  // Its mocked response is 1, Dismiss, and nothing is copied.
  start();
  start("");
  const notifications = start("Dismissed");
  await expect.poll(() => ask).toHaveBeenCalledOnce();
  ask.mockResolvedValue({ response: 0, checkboxChecked: false });
  // A window that is visible already lets the dialog open without waiting for "show".
  window = { isVisible: () => true } as BrowserWindow;
  notifications?.recoverReply("See you");
  await expect.poll(() => copyText.mock.calls).toEqual([["See you"]]);
  expect(ask).toHaveBeenLastCalledWith(
    window,
    expect.objectContaining({
      message: "Not sent?",
      detail: "See you",
      buttons: ["Copy", "Dismiss"],
      cancelId: 1,
    }),
  );
});

// A packaged Mac lists no notificationAccess here, because the native module can't be loaded and
// the fallback has no access. An unpackaged one has no centre, so even a push environment yields
// nothing.
test.each<[string, isPackaged: boolean, pushEnvironment: string | null, parts: string[]]>([
  ["darwin", true, "production", ["notifications", "push"]],
  ["darwin", true, null, ["notifications"]],
  ["darwin", false, "production", []],
  ["win32", false, null, ["notificationAccess", "notifications"]],
  ["win32", true, null, ["windowsNotifications", "notificationAccess", "notifications"]],
])("on %s, packaged: %s, with push for %s, a run has %j", (system, isPackaged, pushEnvironment, parts) => {
  runOn(system, isPackaged);
  // Listeners of earlier rows stay on the shared emitter, so what counts is the growth.
  const listeners = pushNotifications.listenerCount("received-apns-notification");
  const service = Object.entries(create(pushEnvironment)).filter(([, part]) => part !== undefined);
  expect(service.map(([name]) => name)).toEqual(parts);
  const isListening = pushNotifications.listenerCount("received-apns-notification") > listeners;
  expect(isListening).toBe(parts.includes("push"));
});
