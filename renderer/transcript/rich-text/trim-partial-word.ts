// Scripts that are written without spaces, and their punctuation: each character there stands for a word.
const UNSPACED =
  /[\p{sc=Han}\p{sc=Hiragana}\p{sc=Katakana}\p{sc=Thai}\p{sc=Lao}\p{sc=Khmer}\p{sc=Myanmar}\p{sc=Tibetan}\u3001-\u303f\u30fc\uff01-\uff60]/u;
const WORD_END = new RegExp(String.raw`\s|${UNSPACED.source}`, "u");
const FIRST_WORD = /^[*_~`]{0,3}[\p{L}\p{Extended_Pictographic}][\p{L}\p{M}\p{N}]*/u;

/** The text without its unfinished last word. A first word shows as it comes, so that the bubble isn't empty. */
export function trimPartialWord(text: string): string {
  let end = text.length;
  while (end > 0 && !WORD_END.test(text.charAt(end - 1))) end--;
  return text.slice(0, end).trimEnd() || (FIRST_WORD.exec(text.trimStart())?.[0] ?? "");
}
