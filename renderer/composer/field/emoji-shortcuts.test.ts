/*
 * Checks which words before the caret open the emoji list and which are replaced once finished,
 * against the real data set. Undefined in a row means that the text must be left alone.
 */
import { expect, test } from "vitest";
import { emojiTokenAt, finishedEmojiAt, matchEmoji, readEmojiShortcuts } from "./emoji-shortcuts";

/**
 * A fixed version gives the same names on every machine. It also leaves out newer emoji, which is
 * why ":melting" finds nothing.
 */
const shortcuts = await readEmojiShortcuts(() => 13.1);

/** "^" marks the caret, which otherwise stands at the end. */
function place(marked: string) {
  // ":smi^le" becomes ":smile" with the caret at 4, inside the word.
  const at = marked.includes("^") ? marked.indexOf("^") : marked.length;
  return [marked.replace("^", ""), { start: at, end: at }] as const;
}

test.each([
  [":tad", "tada"],
  ["well\n:TADA^ then", "tada"],
  [":+1", "+1"],
  [":popper", "party_popper"],
  [":D", undefined],
  ["at 10:10", undefined],
  ["http://host:100", undefined],
  ["note:smile", undefined],
  [":smi^le", undefined],
  ["`a :smile", undefined],
  [":melting", undefined],
])("the list for %j starts with %s", (marked, name) => {
  const token = emojiTokenAt(...place(marked));
  expect(token && matchEmoji(shortcuts, token.query)[0]?.name).toBe(name);
});

test("a list has the exact name first and no emoji twice", () => {
  const matches = matchEmoji(shortcuts, "heart");
  expect(matches[0]).toEqual({ name: "heart", emoji: "❤️" });
  // Eight is the most a list holds, so eight different emoji mean a full list without repeats.
  expect(new Set(matches.map(({ emoji }) => emoji)).size).toBe(8);
});

test.each([
  [":)", "🙂"],
  ["so <3^ much", "❤️"],
  ["yes :tada:", "🎉"],
  [":tada", undefined],
  [":constructor:", undefined],
  [":)^x", undefined],
  ["(a:)", undefined],
  ["https:/", undefined],
  ["step 8)", undefined],
  ["`code` :)", undefined],
])("a space after %j makes %s", (marked, emoji) => {
  expect(finishedEmojiAt(...place(marked), shortcuts)?.emoji).toBe(emoji);
});
