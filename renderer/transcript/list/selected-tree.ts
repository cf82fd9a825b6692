/*
 * Turns a selection in the drawn page back into a markdown tree. `partsIn` walks the DOM downwards
 * and cuts texts at the ends of the range, and `drawnAs` turns each element into a node on the way
 * back up. `selectedTree` then takes off a frame that holds only one thing, or puts loose words
 * into a paragraph.
 */
import type { Nodes, PhrasingContent, Root, RootContent, TableCell, TableRow } from "mdast";
import { markdownNodeText } from "@/renderer/transcript/rich-text/markdown-node-text";

/** What is selected of a drawn text, read back as the parsed text that it would be by itself. */
export function selectedTree(text: Element, range: Range): Root {
  const parts = partsIn(text, range);
  // Between blocks, a text only parts them.
  const blocks = parts.filter(({ type }) => type !== "text") as RootContent[];
  return { type: "root", children: blocks.length > 0 ? withoutFrame(blocks) : paragraph(parts) };
}

/** Whoever selects within one item, quote or cell means its words. */
function withoutFrame(blocks: RootContent[]): RootContent[] {
  // Frames come off only while there is a single block, one layer per call: a lone item that holds
  // a quote with one paragraph ends as that paragraph. Two blocks stay as they are.
  const [only, ...others] = blocks;
  if (!only || others.length > 0) return blocks;
  if (only.type === "heading") return paragraph(only.children);
  if (only.type === "blockquote") return withoutFrame(only.children);
  if (only.type === "code" && !only.value.includes("\n"))
    return paragraph([{ type: "inlineCode", value: only.value }]);
  if (only.type !== "list" && only.type !== "table") return blocks;
  // A table counts by its cells across all rows, so one selected cell becomes a paragraph, while
  // two keep the table.
  const [first, ...rest] =
    only.type === "list" ? only.children : only.children.flatMap((row) => row.children);
  if (!first || rest.length > 0) return blocks;
  return first.type === "listItem" ? withoutFrame(first.children) : paragraph(first.children);
}

function paragraph(parts: readonly Nodes[]): RootContent[] {
  return parts.length > 0 ? [{ type: "paragraph", children: parts as PhrasingContent[] }] : [];
}

function partsIn(node: Node, range: Range): Nodes[] {
  return [...node.childNodes].flatMap((child) => {
    if (!range.intersectsNode(child)) return [];
    if (child instanceof Text) {
      // The range cuts only the text nodes it starts or ends in; others are taken whole. A range
      // that merely touches a text, say from offset 5 of "hello", gives 5 to 5 and so nothing.
      const start = child === range.startContainer ? range.startOffset : 0;
      const end = child === range.endContainer ? range.endOffset : child.length;
      return start < end ? { type: "text", value: child.data.slice(start, end) } : [];
    }
    // Whatever the person can't select is left out with all that it contains.
    if (!(child instanceof HTMLElement) || getComputedStyle(child).userSelect === "none") return [];
    // These two have no children, so the check for empty parts below would drop them.
    if (child.localName === "br") return { type: "break" };
    if (child.localName === "hr") return { type: "thematicBreak" };
    const parts = partsIn(child, range);
    return parts.length > 0 ? drawnAs(child, parts, range) : [];
  });
}

const TYPES: Readonly<Record<string, Nodes["type"]>> = {
  p: "paragraph",
  blockquote: "blockquote",
  em: "emphasis",
  strong: "strong",
  del: "delete",
};

function drawnAs(element: HTMLElement, parts: Nodes[], range: Range): Nodes | Nodes[] {
  const { localName: tag, dataset } = element;
  const node = (type: Nodes["type"], members = {}) => ({ type, children: parts, ...members }) as Nodes;
  const value = () => parts.map(markdownNodeText).join("");
  switch (tag) {
    case "a":
      // What was found in the words isn't a link that somebody wrote.
      return dataset.detected === undefined ? node("link", { url: element.getAttribute("href") }) : parts;
    case "code":
      return { type: "inlineCode", value: value() };
    case "pre":
      return { type: "code", value: value(), lang: element.parentElement?.dataset.language };
    case "ul":
    case "ol": {
      const [first] = parts;
      // The start is the number of the first selected item, not of the first drawn one: from the
      // item numbered 3 onwards, the list starts at 3.
      const start = first?.type === "listItem" ? first.data?.number : undefined;
      return node("list", { ordered: tag === "ol", start });
    }
    case "li": {
      const task = element.querySelector(":scope > span");
      const data = { number: (element as HTMLLIElement).value, sign: element.parentElement?.dataset.sign };
      // `checked` is null for an item without a span as direct child, which makes it a plain item
      // instead of an open task.
      return node("listItem", { checked: task && task.querySelector("[data-done]") !== null, data });
    }
    case "tr": {
      // Also those without words, so that each stays in its column.
      const cells = [...(element as HTMLTableRowElement).cells].map((cell) => partsIn(cell, range));
      return {
        type: "tableRow",
        children: cells.map((children) => ({ type: "tableCell", children })),
      } as TableRow;
    }
    case "table": {
      const rows = parts as TableRow[];
      const isSelected = ({ children }: TableCell) => children.length > 0;
      const [row, ...others] = rows;
      // A single row needs no columns to line up with, so empty cells at both ends go. With only
      // the second and fourth of five selected, cells two to four stay, the empty third among
      // them.
      if (row && others.length === 0) {
        const { children: cells } = row;
        row.children = cells.slice(cells.findIndex(isSelected), cells.findLastIndex(isSelected) + 1);
      }
      return { type: "table", children: rows };
    }
    // A tag without a type, such as `tbody` or `span`, hands its parts up to its parent. That is
    // how a table receives its rows directly.
    default: {
      const type = /^h\d$/.test(tag) ? "heading" : TYPES[tag];
      return type ? node(type, type === "heading" && { depth: Number(tag[1]) }) : parts;
    }
  }
}
