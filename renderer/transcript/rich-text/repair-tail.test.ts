/*
 * Checks that an answer growing by one character at a time never shows anything that it later
 * takes back. Each finished answer is parsed once, and its characters, labelled with the nodes
 * around them, are what every prefix is measured against. A table of short texts then pins what
 * `repairTail` alone returns.
 */
import type { Nodes } from "mdast";
import { describe, expect, test } from "vitest";
import { markdownNodeText } from "./markdown-node-text";
import { createMarkdownParser, parseMarkdown } from "./parse-markdown";
import { repairTail } from "./repair-tail";
import { RICH_ANSWERS } from "./testing/rich-answers";

/** Every character that shows, with the kinds of node that it stands in. Links may get their address late. */
function styledCharacters(node: Nodes, around = ""): string[] {
  // A link adds nothing to the path, so the "a" of `**[a bold link](…)**` is
  // "/root/paragraph/strong/text a" with or without the link around it.
  const style = node.type === "link" ? around : `${around}/${node.type}`;
  if ("children" in node) return node.children.flatMap((child) => styledCharacters(child, style));
  // Whitespace is dropped, so a space or line break held back at the tail doesn't count as a
  // difference.
  return [...markdownNodeText(node).replace(/\s/g, "")].map((character) => `${style} ${character}`);
}

describe.each(Object.entries(RICH_ANSWERS))("the answer with %s, a character at a time", (_, answer) => {
  test.each(["\n", "\r\n"])("only ever gains words, each in its final style (lines end in %j)", (lineEnd) => {
    const text = answer.replaceAll("\n", lineEnd);
    const settled = parseMarkdown(text);
    const final = styledCharacters(settled.root);
    // Guards the samples: a hyphenated word or a visible bar in an answer would already fail here.
    expect(markdownNodeText(settled.root)).not.toMatch(/[*_~`#|[\]<>-]/);

    // One parser takes all prefixes and at last the settled text, so nothing it carries between
    // calls may alter a result.
    const parse = createMarkdownParser();
    let shownBefore = 0;
    // With "\r\n", some prefixes end between the two characters.
    for (let length = 0; length <= text.length; length++) {
      const prefix = text.slice(0, length);
      const shown = styledCharacters(parse(prefix, { isGrowing: true }).root);
      expect(shown, prefix).toEqual(final.slice(0, shown.length));
      expect(shown.length, prefix).toBeGreaterThanOrEqual(shownBefore);
      shownBefore = shown.length;
    }
    // Even the full text is still parsed as growing here, so its last word may be held back: "now"
    // of "Done now" is three characters.
    expect(final.length - shownBefore).toBeLessThan(5);
    expect(parse(text)).toEqual(settled);
  });
});

// Marks stay open where closing them would be wrong: "**never closed" has its paragraph ended by
// an empty line, where `runStart` stops, and in the open fence `readTail` returns the text whole,
// without closers.
test.each([
  ["Hello wor", "Hello"],
  ["Hello world ", "Hello world"],
  ["Hello", "Hello"],
  ["**Bo", "**Bo**"],
  ["12", ""],
  ["你好世", "你好世"],
  ["so **bold and `some code ", "so **bold and `some code`**"],
  ["a \\*star and `**` stay ", "a \\*star and `**` stay"],
  ["2*3 or 4 * 5 in *.txt and snake_case ", "2*3 or 4 * 5 in *.txt and snake_case"],
  ["**never closed\n\nnext one ", "**never closed\n\nnext one"],
  ["- *never closed\n- next one ", "- *never closed\n- next one"],
  ["```\na ** [b | c ", "```\na ** [b | c"],
  ["see [1] and ", "see [1] and"],
  ["Home | About\nand more ", "Home | About\nand more"],
  [`[${"word ".repeat(50)}`, `[${"word ".repeat(50).trim()}`],
])("%j shows as %j", (text, shown) => expect(repairTail(text)).toBe(shown));
