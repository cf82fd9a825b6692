import type { Nodes, PhrasingContent, Root } from "mdast";
import { isEmphasis } from "@/renderer/transcript/rich-text/mark-mentions";
import { markdownNodeText } from "@/renderer/transcript/rich-text/markdown-node-text";
import type { DetectedRun } from "./detected-runs-cache";
import { detectedRunLink } from "./search-links";

declare module "mdast" {
  interface LinkData {
    /** Laid over a text that was drawn without it. */
    isDetected?: boolean;
  }
}

/** `linked` has a run for every link that was made, in reading order. */
export type LinkedText = Readonly<{ root: Root; linked: readonly DetectedRun[] }>;

/** As many as the host can report. Without a limit, one flight written thousands of times would stall the page. */
export const DETECTED_LINK_LIMIT = 100;

/** Makes links of the runs, outside tables. A node that gains no link is the same node as before. */
export function linkDetectedRuns(root: Root, runs: readonly DetectedRun[]): LinkedText {
  if (runs.length === 0) return { root, linked: [] };
  const longestFirst = [...new Map(runs.map((run) => [run.text, run])).values()].sort(
    (a, b) => b.text.length - a.text.length,
  );
  const linked: DetectedRun[] = [];

  function link<Node extends Nodes>(node: Node): Node {
    if (!("children" in node) || node.type === "table") return node;
    if (node.type !== "paragraph" && node.type !== "heading") {
      const children = node.children.map(link);
      return children.every((child, index) => child === node.children[index]) ? node : { ...node, children };
    }
    const text = markdownNodeText(node);
    const present = longestFirst.filter((run) => text.includes(run.text));
    if (present.length === 0) return node;
    const inlines = place(node.children, 0);
    const matches = findMatches(text, present, blockedSpans(inlines), DETECTED_LINK_LIMIT - linked.length);
    linked.push(...matches.map(({ run }) => run));
    return matches.length === 0 ? node : { ...node, children: withLinks(inlines, matches) };
  }

  return { root: link(root), linked };
}

/** Offsets in the plain text of a paragraph or heading. */
type Span = Readonly<{ start: number; end: number }>;
type Match = Span & Readonly<{ run: DetectedRun }>;
type Inline = Span & Readonly<{ node: PhrasingContent; inner: readonly Inline[] }>;

function place(nodes: readonly PhrasingContent[], offset: number): Inline[] {
  let end = offset;
  return nodes.map((node) => {
    const start = end;
    end += markdownNodeText(node).length;
    return { start, end, node, inner: isEmphasis(node) ? place(node.children, start) : [] };
  });
}

/** Links, code and mentions mean something already. */
function blockedSpans(inlines: readonly Inline[]): Span[] {
  return inlines.flatMap((inline) => {
    if (isEmphasis(inline.node)) return blockedSpans(inline.inner);
    return inline.node.type === "text" || inline.node.type === "break" ? [] : [inline];
  });
}

/** From the left. Of two that start together, the run that is listed first wins. */
function findMatches(
  text: string,
  runs: readonly DetectedRun[],
  blocked: readonly Span[],
  limit: number,
): Match[] {
  const nextOf = (run: DetectedRun, offset: number): Match[] => {
    for (let start = text.indexOf(run.text, offset); start >= 0; start = text.indexOf(run.text, start + 1)) {
      const match = { run, start, end: start + run.text.length };
      if (standsAlone(text, match) && !blocked.some((span) => overlaps(span, match))) return [match];
    }
    return [];
  };

  const matches: Match[] = [];
  let candidates = runs.flatMap((run) => nextOf(run, 0));
  while (candidates.length > 0 && matches.length < limit) {
    const first = candidates.reduce((best, match) => (match.start < best.start ? match : best));
    matches.push(first);
    candidates = candidates.flatMap((match) =>
      match.start < first.end ? nextOf(match.run, first.end) : match,
    );
  }
  return matches;
}

/** Looks two units to each side, since a letter may take both. */
function standsAlone(text: string, { start, end }: Span): boolean {
  return (
    !/[\p{L}\p{N}]$/u.test(text.slice(Math.max(0, start - 2), start)) &&
    !/^[\p{L}\p{N}]/u.test(text.slice(end, end + 2))
  );
}

/** An empty span counts where it stands. */
function overlaps(span: Span, { start, end }: Span): boolean {
  return span.start < end && (span.end > start || span.start >= start);
}

function withLinks(inlines: readonly Inline[], matches: readonly Match[]): PhrasingContent[] {
  return [
    ...matches.flatMap((match, index): PhrasingContent[] => [
      ...cut(inlines, { start: matches[index - 1]?.end ?? 0, end: match.start }),
      {
        type: "link",
        url: detectedRunLink(match.run),
        data: { isDetected: true },
        children: cut(inlines, match),
      },
    ]),
    ...cut(inlines, { start: matches.at(-1)?.end ?? 0, end: Number.POSITIVE_INFINITY }),
  ];
}

/** No match touches a blocked node, so only text and emphasis are ever cut through. */
function cut(inlines: readonly Inline[], piece: Span): PhrasingContent[] {
  if (piece.start === piece.end) return [];
  return inlines
    .filter((inline) => overlaps(inline, piece))
    .map(({ node, start, end, inner }) => {
      if (start >= piece.start && end <= piece.end) return node;
      if (isEmphasis(node)) return { ...node, children: cut(inner, piece) };
      const value = markdownNodeText(node).slice(Math.max(0, piece.start - start), piece.end - start);
      return { type: "text", value };
    });
}
