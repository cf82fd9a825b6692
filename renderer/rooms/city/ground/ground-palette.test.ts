/*
 * Fills a palette to its last number, then asks for two colours more, while a sink collects what
 * is logged.
 */
import { expect, onTestFinished, test } from "vitest";
import { configureLogging, consoleSink, type LogEntry } from "@/packages/log/logger";
import { packColour } from "./ground-colours";
import { GroundPalette } from "./ground-palette";

test("a colour keeps its number, and one too many takes the nearest, which is reported once", () => {
  const entries: LogEntry[] = [];
  configureLogging({ sinks: [{ write: (entry) => entries.push(entry) }], minimumLevel: "debug" });
  onTestFinished(() => configureLogging({ sinks: [consoleSink], minimumLevel: "debug" }));
  const palette = new GroundPalette();
  // Levels 0 to 254 take numbers 1 to 255, all that are left beside 0. Black gets one too, as its
  // alpha of 255 keeps it from packing to 0.
  const greys = Array.from({ length: 255 }, (_, level) => packColour(level * 0x10101));

  expect(palette.index(0)).toBe(0);
  expect(greys.map((colour) => palette.index(colour))).toEqual(greys.map((_, index) => index + 1));
  expect(greys.map((colour) => palette.index(colour))).toEqual(greys.map((_, index) => index + 1));
  expect(palette.colour(9)).toBe(greys[8]);
  expect(entries).toEqual([]);

  // Grey level 10, number 11, is only one step of blue away. White falls to level 254, number 255,
  // without a second report.
  expect(palette.index(packColour(0x0a0a0b))).toBe(11);
  expect(palette.index(packColour(0xffffff))).toBe(255);
  expect(entries).toMatchObject([
    {
      category: "group-call-room",
      message: "The city's ground wears more colours than its palette holds",
      metadata: { colours: 256 },
    },
  ]);
});
