import type { AlignType } from "mdast";

/** A block, as the lines that it was written in. Its parts can be read each by itself. */
export type SourceBlock =
  /** A paragraph, a heading, a rule or definitions. */
  | { kind: "flow"; parts: [string] }
  /** Only the marks within its lines count. */
  | { kind: "plain"; parts: string[] }
  /** Holds blocks of its own. */
  | { kind: "quote"; parts: [string] }
  /** A part is an item, which holds blocks of its own. */
  | { kind: "list"; parts: string[]; bullet: string }
  /** A part is a row. */
  | { kind: "table"; parts: string[]; align: AlignType[] }
  | { kind: "code"; parts: [string]; language: string | undefined };

/** With the number of its first line. */
type PlacedBlock = SourceBlock & Readonly<{ line: number }>;

export type SourcePlace = Readonly<{
  isDocument?: boolean;
  /**
   * Its lines may be wrapped, and so one without a sign goes on with the quote or the item before it. People who write a
   * message answer there.
   */
  isWrapped?: boolean;
  /** What an item holds is often indented further than it should be, and that never means code. */
  isInItem?: boolean;
}>;

const FENCE = /^(`{3,}(?![^`]*`)|~{3,}(?![^~]*~))[ \t]*(\S*)(.*)/;
const LANGUAGE = /^[\w#+.:=,{}/-]*$/;
const HOW_TO_SHOW = /^[ \t]*(?:$|[{:]|[\w-]+=)/;
const ITEM = /^(?:([-+*])|(\d{1,9})([.)]))(?:[ \t]+|$)/;
const ITEM_SIGNS = /^(?:(?:[-+*]|\d{1,9}[.)])[ \t]+)*/;
const HEADING = /^#{1,6}(?:[ \t]|$)/;
const CODE_INDENT = 4;

/**
 * Cuts markdown where nothing before can change what follows. The parser takes some milliseconds a kilobyte, and
 * far longer on long blocks: in parts, a growing text costs only its last one, and a hostile part harms no other.
 */
export function splitBlocks(
  text: string,
  { isDocument, isWrapped, isInItem }: SourcePlace = {},
): PlacedBlock[] {
  const lines = text.split("\n");
  const blocks: PlacedBlock[] = [];
  /** The block that the next line may continue. */
  let open: SourceBlock | undefined;
  let openIndent = 0;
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
    const extend = ({ kind, parts }: SourceBlock) => {
      // An item's second line is often indented further, which only says something in code.
      if (isInItem && at === 1 && !/[\w)]:$/.test(lines[0] ?? "")) openIndent = indent;
      const added = kind === "flow" ? withoutIndent(line, openIndent) : line;
      parts[parts.length - 1] += "\n".repeat(gap + 1) + added;
    };
    /** What is in a fence belongs to the item, also where the code or its end stands in less far. */
    const addCode = ({ parts }: SourceBlock) => {
      const [, fence] = isDocument ? [] : (FENCE.exec(content.replace(ITEM_SIGNS, "")) ?? []);
      if (!fence) return;
      const [before] = /^[ \t]*(?=\S)/.exec(lines[at + 1] ?? "") ?? [];
      const codeIndent = widthOf(line.slice(0, line.indexOf(fence)));
      const missing = before === undefined ? 0 : Math.max(0, codeIndent - widthOf(before));
      while (++at < lines.length) {
        parts[parts.length - 1] += `\n${" ".repeat(missing)}${lines[at]}`;
        if (closesFence(lines[at] ?? "", fence, true)) break;
      }
    };
    const begin = (block: SourceBlock) => {
      const placed = { ...block, line: first };
      blocks.push(placed);
      openIndent = indent;
      return placed;
    };

    if (open?.kind === "list" && indent >= (isInItem ? itemIndent : Math.min(itemIndent, CODE_INDENT))) {
      extend(open);
      addCode(open);
      continue;
    }
    const paragraph = gap === 0 && open?.kind === "flow" ? open : undefined;
    // Code without a fence is a paragraph that goes on beyond its empty lines, and its comments are no headings.
    const isInCode =
      !isDocument &&
      open?.kind === "flow" &&
      indent > openIndent + 1 &&
      (gap === 0 || /^[ \t]/.test(lines[at - gap - 1] ?? ""));
    if (indent >= CODE_INDENT && !isInItem) {
      if (open && (paragraph || isInCode || isNote(open))) {
        extend(open);
        continue;
      }
      while (/^(?: {4}| {0,3}\t|[ \t]*$)/.test(lines[at + 1] ?? "end")) at++;
      const code = lines.slice(first, at + 1).map((each) => withoutIndent(each, CODE_INDENT));
      begin({ kind: "code", parts: [code.join("\n").trimEnd()], language: undefined });
      open = undefined;
      continue;
    }

    const [, fence, language = "", details = ""] = FENCE.exec(content) ?? [];
    if (fence) {
      const code: string[] = [];
      while (++at < lines.length && !closesFence(lines[at] ?? "", fence, isInItem)) {
        code.push(withoutIndent(lines[at] ?? "", indent));
      }
      // Anything but a language and how to show it is the code's first line.
      const isCode = code.length === 0 || !LANGUAGE.test(language) || !HOW_TO_SHOW.test(details);
      if (isCode && language) code.unshift(language + details);
      begin({ kind: "code", parts: [code.join("\n")], language: (!isCode && language) || undefined });
      open = undefined;
      continue;
    }
    if ((HEADING.test(content) && !isInCode) || isRule(content)) {
      // In a document, dashes under a paragraph make it a heading.
      if (paragraph && content.startsWith("-")) extend(paragraph);
      else begin({ kind: "flow", parts: [content] });
      open = undefined;
      continue;
    }

    const [marker, sign, number = "1", delimiter = ""] = ITEM.exec(content) ?? [];
    const bullet = sign ?? delimiter;
    const before = blocks.at(-2);
    // A paragraph can begin a line with a number, but hardly between two items.
    const isNext = number === "1" || (!isWrapped && before?.kind === "list" && before.bullet === bullet);
    if (marker && (!paragraph || (isNext && marker !== content))) {
      if (open?.kind === "list" && open.bullet === bullet) open.parts.push(line);
      else open = begin({ kind: "list", parts: [line], bullet });
      itemIndent = itemIndentOf(line);
      addCode(open);
      continue;
    }

    const isQuote = content.startsWith(">");
    if (!isQuote && gap === 0 && open?.kind === "table") {
      if (isWrapped || content.includes("|")) {
        open.parts.push(content);
        continue;
      }
      open = undefined;
    }
    const align = isQuote ? undefined : alignmentsOf(lines[at + 1] ?? "");
    if (align && align.length === cellsOf(content).length) {
      open = begin({ kind: "table", parts: [content], align });
      at++;
      continue;
    }
    let goesOn = isInCode && !isQuote;
    if (open && gap === 0) {
      if (isQuote || open.kind === "flow") goesOn = open.kind === (isQuote ? "quote" : "flow");
      else goesOn = isWrapped ? isText(lines[at - 1] ?? "") : open.kind === "list" && indent > 0;
    }
    if (open && goesOn) extend(open);
    else open = begin({ kind: isQuote ? "quote" : "flow", parts: [content] });
  }
  return blocks;
}

/** What a footnote holds stands in under its sign. */
export function isNote({ kind, parts }: SourceBlock): boolean {
  return kind === "flow" && parts[0].startsWith("[^");
}

export function quoteContent(source: string): string {
  return source.replace(/^[ \t]*>[ \t]?/gm, "");
}

export function itemContent(source: string): string {
  const [first = "", ...rest] = source.split("\n");
  const indent = itemIndentOf(first);
  return [first.replace(MARKER, ""), ...rest.map((line) => withoutIndent(line, indent))].join("\n");
}

const MARKER = /^[ \t]*\S+[ \t]*/;

function itemIndentOf(line: string): number {
  const marker = MARKER.exec(line)?.[0] ?? "";
  const afterMarker = widthOf(marker.trimEnd()) + 1;
  const contentStart = widthOf(marker);
  return marker === line || contentStart - afterMarker >= CODE_INDENT ? afterMarker : contentStart;
}

/** Whether a line of a quote or an item can be that of a paragraph. */
function isText(line: string): boolean {
  const content = line.replace(/^(?:[ \t]*(?:>|(?:[-+*]|\d{1,9}[.)])(?=[ \t]|$)))*[ \t]*/, "");
  return (
    content !== "" && !HEADING.test(content) && !isRule(content) && !/^(?:```|~~~|\|.*\|\s*$)/.test(content)
  );
}

