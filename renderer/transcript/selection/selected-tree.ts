/*
 * Reads a DOM range over rendered markdown back into an mdast tree of just what the range covers.
 * `partsIn` walks the drawn nodes and cuts text at the range's ends, and `drawnAs` turns each
 * element with its converted children into a node, calling back into `partsIn` for table cells.
 * `asBlocks` then wraps loose inline nodes in paragraphs, and `withoutFrame` takes off wrappers
 * around a single thing. Styles, classes and data attributes are read from the live page, so the
 * result depends on how the text is drawn.
 */
import type { ListItem, Nodes, PhrasingContent, Root, RootContent, TableCell, TableRow } from "mdast";
import { isChatLink } from "@/renderer/transcript/rich-text/is-chat-link";
import markdownStyles from "@/renderer/transcript/rich-text/markdown.module.css";
import { markdownNodeText } from "@/renderer/transcript/rich-text/markdown-node-text";

/** What is selected of a drawn text, read back as the parsed text that it would be by itself. */
export function selectedTree(drawn: Element, range: Range): Root {
  return { type: "root", children: withoutFrame(asBlocks(partsIn(drawn, range))) };
}

/** Whoever selects within one item, quote or cell means its words. */
function withoutFrame(blocks: RootContent[]): RootContent[] {
  // Unwraps repeatedly: a list with one item that holds one quote ends as the quote's paragraph,
  // while two items stay a list.
  const [only, ...others] = blocks;
  if (!only || others.length > 0) return blocks;
  if (only.type === "heading") return paragraph(only.children);
  if (only.type === "blockquote") return withoutFrame(only.children);
  if (only.type === "code" && !only.value.includes("\n"))
    return paragraph([{ type: "inlineCode", value: only.value }]);
  if (only.type !== "list" && only.type !== "table") return blocks;
  // Cells of all rows are counted together, so a table loses its frame only when a single cell is
  // left in it.
  const [first, ...rest] =
    only.type === "list" ? only.children : only.children.flatMap((row) => row.children);
  if (!first || rest.length > 0) return blocks;
  return first.type === "listItem" ? withoutFrame(first.children) : paragraph(first.children);
}

function paragraph(parts: readonly Nodes[]): RootContent[] {
  return parts.length > 0 ? [{ type: "paragraph", children: parts as PhrasingContent[] }] : [];
}

const INLINE = new Set<Nodes["type"]>([
  "text",
  "break",
  "emphasis",
  "strong",
  "delete",
  "inlineCode",
  "link",
]);
const isInline = ({ type }: Nodes) => INLINE.has(type);

function asBlocks(parts: readonly Nodes[]): RootContent[] {
  // `every` also holds for no parts at all, and `paragraph` then gives an empty list rather than
  // an empty paragraph.
  if (parts.every(isInline)) return paragraph(parts);
  return parts.flatMap((part) => {
    if (!isInline(part)) return part as RootContent;
    // White space only parts the blocks.
    return markdownNodeText(part).trim() ? paragraph([part]) : [];
  });
}

function partsIn(node: Node, range: Range): Nodes[] {
  return [...node.childNodes].flatMap((child) => {
    // A node that the range merely touches at its edge intersects too, which is why the text below
    // also needs `start < end`.
    if (!range.intersectsNode(child)) return [];
    if (child instanceof Text) {
      // Only the texts where the range starts or ends are cut: offsets 4 and 7 in "Tea and jam"
      // leave "and". Texts between them are taken whole.
      const start = child === range.startContainer ? range.startOffset : 0;
      const end = child === range.endContainer ? range.endOffset : child.length;
      const isSelected =
        start < end && node instanceof Element && getComputedStyle(node).userSelect !== "none";
      return isSelected ? { type: "text", value: child.data.slice(start, end) } : [];
    }
    if (!(child instanceof HTMLElement)) return [];
    if (child.localName === "br") return { type: "break" };
    if (child.localName === "hr") return { type: "thematicBreak" };
    // The browser selects none of these either.
    const isPassed =
      child.inert || child.matches("textarea, select") || getComputedStyle(child).display === "none";
    // An element without selected parts leaves no node. `br` and `hr` are answered earlier because
    // they have no children to be kept for.
    const parts = isPassed ? [] : partsIn(child, range);
    return parts.length > 0 ? drawnAs(child, parts, range) : [];
  });
}

