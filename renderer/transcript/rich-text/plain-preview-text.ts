import type { Nodes } from "mdast";
import { copiedText } from "./copied-markdown";
import { parseMarkdown } from "./parse-markdown";

/** More than one line of a list shows. */
const MAX_LENGTH = 200;
/** Enough to fill a line, also where much of it is marks and addresses. */
const PARSED_LENGTH = 2000;

/** The start of a message as one line, without its marks and what was struck out, and with “…” where it goes on. */
export function plainPreviewText(markdown: string, maxLength = MAX_LENGTH): string {
  const { root } = parseMarkdown(markdown.slice(0, PARSED_LENGTH));
  const line = oneLineOf(withoutStruck(root)) || oneLineOf(root);
  return shortenedLine(line, maxLength);
}

/** Ends after a whole word, unless that is half of it, as in scripts without spaces. */
export function shortenedLine(line: string, maxLength: number): string {
  // By code points, so that the cut never falls inside an emoji's surrogate pair.
  const letters = line.length > maxLength ? [...line] : [];
  if (letters.length <= maxLength) return line;
  const beginning = letters.slice(0, maxLength).join("");
  const words = beginning.replace(/ \S*$/, "");
  return `${words.length < beginning.length / 2 ? beginning : words}…`;
}

function oneLineOf(node: Nodes): string {
  return copiedText(node).replace(/\s+/g, " ").trim();
}

function withoutStruck<Node extends Nodes>(node: Node): Node {
  if (!("children" in node)) return node;
  const left = node.children.filter(({ type }) => type !== "delete").map(withoutStruck);
  // Such as the entry of a list that was nothing else.
  const children = left.filter((child) => !("children" in child) || child.children.length > 0);
  return { ...node, children };
}