/** The sources of a table row's cells. If there are more than `columns`, the last one has the rest. */
export function cellsOf(row: string, columns?: number): string[] {
  const cells = splitRow(row.replace(CODE, (code) => code.replace(BAR, "\\|")));
  if (columns === undefined || cells.length <= columns) return cells;
  const rest = cells.splice(columns - 1);
  const written = rest.slice(0, rest.findLastIndex(Boolean) + 1);
  return [...cells, written.join(" | ").replaceAll(" |  | ", " || ")];
}

const BAR = /(?<!\\)\|/g;
const CODE = /(?<!`)(`+)(?!`)[^`]+\1(?!`)/g;

function splitRow(row: string): string[] {
  const cells = row.trim().split(BAR);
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

function closesFence(line: string, fence: string, isInItem = false): boolean {
  const [, before = "", marks = ""] = /^([ \t]*)(`+|~+)[ \t]*$/.exec(line) ?? [];
  return marks.startsWith(fence) && (isInItem || widthOf(before) < CODE_INDENT);
}

function withoutIndent(line: string, indent: number): string {
  let width = 0;
  let at = 0;
  for (; width < indent && /[ \t]/.test(line.charAt(at)); at++) width = widthOf(line.slice(0, at + 1));
  return " ".repeat(Math.max(0, width - indent)) + line.slice(at);
}

function widthOf(prefix: string): number {
  let width = 0;
  for (const character of prefix) width += character === "\t" ? CODE_INDENT - (width % CODE_INDENT) : 1;
  return width;
}
