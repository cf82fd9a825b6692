/*
 * Runs `dayMarkAt` and `startsDay` over one list of rows and compares each row's results with its
 * own case.
 */
import { expect, test } from "vitest";
import type { TranscriptRow } from "@/renderer/transcript/rows/transcript-row";
import { dayMarkAt, startsDay } from "./day-marks";
import { NOW, textRow } from "./testing/sample-rows";

test("rows count to the latest day so far, and only a separator of another day begins one", () => {
  // `later` must still fall on the local day of `NOW`, or its separator would begin a day.
  const [yesterday, later] = [NOW - 86_400_000, NOW + 7_200_000];
  const separator = (at: number): TranscriptRow => ({ kind: "dateSeparator", key: `${at}`, at });
  const untimed: TranscriptRow = {
    kind: "systemNotice",
    key: "notice",
    messageId: "notice",
    text: "Ada joined",
  };
  // Order matters, since neighbours decide: the second untimed row borrows `yesterday + 5` from
  // the text after it, while the third keeps that time because a separator follows.
  const cases: [TranscriptRow, number | undefined, boolean][] = [
    [untimed, undefined, false],
    [separator(yesterday), yesterday, true],
    [untimed, yesterday + 5, false],
    [textRow("a", { sentAt: yesterday + 5 }), yesterday + 5, false],
    [untimed, yesterday + 5, false],
    [separator(NOW), NOW, true],
    [textRow("waited", { sentAt: yesterday }), NOW, false],
    [separator(later), later, false],
  ];
  const rows = cases.map(([row]) => row);
  expect(rows.map((row, index) => [row, dayMarkAt(rows, index), startsDay(rows, index)])).toEqual(cases);
});
