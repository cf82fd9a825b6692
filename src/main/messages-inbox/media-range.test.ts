/*
 * Runs `mediaRange` through a table of headers and sizes, where the expected pair includes both
 * its ends and undefined means that the file can't give the range.
 */
import { expect, test } from "vitest";
import { mediaRange } from "./media-range";

// An empty file has a range only without a header: 0 to -1, which is zero bytes long.
test.each<[header: string | null, size: number, bytes: [start: number, end: number] | undefined]>([
  [null, 10, [0, 9]],
  [null, 0, [0, -1]],
  ["bytes=0-", 10, [0, 9]],
  ["bytes=2-4", 10, [2, 4]],
  ["bytes=4-99999999999999999999", 10, [4, 9]],
  ["bytes=-4", 10, [6, 9]],
  ["bytes=-40", 10, [0, 9]],
  ["bytes=-0", 10, undefined],
  ["bytes=10-", 10, undefined],
  ["bytes=5-2", 10, undefined],
  ["bytes=-", 10, undefined],
  ["bytes=0-1,4-5", 10, undefined],
  ["bytes=0x1-2", 10, undefined],
  ["bytes=0-", 0, undefined],
])("%s of %d bytes", (header, size, bytes) => {
  expect(mediaRange(header, size)).toEqual(bytes && { start: bytes[0], end: bytes[1] });
});
