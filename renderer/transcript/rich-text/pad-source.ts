// A noncharacter, so no text holds one. The parser takes it for a letter.
const PAD = "\ufdd0";
const WIDE = "[\\u3001\\u3002\\u3008-\\u3011\\uff01\\uff08\\uff09\\uff0c\\uff1a\\uff1b\\uff1f]";
const BESIDE_STAR = new RegExp(`(?<=${WIDE})(?=\\*)|(?<=\\*)(?=${WIDE})`, "g");

// "\(x\)", and "\[x = 2\]" but not "\[1\]".
const FORMULA = /(?<![\w\\])\\\([^\n]+?(?:\\\)|$)|\\\[(?=[^\]]*[=^{])[^\]]+\\\]/g;
const WORD = /[^\s`]+/g;
// "D:\*", "..\*", "\d\.\d", "\\server\share" and the arm of "¯\_(ツ)_/¯".
const HOLDS_BACKSLASHES = /^\W*(?:[a-z]:|\.\.?|%\w+%)\\(?!\\)|(?<!\\)(?:\\\\)*\\[a-z\d]|^\\[,;:!]$|¯\\_/i;

/**
 * Parts for the parser what isn't one mark, though it would take it for one:
 *
 * - Markdown wants a space outside an emphasis that has punctuation inside its edge, which Chinese and Japanese never
 *   have: "**注意：**这里" would keep its stars.
 * - The backslashes of paths and formulas would go, as if they had been put before a mark to keep it.
 */
export function padSource(source: string): string {
  const padded = source.replace(BESIDE_STAR, PAD);
  if (!source.includes("\\")) return padded;
  return padded
    .replace(FORMULA, padBackslashes)
    .replace(WORD, (word) => (HOLDS_BACKSLASHES.test(word) ? padBackslashes(word) : word));
}

export function unpadded(parsed: string): string {
  return parsed.replaceAll(PAD, "");
}

function padBackslashes(text: string): string {
  return text.replaceAll("\\", `\\${PAD}`);
}
