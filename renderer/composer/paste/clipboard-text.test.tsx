/*
 * Checks what a paste gives for a clipboard that holds plain text, HTML and files side by side.
 * Most tests fill a DataTransfer through one helper, hand it to clipboardText or pastedFiles, and
 * compare the result with an exact string or a number of files. Others send text through the
 * chat's own copy code or parse the pasted markdown again, since there the reading counts and not
 * the spelling. The code needs a browser's DOM, because it relies on real HTML parsing, clipboard
 * objects and resource loading.
 */
import { describe, expect, test, vi } from "vitest";
import { copiedMarkup } from "@/renderer/transcript/rich-text/copied-markdown";
import { markdownNodeText } from "@/renderer/transcript/rich-text/markdown-node-text";
import { parseMarkdown } from "@/renderer/transcript/rich-text/parse-markdown";
import { asCopied, writeCopied } from "@/renderer/transcript/selection/copy-selection";
import { clipboardText, pastedFiles } from "./clipboard-text";

const URL_A = "https://a.example/";
/**
 * Text and address go in unescaped, so the text may hold markup such as <b>. An empty text gives a
 * link without words, for which the paste shows the address.
 */
const link = (text: string, href = URL_A) => `<a href="${href}">${text}</a>`;
/**
 * Cells are raw HTML too, which lets a case nest a table or a heading. Literal “&” and “<” must be
 * escaped by the caller.
 */
const row = (...cells: string[]) => `<tr>${cells.map((cell) => `<td>${cell}</td>`).join("")}</tr>`;
const TABLE = `<table>${row("Tea", "Cake")}${row("2", "3")}</table>`;
/**
 * What TABLE becomes, its first row as the header. The blank lines around it depend on the
 * neighbours, so each expected text adds its own.
 */
const MARKDOWN = "| Tea | Cake |\n| --- | --- |\n| 2 | 3 |";

/**
 * With an empty `plain`, the text is built from the HTML alone.
 */
function clipboard(plain: string, html: string, ...files: File[]): DataTransfer {
  const data = new DataTransfer();
  data.setData("text/plain", plain);
  data.setData("text/html", html);
  for (const file of files) data.items.add(file);
  return data;
}

// Each row has a name, the plain text, the HTML and the expected text. In “links in order”, the
// first “go” uses up the first word. “gone” is found nowhere and leaves the position alone, so the
// two links take the second and third “go”.
test.each([
  ["HTML without links", "a  *b*", "<b>a b</b>", "a  *b*"],
  ["a bare address", ` ${URL_A}\n`, link(URL_A), ` ${URL_A}\n`],
  [
    "addresses among words",
    `${URL_A}@ann www.a.example ann@a.example a.example`,
    `${link(`${URL_A}@ann`, `${URL_A}@ann`)} ${link("www.a.example", "http://www.a.example/")}
      ${link("ann@a.example", "mailto:ann@a.example")} ${link("a.example")}`,
    `${URL_A}@ann www.a.example ann@a.example [a.example](<${URL_A}>)`,
  ],
  [
    "the text's own spacing",
    "see  the docs\nhere",
    `see ${link("the <b>docs</b>")} here`,
    `see  [the docs](<${URL_A}>)\nhere`,
  ],
  [
    "links in order",
    "go go go",
    `go ${link("gone")}${link("go", `${URL_A}1`)} ${link("go", `${URL_A}2`)}`,
    `go [go](<${URL_A}1>) [go](<${URL_A}2>)`,
  ],
  [
    "unseen text",
    "a b",
    `<title>b</title><style>b</style><i hidden>b</i><i style="display:none">b</i>a ${link("b")}`,
    `a [b](<${URL_A}>)`,
  ],
  ["marks in a link", "a*[b]", link("a*[b]", `${URL_A}x y>`), `[a\\*\\[b\\]](<${URL_A}x%20y%3E>)`],
  ["a link that would become a picture", "Look!here", `Look!${link("here")}`, `Look\\![here](<${URL_A}>)`],
  ["a link over two paragraphs", "a\n\nb", link("<p>a</p><p>b</p>"), `[a b](<${URL_A}>)`],
  [
    "targets that are no links",
    "a b c",
    `${link("a", "javascript:go()")} ${link("b", "file:///etc")} ${link("c", "/c")}`,
    "a b c",
  ],
  [
    "HTML alone",
    "",
    `<h1> One </h1><div><p>two<br>${link("")} <img alt="pic"></p></div><pre>if x:\n  y</pre>`,
    `One\n\ntwo\n[${URL_A}](<${URL_A}>) pic\n\nif x:\n  y`,
  ],
  [
    "names that shadow the DOM",
    "a",
    `<img name="write"><img name="close"><form><input name="childNodes"><input name="style">${link("a")}</form>`,
    `[a](<${URL_A}>)`,
  ],
])("links: %s", (_, plain, html, text) => {
  expect(clipboardText(clipboard(plain, html))).toBe(text);
});

