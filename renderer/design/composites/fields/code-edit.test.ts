/*
 * Checks the two steps of an edit without a browser: how `splitEdit` tells what was inserted, and
 * how `applyCodeEdit` makes a code and a caret of it.
 */
import { expect, test } from "vitest";
import { applyCodeEdit, CODE_CHARACTER_SETS, splitEdit } from "./code-edit";

test.each([
  ["digits", "Your code is 123-456.", "123456"],
  ["digits", "1 2 3 4 5 6 7 8", "123456"],
  ["digits", "Valid for 10 minutes: 482913", "482913"],
  ["digits", "Call 0301234567 or enter 482913", "482913"],
  ["digits", "10分钟内输入482913即可", "482913"],
  ["letters-and-digits", "Your code is AB12CD", "AB12CD"],
  ["letters-and-digits", "Please verify with ab12cd, thanks", "AB12CD"],
  ["letters-and-digits", "Your invite is QWERTY, thanks", "QWERTY"],
  ["letters-and-digits", "ab1-2cd", "AB12CD"],
  ["letters-and-digits", "ａｂ１２ｃｄ", "AB12CD"],
  ["digits", "رمزك هو ٤٨٢٩١٣", "482913"],
] as const)("a field of %s reads “%s” as %s, whatever it held", (characters, inserted, code) => {
  const { clean } = CODE_CHARACTER_SETS[characters];
  // The 9s are what the field held. A whole code drops them, and the caret goes behind its sixth
  // character.
  expect(applyCodeEdit({ head: "9", inserted, tail: "9" }, clean)).toEqual({ next: code, caret: 6 });
});

test.each([
  ["a digit into a full code", "123456", "1239|456", "123|456"],
  ["its neighbour’s digit into a full code", "112233", "11|12233", "1|12233"],
  ["a letter", "123", "1x|23", "1|23"],
  ["another script’s digit", "12", "12٣|", "123|"],
  ["more than there is room for", "1256", "12 789|56", "1278|56"],
  ["a replacement", "123456", "129|456", "129|456"],
  ["a deletion among equal digits", "1111", "1|11", "1|11"],
])("%s", (_, before, typed, shown) => {
  // The bar in `typed` is the caret. For "11|12233" after "112233" the text grew by 1 and the
  // caret is at 2, so the head ends at 1: "1", "1" and "12233". Head and tail already fill six
  // places, so the new 1 is dropped.
  const edit = splitEdit(before, typed.replace("|", ""), typed.indexOf("|"));
  const { next, caret } = applyCodeEdit(edit, CODE_CHARACTER_SETS.digits.clean);
  expect(`${next.slice(0, caret)}|${next.slice(caret)}`).toBe(shown);
});
