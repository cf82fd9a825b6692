/*
 * Clicks the item that `createUpdateItem` builds for a fixed state, with Electron's message box
 * replaced by prepared answers. `setUp` records each box and its owner window, so a test can
 * follow the whole exchange: click, check, box, then a retry, a restart or nothing. The item is
 * built once per `setUp`, so a test of another state calls `setUp` again.
 */
import { type BrowserWindow, dialog, type MessageBoxOptions } from "electron";
import { afterEach, expect, test, vi } from "vitest";
import { createUpdateItem } from "./update-item";
import type { UpdateCheck, UpdateState } from "./updates";

afterEach(() => void vi.restoreAllMocks());

/**
 * `answers` holds the button index for each box in turn. Once they run out the answer is 1, which
 * is "Later" wherever a box offers a choice.
 */
function setUp(state: UpdateState, answers: readonly number[] = []) {
  const boxes: MessageBoxOptions[] = [];
  const owners: unknown[] = [];
  vi.spyOn(dialog, "showMessageBox").mockImplementation(async (...given: unknown[]) => {
    // `showMessageBox` takes its owner window as an optional first argument, so a call with the
    // options alone is recorded as having no owner.
    owners.push(given.length > 1 ? given[0] : undefined);
    boxes.push(given.at(-1) as MessageBoxOptions);
    return { response: answers[boxes.length - 1] ?? 1, checkboxChecked: false };
  });
  const check = vi.fn<() => Promise<UpdateCheck>>();
  const retry = vi.fn<() => Promise<UpdateCheck>>();
  const restartToUpdate = vi.fn(async () => true);
  const window = { isVisible: () => true };
  const item = createUpdateItem({
    displayName: "Vesk",
    updates: { state: () => state, check, retry },
    restartToUpdate,
    mainWindow: { window: () => window as BrowserWindow },
  })();
  const click = () => item.click?.({} as never, undefined, {});
  return { item, click, boxes, owners, window, check, retry, restartToUpdate };
}

test("a ready build restarts the client, and one on its way can only be waited for", () => {
  const { item, click, restartToUpdate } = setUp({ status: "ready", version: "1.1.0" });
  expect(item.label).toBe("Restart to Update");
  click();
  // One call with no arguments, hence an ordinary restart and not a quiet one.
  expect(restartToUpdate.mock.calls).toEqual([[]]);
  expect(setUp({ status: "downloading" }).item).toEqual({ label: "Downloading Update…", enabled: false });
});

test("a refused build is tried as often as the person wants, and restarts the client once it is there", async () => {
  // The three zeros press "Try Again", "Try Again" and "Restart": `check` is refused, the first
  // `retry` is refused too, and the second brings the ready build.
  const { click, boxes, owners, window, check, retry, restartToUpdate } = setUp(
    { status: "idle" },
    [0, 0, 0],
  );
  const refused = { status: "refused", version: "1.1.0" } as const;
  check.mockResolvedValue(refused);
  retry.mockResolvedValueOnce(refused).mockResolvedValueOnce({ status: "ready", version: "1.1.0" });
  click();
  await expect.poll(() => restartToUpdate).toHaveBeenCalledOnce();
  expect(boxes.map(({ message, buttons }) => [message, buttons])).toEqual([
    ["Vesk could not install version 1.1.0", ["Try Again", "Later"]],
    ["Vesk could not install version 1.1.0", ["Try Again", "Later"]],
    ["A new version of Vesk is ready", ["Restart", "Later"]],
  ]);
  expect(owners).toEqual([window, window, window]);
});

test.each<[UpdateCheck, string]>([
  [{ status: "ready", version: "1.1.0" }, "Restart to install version 1.1.0."],
  [{ status: "downloading" }, "When it is ready, Vesk offers to restart and install it."],
  [{ status: "failed" }, "Check your connection, then try again."],
  [{ status: "up-to-date" }, "is the newest version."],
])("the outcome %o is told and, without a choice, does nothing", async (outcome, detail) => {
  const { click, boxes, check, restartToUpdate } = setUp({ status: "idle" });
  check.mockResolvedValue(outcome);
  click();
  // This click comes while the first check is still running and is dropped, so one box appears.
  // The click after that box has been answered opens the second.
  click();
  await expect.poll(() => boxes).toHaveLength(1);
  expect(boxes[0]?.detail).toContain(detail);
  expect(restartToUpdate).not.toHaveBeenCalled();
  click();
  await expect.poll(() => boxes).toHaveLength(2);
});
