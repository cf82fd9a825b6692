/*
 * Checks the removal of table borders on whole tables, on pieces cut off at either end and on
 * previews squeezed into one line, and checks that pipes in commands, conditions and formulas pass
 * through unchanged.
 */
import { expect, test } from "vitest";
import { withoutTableMarks } from "./without-table-marks";

/**
 * Folds white space, as a removed border leaves a space behind.
 */
const shown = (text: string) => withoutTableMarks(text).replace(/\s+/g, " ").trim();

test.each([
  ["| Day | Plan |\n| --- | ---: |\n| Wed | -5 °C |", "Day Plan Wed -5 °C"],
  ["It comes to: | What | Each | | --- | ---: | | Flights | €1", "It comes to: What Each Flights €1"],
  ["…| Theo |\n| Trams and ferries | €20", "… Theo Trams and ferries €20"],
  ["ferries | €20 | Nobody yet |", "ferries €20 Nobody yet"],
  ["| Day | Plan |\n| --- | --", "Day Plan"],
  ["The plan:\n\n| Day | Plan | Wh", "The plan: Day Plan Wh"],
])("a preview of the table “%s” shows its cells", (text, cells) => expect(shown(text)).toBe(cells));

test.each([
  "Lisbon | Porto",
  "if (a || b)",
  "cat log | grep x | wc -l",
  "|x| < 3",
  "cat log |\ngrep x | wc -l",
  "cat log\n| grep x\n| sort\n| wc -l",
  "if (a ||\nb || c || d ||\ne)",
])("“%s” is no table", (text) => expect(withoutTableMarks(text)).toBe(text));

test("a long message without a table is read at once", () => {
  const start = performance.now();
  // Were a pattern to skip white space across lines from each line start, the time would grow with
  // the square of 100,000.
  withoutTableMarks("\n".repeat(100_000));
  expect(performance.now() - start).toBeLessThan(1000);
});
