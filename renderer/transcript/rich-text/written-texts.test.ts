/*
 * Sends messages as people type them through the markdown parser and reads the tree back as plain
 * text or as markup. Some cases hold that signs which merely look like marks come through
 * unchanged, in previews and reply snippets too; others hold that real emphasis, lists and quotes
 * still work. The two pull against each other, so a looser or stricter rule in the parser tends to
 * show up in one of them.
 */
import { describe, expect, test } from "vitest";
import { replySnippet } from "@/renderer/transcript/messages/reply-texts";
import { copiedMarkup, copiedText } from "./copied-markdown";
import { parseMarkdown } from "./parse-markdown";
import { plainPreviewText } from "./plain-preview-text";

const shown = (text: string, isGrowing = false) => copiedText(parseMarkdown(text, { isGrowing }).root);

/** What people write that looks like markdown, and isn't. */
const WRITTEN = {
  numbers: [
    "12*8*3 metres",
    "*2*3=6*",
    "2**10 + 2**5",
    "~5~ or ~6~",
    "#12",
    "+49 30 1234",
    "(555) 010-0100",
    "5* hotel, 4* hotel",
    "5. May",
    "2) the second one",
    "+ 3",
    "- 3 °C",
    "> 100 €",
    ">=5",
    "1)",
  ],
  formulas: [
    "a*b*c",
    "(a+b)*c*(d+e)",
    "x**2 + y**2",
    "a_b_c",
    "\\(x_1 \\* y\\)",
    "\\[ E = mc^2 \\]",
    "f(x)[0](y)",
    "1 < 2 > 0",
  ],
  names: [
    "__main__.py",
    "__init__",
    "a.__class__.__name__",
    "snake_case_name",
    "--flag",
    "*.ts and *.js",
    "import a.*; import b.*;",
    "src/**/*.test.ts",
    "/*why*/ and //why",
    "D:\\*",
    "C:\\new\\_old\\#1",
    "\\\\server\\share",
    "\\d+\\.\\d+",
    "a_b_c@mail.example",
    "Ann <ann@mail.example>",
    "<tag> and </tag>",
    "AT&T",
    "LIKE '%_x_%'",
  ],
  signs: [
    "Kolleg*innen und Freund*innen",
    "¯\\_(ツ)_/¯",
    ">_<",
    "*_*",
    "+",
    "#",
    "_ _ _ _ _",
    "~~~ Sale ~~~",
  ],
};

describe.each(Object.entries(WRITTEN))("of %s no letter is taken for a mark", (_, texts) => {
  test.each(texts)("%s", (text) => {
    expect(shown(text)).toBe(text);
    // Paragraphs around the text could change how it is read, and the bold word after it shows
    // that marks still work there.
    expect(shown(`So:\n\n${text}\n\n**Yes**`)).toBe(`So:\n${text}\nYes`);
    expect(plainPreviewText(text)).toBe(text);
    expect(replySnippet({ messageId: "m", kind: "text", preview: text })).toBe(text);
  });
});

// "Two words" has exactly 9 characters and gets no ellipsis. In the second case the 12th character
// falls inside "words", which is dropped whole, while an address or Japanese is cut where the
// limit falls. The limit of 4 fits two waving hands: four code points, though eight UTF-16 units.
test.each([
  ["Two words", 9, "Two words"],
  ["Three **long** words", 12, "Three long…"],
  ["Go to a.example/all-of-it", 12, "Go to a.exam…"],
  ["明日は朝九時に駅で", 6, "明日は朝九時…"],
  ["👋🏽👋🏽👋🏽", 4, "👋🏽👋🏽…"],
])("the preview of %j says where it goes on", (text, length, preview) => {
  expect(plainPreviewText(text, length)).toBe(preview);
});

test("a row of stars is a rule only between texts", () => {
  // The rule leaves an empty line in the copied text. Passing `shown` to `map` directly would hand
  // it the index as `isGrowing`.
  expect(["***", "a\n\n***\n\nb"].map((text) => shown(text))).toEqual(["***", "a\n\nb"]);
});

