import { expect, test } from "vitest";
import { searchKey } from "./search-key";

test.each([
  ["JOSÉ", "jose"],
  // As a Mac's address book may write it.
  ["Jose\u0301", "jose"],
  ["İzmir", "izmir"],
  ["की", "की"],
])("%s is looked for as %s", (text, key) => {
  expect(searchKey(text)).toBe(key);
});

test.each([
  ["Đặng Thị Hoà", "dang thi hoa"],
  ["Łukasz Żółć", "lukasz zolc"],
  ["Søren Æbelø", "soren aebelo"],
  ["Þórður Œuvre", "thordur oeuvre"],
  ["Groß", "GROSS"],
  ["Isparta Iğdır", "ısparta IGDIR"],
  ["Κώστας Νίκου", "ΚΩΣ"],
  ["Алёна", "АЛЕНА"],
  ["أحمد", "احمد"],
  ["علی", "علي"],
  ["فاطمة", "فاطمه"],
  ["ﾊﾝﾅ", "ハンナ"],
  ["Team ٢", "team 2"],
  ["ＡＮＮ", "ann"],
  ["O’Brien–„Nick“ Hawaiʻi", `o'brien-"nick" hawai'i`],
  ["\u202A+1 555\u2011\u00AD0101\u202C", "+1 555-0101"],
  // Each is what the field holds on the way to the whole name.
  ...["ㄱ", "기", "김", "김ㅁ", "김미", "김민"].map((typed) => ["김민", typed]),
  ...["임", "이민", "이미나"].map((typed) => ["이미나", typed]),
  ...["갃", "각시"].map((typed) => ["각시", typed]),
  ...["고", "과ㅈ", "관", "과장"].map((typed) => (typed === "관" ? ["과나", typed] : ["과장", typed])),
])("%s is found by %s", (name = "", typed = "") => {
  expect(searchKey(name)).toContain(searchKey(typed));
});

test("other names aren't found", () => {
  expect(searchKey("박서준")).not.toContain(searchKey("김"));
  expect(searchKey("Lena")).not.toContain(searchKey("Łena K"));
});
