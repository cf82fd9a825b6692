// A noncharacter, so no text holds one. The parser takes it for a letter.
const PAD = "\ufdd0";
const WIDE = "[\\u3001\\u3002\\u3008-\\u3011\\uff01\\uff08\\uff09\\uff0c\\uff1a\\uff1b\\uff1f]";
const BESIDE_STAR = new RegExp(`(?<=${WIDE})(?=\\*)|(?<=\\*)(?=${WIDE})`, "g");

/**
 * Markdown wants a space outside an emphasis that has punctuation inside its edge, which Chinese and Japanese never
 * have: "**注意：**这里" would keep its stars. This parts the two for the parser.
 */
export function padWidePunctuation(source: string): string {
  return source.replace(BESIDE_STAR, PAD);
}

export function unpadded(parsed: string): string {
  return parsed.replaceAll(PAD, "");
}