test("numbers keep their values in a list, and only ones are counted", () => {
  // Counting on from the first number would make these 3, 4 and 5.
  expect(shown("3. May\n7. May\n\n1. June")).toBe("3. May\n7. May\n1. June");
  // The outer items are both 1 and become 1 and 2; the inner list also has a 5, so its numbers
  // stay.
  expect(shown("1. a\n1. b\n   1. c\n   5. d")).toBe("1. a\n2. b\n   1. c\n   5. d");
});

// Markdown takes what follows the opening fence for the name of a language, which isn't drawn, so
// code written there would be lost.
test("the first line of a block of code stays, also where a language would stand", () => {
  expect(shown("```select * from a\nwhere b\n```")).toBe("select * from a\nwhere b");
  expect(shown("```print(1)\nx = 2\n```")).toBe("print(1)\nx = 2");
  expect(shown("~~~Sale")).toBe("Sale");
});

test("no word is lost, whatever marks stand around it", () => {
  // Each beginning leaves something that the next line may continue or break off: a paragraph, a
  // quote, a list, a table, a footnote or indented code. With 12 signs and 10 wordings they make
  // 1200 texts.
  const before = [
    "",
    "a\n",
    "a\n\n",
    "> a\n",
    "- a\n",
    "1. **a**\n",
    "a|b\n-|-\n",
    "> a|b\n> -|-\n> ",
    "[^1]: a\n",
    "    a\n",
  ];
  const signs = ["", "> ", "> > ", "- ", "2. ", "- [ ] ", "  ", "    ", "\t", "# ", "|", "[^2]: "];
  // After the two-column head `a|b`, the row `one|two|three|` has a cell too many, which GitHub's
  // markdown would drop.
  const written = [
    "one two three",
    "one|two|three|",
    "`one|two`|three",
    "[one]: https://a.example/two_three",
    "*one* __two__ **three",
    "<one> &two; \\three",
    "[one][two](three",
    "one\n---\ntwo\n\tthree",
    "~~~one two\nthree",
    "```one\n```\ntwo three",
  ];
  for (const start of before) {
    for (const sign of signs) {
      for (const words of written) {
        const text = start + sign + words;
        const { root } = parseMarkdown(text);
        // An address is only in the markup.
        const drawn = copiedText(root) + copiedMarkup(root);
        // A failure lists the lost words, with the source text as its message.
        expect(
          ["one", "two", "three"].filter((word) => !drawn.includes(word)),
          text,
        ).toEqual([]);
      }
    }
  }
});

// The counterweight to `a*b*c` above: a parser that left alone whatever stars touch a letter on
// both sides would pass there and fail at `Hyper**T**ext`.
test.each([
  [
    "**CO**2, Hyper**T**ext and *Mark*s",
    "<strong>CO</strong>2, Hyper<strong>T</strong>ext and <em>Mark</em>s",
  ],
  ["*1984* is **5 * 3** pages", "<em>1984</em> is <strong>5 * 3</strong> pages"],
  ["这是**重点**内容", "这是<strong>重点</strong>内容"],
  ["_so_, (*or*) __So__", "<em>so</em>, (<em>or</em>) <strong>So</strong>"],
  ["___a___", "<em><strong>a</strong></em>"],
  ["2\\*3, snake\\_case \\[1\\] \\$5", "2*3, snake_case [1] $5"],
])("marks within %j still are marks", (text, markup) => {
  expect(copiedMarkup(parseMarkdown(text).root)).toBe(`<p>${markup}</p>`);
});

// The counterpart of "- 3 °C" and "> 100 €", which stay as typed.
test("lists and quotes that begin with a number still are lists and quotes", () => {
  expect(copiedMarkup(parseMarkdown("- 3 eggs\n- 2 kg").root)).toBe(
    "<ul><li><p>3 eggs</p></li><li><p>2 kg</p></li></ul>",
  );
  expect(copiedMarkup(parseMarkdown("> 42 people came").root)).toBe(
    "<blockquote><p>42 people came</p></blockquote>",
  );
});
