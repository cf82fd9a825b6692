import type { BlockContent, ListItem, Root, RootContent, TableCell } from "mdast";
import type { Mention } from "@/renderer/chat/model/message";
import { createGrowingBlocks } from "./growing-blocks";
import { type LinkDefinitions, linkDefinitions } from "./link-definitions";
import { itemData } from "./list-numbers";
import { CELL_COST, drawCost, PART_COST, parseCost, TEXT_COST_LIMIT } from "./parse-cost";
import { literalParagraph, type ParsedPart, parsePart } from "./parse-part";
import {
  cellsOf,
  isNote,
  itemContent,
  quoteContent,
  type SourceBlock,
  type SourcePlace,
  splitBlocks,
} from "./split-blocks";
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
  /** The assistant's. */
  isAnswer?: boolean;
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

  return (
    text,
    { mentions = [], isDocument = false, isGrowing = false, isAnswer = isGrowing, skips } = {},
  ) => {
    const isWrapped = isDocument || isAnswer;
    const key = `${isDocument}${isWrapped}${mentionKey(mentions)}`;
    const earlier = key === knownFor ? known : [];
    const blocks = isGrowing
      ? growingBlocksOf(withPlainLineBreaks(text))
      : sourceBlocksOf(text, { isDocument, isWrapped });
    const definitions = linkDefinitions(blocks, { isGrowing, isWrapped });
    const reading: Reading = {
      mentions,
      isDocument,
      isWrapped,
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

export function sourceBlocksOf(text: string, place: SourcePlace): SourceBlock[] {
  const source = withPlainLineBreaks(text.trimEnd());
  if (ONLY_MARKS.test(source)) return [{ kind: "plain", parts: [source] }];
  return splitBlocks(source, place).map((block) =>
    isSaid(block) ? { kind: "plain", parts: block.parts } : block,
  );
}

/** A row of stars is a rule between two texts, but by itself is what was said. */
const ONLY_MARKS = /^[-*_#`~\s]+$/;
/** "- 3 °C", "+ 49 30 1234" or "> 100 €", and "+" or "2)" as an answer. */
const LONE_LINE = /^\s*(?:[-+*>]\s?[$€£¥]?\d[\d ,.:/()-]*\S{0,3}|[-+*#>]|\d+[.)])$/;
/** ">=" or ">_<". */
const SIGN = /^>[=:;.<_]/;

/** Whether the sign that a block begins with belongs to what was said, and would be lost in a list or a quote. */
function isSaid({ kind, parts }: SourceBlock): boolean {
  if (kind === "flow" || kind === "quote") return LONE_LINE.test(parts[0]) || SIGN.test(parts[0]);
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
  readonly isWrapped: boolean;
  readonly isInItem?: boolean;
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
  nodes: readonly BlockContent[];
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
  const literal = { nodes: [literalParagraph(source)], cost: 0 };
  switch (block.kind) {
    case "code": {
      const nodes = [{ type: "code" as const, lang: block.language, value: source }];
      return { nodes, cost: drawCost(nodes) };
    }
    case "table":
      return readRow(source, block.align.length, reading);
    case "list":
      return parseCost(source) === undefined ? literal : readItem(source, reading);
    case "quote": {
      if (parseCost(source) === undefined) return literal;
      const { children, cost } = readInside(splitBlocks(quoteContent(source), reading), reading);
      return { nodes: [{ type: "blockquote", children }], cost };
    }
    case "plain":
      return parsePart(source, "line", definitions.neededBy(source), mentions);
    case "flow":
      return parsePart(
        source,
        isDocument || isNote(block) ? "document" : "message",
        definitions.neededBy(source),
        mentions,
      );
  }
}

const TASK = /^\[([ \txX])\]\s+(\S[\s\S]*)$/;

function readItem(source: string, reading: Reading): ParsedPart {
  const inItem = { ...reading, isInItem: true };
  const blocks: SourceBlock[] = splitBlocks(itemContent(source), inItem);
  const [first] = blocks;
  const [, box, task] = TASK.exec(first?.kind === "flow" ? first.parts[0] : "") ?? [];
  if (task) blocks[0] = { kind: "plain", parts: [task] };
  const { children, cost } = readInside(blocks, inItem);
  const data = itemData(source);
  const item: ListItem = { type: "listItem", checked: box ? /x/i.test(box) : null, data, children };
  return { nodes: [{ type: "list", ordered: !!data, start: data?.number, children: [item] }], cost };
}

function readInside(blocks: readonly SourceBlock[], reading: Reading) {
  const inside = { ...reading };
  const children = blocks.flatMap((block) => readBlock(block, undefined, inside).nodes);
  // The first block is drawn as one with what it stands in.
  return { children, cost: Math.max(0, reading.costLeft - inside.costLeft - PART_COST) };
}

const MAX_COLUMNS = 64;

function readRow(source: string, columns: number, { mentions, definitions, costLeft }: Reading): ParsedPart {
  if (columns > MAX_COLUMNS) return { nodes: [literalParagraph(source)], cost: 0 };
  const sources = cellsOf(source, columns);
  let cost = columns * CELL_COST;
  const children = Array.from({ length: columns }, (_, column): TableCell => {
    const cell = sources[column] ?? "";
    const parsed =
      cost < costLeft ? parsePart(cell, "line", definitions.neededBy(cell), mentions) : undefined;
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
function joinParts(block: SourceBlock, parts: readonly ParsedPart[]): BlockContent[] {
  const joined: BlockContent[] = [];
  for (const node of parts.flatMap((part) => part.nodes)) {
    const last = joined.at(-1);
    if (node.type === "tableRow") {
      if (last?.type === "table") last.children.push(node);
      else joined.push({ type: "table", align: block.kind === "table" ? block.align : [], children: [node] });
    } else if (block.kind === "list" && node.type === "list") {
      if (last?.type === "list") last.children.push(...node.children);
      else joined.push({ ...node, children: [...node.children] });
    } else {
      joined.push(node);
    }
  }
  return joined;
}

function isWide(node: RootContent): boolean {
  if (node.type === "code" || node.type === "table") return true;
  const holdsBlocks = node.type === "list" || node.type === "listItem" || node.type === "blockquote";
  return holdsBlocks && node.children.some(isWide);
}
