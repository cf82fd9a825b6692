/*
 * Checks in a real browser that the panel keeps what it has read when a later read fails, and that
 * the formatters cope with values they don't know. The first test is one long path whose steps
 * build on each other: load, fail to refresh, browse a goal from the older answer, then go back
 * and recover.
 */
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import type { TopicActivity, TopicGoal, TopicInfo } from "@/renderer/chat/model/goals";
import { accessibilityFaults, renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { DetailsPage } from "@/renderer/pages/chat-details/testing/details-page";
import { formatCharge, formatTopicTime, topicGoalStatusText } from "./topic-facts";
import { TopicInfoPanel } from "./topic-info-panel";

/**
 * Neither entries nor `updatedAt` hold a real date. Entries have no `createdAt`, so their date
 * prints as "—", which the `notes` helper relies on.
 */
const GOAL: TopicGoal = {
  id: "g1",
  threadId: "trip",
  objective: "Book a table",
  status: "open",
  active: true,
  revision: 1,
  historical: false,
  updatedAt: "soon",
  entries: ["one", "two", "three", "four"].map((text) => ({ text, sources: { from: text } })),
  reminders: [],
  sources: [],
};
const ACTIVITY: TopicActivity = {
  settings: { excitability: "off" },
  threshold: 6,
  attention: { potential: 9, revision: 1 },
  ambientReady: true,
  policy: "Listen.",
  revision: 1,
};

const button = (name: string | RegExp) => page.getByRole("button", { name, exact: true });
/**
 * Finds journal notes among all list items by the dash that stands for their missing date, in the
 * order they appear on the page.
 */
const notes = () =>
  page
    .getByRole("listitem")
    .all()
    .map((row) => row.element().textContent)
    .filter((text) => text?.endsWith("—"));

test("what was read stays when reading again fails, down to a goal’s journal", async () => {
  let isOffline = false;
  const load = async (): Promise<TopicInfo> => {
    if (isOffline) throw new Error("Offline");
    // The second goal is completed and so counts as closed, which makes the expected heading
    // "Goals · 1" rather than 2.
    return { items: [GOAL, { ...GOAL, id: "g2", status: "completed" }], activity: ACTIVITY };
  };
  await renderScreen(
    <DetailsPage>
      <TopicInfoPanel threadId="trip" load={load} />
    </DetailsPage>,
  );
  await expect.element(page.getByText("Goals · 1")).toBeVisible();
  await expect.element(page.getByText("Vesk won’t speak up")).toBeVisible();
  // The tooltip of the button that has the focus stands outside all regions.
  if (document.activeElement instanceof HTMLElement) document.activeElement.blur();
  await expect.element(page.getByRole("tooltip")).not.toBeInTheDocument();
  expect(await accessibilityFaults()).toEqual([]);

  isOffline = true;
  await button("Refresh").click();
  await expect.element(page.getByRole("alert")).toBeVisible();
  // Restoring the connection starts no read by itself, so the goal opened next still comes from
  // the first answer.
  isOffline = false;
  // Matched by its beginning, as the row may add more to the button's name than the objective. The
  // completed goal has the same objective but sits behind the closed goals row, so there is one
  // match.
  await button(/^Book a table/).click();
  expect(notes()).toEqual(["four—", "three—", "two—"]);
  await button("Show the whole journal").click();
  expect(notes()).toEqual(["four—", "three—", "two—", "one—"]);
  // The first sources button belongs to the newest entry, hence "four" in the JSON.
  await button("Sources").first().click();
  await expect.element(page.getByRole("textbox", { name: "Sources" })).toHaveValue('{\n  "from": "four"\n}');

  await button("Back").click();
  await button("Try again").click();
  await expect.element(page.getByRole("alert")).not.toBeInTheDocument();
  await expect.element(page.getByRole("region", { name: "How Vesk follows this chat" })).toBeVisible();
  // The retry button that had the focus is gone along with the alert. Polled, because the focus
  // may move a moment after the alert disappears.
  await expect.poll(() => document.activeElement).not.toBe(document.body);
});

test("words and numbers that the service leaves open", () => {
  const status = (status: string, active: boolean) => topicGoalStatusText({ status, active });
  expect([status("waiting", false), status("completed", false), status("parked", true)]).toEqual([
    "Waiting · inactive",
    "Completed",
    "parked",
  ]);
  // A missing or empty time becomes a dash, and text that isn't a date passes through unchanged.
  expect([undefined, "", "soon"].map((text) => formatTopicTime(text, "system"))).toEqual(["—", "—", "soon"]);
  // 9 of 6 would be 150 percent, so the percentage is capped at 100 while the hours keep the true
  // figure. A threshold of 0 or none gives 0% instead of a division by zero.
  expect(formatCharge(9, 6)).toEqual({ percentage: "100%", hours: "9.0 of 6 hours" });
  expect(formatCharge(9, 0).percentage).toBe("0%");
  expect(formatCharge(9, undefined)).toEqual({ percentage: "0%", hours: undefined });
});
