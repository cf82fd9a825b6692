import { isShownElement, linkTargetOf } from "./copied-elements";
import { joinAroundLinks, markdownLink } from "./markdown-link";

/** What no cell of figures or names holds. */
const PAGE_PARTS = "table, h1, h2, h3, h4, h5, h6, pre, blockquote, article, nav";
/** Spans let a few bytes ask for any number of cells. */
const MAX_COLUMNS = 100;
const MAX_CELLS = 100_000;
const MARK_OR_ADDRESS = /(https?:\/\/[^\s\\`*|[\]<>]+)|[\\`*_[\]<>|~]|&(?=#?\w+;)/gi;

/** Nothing for a table that only lays a page out, or whose single column reads as well without it. */
export function markdownTable(table: HTMLTableElement): string | undefined {
  if (/^(?:presentation|none)$/i.test(table.role ?? "") || table.querySelector(PAGE_PARTS)) return undefined;
  const rows = gridOf(table)?.filter((row) => row.some(Boolean)) ?? [];
  const columns = Array.from({ length: MAX_COLUMNS }, (_, column) => column).filter((column) =>
    rows.some((row) => row[column]),
  );
  if (columns.length < 2) return undefined;

  // Markdown has no table without a head, so the first row is it.
  const [head = [], ...rest] = rows.map((row) => columns.map((column) => row[column] ?? ""));
  return [head, columns.map(() => "---"), ...rest].map((cells) => `| ${cells.join(" | ")} |`).join("\n");
}

/** A cell that spans stands in its first place, so that the others stay under their headings. */
function gridOf(table: HTMLTableElement): string[][] | undefined {
  const grid: string[][] = [];
  /** By column, the first row that no cell from above reaches. */
  const freeFrom: number[] = [];
  for (const row of [...table.rows].filter(isShownElement)) {
    const texts: string[] = [];
    let column = 0;
    for (const cell of [...row.cells].filter(isShownElement)) {
      while ((freeFrom[column] ?? 0) > grid.length) column++;
      if (column >= MAX_COLUMNS) return undefined;
      texts[column] = inlineTextOf(cell).replace(/\s+/g, " ").trim();
      const end = Math.min(column + cell.colSpan, MAX_COLUMNS);
      while (column < end) freeFrom[column++] = grid.length + cell.rowSpan;
    }
    grid.push(texts);
    if (grid.length * freeFrom.length > MAX_CELLS) return undefined;
  }
  return grid;
}

function inlineTextOf(node: Node, isInLink = false): string {
  if (node instanceof Text) return isInLink ? node.data : escapeMarks(node.data);
  if (!isShownElement(node)) return "";
  const target = isInLink ? undefined : linkTargetOf(node);
  const text = joinAroundLinks(
    [...node.childNodes].map((child) => inlineTextOf(child, isInLink || !!target)),
  );
  if (target && text.trim() !== "")
    return markdownLink(text.trim(), target.replaceAll("|", "%7C")).replaceAll("|", "\\|");
  return /^(?:BR|P|DIV|LI)$/.test(node.tagName) ? ` ${text} ` : text;
}

/** An address is left alone: it becomes a link as it stands, and a backslash would be a part of it. */
function escapeMarks(text: string): string {
  return text.replace(MARK_OR_ADDRESS, (mark, address?: string) => address ?? `\\${mark}`);
}
