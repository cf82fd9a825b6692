/*
 * Pins the end of a pause until tomorrow to the next 08:00 local time, strictly later than its
 * start.
 */
import { expect, test } from "vitest";
import { pauseNotificationsUntil } from "./notification-pause";

test.each([
  ["2031-01-31T07:30", "2031-01-31T08:00"],
  ["2031-01-31T08:00", "2031-02-01T08:00"],
  ["2031-12-31T23:59", "2032-01-01T08:00"],
])("a pause until tomorrow that begins at %s ends at %s", (now, end) => {
  expect(new Date(pauseNotificationsUntil("tomorrow", new Date(now)))).toEqual(new Date(end));
});
