import type { Nodes, Parent } from "mdast";
import { fromMarkdown } from "mdast-util-from-markdown";
import { expect, test } from "vitest";
import { markdownNodeText } from "./markdown-node-text";
import { createMarkdownParser, type ParseOptions, parseMarkdown } from "./parse-markdown";
import { parsePlainText } from "./parse-plain-text";
import { repairTail } from "./repair-tail";
import { createTextParseCache, SETTLED_TEXT_BUDGET } from "./text-parse-cache";

const ANN = { userId: "u1", username: "ann" };

function outline(node: Nodes): string {
  if (node.type === "text") return node.value;
  const inside = "children" in node ? node.children.map(outline).join("") : markdownNodeText(node);
  if (node.type === "root") return inside;
  const name = node.type === "paragraph" ? "p" : node.type;
  const detail =
    ("url" in node && node.url) || ("start" in node && node.start) || ("lang" in node && node.lang);
  return `${name}${detail ? `=${detail}` : ""}(${inside})`;
}

const read = (text: string, options?: ParseOptions) => outline(parseMarkdown(text, options).root);

test.each([
  ["one\ntwo\n\nthree", "p(one\ntwo)p(three)"],
  [
    "<script>alert(1)</script>\n\n<img src=x onerror=y>",
    "p(<script>alert(1)</script>)p(<img src=x onerror=y>)",
  ],
  ["![fox](https://a.example/f.png)", "p(link=https://a.example/f.png(fox))"],
  ["![](https://a.example/f.png)", "p(link=https://a.example/f.png(https://a.example/f.png))"],
  ["[![fox](https://a.example/f.png)](https://b.example)", "p(link=https://b.example(fox))"],
  ["[a](javascript:alert(1)) [b](JAVA&#9;SCRIPT:x) ![c](data:image/svg+xml,x) [d](/settings)", "p(a b c d)"],
  [
    "<vesk://app/> [b](file:///etc) [c](//a.example) [d](https://bank.example@a.example)",
    "p(vesk://app/ b c d)",
  ],
  ["[call](tel:+15550100) a@b.example", "p(link=tel:+15550100(call) link=mailto:a@b.example(a@b.example))"],
  ["- [x][Y]\n\n[y]: https://a.example", "list(listItem(p(link=https://a.example(x))))"],
  ["[x][y]\n\n[y]: javascript:alert(1)", "p([x][y])p([y]: javascript:alert(1))"],
  ["[todo]: milk", "p([todo]: milk)"],
  ["the\n\n[y]: https://a.example", "p(the)p([y]: https://a.example)"],
  ["> [x][y]\n>\n> [y]: https://a.example", "blockquote(p(link=https://a.example(x)))"],
  ["so[^1]\n\n[^1]: *note*", "p(so[^1])p([^1]: emphasis(note))"],
  ["- a\n\n        far **in**", "list(listItem(p(a)p(far strong(in))))"],
  ["3. a\n\n4. b", "list=3(listItem(p(a))listItem(p(b)))"],
  ["-\n[ ] a", "p(-)p([ ] a)"],
  ["about ~5 or ~6", "p(about ~5 or ~6)"],
  [
    "a|b\n-|-\n`x\\|y`\n# 1|- 2",
    "table(tableRow(tableCell(a)tableCell(b))tableRow(tableCell(inlineCode(x|y))tableCell()))heading(1|- 2)",
  ],
  ["a|b\n-|-\n1|2 || 3|", "table(tableRow(tableCell(a)tableCell(b))tableRow(tableCell(1)tableCell(2 || 3)))"],
  [
    "|#|n|\n|-|-|\n|- *a*|1. b|",
    "table(tableRow(tableCell(#)tableCell(n))tableRow(tableCell(- emphasis(a))tableCell(1. b)))",
  ],
  [
    "> a|b\n> -|-\n> `||`|1|2\n> so",
    "blockquote(table(tableRow(tableCell(a)tableCell(b))tableRow(tableCell(inlineCode(||))tableCell(1 | 2)))p(so))",
  ],
])("%j reads as %j", (text, expected) => expect(read(text)).toBe(expected));

test.each([
  ["> We meet at noon\nNo, at one!", "blockquote(p(We meet at noon))p(No, at one!)"],
  ["> > a\n> b\nc", "blockquote(blockquote(p(a))p(b))p(c)"],
  ["- milk\n- eggs\nSee you", "list(listItem(p(milk))listItem(p(eggs)))p(See you)"],
  ["1. a\nso\n2. b", "list=1(listItem(p(a)))p(so)list=2(listItem(p(b)))"],
  ["1. a\n so\n2. b", "list=1(listItem(p(a\nso))listItem(p(b)))"],
  ["- a\n    so\n- b", "list(listItem(p(a\nso))listItem(p(b)))"],
  ["1. a\n   ```sh\nb\n  c\n   ```\n2. d", "list=1(listItem(p(a)code=sh(b\n  c))listItem(p(d)))"],
  [
    "a|b\n-|-\n1|2\nSee you",
    "table(tableRow(tableCell(a)tableCell(b))tableRow(tableCell(1)tableCell(2)))p(See you)",
  ],
])("the last line of %j stands where a person put it", (text, expected) => expect(read(text)).toBe(expected));

