/*
 * Turns what a tool gave, or why it gave nothing, into the answers that cross the bridge, and
 * reads a tool's data for programs. Sizes are counted in bytes of JSON: structured data is taken
 * first, whole or not at all, and the texts share the room it leaves.
 */
import { MCP_RESULT_LIMIT, type McpCallResult } from "@/packages/desktop-contract/local-tool-servers";
import { parseJson } from "@/src/main/files/parse-json";
import { wellFormed } from "@/src/main/sources/well-formed";
import { cutText } from "./cut-text";
import type { McpArguments, McpOutcome, McpToolResult } from "./records";

export type RanAnswer = Extract<McpCallResult, { kind: "ran" }>;
export type UnsupportedAnswer = Extract<McpCallResult, { kind: "unsupported" }>;

const STRUCTURED_LIMIT = MCP_RESULT_LIMIT / 2;
/** For the answer's own fields. */
const ENVELOPE = 1000;
const MAX_BLOCKS = 100;
const MIN_BLOCK_ROOM = 64;
const BLOCK_OVERHEAD = 32;
const ERROR_LENGTH = 2000;

/** A tool's result as it crosses the bridge: its texts and its structured part, cut to the service's limits. */
export function answerOf({ content: blocks, structuredContent, isError }: McpToolResult): RanAnswer {
  // Absent data counts as null, which fits, so it doesn't mark the answer as truncated.
  const fits = jsonSize(structuredContent ?? null) <= STRUCTURED_LIMIT;
  const structured = structuredContent && fits ? wellFormed(structuredContent) : null;
  const content: RanAnswer["content"][number][] = [];
  let truncated = !fits;
  let room = MCP_RESULT_LIMIT - ENVELOPE - jsonSize(structured);
  for (const { type, text: given } of blocks) {
    if (
      type !== "text" ||
      typeof given !== "string" ||
      content.length === MAX_BLOCKS ||
      room < MIN_BLOCK_ROOM
    ) {
      // Goes on instead of stopping, because a text may follow a picture. Once the room or the
      // number of blocks is used up, the rest is skipped as well.
      truncated = true;
      continue;
    }
    const text = fitText(given.toWellFormed(), room);
    // Replacing half a character keeps the length, so a shorter text can only come from the cut.
    if (text.length < given.length) truncated = true;
    content.push({ type: "text", text });
    // The size already has the quotes and escapes of the text. The overhead covers the 23 bytes of
    // the object around it and a comma.
    room -= jsonSize(text) + BLOCK_OVERHEAD;
  }
  return { kind: "ran", isError: isError === true, content, structured, truncated };
}

export function errorAnswer(message: string): RanAnswer {
  const text = cutText(message.toWellFormed(), ERROR_LENGTH);
  return {
    kind: "ran",
    isError: true,
    content: [{ type: "text", text }],
    structured: null,
    truncated: false,
  };
}

export function unsupported(reason: UnsupportedAnswer["reason"]): UnsupportedAnswer {
  return { kind: "unsupported", reason };
}

/** What a tool answered for programs to read: many give it only as text. */
export function dataOf(outcome: McpOutcome): McpArguments | undefined {
  if (outcome.kind !== "ran") return undefined;
  const { structuredContent, content } = outcome.result;
  if (structuredContent) return structuredContent;
  const text = content.find(({ type }) => type === "text")?.text;
  const value = parseJson(String(text));
  // A text that holds a list, a number or null is no record, and gives undefined.
  return isRecord(value) ? value : undefined;
}

export function isRecord(value: unknown): value is McpArguments {
  return typeof value === "object" && value !== null && !Array.isArray(value);
}

function fitText(whole: string, room: number): string {
  let text = whole;
  // Shortens by the share that fits, less 16 for slack. A text of 1,000 plain letters takes 1,002
  // bytes; for a room of 500 it is cut to 499 - 16 = 483 letters, or 485 bytes. Characters of
  // uneven size can need more rounds.
  for (let size = jsonSize(text); size > room; size = jsonSize(text)) {
    text = cutText(text, Math.max(0, Math.floor((text.length * room) / size) - 16));
  }
  return text;
}

/** In bytes, as JSON. */
function jsonSize(value: unknown): number {
  // Undefined has no JSON, and Buffer.byteLength would throw on it, so callers pass null instead.
  return Buffer.byteLength(JSON.stringify(value));
}
