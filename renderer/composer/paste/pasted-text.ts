import type { PastedText } from "@/renderer/chat/model/draft";

/** About two pages. Up to here a text is still something to read and change in the field. */
const LONG_TEXT_CHARACTERS = 4000;
/** The service's limit, which the text of the notice names too. */
const MAX_CHARACTERS = 2_000_000;
const PREVIEW_CHARACTERS = 200;

/** Whether a text from outside becomes a card rather than a part of the field's text. */
export function isLongText(text: string): boolean {
  return text.trim().length >= LONG_TEXT_CHARACTERS;
}

/** Nothing when the text is too long even for a card. */
export function pastedTextForLongText(text: string): PastedText | undefined {
  if (text.length > MAX_CHARACTERS) return undefined;
  return {
    id: crypto.randomUUID(),
    text,
    preview: firstWords(text, PREVIEW_CHARACTERS),
    wordCount: countWords(text),
  };
}

/** The start of a text on one line. It never ends in half a character. */
export function firstWords(text: string, characters: number): string {
  const start = text.trimStart().slice(0, 2 * characters);
  return [...start].slice(0, characters).join("").replace(/\s+/g, " ").trimEnd();
}

/** Chinese and Japanese leave no spaces, and are counted by the character. */
function countWords(text: string): number {
  const word = /[\u3040-\u30ff\u3400-\u9fff]|[^\s\u3000-\u30ff\u3400-\u9fff]+/g;
  let count = 0;
  while (word.test(text)) count++;
  // These have words without spaces. `Intl.Segmenter` finds them, but takes minutes for a long run.
  const unspaced = /[\p{Script=Thai}\p{Script=Lao}\p{Script=Khmer}\p{Script=Myanmar}]{2,500}/gu;
  const words = new Intl.Segmenter("th", { granularity: "word" });
  for (const [run] of text.matchAll(unspaced)) count += [...words.segment(run)].length - 1;
  return count;
}