test.each([
  ["a heading and numbers", "## Bread\n\n9. Flour\n10. Water\n    - warm\n    - 350 ml\n\nDone"],
  ["dates", "5. May\n7. June"],
  ["tasks", "Today:\n\n- [x] Oven on\n- [ ] Tin out\n   1. [ ] the small one"],
  ["quotes", "> Was it good?\n>\n> - very\n\nYes"],
  ["code", "So:\n\n```ts\nif (a) {\n    # ```\n\n    b*c*d;\n}\n```\n\n---\n\nDone"],
  [
    "a table",
    `1. Mix\n2. Rest\n\n| Step | Minutes |\n| --- | --- |\n| [Mix](${URL_A}) |  |\n| Rest |  |\n\n- Bake\n- Eat`,
  ],
  ["links", `- [the docs](${URL_A}x)\n- ${URL_A}\n- www.a.example and ann@a.example`],
])("what is copied in a chat and pasted there reads as before: %s", (_, text) => {
  const { root } = parseMarkdown(text);
  const clipboardData = new DataTransfer();
  writeCopied(new ClipboardEvent("copy", { clipboardData }), asCopied(root));
  const pasted = clipboardText(clipboardData);
  // Compares the parsed trees, as the pasted markdown may be spelled differently and still read
  // the same.
  expect(copiedMarkup(parseMarkdown(pasted).root)).toBe(copiedMarkup(root));
});

describe("tables", () => {
  // The optional fourth value is the plain text. Its default, “plain”, occurs in none of the HTML,
  // so a data table is missed there and the text comes from the HTML. Where “plain” is also the
  // expected result, no table counted as data. Rows with their own plain text test how tables are
  // placed into it.
  test.each([
    [
      "a spreadsheet's cells",
      `<html><head><style>td{}</style></head><body><x-sheet>${TABLE}</x-sheet></body></html>`,
      `${MARKDOWN}\n\n`,
    ],
    [
      "within a page",
      `<p>Before</p>${TABLE}after ${link("this")}`,
      `Before\n\n${MARKDOWN}\n\nafter [this](<${URL_A}>)`,
    ],
    [
      "in a word processor's text, whose lists keep their signs",
      `<p class=MsoListParagraph><![if !supportLists]><span>1.<span>&nbsp; </span></span><![endif]>Mix</p>
       <p class=MsoListParagraph><span>·<span>&nbsp; </span></span>Rest</p>${TABLE}<p>Done</p>`,
      `1.\tMix\n·\tRest\n\n${MARKDOWN}\n\nDone`,
      "1.\tMix\n·\tRest\nTea\tCake\n2\t3\n\nDone",
    ],
    [
      "right after a link and another table",
      `<p>${link("Prices")}</p>${TABLE}${TABLE}`,
      `[Prices](<${URL_A}>)\n\n${MARKDOWN}\n\n${MARKDOWN}\n\n`,
      "Prices\nTea\tCake\n2\t3\nTea\tCake\n2\t3",
    ],
    ["inside a layout table", `<table>${row("Menu", TABLE)}</table>`, `Menu\n\n${MARKDOWN}\n\n`],
    [
      "spans, a caption and empty lines",
      `<table><caption>Sums</caption><tr><td rowspan=2>a<td colspan=2>b<tr><td>c<td>d${row("", "")}</table>`,
      "Sums\n\n| a | b |  |\n| --- | --- | --- |\n|  | c | d |\n\n",
    ],
    ["one cell", `<table>${row("a")}</table>`, "plain"],
    ["one column with text", `<table>${row("", "a")}${row("", "b")}</table>`, "plain"],
    ["a layout by its role", TABLE.replace("<table", '<table role="presentation"'), "plain"],
    ["a layout by its content", `<table>${row("<h2>News</h2>", "b")}</table>`, "plain"],
    [
      "spans without end",
      `<table>${"<tr><td colspan=1000 rowspan=60000>a<td>b".repeat(50)}</table>`,
      "plain",
    ],
  ])("%s", (_, html, text, plain = "plain") => {
    expect(clipboardText(clipboard(plain, html))).toBe(text);
  });

  test("one starts a line of its own wherever the caret is", () => {
    // The three beginnings lack two, one and no line breaks before a table, so the paste adds
    // “\n\n”, “\n” and nothing, and all end up alike.
    const starts = ["Costs:", "Costs:\n", "Costs:\n\n"].map(
      (before) => before + clipboardText(clipboard("", TABLE), before),
    );
    expect(starts).toEqual(Array(3).fill(`Costs:\n\n${MARKDOWN}\n\n`));
  });

  test("every cell reads in the message as it did where it was copied", () => {
    const texts = ["a|b", "a\\|b\\", "*c* _d_ `e` ~~f~~", "[g](h) &amp;", "<i>", `${URL_A}x_y_z`];
    // “&” goes first, or the “&” of a fresh “&lt;” would be escaped again.
    const escaped = texts.map((text) => text.replaceAll("&", "&amp;").replaceAll("<", "&lt;"));
    const html = `<table>${row(...escaped, "two<br>lines", link("x|y", `${URL_A}p|q`), link("z", "javascript:1"))}</table>`;
    const [table] = parseMarkdown(clipboardText(clipboard("", html))).root.children;
    // All cells are in one row, which becomes the header, hence the first child. Anything but a
    // table gives an empty list, which fails the comparison below.
    const cells = table?.type === "table" ? (table.children[0]?.children ?? []) : [];
    expect(cells.map(markdownNodeText)).toEqual([...texts, "two lines", "x|y", "z"]);
    // A bare “|” in an address would end the cell, so it arrives as %7C. The javascript: link
    // leaves only its words.
    expect(cells.slice(-2).map(({ children }) => children)).toMatchObject([
      [{ type: "link", url: `${URL_A}p%7Cq` }],
      [{ type: "text" }],
    ]);
  });
});

