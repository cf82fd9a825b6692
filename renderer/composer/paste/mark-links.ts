import { isShownElement, linkTargetOf } from "./copied-elements";
import { joinAroundLinks, markdownLink } from "./markdown-link";

/** A piece that isn't found has the whole rest searched. HTML that has little to do with the text ends here. */
const MAX_CHARACTERS_SEARCHED_IN_VAIN = 20_000_000;

/** The plain text as it is, with the words that are links in the HTML written as markdown links. */
export function markLinks(plain: string, body: HTMLElement): string {
  const match = createMatcher(plain);
  const pieces: string[] = [];
  let written = 0;

  function walk(node: Node): void {
    if (node instanceof Text) match(node.data);
    if (!isShownElement(node)) return;
    const target = linkTargetOf(node);
    const range = target && match(node.textContent);
    if (!target || !range) {
      node.childNodes.forEach(walk);
      return;
    }
    pieces.push(plain.slice(written, range.start), markdownLink(plain.slice(range.start, range.end), target));
    written = range.end;
  }

  walk(body);
  return joinAroundLinks([...pieces, plain.slice(written)]);
}

/** Finds one piece after the other. White space doesn't count, since the two forms never agree on it. */
function createMatcher(plain: string) {
  const compact = plain.replace(/\s+/g, "");
  const positions = new Uint32Array(compact.length);
  let filled = 0;
  for (const { 0: word, index } of plain.matchAll(/\S+/g))
    for (let offset = 0; offset < word.length; offset++) positions[filled++] = index + offset;

  let from = 0;
  let searchedInVain = 0;
  return (text: string): Readonly<{ start: number; end: number }> | undefined => {
    const piece = text.replace(/\s+/g, "");
    if (piece === "" || searchedInVain > MAX_CHARACTERS_SEARCHED_IN_VAIN) return undefined;
    const found = compact.indexOf(piece, from);
    if (found < 0) {
      searchedInVain += compact.length - from;
      return undefined;
    }
    from = found + piece.length;
    return { start: positions[found] ?? 0, end: (positions[from - 1] ?? 0) + 1 };
  };
}
