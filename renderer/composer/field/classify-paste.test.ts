/*
 * Checks that files win over text, and that a long text becomes a card only where cards are taken.
 */
import { expect, test } from "vitest";
import { classifyPaste } from "./classify-paste";

const files = [new File([""], "image.png", { type: "image/png" })];
/**
 * Five characters 2,000 times, 10,000 in all, which has to count as long.
 */
const long = "word ".repeat(2_000);

test.each([
  ["a screenshot", { files }, true, { text: "", files }],
  ["a copied file with its name", { files, converted: "image.png" }, true, { text: "", files }],
  ["a long text", { converted: long }, true, { text: "", files: [], cardText: long }],
  ["a long text, where there are no cards", { converted: long }, false, { text: long, files: [] }],
])("%s", (_, given, takesCards, paste) => {
  expect(classifyPaste({ files: [], converted: "", ...given }, takesCards)).toEqual(paste);
});
