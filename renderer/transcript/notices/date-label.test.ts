/*
 * Checks at the edges of a day, a week and a year that the label follows calendar days and not
 * hours elapsed.
 */
import { expect, test } from "vitest";
import { dateLabel } from "./date-label";

// Just after the night in which many places change their clocks.
const now = new Date(2026, 2, 9, 0, 1);

// Two minutes before `now` is already “Yesterday”. March 2 at 23:00 is little more than six times
// 24 hours back but seven calendar days, so it gets its date.
test.for([
  { date: new Date(2026, 2, 9, 0, 0), day: "Today", time: "00:00" },
  { date: new Date(2026, 2, 8, 23, 59), day: "Yesterday", time: "23:59" },
  { date: new Date(2026, 2, 3, 1), day: "Tuesday", time: "01:00" },
  { date: new Date(2026, 2, 2, 23), day: "Mar 2", time: "23:00" },
  { date: new Date(2026, 2, 10), day: "Mar 10", time: "00:00" },
  { date: new Date(2025, 10, 20), day: "Nov 20, 2025", time: "00:00" },
])("counts days by the calendar: $day", ({ date, ...label }) => {
  expect(dateLabel(date, now, "24-hour")).toEqual(label);
});
