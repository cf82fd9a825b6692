import type { AlignType } from "mdast";

/** A top-level block, as the lines that it was written in. Its parts can be parsed each by itself. */
export type SourceBlock =
  | { kind: "flow"; parts: [string] }
  /** Only the marks within its lines count. */
  | { kind: "plain"; parts: string[] }
  /** A part is an item. */
  | { kind: "list"; parts: string[]; bullet: string }
  /** A part is a row. */
  | { kind: "table"; parts: string[]; align: AlignType[] }
  | { kind: "code"; parts: [string]; language: string | undefined };

/** With the number of its first line. */
type PlacedBlock = SourceBlock & Readonly<{ line: number }>;

const FENCE = /^(`{3,}(?![^`]*`)|~{3,}(?![^~]*~))[ \t]*(\S*)(.*)/;
const ITEM = /^(?:([-+*])|(\d{1,9})([.)]))(?:[ \t]+|$)/;
const HEADING = /^#{1,6}(?:[ \t]|$)/;
const CODE_INDENT = 4;

/**
 * Cuts markdown where nothing before can change what follows. The parser takes some milliseconds a kilobyte, and
 * far longer on long blocks: in parts, a growing text costs only its last one, and a hostile part harms no other.
 */
export function splitBlocks(text: string): PlacedBlock[] {
  const lines = text.split("\n");
  const blocks: PlacedBlock[] = [];
  /** The block that the next line may continue. */
  let open: SourceBlock | undefined;
  let itemIndent = 0;
  let blankLines = 0;

  for (let at = 0; at < lines.length; at++) {
    const first = at;
    const line = lines[at] ?? "";
    const start = line.search(/[^ \t]/);
    if (start < 0) {
      blankLines++;
      continue;
    }
    const gap = blankLines;
    blankLines = 0;
    const content = line.slice(start);
    const indent = widthOf(line.slice(0, start));
    const extend = ({ parts }: SourceBlock) => {
      parts[parts.length - 1] += "\n".repeat(gap + 1) + line;
    };
    const begin = (block: SourceBlock) => {
      const placed = { ...block, line: first };
      blocks.push(placed);
      return placed;
    };

    if (open?.kind === "list" && indent >= itemIndent) {
      extend(open);
      continue;
    }
    if (indent >= CODE_INDENT) {
      if (open && open.kind !== "table") extend(open);
      else open = begin({ kind: "flow", parts: [line] });
      continue;
    }

    const flow = gap === 0 && open?.kind === "flow" ? open : undefined;
    const [, fence, language = "", details = ""] = FENCE.exec(content) ?? [];
    if (fence) {
      // More than a language is the code's first line, unless it says how to show it.
      const isCode = details.trim() !== "" && !/[={:]/.test(details);
      const code = isCode ? [language + details] : [];
      while (++at < lines.length && !closesFence(lines[at] ?? "", fence)) {
        code.push(withoutIndent(lines[at] ?? "", indent));
      }
      begin({ kind: "code", parts: [code.join("\n")], language: (!isCode && language) || undefined });
      open = undefined;
      continue;
    }
    if (HEADING.test(content) || isRule(content)) {
      // In a document, dashes under a paragraph make it a heading.
      if (flow && content.startsWith("-")) extend(flow);
      else begin({ kind: "flow", parts: [line] });
      open = undefined;
      continue;
    }

    const [marker, sign, number = "1", delimiter = ""] = ITEM.exec(content) ?? [];
    const isInParagraph = flow && !flow.parts[0].startsWith(">");
    if (marker && (!isInParagraph || (number === "1" && marker !== content))) {
      const bullet = sign ?? delimiter;
      if (open?.kind === "list" && open.bullet === bullet) open.parts.push(line);
      else open = begin({ kind: "list", parts: [line], bullet });
      const markerEnd = indent + marker.trimEnd().length;
      const contentStart = widthOf(line.slice(0, start) + marker);
      itemIndent =
        marker === content || contentStart - markerEnd > CODE_INDENT ? markerEnd + 1 : contentStart;
      continue;
    }

    const isQuote = content.startsWith(">");
    if (!isQuote && gap === 0 && open?.kind === "table") {
      open.parts.push(content);
      continue;
    }
    const align = isQuote ? undefined : alignmentsOf(lines[at + 1] ?? "");
    if (align && align.length === cellsOf(content).length) {
      open = begin({ kind: "table", parts: [content], align });
      at++;
    } else if (isQuote ? flow && !isInParagraph : open && gap === 0) {
      if (open) extend(open);
    } else {
      open = begin({ kind: "flow", parts: [content] });
    }
  }
  return blocks;
}

/** The sources of a table row's cells. */
export function cellsOf(row: string): string[] {
  const cells = row.trim().split(/(?<!\\)\|/);
  if (cells[0] === "") cells.shift();
  if (cells.at(-1) === "") cells.pop();
  return cells.map((cell) => cell.trim().replaceAll("\\|", "|"));
}

/** The columns that a table's delimiter row declares. Nothing for any other line. */
export function alignmentsOf(line: string): AlignType[] | undefined {
  if (!/^[ \t|:-]+$/.test(line) || !line.includes("|")) return undefined;
  const cells = cellsOf(line);
  if (cells.length === 0 || !cells.every((cell) => /^:?-+:?$/.test(cell))) return undefined;
  return cells.map((cell) => {
    if (cell.endsWith(":")) return cell.startsWith(":") ? "center" : "right";
    return cell.startsWith(":") ? "left" : null;
  });
}

function isRule(content: string): boolean {
  return /^[-*_][-*_ \t]+$/.test(content) && /^(?:-{3,}|\*{3,}|_{3,})$/.test(content.replace(/[ \t]/g, ""));
}

function closesFence(line: string, fence: string): boolean {
  return /^ {0,3}(`+|~+)[ \t]*$/.exec(line)?.[1]?.startsWith(fence) ?? false;
}

function withoutIndent(line: string, indent: number): string {
  return indent === 0 ? line : line.slice(Math.min(indent, line.search(/[^ ]|$/)));
}

function widthOf(prefix: string): number {
  let width = 0;
  for (const character of prefix) width += character === "\t" ? CODE_INDENT - (width % CODE_INDENT) : 1;
  return width;
}
