// Noncharacters, so no text holds one. The parser takes the first for a letter.
const PAD = "\ufdd0";
/** Ends an address, also where a plain space would end a link. */
const GAP_AFTER = "\u2000\ufdd1";
/** An address without "https://" begins after nothing but a plain space. */
const GAP_BEFORE = "\ufdd2 ";
const PADDING = new RegExp([PAD, GAP_AFTER, GAP_BEFORE].join("|"), "g");

const WIDE = "[\\u3001\\u3002\\u3008-\\u3011\\uff01\\uff08\\uff09\\uff0c\\uff1a\\uff1b\\uff1f]";
// Of the scripts that put no space between a word and what belongs to it.
const LETTER = String.raw`(?![\p{Script=Latin}\p{Script=Cyrillic}\p{Script=Greek}])[\p{L}\p{M}]`;
const SIGN = String.raw`[[\p{P}\p{S}]--[*~]]`;
const STRONG = String.raw`(?:\*\*|~~)`;
const INSIDE_EMPHASIS = new RegExp(
  `(?<=${WIDE})(?=\\*)|(?<=\\*)(?=${WIDE})|(?<=${SIGN})(?=${STRONG}${LETTER})|(?<=${LETTER}${STRONG})(?=${SIGN})`,
  "gv",
);

// Any letter may belong to an address, and so may the apostrophe of a French one.
const END = String.raw`[[\p{Terminal_Punctuation}\p{Quotation_Mark}\p{Ps}\p{Pe}…]--[\p{ASCII}’]]`;
const ADDRESS = new RegExp(String.raw`((?:https?:\/\/|www\.)[[^\s<>]--${END}]+)(${END})?`, "giv");
// "https://example.com에서": no top-level domain mixes scripts.
const HOST_BESIDE_WORD = new RegExp(
  String.raw`^(?:https?:\/\/)?[^\s\/?#]+\.[a-z]{2,}(?::\d+)?(?=${LETTER}[^.\/?#]*(?:[\/?#]|\.?$))`,
  "iv",
);

// "\(x\)", and "\[x = 2\]" but not "\[1\]".
const FORMULA = /(?<![\w\\])\\\([^\n]+?(?:\\\)|$)|\\\[(?=[^\]]*[=^{])[^\]]+\\\]/g;
const WORD = /[^\s`]+/g;
// "D:\*", "..\*", "\d\.\d", "\\server\share" and the arm of "¯\_(ツ)_/¯".
const HOLDS_BACKSLASHES = /^\W*(?:[a-z]:|\.\.?|%\w+%)\\(?!\\)|(?<!\\)(?:\\\\)*\\[a-z\d]|^\\[,;:!]$|¯\\_/i;

/**
 * Parts for the parser what isn't one mark, though it would take it for one:
 *
 * - Markdown wants a space outside an emphasis that has punctuation inside its edge, which many scripts never have:
 *   "**注意：**这里" and "**서울(Seoul)**은" would keep their stars.
 * - An address would go on to the next space: "https://example.com/a。".
 * - The backslashes of paths and formulas would go, as if they had been put before a mark to keep it.
 */
export function padSource(source: string): string {
  const padded = source.replace(ADDRESS, partAddress).replace(INSIDE_EMPHASIS, PAD);
  if (!source.includes("\\")) return padded;
  return padded
    .replace(FORMULA, padBackslashes)
    .replace(WORD, (word) => (HOLDS_BACKSLASHES.test(word) ? padBackslashes(word) : word));
}

/** The parser drops what begins a paragraph's lines, and with it the order in a piece of code without a fence. */
export function padIndents(source: string): string {
  return source.replace(/^(?=[ \t]+\S)/gm, PAD);
}

/** "<https://a.example>", where the brackets are no marks: the address would take the last one along. */
export function padBrackets(source: string): string {
  return source.replaceAll(">", `${GAP_AFTER}>`);
}

export function unpadded(parsed: string): string {
  return parsed.replace(PADDING, "");
}

function partAddress(
  _: string,
  address: string,
  end: string | undefined,
  at: number,
  source: string,
): string {
  const host = HOST_BESIDE_WORD.exec(address)?.[0];
  const parted = host ? host + GAP_AFTER + address.slice(host.length) : address;
  // "官网www.example.com"
  const before = /^w/i.test(address) && /[^\s!-~]/.test(source.charAt(at - 1)) ? GAP_BEFORE : "";
  return before + parted + (end ? GAP_AFTER + end : "");
}

function padBackslashes(text: string): string {
  return text.replaceAll("\\", `\\${PAD}`);
}
