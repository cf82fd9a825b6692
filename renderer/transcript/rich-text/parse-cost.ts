import type { RootContent } from "mdast";

// Costs are counted in characters of ordinary markdown, of which the parser reads about 200 in a millisecond.

/** What one text may cost. The rest of it is shown as it was written. */
export const TEXT_COST_LIMIT = 120_000;
export const PART_COST_LIMIT = TEXT_COST_LIMIT / 2;

/** Of drawing one more block, item or row. */
export const PART_COST = 20;
export const CELL_COST = 8;

const CALL_COST = 20;
const TANGLE_COST_LIMIT = 12_000;
const MAX_NESTING = 24;

// Whatever the parser pairs up or looks back from. An underscore inside a word is neither.
const MARKS = /[*~[\]<`|\\]|(?<![a-z\d])_|_(?![a-z\d])|(?<=[.,:;!?'")&])[.,:;!?'")&]/gi;
const CONTAINER = /[ \t]*(?:>|(?:[-+*]|\d{1,9}[.)])(?=[ \t]|$))/gy;
// An empty line or a bullet. A number, or a bullet further in, may be more of the paragraph.
const ENDS_PARAGRAPH = /^(?: {0,3}>)* {0,3}(?:$|[-+*] +\S)/;

/**
 * An estimate from above, or nothing for a source that must not reach the parser: its time grows with the square
 * of the marks and lines in a paragraph, and deep nesting overflows the stack.
 */
export function parseCost(source: string): number | undefined {
  let tangle = 0;
  let marks = 0;
  let lineCost = 0;
  for (const line of source.split("\n")) {
    const containers = line.match(CONTAINER) ?? [];
    const depth = containers.length + line.search(/[^ \t]|$/) / 8;
    if (depth > MAX_NESTING) return undefined;
    if (ENDS_PARAGRAPH.test(line)) {
      tangle += tangleCost(marks);
      marks = 0;
    }
    marks += 1 + (line.match(MARKS)?.length ?? 0);
    lineCost += 10 * (1 + containers.length);
  }
  tangle += tangleCost(marks);
  const cost = CALL_COST + source.length + lineCost + tangle;
  return tangle > TANGLE_COST_LIMIT || cost > PART_COST_LIMIT ? undefined : cost;
}

// These bring a popup or an observer with them.
const DRAW_COSTS: Partial<Record<RootContent["type"], number>> = { code: 200, table: 100, mention: 100 };

export function drawCost(nodes: readonly RootContent[]): number {
  return nodes.reduce(
    (sum, node) => sum + (DRAW_COSTS[node.type] ?? 0) + ("children" in node ? drawCost(node.children) : 0),
    0,
  );
}

function tangleCost(marks: number): number {
  return marks ** 2 / 40;
}
