/*
 * Calls the registered handlers as a page would, without Electron: the mocked `ipcMain` puts each
 * handler into a map, and `ask` finds it there by its channel. The account owns only "robin", so a
 * request in another name shows what is refused.
 */
import { expect, test, vi } from "vitest";
import { desktopContract, type RequestName } from "@/packages/desktop-contract/contract";
import type { PageAccess } from "@/src/main/bridge/page-access";
import { registerNativeOperations } from "./native-operations";

/**
 * `vi.mock` is moved above the imports, so the map its factory uses has to be hoisted with it.
 */
const handlers = vi.hoisted(() => new Map<string, (...values: unknown[]) => unknown>());
vi.mock("electron", () => ({ ipcMain: { handle: handlers.set.bind(handlers) } }));

/**
 * Every page passes here, which leaves the ownership of the account as the only reason to refuse.
 */
const access: Pick<PageAccess, "isAllowed" | "hasCapability"> = {
  isAllowed: () => true,
  hasCapability: () => true,
};
const ask = async (name: RequestName, ...values: unknown[]) =>
  handlers.get(desktopContract[name].channel)?.({}, ...values);

/**
 * The map outlives a test, and a new registration replaces the handlers of the one before.
 */
function setUp({ switched = false } = {}) {
  const parts = {
    account: { key: "key", owns: (uid: string) => uid === "robin" },
    directory: { publish: vi.fn(async () => {}) },
    jumpList: { show: vi.fn() },
    notificationAccess: { access: async () => "authorized" as const, openSettings: async () => {} },
    notifications: { show: vi.fn(async () => "posted" as const), restore: vi.fn(async () => {}) },
    push: { register: vi.fn(async () => "ab".repeat(32)), unregister() {} },
    windowStatus: { setBadge: vi.fn() },
    switched,
  };
  registerNativeOperations(access as PageAccess, parts as never);
  return { ...parts, ...parts.windowStatus };
}

const MESSAGE = { id: "m1", threadId: "t1", title: "Maya", body: "Hello", silent: false };

test("a page that still works for an earlier account reaches nothing", async () => {
  const { directory, jumpList, notifications, setBadge, push } = setUp();
  for (const uid of ["earlier", "robin"]) {
    await ask("publishNativeThreads", [], uid);
    await ask("setBadge", 2, uid);
  }
  expect([
    await ask("showNotification", MESSAGE, "earlier"),
    await ask("registerForPush", "earlier"),
  ]).toEqual(["dropped", null]);
  expect(notifications.show).not.toHaveBeenCalled();
  expect(push.register).not.toHaveBeenCalled();
  // Both names asked, so a single call means that only the owner's got through.
  for (const reach of [directory.publish, jumpList.show, setBadge]) expect(reach).toHaveBeenCalledOnce();
  expect(directory.publish).toHaveBeenCalledWith([], "key");
});

// Two restores are one at registration and one once access is found to be authorized.
test.each([
  [false, 2],
  [true, 0],
])("after a change of the backend (%s), earlier notifications are not taken up", async (switched, times) => {
  const { notifications } = setUp({ switched });
  expect(await ask("notificationAccess", false)).toBe("authorized");
  expect(notifications.restore).toHaveBeenCalledTimes(times);
});
