export function markdownLink(text: string, url: string): string {
  // A line break could end the paragraph, and the link with it.
  const label = text
    .replace(/[\\`*_[\]<>]/g, "\\$&")
    .replace(/\s+/g, (gap) => (gap.includes("\n") ? " " : gap));
  return `[${label}](<${url.replace(/[<>\\\s]/g, encodeURIComponent)}>)`;
}

/** Joins texts and links. An exclamation mark right before a link would turn it into a picture. */
export function joinAroundLinks(pieces: readonly string[]): string {
  return pieces
    .filter((piece) => piece !== "")
    .map((piece, index, all) =>
      piece.endsWith("!") && all[index + 1]?.startsWith("[") ? `${piece.slice(0, -1)}\\!` : piece,
    )
    .join("");
}