describe("hostile HTML", () => {
  test("runs nothing and loads nothing", async () => {
    const ran = vi.fn();
    vi.stubGlobal("pastedRan", ran);
    // The shared “pasted-” lets the check below pick these requests out of all others the page
    // makes.
    const at = (name: string) => `${location.origin}/pasted-${name}`;
    const html = `<img src="${at("img")}" onerror="pastedRan()"><script>pastedRan()</script><svg onload="pastedRan()"/>
      <link rel="stylesheet" href="${at("link")}"><style>@import "${at("import")}";</style>
      <video src="${at("video")}" poster="${at("poster")}"></video><iframe src="${at("frame")}"></iframe>${link("a")}`;
    const loaded: string[] = [];
    const observer = new PerformanceObserver((list) =>
      loaded.push(...list.getEntries().map(({ name }) => name)),
    );
    observer.observe({ type: "resource" });

    // The link in the result shows that the HTML was really parsed, and not passed over for the
    // plain text.
    expect(clipboardText(clipboard("a", html))).toBe(`[a](<${URL_A}>)`);
    // What the paste had asked for would be back before a request made after it.
    new Image().src = at("later");
    // One earlier request from the paste would keep the list from ever equalling this, and the
    // poll would time out.
    await expect.poll(() => loaded.filter((name) => name.includes("pasted-"))).toEqual([at("later")]);
    observer.disconnect();
    vi.unstubAllGlobals();
    expect(ran).not.toHaveBeenCalled();
  });

  // The deep cases have about 2,000,000 characters, fewer than the long one, so it is their
  // nesting that counts. Content of a <template> lies outside the normal tree, hence a case of its
  // own.
  test.each([
    ["too long", `${link("a")}${" ".repeat(2_097_152)}`],
    ["too deep", `${link("a")}${"<div>".repeat(400_000)}`],
    ["too deep out of sight", `${link("a")}<template>${"<div>".repeat(400_000)}`],
  ])("that is %s pastes as plain text", (_, html) => {
    expect(clipboardText(clipboard("a", html))).toBe("a");
  });
});

// The number is how many files stay attached. A picture is dropped if the HTML shows text beside
// it. An alt text isn't such text, so the page's picture stays. For the overlong sheet, the mere
// presence of a <table> tag decides.
test.each([
  ["a screenshot", "", "", 1],
  ["a copied file with its name", "image.png", "", 1],
  ["a page's picture", URL_A, `<meta charset="utf-8"><img src="${URL_A}" alt="A cat">`, 1],
  ["the picture of copied cells", "Tea\tCake", TABLE, 0],
  ["the picture of one cell", "2", "<span>2</span>", 0],
  ["the picture of a sheet too long to read", "Tea\tCake", TABLE + " ".repeat(2_097_152), 0],
])("pasted files: %s", (_, plain, html, count) => {
  const picture = new File(["x"], "image.png", { type: "image/png" });
  expect(pastedFiles(clipboard(plain, html, picture))).toHaveLength(count);
});
