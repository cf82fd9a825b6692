/*
 * Follows two goals through the panel while the settings change around it: first the sections,
 * then an open page whose goal is renamed, finished and removed, and at last the way back to the
 * list. The texts are compared as `textContent`, which joins the parts without spaces and includes
 * what is hidden from assistive technology, such as the dot before "Tracking".
 */
import { expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import type { UserGoal } from "@/renderer/chat/model/thread-settings";
import { accessibilityFaults, renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { DetailsPage } from "@/renderer/pages/chat-details/testing/details-page";
import { GoalsPanel } from "./goals-panel";

/** A day of another year shows that in short dates, too. */
const YEAR = new Date().getFullYear();
/**
 * Months count from 0, so this is May 7.
 */
const AT = new Date(YEAR, 4, 7, 9, 30);

/**
 * The doubled tag has to show once, but the doubled reminder twice. The last reminder has no time
 * and shows its text alone.
 */
const BUDGET: UserGoal = {
  id: "budget",
  title: "Keep to the budget",
  tags: ["tracking", "tracking", "for fun"],
  reminders: [{ at: AT, text: "Add it up" }, { at: AT, text: "Add it up" }, { text: "Ask Ann" }],
  isDone: false,
};
/**
 * Has a next time but no list, so its page falls back to a row with just that time.
 */
const TICKETS: UserGoal = { id: "tickets", title: "Buy tickets", nextReminderAt: AT, isDone: false };

const shown = (goals: readonly UserGoal[]) => (
  <DetailsPage>
    <GoalsPanel goals={goals} />
  </DetailsPage>
);
const row = (name: string) => page.getByRole("button", { name });
const group = (name: string) => page.getByRole("region", { name, exact: true });
const textsIn = (name: string) =>
  group(name)
    .getByRole("listitem")
    .all()
    .map((item) => item.element().textContent);

test("goals move as the settings do, and an open one follows until it is gone", async () => {
  const { rerender } = await renderScreen(shown([BUDGET, TICKETS]));
  expect(textsIn("Active")).toEqual(["Keep to the budget●Trackingfor fun", "Buy ticketsMay 7"]);
  expect(group("Done").query()).toBeNull();
  expect(await accessibilityFaults()).toEqual([]);

  await row("Keep to the budget").click();
  expect(textsIn("Reminders")).toEqual([
    `Add it upMay 7, ${YEAR} at 9:30 AM`,
    `Add it upMay 7, ${YEAR} at 9:30 AM`,
    "Ask Ann",
  ]);
  // The id stays the same, so the page stays open under the new title.
  await rerender(shown([{ ...BUDGET, title: "Kept to it", isDone: true }, TICKETS]));
  await expect.element(group("Kept to it")).toHaveTextContent("Done");
  // Now the opened goal is missing, which closes its page and shows the list again.
  await rerender(shown([{ ...TICKETS, isDone: true }]));
  await expect.poll(() => textsIn("Done")).toEqual(["Buy ticketsMay 7"]);
  expect(group("Active").query()).toBeNull();

  await row("Buy tickets").click();
  expect(textsIn("Reminders")).toEqual([`May 7, ${YEAR} at 9:30 AM`]);
  await userEvent.keyboard("{Escape}");
  // Going back returns the focus to the row that had opened the page.
  await expect.element(row("Buy tickets")).toHaveFocus();
});
