import type { Nodes } from "mdast";

const HOLDS_BLOCKS = new Set<Nodes["type"]>(["root", "blockquote", "list", "listItem", "table", "tableRow"]);

/** What a node reads as, without its marks. A line feed parts blocks and cells. */
export function markdownNodeText(node: Nodes): string {
  if ("value" in node) return node.value;
  if ("children" in node) {
    return node.children.map(markdownNodeText).join(HOLDS_BLOCKS.has(node.type) ? "\n" : "");
  }
  return node.type === "break" ? "\n" : "";
}
