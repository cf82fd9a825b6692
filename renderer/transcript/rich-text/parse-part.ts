import type { Paragraph, RootContent } from "mdast";
import { fromMarkdown, type Options } from "mdast-util-from-markdown";
import { gfmAutolinkLiteralFromMarkdown } from "mdast-util-gfm-autolink-literal";
import { gfmFootnoteFromMarkdown } from "mdast-util-gfm-footnote";
import { gfmStrikethroughFromMarkdown } from "mdast-util-gfm-strikethrough";
import { gfmTableFromMarkdown } from "mdast-util-gfm-table";
import { gfmTaskListItemFromMarkdown } from "mdast-util-gfm-task-list-item";
import { gfmAutolinkLiteral } from "micromark-extension-gfm-autolink-literal";
import { gfmFootnote } from "micromark-extension-gfm-footnote";
import { gfmStrikethrough } from "micromark-extension-gfm-strikethrough";
import { gfmTable } from "micromark-extension-gfm-table";
import { gfmTaskListItem } from "micromark-extension-gfm-task-list-item";
import { createLogger } from "@/packages/log/logger";
import type { Mention } from "@/renderer/chat/model/message";
import { itemData } from "./list-numbers";
import { markMentions } from "./mark-mentions";
import { normaliseBlocks } from "./normalise-blocks";
import { padSource } from "./pad-source";
import { drawCost, PART_COST_LIMIT, parseCost } from "./parse-cost";

const log = createLogger("transcript");

/** Where a part stands decides which blocks it can hold. */
export type PartKind = "message" | "quote" | "document" | "item" | "cell";

export type ParsedPart = Readonly<{ nodes: readonly RootContent[]; cost: number }>;

const INLINE_SYNTAX = /[\\`*_~[<&|]|:\/\/|www\.|\S@/i;
const LINE_SYNTAX = /^[\s#>+=-]|^\d+[.)]|[ \t]$/m;
const SIMPLE_ITEM = /^(?:[-+*]|(\d{1,9})[.)]) (.+)$/;

/** Parses one paragraph, item or cell. `definitions` are the lines from elsewhere that its references need. */
export function parsePart(
  source: string,
  kind: PartKind,
  definitions: readonly string[],
  mentions: readonly Mention[],
): ParsedPart {
  const literal = { nodes: [literalParagraph(source)], cost: 0 };
  const affordable = (nodes: readonly RootContent[], costSoFar: number) => {
    const cost = costSoFar + drawCost(nodes);
    return cost > PART_COST_LIMIT ? { ...literal, cost: costSoFar } : { nodes, cost };
  };

  const plain = readPlain(source, kind, mentions);
  if (plain) return affordable([plain], 0);

  const borrowed = definitions.map((line) => `${line}\n\n`).join("");
  const whole = borrowed + padSource(source);
  const cost = parseCost(whole);
  if (cost === undefined) return literal;

  try {
    const { children } = fromMarkdown(whole, optionsFor(whole, kind));
    return affordable(normaliseBlocks(children, whole, borrowed.length, mentions), cost);
  } catch (error) {
    // The task list extension, for one, fails on a box in the line under an empty bullet.
    log.warning("A text could not be read as markdown", { error });
    return { ...literal, cost };
  }
}

export function literalParagraph(value: string): Paragraph {
  return { type: "paragraph", children: [{ type: "text", value }] };
}

/** Most messages, items and cells hold no markdown at all, and need no parser. */
function readPlain(source: string, kind: PartKind, mentions: readonly Mention[]): RootContent | undefined {
  const [, number, value] = kind === "item" ? (SIMPLE_ITEM.exec(source) ?? []) : [source, undefined, source];
  if (value === undefined || INLINE_SYNTAX.test(value)) return undefined;
  if (kind !== "cell" && LINE_SYNTAX.test(value)) return undefined;

  const paragraph: Paragraph = {
    type: "paragraph",
    children: markMentions([{ type: "text", value }], mentions),
  };
  if (kind !== "item") return paragraph;
  return {
    type: "list",
    ordered: number !== undefined,
    start: number === undefined ? null : Number(number),
    children: [{ type: "listItem", checked: null, data: itemData(source), children: [paragraph] }],
  };
}

const LEFT_OUT: Readonly<Record<PartKind, readonly string[]>> = {
  document: [],
  // An underline would turn a paragraph that is already being read into a heading.
  quote: ["setextUnderline"],
  // A block of code would be a part by itself, so this is a line like "~~~ Sale ~~~".
  message: ["setextUnderline", "codeFenced"],
  // Lists are often indented further than they should be, and that never means code.
  item: ["setextUnderline", "codeIndented"],
  cell: ["blockQuote", "codeFenced", "headingAtx", "list", "thematicBreak"],
};

/** An escape or an entity can stand for any of its characters. */
const MAY_HOLD_ADDRESS = /:\/\/|www|[@&\\]/i;

/** HTML is no syntax here, so it stays the text that it was written as. */
function optionsFor(source: string, kind: PartKind): Options {
  // Setting up the search for bare addresses takes as long as reading a short paragraph.
  const findsAddresses = MAY_HOLD_ADDRESS.test(source);
  return {
    extensions: [
      findsAddresses ? gfmAutolinkLiteral() : {},
      gfmFootnote(),
      gfmStrikethrough({ singleTilde: false }),
      gfmTable(),
      gfmTaskListItem(),
      { disable: { null: ["htmlFlow", "htmlText", ...LEFT_OUT[kind]] } },
    ],
    mdastExtensions: [
      findsAddresses ? gfmAutolinkLiteralFromMarkdown() : {},
      gfmFootnoteFromMarkdown(),
      gfmStrikethroughFromMarkdown(),
      gfmTableFromMarkdown(),
      gfmTaskListItemFromMarkdown(),
    ],
  };
}
