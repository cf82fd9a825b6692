import { use, useMemo, useState } from "react";
import type { Mention } from "@/renderer/chat/model/message";
import { createMarkdownParser, type ParsedText, sourceBlocksOf } from "./parse-markdown";
import { repairTail } from "./repair-tail";
import { TextParseCacheContext } from "./text-parse-cache";
import { type SectionRange, textSections } from "./text-sections";
import { useUndrawnMiddle } from "./use-undrawn-middle";

/** The tree may lack the `undrawn` sections. */
type DrawnText = ParsedText & Readonly<{ undrawn: SectionRange | undefined }>;

/**
 * A message's tree. One parser of its own follows the text to its end, so settling reads only the last words, and
 * what is drawn stays.
 */
export function useParsedText(text: string, isPartial: boolean, mentions: readonly Mention[]): DrawnText {
  const { settled } = use(TextParseCacheContext);
  const [parser] = useState(createMarkdownParser);
  const source = useMemo(() => (isPartial ? repairTail(text) : text), [text, isPartial]);
  const undrawn = useUndrawnMiddle(() => textSections(sourceBlocksOf(source)));
  const parsed = useMemo(
    () =>
      isPartial || (undrawn && !settled.has(source, mentions))
        ? parser(source, { mentions, isGrowing: isPartial, skips: undrawn })
        : settled.parse(source, mentions, parser),
    [source, isPartial, undrawn, mentions, parser, settled],
  );
  return { ...parsed, undrawn };
}
