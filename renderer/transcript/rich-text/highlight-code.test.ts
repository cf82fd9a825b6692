/*
 * Expects highlighting to join adjoining pieces of one kind, even where 4000 comment openings in
 * Rust code nest inside each other.
 */
import { expect, test } from "vitest";
import { highlightCode } from "./highlight-code";

test("neighbours of one colour are one piece, however deep they nest", () => {
  const nested = "/*".repeat(4000);
  expect(highlightCode(`let a = 1; ${nested}`, "rust")).toEqual([
    { text: "let", kind: "keyword" },
    { text: " a = ", kind: undefined },
    { text: "1", kind: "value" },
    { text: "; ", kind: undefined },
    { text: nested, kind: "comment" },
  ]);
});
