const FIRST_STRONG = /[\p{Letter}\u200e\u200f]/u;

// Unicode keeps these blocks for scripts that run from the right; U+200F is the right-to-left mark.
const RIGHT_TO_LEFT =
  /[\u0590-\u08ff\u200f\ufb1d-\ufdff\ufe70-\ufefc\u{10800}-\u{10fff}\u{1e800}-\u{1efff}]/u;

/** The `dir` of an input that holds the text. Without a letter there is none, and the layout's holds. */
export function textDirectionOf(text: string): "ltr" | "rtl" | undefined {
  const strong = FIRST_STRONG.exec(text)?.[0];
  if (strong === undefined) return undefined;
  return RIGHT_TO_LEFT.test(strong) ? "rtl" : "ltr";
}
