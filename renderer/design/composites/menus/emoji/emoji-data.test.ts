import { expect, test } from "vitest";
import { type EmojiCategory, loadPickerEmojiData, searchEmoji } from "./emoji-data";
import { stripVariationSelectors } from "./strip-variation-selectors";

const DEFAULTS = [..."❤😂🎉🙌🔥🥰✨👍🥳😍🤩😎🪩💃🚀🌈"];
const MANY = [..."🐶🐱🐭🐹🐰🦊🐻🐼🐨🐯🦁🐮🐷🐸🐵🐔🐧🐦🐤🦆"];

const emojiOf = (categories: readonly EmojiCategory[]) =>
  categories.flatMap(({ emojis }) => emojis.map(({ emoji }) => stripVariationSelectors(emoji)));

test.for([
  ["nothing used", {}, DEFAULTS],
  [
    "the most used first",
    { "🐶": 1, "🔥": 5, "🐱": 1 },
    ["🔥", "🐶", "🐱", ...DEFAULTS.filter((each) => each !== "🔥").slice(0, 13)],
  ],
  [
    "more used than fit",
    Object.fromEntries(MANY.map((emoji, index) => [emoji, 20 - index])),
    MANY.slice(0, 16),
  ],
  ["what is no emoji or was never used", { nope: 9, "🏻": 9, "🐶": 0 }, DEFAULTS],
  ["the heart in both spellings", { "❤️": 2, "❤": 1 }, DEFAULTS],
] as const)("favourites: %s", async ([, counts, favorites]) => {
  const categories = await loadPickerEmojiData(counts);
  expect(emojiOf(categories.slice(0, 1))).toEqual(favorites);
  const all = emojiOf(categories);
  expect(new Set(all).size).toBe(all.length);
});

test("emoji that the system can't draw are left out, also of the favourites", async () => {
  const all = emojiOf(await loadPickerEmojiData({ "🫠": 3 }, 13.1));
  expect(all).toContain("🥲");
  expect(all).not.toContain("🫠");
  expect(all).not.toContain("🪩");
});

test.for([
  ["PARTY pop", ["🎉"]],
  [":heart_eyes: cat", ["😻"]],
  ["woman's boot", ["👢"]],
  ["flag portugal", ["🇵🇹"]],
  ["❤️", ["❤"]],
  ["ainbow", []],
] as const)("a search for %s finds %s", async ([query, found]) => {
  expect(emojiOf(searchEmoji(await loadPickerEmojiData({}), query))).toEqual(found);
});
