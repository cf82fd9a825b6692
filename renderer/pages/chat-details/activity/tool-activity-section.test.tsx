/*
 * Tests the activity section in a real browser, mostly for where the focus goes and how often a
 * cancel runs. Section plays the owner of the list: it removes an item halfway through its cancel,
 * so the tests pass through the moment when the row is gone but the mutation is still pending. The
 * tests with a fixed list render the component directly.
 */
import { useState } from "react";
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import type { Commitment } from "@/renderer/chat/model/goals";
import { renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { ToolActivitySection } from "./tool-activity-section";

const rows = page.getByRole("listitem");
/**
 * Looked up within a row, because the question has a "Cancel" button of its own.
 */
const cancel = (at: number) => rows.nth(at).getByRole("button", { name: "Cancel" });
const question = page.getByRole("alertdialog");

/** Its list changes a moment before the cancel is known to be done, as it does when it is read again. */
function Section({ count, status }: Readonly<{ count: number; status?: string }>) {
  // Ids and texts are the starting positions, so a row keeps its text when those before it go.
  const [items, setItems] = useState(() =>
    Array.from(
      { length: count },
      (_, at): Commitment => ({ id: `${at}`, revision: 1, state: "open", text: `${at}` }),
    ),
  );
  // Pending for about 100 ms, with the item gone after the first 50.
  async function cancelItem({ id }: Commitment) {
    await new Promise((resolve) => setTimeout(resolve, 50));
    setItems((all) => all.filter((each) => each.id !== id));
    await new Promise((resolve) => setTimeout(resolve, 50));
  }
  return (
    <ToolActivitySection
      data={{ items, recurringStatus: status }}
      failed={false}
      isShared={false}
      cancel={cancelItem}
    />
  );
}

// Three is the most that shows collapsed, so there is nothing to expand.
test("three show without a button for more, and the focus goes on from a cancelled one to the next", async () => {
  await renderScreen(<Section count={3} />);
  await expect.element(page.getByRole("button", { name: "Show all" })).not.toBeInTheDocument();
  // Each pair is the row to cancel and how many remain. Cancelling row 1 of three leaves two, and
  // the focus goes to the new row 1. Cancelling row 1 of two leaves only row 0, so `Math.min(1,
  // 0)` expects it there. After the last one, no row is left to take it.
  for (const [at, left] of [
    [1, 2],
    [1, 1],
    [0, 0],
  ] as const) {
    await cancel(at).click();
    await question.getByRole("button", { name: "Stop" }).click();
    await expect.poll(() => rows.elements().length).toBe(left);
    if (left > 0) await expect.element(cancel(Math.min(at, left - 1))).toHaveFocus();
  }
  await expect.element(page.getByRole("region", { name: "What Vesk is working on" })).toHaveFocus();
});

test("the only one leaves the focus to the section", async () => {
  await renderScreen(<Section count={1} />);
  await cancel(0).click();
  await question.getByRole("button", { name: "Stop" }).click();
  await expect.element(rows).not.toBeInTheDocument();
  // The section outlives its only item, since a cancel has been started and the mutation is no
  // longer idle.
  await expect.element(page.getByRole("region", { name: "What Vesk is working on" })).toHaveFocus();
});

test("a reminder that others count on is named before it is called off, and a double click does that once", async () => {
  const cancel = vi.fn(async () => {});
  const items = ["first", "second"].map((id): Commitment => ({ id, revision: 1, state: "open", text: id }));
  await renderScreen(
    <ToolActivitySection
      data={{ items, recurringStatus: undefined }}
      failed={false}
      isShared
      cancel={cancel}
    />,
  );
  await rows.first().getByRole("button").dblClick();
  // The question's title and the item's text follow each other without a space in the text
  // content.
  await expect.element(question).toHaveTextContent("for everyone?first");
  await question.getByRole("button", { name: "Cancel" }).click();
  await expect.element(question).not.toBeInTheDocument();
  // Backing out of the question must not start the mutation.
  expect(cancel).not.toHaveBeenCalled();
  await rows.first().getByRole("button").click();
  await question.getByRole("button", { name: "Stop" }).dblClick();
  // Also checks that `cancel` receives the item and no further argument.
  expect(cancel).toHaveBeenCalledExactlyOnceWith(items[0]);
});

test("of four, one waits behind a button", async () => {
  await renderScreen(<Section count={4} status="unavailable" />);
  expect(rows.elements()).toHaveLength(3);
  await page.getByRole("button", { name: "Show all" }).click();
  expect(rows.elements()).toHaveLength(4);
  // The failed routines are reported below the items, which stay usable.
  await expect.element(page.getByRole("alert")).toHaveTextContent("routines");
});

// No cancel was ever started here, so the empty list hides the section together with its routines
// status.
test("with nothing to show there is no section, whatever the routines do", async () => {
  await renderScreen(<Section count={0} status="unavailable" />);
  await expect.element(page.getByRole("region")).not.toBeInTheDocument();
  await expect.element(page.getByRole("alert")).not.toBeInTheDocument();
});