const TYPES: Readonly<Record<string, Nodes["type"]>> = {
  p: "paragraph",
  em: "emphasis",
  i: "emphasis",
  strong: "strong",
  b: "strong",
  del: "delete",
};

function drawnAs(element: HTMLElement, parts: Nodes[], range: Range): Nodes | Nodes[] {
  const { localName: tag, dataset } = element;
  // In a row, what stands in a line is laid out as blocks.
  const inlines = parts.flatMap((part) => (part.type === "paragraph" ? part.children : part));
  const node = (type: Nodes["type"], members = {}) => ({ type, children: inlines, ...members }) as Nodes;
  // Code nodes hold a string instead of children, so marks inside are flattened to their text,
  // including the `code` element within a `pre`.
  const value = () => parts.map(markdownNodeText).join("");
  switch (tag) {
    case "a": {
      // What was found in the words isn't a link that somebody wrote, and the page's own lead nowhere else.
      const url = element.getAttribute("href") ?? "";
      const isLink = dataset.detected === undefined && isChatLink(url);
      return isLink ? ({ type: "link", url, children: parts } as Nodes) : parts;
    }
    case "code":
      return { type: "inlineCode", value: value() };
    case "pre":
      return { type: "code", value: value(), lang: element.parentElement?.dataset.language };
    case "blockquote":
      return { type: "blockquote", children: asBlocks(parts) } as Nodes;
    case "ul":
    case "ol": {
      // The number comes from the first item that is selected, not the first drawn: a selection
      // from the second item of three starts the list at 2.
      const items = parts.filter((part) => part.type === "listItem");
      if (items.length === 0) return parts;
      return { type: "list", ordered: tag === "ol", start: items[0]?.data?.number, children: items };
    }
    case "li": {
      const isTask = element.classList.contains(markdownStyles.task ?? "");
      // Only a written text has signs that somebody typed.
      if (!element.closest(`.${markdownStyles.markdown}`)) return asBlocks(parts);
      // Of an item whose own words aren't selected, the items within it are left.
      const [inner, ...others] = asBlocks(parts);
      // The inner items go up as an array, which `partsIn` flattens, so they become items of the
      // outer list.
      if (inner?.type === "list" && others.length === 0) return inner.children;
      // The `value` property reads 0 when the attribute is absent, so the attribute has to be
      // checked first.
      const number = element.hasAttribute("value") ? (element as HTMLLIElement).value : undefined;
      return {
        type: "listItem",
        checked: isTask ? element.querySelector(":scope > span [data-done]") !== null : undefined,
        data: { number, sign: element.parentElement?.dataset.sign ?? "." },
        children: asBlocks(parts) as ListItem["children"],
      };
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
      if (row && others.length === 0) {
        const { children: cells } = row;
        // A lone row has no columns to keep in line, so its unselected ends go: of four cells with
        // only the second and third selected, `slice(1, 3)` remains.
        row.children = cells.slice(cells.findIndex(isSelected), cells.findLastIndex(isSelected) + 1);
      }
      return { type: "table", children: rows };
    }
    default: {
      const type = /^h\d$/.test(tag) ? "heading" : TYPES[tag];
      if (type) return node(type, type === "heading" && { depth: Number(tag[1]) });
      // Inline wrappers dissolve into their parts. Others have loose words made into paragraphs,
      // and the rows of a `tbody` pass through unchanged.
      return /^(?:inline|contents)/.test(getComputedStyle(element).display) ? parts : asBlocks(parts);
    }
  }
}
