import type { Root, RootContent, TableCell, TableRow } from "mdast";
import type { Mention } from "@/renderer/chat/model/message";
import { createGrowingBlocks } from "./growing-blocks";
import { type LinkDefinitions, linkDefinitions } from "./link-definitions";
import { CELL_COST, drawCost, PART_COST, TEXT_COST_LIMIT } from "./parse-cost";
import { literalParagraph, type ParsedPart, parsePart } from "./parse-part";
import { cellsOf, type SourceBlock, splitBlocks } from "./split-blocks";
import { isInRange, type SectionRange, type TextSection, textSections } from "./text-sections";

/** The tree has no positions, and its nodes are shared between parses: never change one. */
export type ParsedText = Readonly<{
  root: Root;
  /** Over the root's children. */
  sections: readonly TextSection[];
  /** It holds code or a table. */
  spansFullWidth: boolean;
}>;

export type ParseOptions = Readonly<{
  mentions?: readonly Mention[];
  /** A file and not a message: it may have underlined headings. */
  isDocument?: boolean;
  /** More of it is to come, and what isn't decided yet is held back. */
  isGrowing?: boolean;
  /** These sections stay empty. */
  skips?: SectionRange;
}>;

export type MarkdownParser = (text: string, options?: ParseOptions) => ParsedText;

/** Never throws, and takes a bounded time: what would cost too much stays as it was written. */
export function parseMarkdown(text: string, options?: ParseOptions): ParsedText {
  return createMarkdownParser()(text, options);
}

/** A parser for versions of one text. Blocks, items and rows that stayed the same keep their nodes. */
export function createMarkdownParser(): MarkdownParser {
  const growingBlocksOf = createGrowingBlocks();
  let known: readonly ReadBlock[] = [];
  let knownFor = "";
  let knownDefinitions = "";

  return (text, { mentions = [], isDocument = false, isGrowing = false, skips } = {}) => {
    const key = `${isDocument}${mentionKey(mentions)}`;
    const earlier = key === knownFor ? known : [];
    const blocks = isGrowing ? growingBlocksOf(withPlainLineBreaks(text)) : sourceBlocksOf(text);
    const definitions = linkDefinitions(blocks, isGrowing);
    const reading: Reading = {
      mentions,
      isDocument,
      definitions,
      hasKnownDefinitions: definitions.key === knownDefinitions,
      costLeft: TEXT_COST_LIMIT,
      unread: [],
    };
    const read: ReadBlock[] = [];
    const children: RootContent[] = [];
    const sections = textSections(blocks).map(({ start, end, height }, index) => {
      const first = children.length;
      for (const block of blocks.slice(start, end)) {
        const next = isInRange(index, skips)
          ? skipBlock(block)
          : readBlock(block, earlier[read.length], reading);
        read.push(next);
        children.push(...next.nodes);
      }
      return { start: first, end: children.length, height };
    });
    known = read;
    knownFor = key;
    knownDefinitions = definitions.key;

    if (reading.unread.length > 0) children.push(literalParagraph(reading.unread.join("\n")));
    // Definitions alone would leave an empty bubble.
    if (children.length === 0 && blocks.length > 0 && !isGrowing)
      children.push(literalParagraph(text.trim()));
    const last = sections.at(-1);
    if (last) last.end = children.length;
    return {
      root: { type: "root", children },
      sections,
      spansFullWidth: known.some((block) => block.isWide),
    };
  };
}

export function sourceBlocksOf(text: string): SourceBlock[] {
  const source = withPlainLineBreaks(text.trimEnd());
  if (ONLY_MARKS.test(source)) return [{ kind: "plain", parts: [source] }];
  return splitBlocks(source).map((block) => (isSaid(block) ? { kind: "plain", parts: block.parts } : block));
}

