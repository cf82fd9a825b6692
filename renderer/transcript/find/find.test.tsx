/*
 * Checks both halves of the search: `createFindMatcher` tells from the source text which messages
 * match, and `findTextRanges` tells where the match lies in the drawn text. Both take the pattern
 * that `findPattern` makes of a query, and the last table runs its texts through the two, since a
 * message that is found must also have something to mark.
 */
import { expect, test } from "vitest";
import type { TextRow, TranscriptRow } from "@/renderer/transcript/rows/transcript-row";
import { createFindMatcher } from "./find-matcher";
import { findPattern } from "./find-pattern";
import { findTextRanges } from "./find-text-ranges";

const patternOf = (query: string) => findPattern(query) ?? expect.unreachable("The query is blank");

function row(key: string, text: string, fields?: Partial<TextRow>): TextRow {
  return {
    kind: "text",
    key,
    text,
    messageId: key,
    author: "a",
    sender: "other",
    startsRun: true,
    ...fields,
  };
}

// Text counts as it reads: `**` isn't found in `**bold**`, nor a word that is only in a link's
// address. `&eacute;` has no é in its source, which is why any `&` gets a text parsed.
test.each([
  ["new york", "NEW\n York", true],
  ["new york", "**New** [York](https://example.com)", true],
  ["unbelievable", "un**believ**able", true],
  ["tom & é", "Tom &amp; &eacute;", true],
  ["1+1 (a.b)", "1+1 (a.b)", true],
  ["a.b", "axb", false],
  ["example", "[a page](https://example.com)", false],
  ["**", "**bold**", false],
  ["straße", "**STRASSE** 5", true],
])("“%s” in %j: %s", (query, text, isFound) => {
  expect(createFindMatcher()([row("m", text)], patternOf(query))).toHaveLength(isFound ? 1 : 0);
});

test("a message is found once, by what it shows; sends and pasted texts aren't searched", () => {
  // Both rows of `one` match, but only the first may be reported. `pasted` and `send` have the
  // word too, and are skipped for the `pasted` field and the absent message id.
  const rows: TranscriptRow[] = [
    row("one:0", "tram", { messageId: "one" }),
    row("one:1", "tram", { messageId: "one" }),
    row("pasted", "tram", { pasted: { wordCount: 1 } }),
    row("send", "tram", { messageId: undefined }),
    {
      kind: "callTranscript",
      key: "call",
      callId: "c",
      lineIds: ["x", "y"],
      lineTexts: ["bus", "tram"],
      expanded: false,
    },
  ];
  // “tram” is at index 1 of `lineTexts`, so the match takes `lineIds[1]`, which is `y`, with the
  // row key of the folded call.
  expect(createFindMatcher()(rows, patternOf("tram"))).toEqual([
    { messageId: "one", rowKey: "one:0" },
    { messageId: "y", rowKey: "call" },
  ]);
  expect(findPattern(" \t ")).toBeUndefined();
});

test("ranges run over inline elements, end with their node, and never join two blocks into a word", () => {
  const element = document.createElement("div");
  element.innerHTML = "<p>a t<b>ram</b>, a tr</p><p>am</p><p><i>tram</i>way</p>";
  const ranges = findTextRanges(element, patternOf("tram"));
  // The first range ends in `B` because its end is looked up by the last matched character, not by
  // the one after it.
  expect(ranges.map((range) => [String(range), range.endContainer.parentElement?.tagName])).toEqual([
    ["tram", "B"],
    ["tram", "I"],
  ]);
});

// A match inside a letter widens to all of it: “fi” covers two of the three characters that `ﬃ`
// has in the key, and the whole ligature is marked.
test.each([
  ["résumé", "My re\u0301sume\u0301.", "re\u0301sume\u0301"],
  ["cafe", "Un café", "café"],
  ["caf", "cafe\u0301", "caf"],
  ["strasse", "Die Straße", "Straße"],
  ["don't", "I don’t", "don’t"],
  ["10-12", "１０–１２ Uhr", "１０–１２"],
  ["donau", "Do\u00ADnau", "Do\u00ADnau"],
  ["office", "the oﬃce", "oﬃce"],
  ["fi", "oﬃce", "ﬃ"],
  ["기", "김민", "김"],
  ["김ㅁ", "김민 씨", "김민"],
  ["기", "김민".normalize("NFD"), "김".normalize("NFD")],
  ["👩", "😀👩🏽‍🚀 👩", "👩🏽‍🚀 👩"],
  ["b", "😀é́ b", "b"],
])("“%s” marks whole letters of %s", (query, text, marked) => {
  const element = document.createElement("p");
  element.textContent = text;
  expect(findTextRanges(element, patternOf(query)).join(" ")).toBe(marked);
  expect(createFindMatcher()([row("m", text)], patternOf(query))).toHaveLength(1);
});