test.each([
  ["1. **a**\nso\n2. b", "list=1(listItem(p(strong(a)\nso))listItem(p(b)))"],
  ["> a\n— b", "blockquote(p(a\n— b))"],
  [
    "> |a|b|\n> |-|-|\n> |1|2|\nso",
    "blockquote(table(tableRow(tableCell(a)tableCell(b))tableRow(tableCell(1)tableCell(2))))p(so)",
  ],
  ["a\n\n[1]: https://a.example", "p(a)"],
  ["[^1]: a\n    b\n\n    c", "p([^1]: a\nb)p(c)"],
])("the assistant's %j goes on as markdown does, while it streams and after", (text, expected) => {
  expect(read(text, { isAnswer: true })).toBe(expected);
  expect(read(`${text}\n\n`, { isGrowing: true })).toBe(expected);
});

test.each([
  [
    "def f(a):\n    if a:\n        b()\n\n    # so\n    c()\n\nf()",
    "p(def f(a):\n    if a:\n        b())p(    # so\n    c())p(f())",
  ],
  ["on:\n  # so\n  push:\n    tags: a", "p(on:\n  # so\n  push:\n    tags: a)"],
  [
    "- uses: a\n  with:\n    node: 20\n- run: b",
    "list(listItem(p(uses: a\nwith:\n  node: 20))listItem(p(run: b)))",
  ],
  ["So:\n\n    a\n      b\n\n    c\n\nend", "p(So:)code(a\n  b\n\nc)p(end)"],
])("the code %j keeps its indents", (text, expected) => expect(read(text)).toBe(expected));

test("only a document has underlined headings", () => {
  expect(read("Title\n---")).toBe("p(Title)thematicBreak()");
  expect(read("Title\n---", { isDocument: true })).toBe("heading(Title)");
});

test("mentions are found in text, but not in code, links or addresses", () => {
  expect(read("@Ann, **@ann** @anna @bob `@ann` [@ann](tel:1) x/@ann", { mentions: [ANN] })).toBe(
    "p(mention(@Ann), strong(mention(@ann)) @anna @bob inlineCode(@ann) link=tel:1(@ann) x/@ann)",
  );
  expect(read("- hi @ann", { mentions: [ANN] })).toBe("list(listItem(p(hi mention(@ann))))");
});

test.each([
  ["“https://a.example/x”", "p(“link=https://a.example/x(https://a.example/x)”)"],
  ["https://fr.example/L’Équipe", "p(link=https://fr.example/L’Équipe(https://fr.example/L’Équipe))"],
  ["官网www.example.com。", "p(官网link=http://www.example.com(www.example.com)。)"],
  ["[看](https://a.example/x。y)", "p(link=https://a.example/x。y(看))"],
  ["`https://a.example/x。`", "p(inlineCode(https://a.example/x。))"],
  [
    "~~50%~~の **详见https://a.example。**好",
    "p(delete(50%)の strong(详见link=https://a.example(https://a.example)。)好)",
  ],
  ["(甲)*乙 + (丙)*丁", "p((甲)*乙 + (丙)*丁)"],
])("beside other signs, %j reads as %j", (text, expected) => expect(read(text)).toBe(expected));

test.each([
  ["# a\n\n\n2. *b* __c__ ~~d~~\n    - [ ] `e`", "p(# a\n\n\n2. *b* __c__ ~~d~~\n    - [ ] `e`)"],
  [
    "> [a](https://a.example/b_c_d) &amp; \\*",
    "p(> [a](link=https://a.example/b_c_d(https://a.example/b_c_d)) &amp; \\*)",
  ],
  [
    "  www.a.example, **ann@a.example**\n---",
    "p(  link=http://www.a.example(www.a.example), **link=mailto:ann@a.example(ann@a.example)**\n---)",
  ],
  ["a -> <https://a.example>", "p(a -> <link=https://a.example(https://a.example)>)"],
  ["[a]: https://a.example\n[a]", "p([a]: link=https://a.example(https://a.example)\n[a])"],
])("where nobody reads markdown, %j reads as %j", (text, expected) =>
  expect(outline(parsePlainText(text).root)).toBe(expected),
);

test("code and tables need the full width, wherever they stand", () => {
  const texts = ["`a`", "```\na", "> - a\n>   ```\n>   b", "a|b\n-|-"];
  expect(texts.map((text) => parseMarkdown(text).spansFullWidth)).toEqual([false, true, true, true]);
});