/** A row of stars is a rule between two texts, but by itself is what was said. */
const ONLY_MARKS = /^[-*_#`~\s]+$/;
/** "- 3 °C", "+ 49 30 1234" or "> 100 €", and "+" or "2)" as an answer. */
const LONE_LINE = /^\s*(?:[-+*>]\s?[$€£¥]?\d[\d ,.:/()-]*\S{0,3}|[-+*#>]|\d+[.)])$/;
/** ">=" or ">_<". */
const SIGN = /^>[=:;.<_]/;

/** Whether the sign that a block begins with belongs to what was said, and would be lost in a list or a quote. */
function isSaid({ kind, parts }: SourceBlock): boolean {
  if (kind === "flow") return LONE_LINE.test(parts[0]) || SIGN.test(parts[0]);
  const isSum = parts.length === 1 || parts[0]?.trimStart().startsWith("+");
  return kind === "list" && isSum === true && parts.every((part) => LONE_LINE.test(part));
}

export function mentionKey(mentions: readonly Mention[]): string {
  return JSON.stringify(mentions.map(({ userId, username }) => [userId, username]));
}

function withPlainLineBreaks(text: string): string {
  return text.replace(/^\uFEFF/, "").replace(/\r\n?/g, "\n");
}

type Reading = {
  readonly mentions: readonly Mention[];
  readonly isDocument: boolean;
  readonly definitions: LinkDefinitions;
  readonly hasKnownDefinitions: boolean;
  costLeft: number;
  /** The sources that came after the limit of cost. */
  readonly unread: string[];
};

type ReadPart = ParsedPart & Readonly<{ source: string; definitions: string }>;

type ReadBlock = Readonly<{
  /** What it was read from. Nothing if it was skipped. */
  block?: SourceBlock;
  cost: number;
  /** What the block is, apart from its parts. */
  shape: string;
  parts: readonly ReadPart[];
  nodes: readonly RootContent[];
  isWide: boolean;
}>;

function skipBlock({ kind }: SourceBlock): ReadBlock {
  return { cost: 0, shape: "skipped", parts: [], nodes: [], isWide: kind === "code" || kind === "table" };
}

function readBlock(block: SourceBlock, earlier: ReadBlock | undefined, reading: Reading): ReadBlock {
  if (earlier?.block === block && reading.hasKnownDefinitions && earlier.cost < reading.costLeft) {
    reading.costLeft -= earlier.cost;
    return earlier;
  }
  const costBefore = reading.costLeft;
  const shape = shapeOf(block);
  const known = earlier?.shape === shape ? earlier : undefined;
  const parts: ReadPart[] = [];
  for (const source of block.parts) {
    if (reading.costLeft <= 0) {
      reading.unread.push(source);
      continue;
    }
    const definitions = block.kind === "code" ? "" : reading.definitions.neededBy(source).join("\n");
    const before = known?.parts[parts.length];
    const part =
      before?.source === source && before.definitions === definitions
        ? before
        : { ...readPart(block, source, reading), source, definitions };
    reading.costLeft -= PART_COST + part.cost;
    parts.push(part);
  }
  const cost = costBefore - reading.costLeft;
  if (known?.parts.length === parts.length && parts.every((part, index) => part === known.parts[index])) {
    return { ...known, block, cost };
  }
  const nodes = joinParts(block, parts);
  return { block, cost, shape, parts, nodes, isWide: nodes.some(isWide) };
}

function shapeOf(block: SourceBlock): string {
  if (block.kind === "table") return `table ${block.align.join()}`;
  return block.kind === "code" ? `code ${block.language ?? ""}` : block.kind;
}

function readPart(block: SourceBlock, source: string, reading: Reading): ParsedPart {
  const { mentions, isDocument, definitions } = reading;
  switch (block.kind) {
    case "code": {
      const nodes: RootContent[] = [{ type: "code", lang: block.language, value: source }];
      return { nodes, cost: drawCost(nodes) };
    }
    case "table":
      return readRow(source, block.align.length, reading);
    case "list":
      return parsePart(source, "item", definitions.neededBy(source), mentions);
    case "plain":
      return parsePart(source, "cell", definitions.neededBy(source), mentions);
    case "flow": {
      const kind = source.startsWith(">") ? "quote" : "message";
      return parsePart(source, isDocument ? "document" : kind, definitions.neededBy(source), mentions);
    }
  }
}

const MAX_COLUMNS = 64;

function readRow(source: string, columns: number, { mentions, definitions, costLeft }: Reading): ParsedPart {
  if (columns > MAX_COLUMNS) return { nodes: [literalParagraph(source)], cost: 0 };
  const sources = cellsOf(source);
  let cost = columns * CELL_COST;
  const children = Array.from({ length: columns }, (_, column): TableCell => {
    const cell = sources[column] ?? "";
    const parsed =
      cost < costLeft ? parsePart(cell, "cell", definitions.neededBy(cell), mentions) : undefined;
    cost += parsed?.cost ?? 0;
    const content = parsed?.nodes[0];
    return {
      type: "tableCell",
      children: (content?.type === "paragraph" ? content : literalParagraph(cell)).children,
    };
  });
  return { nodes: [{ type: "tableRow", children }], cost };
}

/** Rows become one table, and lists of one item one list. */
function joinParts(block: SourceBlock, parts: readonly ParsedPart[]): RootContent[] {
  const nodes = parts.flatMap((part) => part.nodes);
  if (block.kind === "table" && nodes.length > 0 && nodes.every(isRow)) {
    return [{ type: "table", align: block.align, children: nodes }];
  }
  if (block.kind !== "list") return nodes;

  const joined: RootContent[] = [];
  for (const node of nodes) {
    const last = joined.at(-1);
    if (node.type !== "list") joined.push(node);
    else if (last?.type === "list" && last.ordered === node.ordered) last.children.push(...node.children);
    else joined.push({ ...node, children: [...node.children] });
  }
  return joined;
}

function isRow(node: RootContent): node is TableRow {
  return node.type === "tableRow";
}

function isWide(node: RootContent): boolean {
  if (node.type === "code" || node.type === "table") return true;
  const holdsBlocks = node.type === "list" || node.type === "listItem" || node.type === "blockquote";
  return holdsBlocks && node.children.some(isWide);
}
