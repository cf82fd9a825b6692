/** The query's words, taken literally and in any case, with any white space between. Nothing for a blank query. */
export function findPattern(query: string): RegExp | undefined {
  const words = query.split(/\s+/u).filter(Boolean);
  if (words.length === 0) return undefined;
  return new RegExp(words.map((word) => word.replace(/[$()*+.?[\\\]^{|}]/g, "\\$&")).join("\\s+"), "giu");
}
