/*
 * Checks from which length a pasted text becomes a card, from which it is refused, and what
 * preview and word count a card gets.
 */
import { expect, test } from "vitest";
import { isLongText, pastedTextForLongText } from "./pasted-text";

test("blanks alone never make a card, and the service's limit is the last length that does", () => {
  expect([" ".repeat(9000), "a".repeat(3999), "a".repeat(4000)].map(isLongText)).toEqual([
    false,
    false,
    true,
  ]);
  expect(pastedTextForLongText("a".repeat(2_000_000))?.text).toHaveLength(2_000_000);
  expect(pastedTextForLongText("a".repeat(2_000_001))).toBeUndefined();
});

// In the last row the cut at 400 UTF-16 units leaves half an emoji as the 201st character, which
// the limit of 200 drops.
test.each([
  ["\n\n  one\ttwo\r\nthree ", "one two three", 3],
  ["今日は、晴れ and warm", "今日は、晴れ and warm", 7],
  ["ภาษาไทย ไม่มีช่องว่าง", "ภาษาไทย ไม่มีช่องว่าง", 5],
  [`a${"😀".repeat(300)}`, `a${"😀".repeat(199)}`, 1],
])("a card of %j", (text, preview, wordCount) => {
  expect(pastedTextForLongText(text)).toMatchObject({ text, preview, wordCount });
});
