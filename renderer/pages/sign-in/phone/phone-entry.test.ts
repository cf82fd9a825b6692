/*
 * Pins down how typed, pasted and deleted text turns into a calling code and a national number,
 * and which pairs can be sent. The functions are pure, so tables of cases run through them without
 * a field or a browser. Where the caret matters, it is part of the expected text.
 */
import { expect, test } from "vitest";
import {
  applyCallingCodeInput,
  applyNumberInput,
  formatNationalNumber,
  initialPhoneEntry,
  numberPlaceholder,
  toE164,
} from "./phone-entry";

test("the region chooses the calling code and the example", () => {
  // "ZZ" is no supported region and undefined becomes the empty default, so both fall back to the
  // US and its code 1.
  expect(["DE", "ZZ", undefined].map((region) => initialPhoneEntry(region).callingCode)).toEqual([
    "49",
    "1",
    "1",
  ]);
  expect(numberPlaceholder("1", "CA")).not.toBe(numberPlaceholder("1", "DE"));
  // Without a country there is no example number, and the formatter returns the empty national
  // part unchanged.
  expect(numberPlaceholder("999", "US")).toBe("");
});

// Up to three digits stay in the field: "+12" waits there because 12 is no country's code,
// although 1 is. Longer input is split, so 447400123456 gives 44 and the rest replaces the 55.
test.each([
  ["+", "", "55", "callingCode"],
  ["+4", "4", "55", "callingCode"],
  ["+44", "44", "55", "number"],
  ["+12", "12", "55", "callingCode"],
  ["447400123456", "44", "7400123456", "number"],
  ["+99912", "999", "12", "callingCode"],
  ["+0049", "49", "55", "number"],
  ["+1+44 7400 123456", "44", "7400123456", "number"],
])("%j in the calling-code field gives +%s %s, typing on in the %s", (text, callingCode, national, focus) => {
  expect(applyCallingCodeInput({ callingCode: "1", national: "55" }, text)).toEqual({
    entry: { callingCode, national },
    focus,
  });
});

// The field showed "(201) 555-0123". The bar is the caret.
test.each([
  ["(201)|555-0123", "backward", "+1 (20|5) 550-123"],
  ["(201) 555|0123", "forward", "+1 (201) 555|-123"],
  ["(201) 55|-0123", "backward", "+1 (201) 55|0-123"],
  ["\u202A +44 7400 123456|", undefined, "+44 7400 123456|"],
  ["٢٠١٥|", undefined, "+1 (201) 5|"],
  ["＋९१ ८१२३४५६७८९|", undefined, "+91 81234 56789|"],
] as const)("%j after deleting %s becomes %j", (typed, deletion, expected) => {
  // The bar's index is the caret, and the text without the bar is what the field holds after the
  // key press.
  const change = { text: typed.replace("|", ""), caret: typed.indexOf("|"), deletion };
  // In the first case only the space went, so the digits still equal the old ones and backspace
  // takes the 1 before the caret: 201 becomes 20.
  const { entry, caret } = applyNumberInput({ callingCode: "1", national: "2015550123" }, change);
  const text = formatNationalNumber(entry);
  // An absent caret puts the bar at the end, since slicing to undefined keeps the whole text.
  expect(`+${entry.callingCode} ${text.slice(0, caret)}|${text.slice(caret ?? text.length)}`).toBe(expected);
});

test.each([
  ["1", "tel:+44-7400-123456", "+447400123456"],
  ["1", "(+44) 7400 123456", "+447400123456"],
  ["1", "Mobile: \u202A+44 7400 123456\u202C", "+447400123456"],
  ["1", "+44 (0)7400 123456", "+447400123456"],
  ["1", "(201) 555-0123 ext. 12", "+12015550123"],
  ["1", "tel:+12015550123;ext=12", "+12015550123"],
  ["999", "+1 201.555.0123 x12", "+12015550123"],
  ["49", "0170/1234567", "+491701234567"],
  ["49", "０１７０１２３４５６７", "+491701234567"],
  ["49", "(0049) 170 1234567", "+491701234567"],
  ["49", "49 170 1234567", "+491701234567"],
  ["49", "+49 49 170 1234567", "+491701234567"],
])("with +%s in the other field, a pasted %j is sent as %s", (callingCode, text, expected) => {
  // The caret stands at the end, as after a paste, so the search for an extension sees the whole
  // text.
  const { entry } = applyNumberInput({ callingCode, national: "" }, { text, caret: text.length });
  expect(toE164(entry)).toBe(expected);
});

test.each([
  ["44", "07400123456", "+447400123456"],
  ["1", "5550100001", "+15550100001"],
  ["1", "555", undefined],
  ["999", "5550100001", undefined],
  ["", "5550100001", undefined],
  // Dialled in full, with 00 or as it is done there.
  ["49", "00447400123456", "+447400123456"],
  ["1", "00447400123456", "+447400123456"],
  ["1", "011447400123456", "+447400123456"],
  ["61", "0011447400123456", "+447400123456"],
  ["81", "0104915112345678", "+4915112345678"],
  ["82", "00115550100001", "+15550100001"],
  ["852", "0014915112345678", "+4915112345678"],
  ["55", "00214915112345678", "+4915112345678"],
  // At home they only look like it.
  ["82", "01012345678", "+821012345678"],
  ["81", "0111234567", "+81111234567"],
  ["39", "3912345678", "+393912345678"],
])("+%s %s is sent as %s", (callingCode, national, expected) => {
  // The digits skip the input functions here, so prefixes such as 00 or 011 have to be resolved by
  // `toE164` itself.
  expect(toE164({ callingCode, national })).toBe(expected);
});
