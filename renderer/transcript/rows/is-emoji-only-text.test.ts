import { expect, test } from "vitest";
import { isEmojiOnlyText } from "./is-emoji-only-text";

test.for(["👍", " ❤️ ❤\n", "👩🏽‍💻🇮🇹1️⃣", "👨‍👩‍👧‍👦"])("%j is a few emoji", (text) => {
  expect(isEmojiOnlyText(text)).toBe(true);
});

test.for(["", " ", "1", "#", "©", "👍!", "ok 👍", "好👍", "👍👍👍👍"])("%j isn't", (text) => {
  expect(isEmojiOnlyText(text)).toBe(false);
});
