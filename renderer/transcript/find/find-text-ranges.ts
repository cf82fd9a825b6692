import { matchesIn } from "./find-pattern";

/** Words in two of these never join into one. */
const FIND_BLOCK_TAGS = new Set(
  "BR P DIV H1 H2 H3 H4 H5 H6 UL OL LI BLOCKQUOTE PRE HR TABLE TR TH TD".split(" "),
);

type Piece = Readonly<{ node: Text; start: number }>;

/** In the text of a message's row. */
export function firstMatchIn(row: HTMLElement, pattern: RegExp): Range | undefined {
  const text = row.querySelector<HTMLElement>("[data-message-text]");
  return text ? findTextRanges(text, pattern)[0] : undefined;
}

/** Where the pattern matches in the element's text. A match may run over several nodes. */
export function findTextRanges(element: HTMLElement, pattern: RegExp): Range[] {
  const pieces: Piece[] = [];
  let text = "";
  const walker = document.createTreeWalker(element, NodeFilter.SHOW_ELEMENT | NodeFilter.SHOW_TEXT);
  for (let node = walker.nextNode(); node; node = walker.nextNode()) {
    if (node instanceof Text) {
      pieces.push({ node, start: text.length });
      text += node.data;
    } else if (FIND_BLOCK_TAGS.has(node.nodeName)) {
      text += "\n";
    }
  }

  // Matches come in order, so one walk through the pieces serves them all.
  let at = 0;
  const pieceOf = (offset: number) => {
    while ((pieces[at + 1]?.start ?? Number.POSITIVE_INFINITY) <= offset) at++;
    return pieces[at];
  };
  return matchesIn(text, pattern).flatMap(({ start, end }) => {
    const [first, last] = [pieceOf(start), pieceOf(end - 1)];
    if (!first || !last) return [];
    const range = new Range();
    range.setStart(first.node, start - first.start);
    range.setEnd(last.node, end - last.start);
    return range;
  });
}
