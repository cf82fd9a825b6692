/** A draft with a quotation after what is written, ready for what there is to say about it. */
export function quoteInto(draft: string, quoted: string): string {
  const quote = quoted.split("\n").map((line) => `> ${line}`.trimEnd());
  const before = draft.trimEnd();
  return `${before && `${before}\n\n`}${quote.join("\n")}\n\n`;
}
