/*
 * Pins down where a chat's time turns from hour to "Yesterday", weekday and date. Calendar days
 * count, not hours elapsed: ten minutes across midnight already read "Yesterday".
 */
import { expect, test } from "vitest";
import { setRegionalSource } from "@/renderer/platform/localization/regional-locale";
import { chatListTimeLabel } from "./chat-list-time-label";

setRegionalSource("en-US");

// Six days back still gives the weekday, seven the date.
test.each([
  ["2026-01-02T23:50", "2026-01-02T00:00", "23:50"],
  ["2026-01-03T00:05", "2026-01-02T00:00", "00:05"],
  ["2026-01-02T23:50", "2026-01-03T00:00", "Yesterday"],
  ["2025-12-31T23:59", "2026-01-02T00:00", "Wed"],
  ["2026-03-04T00:00", "2026-03-10T23:59", "Wed"],
  ["2026-03-03T23:59", "2026-03-10T00:00", "Mar 3"],
  ["2025-12-01T12:00", "2026-01-02T00:00", "Dec 1, 2025"],
])("%s, seen on %s, reads “%s”", (since, reference, label) => {
  expect(chatListTimeLabel(new Date(since), new Date(reference), "24-hour")).toBe(label);
});