test("a text read in parts is the text read whole", () => {
  const blocks = [
    "a *b*\nc",
    "# h",
    "- a\n- b",
    "* a\n\n  b",
    "1. a\n   - b\n\n2. c",
    "> q\nlazy",
    "***",
    "- a\nlazy",
  ].concat([
    "```js\n- a\n\n# b\n```",
    " ~~~~\n  a\n ~~~\n~~~~",
    "- a\n  ```\n  b\n\n  ```",
    "7) a",
    "-\ta\n\n\tb",
  ]);
  for (const first of blocks) {
    for (const second of blocks) {
      for (const gap of ["\n", "\n\n"]) {
        const text = `${first}${gap}${second}${gap}end`;
        expect(read(text, { isDocument: true }), text).toBe(outline(fromMarkdown(text)));
      }
    }
  }
});

test("what stays the same in a growing text keeps its nodes, and an edit is seen", () => {
  const parse = createMarkdownParser();
  const partsOf = (text: string) => parse(text).root.children.map((block) => (block as Parent).children[0]);
  for (const text of ["*a*\n\n- *b*\n- c", "*a*\n\n|b|\n|-|\n|c"]) {
    const before = partsOf(text);
    const after = partsOf(`${text} d`);
    expect(after.map((part, index) => part === before[index])).toEqual([true, true]);
  }
  expect(outline(parse("*z*").root)).toBe("p(emphasis(z))");
});

test("a growing text reads as if it came at once", () => {
  const parse = createMarkdownParser();
  const text = "1. a?\nyes\n2. b?\nno\n3. c?\nyes, it is\n\nend";
  for (let length = 0; length <= text.length; length++) {
    const options = { isGrowing: true };
    const shown = text.slice(0, length);
    expect(outline(parse(shown, options).root), shown).toBe(read(shown, options));
  }
});

// Unbounded, these overflow the stack or take minutes.
test.each(
  Object.entries({
    quotes: ">".repeat(50_000),
    items: "- ".repeat(25_000),
    stairs: Array.from({ length: 1500 }, (_, depth) => `${"  ".repeat(depth)}- a`).join("\n"),
    brackets: "[".repeat(40_000) + "]".repeat(40_000),
    stars: "*a ".repeat(20_000) + "a* ".repeat(20_000),
    falseItems: `a\n${"    - *a *a *a\n".repeat(900)}${"    - a* a* a*\n".repeat(900)}`,
    mentions: "@ann ".repeat(30_000),
    lazyLines: `>${"a\n".repeat(50_000)}`,
    dots: `http://a.example/${".".repeat(90_000)}a`,
    blanks: `a${" ".repeat(200_000)}*b`,
    definition: `[x]:${" ".repeat(500_000)}><`,
    ticks: `${"`".repeat(100_000)} a \`\`\` `,
    columns: `${"|a".repeat(5000)}\n${"|-".repeat(5000)}\n${"a\n".repeat(5000)}`,
    rows: `${"|a".repeat(60)}\n${"|-".repeat(60)}\n${"*a*\n".repeat(50_000)}`,
    paragraphs: "*a*\n\n".repeat(50_000),
  }),
)("hostile %s are bounded, and lose no words", (_, hostile) => {
  const text = `**first**\n\n${hostile}\n\nlast`;
  const count = (node: Nodes): number =>
    "children" in node ? node.children.reduce((sum, child) => sum + count(child), 1) : 1;
  const { root } = parseMarkdown(text, { mentions: [ANN] });
  expect(count(root)).toBeLessThan(40_000);
  expect(outline(root)).toMatch(/^p\(strong\(first\)\)/);
  expect(markdownNodeText(root).slice(-4)).toBe("last");
  expect(repairTail(`first ${hostile} `)).toMatch(/^first/);
});

test("the cache tells mentions apart, and forgets the least recently used text first", () => {
  const { settled, clear } = createTextParseCache();
  const kept = settled.parse("hi @ann", [ANN]);
  expect(outline(settled.parse("hi @ann").root)).toBe("p(hi @ann)");
  const dropped = settled.parse("dropped");
  expect(settled.parse("hi @ann", [ANN])).toBe(kept);

  settled.parse("a".repeat(SETTLED_TEXT_BUDGET - 10));
  expect(settled.parse("hi @ann", [ANN])).toBe(kept);
  expect(settled.parse("dropped")).not.toBe(dropped);

  const huge = "a".repeat(SETTLED_TEXT_BUDGET + 1);
  const parsed = settled.parse(huge);
  expect(settled.parse(huge)).toBe(parsed);
  clear();
  expect(settled.parse(huge)).not.toBe(parsed);
});
