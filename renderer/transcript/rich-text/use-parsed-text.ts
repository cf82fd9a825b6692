import { use, useMemo, useState } from "react";
import type { Mention } from "@/renderer/chat/model/message";
import { createMarkdownParser, type ParsedText, sourceBlocksOf } from "./parse-markdown";
import { parsePlainText } from "./parse-plain-text";
import { TextParseCacheContext } from "./text-parse-cache";
import { type SectionRange, textSections } from "./text-sections";
import { useUndrawnMiddle } from "./use-undrawn-middle";

/** The tree may lack the `undrawn` sections. */
type DrawnText = ParsedText & Readonly<{ undrawn: SectionRange | undefined }>;

/**
 * A message's tree. One parser of its own follows the text to its end, so settling reads only the last words, and
 * what is drawn stays.
 */
export function useParsedText(
  text: string,
  {
    isPartial,
    isAnswer,
    isPlain,
    mentions,
  }: Readonly<{ isPartial: boolean; isAnswer: boolean; isPlain: boolean; mentions: readonly Mention[] }>,
): DrawnText {
  const { settled } = use(TextParseCacheContext);
  const [parser] = useState(createMarkdownParser);
  const undrawn = useUndrawnMiddle(() =>
    isPlain ? [] : textSections(sourceBlocksOf(text, { isWrapped: isAnswer })),
  );
  const parsed = useMemo(() => {
    if (isPlain) return parsePlainText(text);
    return isPartial || (undrawn && !settled.has(text, mentions, isAnswer))
      ? parser(text, { mentions, isAnswer, isGrowing: isPartial, skips: undrawn })
      : settled.parse(text, mentions, isAnswer, parser);
  }, [text, isPartial, isAnswer, isPlain, undrawn, mentions, parser, settled]);
  return { ...parsed, undrawn };
}
