import type { Nodes } from "mdast";

// Spaces part the words of these scripts, so a mark between two letters stands inside a word.
const LETTER = String.raw`\p{Script=Latin}\p{Script=Cyrillic}\p{Script=Greek}\p{N}`;
const ENDS_WORD = new RegExp(`[${LETTER})\\]%€$£°]$`, "u");
const BEGINS_WORD = new RegExp(`^[${LETTER}]`, "u");
const ENDS_OPEN = /(?:^|[^!-~]|[([{<>"'*_~])$/;
const BEGINS_WITH_SIGN = /^[!-/:-@[-`{-~]/;

/**
 * Whether a run of stars or underscores can begin an emphasis. In "3*4*5", "x**2 + y**2", "*.txt, *.md" and
 * "Freund*innen" it is a part of what was written, while "Hyper**T**ext" has a stressed letter.
 */
export function canBeginEmphasis(before: string, marks: string, after: string): boolean {
  if (marks.length > 3 || (BEGINS_WITH_SIGN.test(after) && !ENDS_OPEN.test(before))) return false;
  if ((marks.length === 1 || marks.startsWith("_")) && /^(?:[,;:/)]|\.(?!\.))/.test(after)) return false;
  if (marks.startsWith("_")) return !/(?:\S[./\\]|[%$])$/.test(before);
  if (!ENDS_WORD.test(before) || !BEGINS_WORD.test(after)) return true;
  return marks.length > 1 && !(/\d$/.test(before) && /^\d/.test(after)) && /^[^\s*]{1,60}\*\*/.test(after);
}

/** The same for its end, which "__main__.py" and "*2*3" don't have. */
function canEndEmphasis(before: string, marks: string, after: string): boolean {
  if (marks.startsWith("_")) return !/^[./\\([=][\p{L}\p{N}]/u.test(after);
  return !(/\d$/.test(before) && /^\d/.test(after));
}

/** Whether the `marks` around a piece of the source stress it, and don't belong to a number, a name or a formula. */
export function isStressed(source: string, position: Nodes["position"], marks: string): boolean {
  const [start = 0, end = 0] = [position?.start.offset, position?.end.offset];
  const content = source.slice(start + marks.length, end - marks.length);
  const before = source.slice(Math.max(0, start - 2), start);
  const after = source.slice(end, end + 2);
  // "__init__", "*_*" and "/*so*/"
  if (marks === "__" && !before.endsWith("_") && /^[a-z][a-z\d_]*$/.test(content)) return false;
  if (marks.length === 1 && !/[\p{L}\p{N}\p{Extended_Pictographic}]/u.test(content)) return false;
  // A number whose digits are hidden.
  if (/([*_])\1{3}/.test(before + marks + content.slice(0, 2))) return false;
  if (before.endsWith("/") && after.startsWith("/")) return false;
  return (
    canBeginEmphasis(before, marks, content + marks + after) &&
    canEndEmphasis(content.slice(-1), marks, after)
  );
}
