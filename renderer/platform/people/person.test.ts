import { expect, test } from "vitest";
import { personSchema, readableName } from "./person";

test.each([
  ["  Maya \n Okafor\t", "Maya Okafor"],
  // Marks that turn the text, letters without a picture, and a space between two letters that has no width.
  ["\u202eMa\u200bya\u2066 \ufeffOka\u00adfor\u3164", "Maya Okafor"],
  ["Ma\u200dya\ufe0f\u{e0101} \u2800 O\u0000", "Maya O"],
  ["\u3164\u200b\u2800", ""],
  // What a script or an emoji is written with.
  ["نیم\u200cفاصله", "نیم\u200cفاصله"],
  ["शर्\u200dमा", "शर्\u200dमा"],
  ["शर्\u200d\u200d\u200dमा", "शर्\u200dमा"],
  ["渡邉\u{e0102}", "渡邉\u{e0102}"],
  ["山田\u3000太郎", "山田\u3000太郎"],
  ["Kim 👩🏽\u200d🚀 ❤\ufe0f\u200d🔥 🏴\u{e0067}\u{e0062}\u{e0065}\u{e006e}\u{e0067}\u{e007f}", undefined],
  ["+1\u00A0(555)\u00A0010", undefined],
  ["𠮷".repeat(48), undefined],
  ["𠮷".repeat(100_000), `${"𠮷".repeat(48)}…`],
])("%j reads %j", (text, name = text) => expect(readableName(text)).toBe(name));

test("whoever’s name shows nothing goes by their username", () => {
  expect(personSchema.parse({ id: "m", username: "maya", display_name: "\u200b " })).toEqual({
    id: "m",
    username: "maya",
  });
});
