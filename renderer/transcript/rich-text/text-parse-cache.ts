import { createContext } from "react";
import type { Mention } from "@/renderer/chat/model/message";
import {
  createDetectedRunsCache,
  type DetectedRunsCache,
} from "@/renderer/transcript/detection/detected-runs-cache";
import { type MarkdownParser, mentionKey, type ParsedText, parseMarkdown } from "./parse-markdown";

type SettledTextParser = Readonly<{
  /** A text that isn't cached goes through `parser`: one that has just streamed keeps its nodes that way. */
  parse(text: string, mentions?: readonly Mention[], isAnswer?: boolean, parser?: MarkdownParser): ParsedText;
  has(text: string, mentions: readonly Mention[], isAnswer: boolean): boolean;
  clear(): void;
}>;

export type TextParseCache = Readonly<{
  settled: SettledTextParser;
  detected: DetectedRunsCache;
  clear(): void;
}>;

/** In characters of text. */
export const SETTLED_TEXT_BUDGET = 500_000;

/** What is remembered of the texts that were drawn. An account has its own, and clears it when it ends. */
export function createTextParseCache(): TextParseCache {
  const settled = createSettledTextParser();
  const detected = createDetectedRunsCache();
  return {
    settled,
    detected,
    clear() {
      settled.clear();
      detected.clear();
    },
  };
}

export const TextParseCacheContext = createContext(createTextParseCache());

function createSettledTextParser(): SettledTextParser {
  // Least recently used first.
  const entries = new Map<string, Readonly<{ parsed: ParsedText; size: number }>>();
  let total = 0;

  return {
    parse(text, mentions = [], isAnswer = false, parser = parseMarkdown) {
      const key = keyOf(text, mentions, isAnswer);
      const known = entries.get(key);
      const entry = known ?? { parsed: parser(text, { mentions, isAnswer }), size: text.length };
      entries.delete(key);
      if (!known) total += entry.size;
      for (const [oldest, { size }] of entries) {
        if (total <= SETTLED_TEXT_BUDGET) break;
        entries.delete(oldest);
        total -= size;
      }
      entries.set(key, entry);
      return entry.parsed;
    },
    has: (text, mentions, isAnswer) => entries.has(keyOf(text, mentions, isAnswer)),
    clear() {
      entries.clear();
      total = 0;
    },
  };
}

function keyOf(text: string, mentions: readonly Mention[], isAnswer: boolean): string {
  return `${isAnswer}${mentionKey(text.includes("@") ? mentions : [])}\n${text}`;
}
