import { isShownElement, linkTargetOf } from "./copied-elements";
import { joinAroundLinks, markdownLink } from "./markdown-link";

/** Apart from its neighbours, a table is one. */
const GAP = "\n\n";
/** A piece that isn't found has the whole rest searched. HTML that has little to do with the text ends here. */
const MAX_CHARACTERS_SEARCHED_IN_VAIN = 20_000_000;

/**
 * The plain text as it is, with the words that are links in the HTML written as markdown links, and its tables as they
 * are given. Nothing when it lacks one of these.
 */
export function markLinks(
  plain: string,
  body: HTMLElement,
  tables: ReadonlyMap<Node, string>,
): string | undefined {
  const match = createMatcher(plain);
  const pieces: string[] = [];
  let written = 0;
  let tablesFound = 0;

  function walk(node: Node): void {
    if (node instanceof Text) match(node.data);
    if (!isShownElement(node)) return;
    const table = tables.get(node);
    if (table && node instanceof HTMLTableElement) {
      if (node.caption) walk(node.caption);
      const range = match([...node.rows].map((row) => row.textContent).join(""));
      if (!range) return;
      tablesFound++;
      const before = plain.slice(written, range.start).trimEnd();
      const isApart = before === "" && (written === 0 || pieces.at(-1) === GAP);
      pieces.push(before, isApart ? "" : GAP, table, GAP);
      written = range.end + (/^\t*(?:\s*\n)?/.exec(plain.slice(range.end))?.[0].length ?? 0);
      return;
    }
    const target = linkTargetOf(node);
    const range = target && match(node.textContent);
    if (!target || !range) {
      node.childNodes.forEach(walk);
      return;
    }
    const words = plain.slice(range.start, range.end);
    if (isAddressOf(words, target) && endsAt(plain, range.end)) return;
    pieces.push(plain.slice(written, range.start), markdownLink(words, target));
    written = range.end;
  }

  walk(body);
  return tablesFound === tables.size ? joinAroundLinks([...pieces, plain.slice(written)]) : undefined;
}

/** Such words become the same link as they stand. */
function isAddressOf(words: string, target: string): boolean {
  const scheme = /^www\./i.test(words) ? "http://" : /^[^/@]+@[^/@]+$/.test(words) ? "mailto:" : "";
  return URL.parse(scheme + words)?.href === URL.parse(target)?.href;
}

/** In Chinese, or before an “’s”, what follows would belong to the address. */
function endsAt(plain: string, end: number): boolean {
  return /[\p{L}\p{N}/]$/u.test(plain.slice(0, end)) && /^[.,;:!?)"']*(?:\s|$)/.test(plain.slice(end));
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
