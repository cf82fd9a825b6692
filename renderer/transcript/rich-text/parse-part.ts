import type { BlockContent, Paragraph, TableRow } from "mdast";
import { fromMarkdown, type Options } from "mdast-util-from-markdown";
import { gfmAutolinkLiteralFromMarkdown } from "mdast-util-gfm-autolink-literal";
import { gfmFootnoteFromMarkdown } from "mdast-util-gfm-footnote";
import { gfmStrikethroughFromMarkdown } from "mdast-util-gfm-strikethrough";
import { gfmAutolinkLiteral } from "micromark-extension-gfm-autolink-literal";
import { gfmFootnote } from "micromark-extension-gfm-footnote";
import { gfmStrikethrough } from "micromark-extension-gfm-strikethrough";
import { createLogger } from "@/packages/log/logger";
import type { Mention } from "@/renderer/chat/model/message";
import { markMentions } from "./mark-mentions";
import { normaliseBlocks } from "./normalise-blocks";
import { padBrackets, padIndents, padSource } from "./pad-source";
import { drawCost, PART_COST_LIMIT, parseCost } from "./parse-cost";

const log = createLogger("transcript");

/** What a part is decides which marks it can hold. */
export type PartKind = "message" | "document" | "line" | "unmarked";

export type ParsedPart = Readonly<{ nodes: readonly (BlockContent | TableRow)[]; cost: number }>;

const INLINE_SYNTAX = /[\\`*_~[<&|]|:\/\/|www\.|\S@/i;
const LINE_SYNTAX = /^[\s#>+=-]|^\d+[.)]|[ \t]$/m;

/** Parses one paragraph or cell. `definitions` are the lines from elsewhere that its references need. */
export function parsePart(
  source: string,
  kind: PartKind,
  definitions: readonly string[],
  mentions: readonly Mention[],
): ParsedPart {
  const literal = { nodes: [literalParagraph(source)], cost: 0 };
  const affordable = (nodes: readonly (BlockContent | TableRow)[], costSoFar: number) => {
    const cost = costSoFar + drawCost(nodes);
    return cost > PART_COST_LIMIT ? { ...literal, cost: costSoFar } : { nodes, cost };
  };

  const plain = readPlain(source, kind, mentions);
  if (plain) return affordable([plain], 0);

  const borrowed = definitions.map((line) => `${line}\n\n`).join("");
  const whole = borrowed + padSource(PAD[kind]?.(source) ?? source);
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

const PAD: Partial<Record<PartKind, (source: string) => string>> = {
  message: padIndents,
  unmarked: (source) => padBrackets(padIndents(source)),
};

export function literalParagraph(value: string): Paragraph {
  return { type: "paragraph", children: [{ type: "text", value }] };
}

/** Most messages, items and cells hold no markdown at all, and need no parser. */
function readPlain(value: string, kind: PartKind, mentions: readonly Mention[]): Paragraph | undefined {
  if (INLINE_SYNTAX.test(value) || (kind !== "line" && LINE_SYNTAX.test(value))) return undefined;
  return { type: "paragraph", children: markMentions([{ type: "text", value }], mentions) };
}

// Blocks that hold others are cut apart before.
const CUT_BEFORE = ["blockQuote", "codeFenced", "list"];

const LEFT_OUT: Readonly<Record<PartKind, readonly string[]>> = {
  document: CUT_BEFORE,
  // An underline would turn a paragraph that is already being read into a heading.
  message: [...CUT_BEFORE, "setextUnderline"],
  line: [...CUT_BEFORE, "setextUnderline", "headingAtx", "thematicBreak"],
  // All but bare addresses.
  unmarked: [
    ...CUT_BEFORE,
    ...["setextUnderline", "headingAtx", "thematicBreak", "codeIndented", "definition"],
    ...["attention", "autolink", "characterEscape", "characterReference", "codeText", "hardBreakEscape"],
    ...["labelStartImage", "labelStartLink", "labelEnd"],
  ],
};

/** An escape or an entity can stand for any of its characters. */
const MAY_HOLD_ADDRESS = /:\/\/|www|[@&\\]/i;

/** HTML is no syntax here, so it stays the text that it was written as. */
function optionsFor(source: string, kind: PartKind): Options {
  // Setting up the search for bare addresses takes as long as reading a short paragraph.
  const findsAddresses = MAY_HOLD_ADDRESS.test(source);
  const hasMarks = kind !== "unmarked";
  return {
    extensions: [
      findsAddresses ? gfmAutolinkLiteral() : {},
      hasMarks ? gfmFootnote() : {},
      hasMarks ? gfmStrikethrough({ singleTilde: false }) : {},
      { disable: { null: ["htmlFlow", "htmlText", ...LEFT_OUT[kind]] } },
    ],
    mdastExtensions: [
      findsAddresses ? gfmAutolinkLiteralFromMarkdown() : {},
      gfmFootnoteFromMarkdown(),
      gfmStrikethroughFromMarkdown(),
    ],
  };
}
