import type { Nodes } from "mdast";
import { itemNumbers } from "./list-numbers";
import { markdownNodeText } from "./markdown-node-text";

/** A parsed text as other programs get it: without its marks, but with the signs and numbers of its lists. */
export function copiedText(node: Nodes): string {
  switch (node.type) {
    case "root":
    case "blockquote":
    case "listItem":
      return node.children.map(copiedText).join("\n");
    case "list": {
      const numbers = node.ordered ? itemNumbers(node) : [];
      const signs = node.children.map(({ data }, at) => (node.ordered ? `${numbers[at]}${data?.sign}` : "•"));
      return node.children
        .map((item, at) => `${signs[at]} ${copiedText(item).replaceAll("\n", "\n   ")}`)
        .join("\n");
    }
    case "table":
      return node.children.map((row) => row.children.map(markdownNodeText).join("\t")).join("\n");
    default:
      return markdownNodeText(node);
  }
}

/** The same as HTML. The page itself never draws it. */
export function copiedMarkup(node: Nodes): string {
  const inside = () => ("children" in node ? node.children.map(copiedMarkup).join("") : "");
  switch (node.type) {
    case "text":
    case "mention":
      return textMarkup(node.value);
    case "inlineCode":
      return `<code>${escaped(node.value)}</code>`;
    case "code":
      return `<pre><code>${escaped(node.value)}</code></pre>`;
    case "heading":
      return `<h${node.depth}>${inside()}</h${node.depth}>`;
    case "list": {
      if (!node.ordered) return `<ul>${inside()}</ul>`;
      const items = itemNumbers(node).map(
        (number, at) =>
          `<li value="${number}">${node.children[at]?.children.map(copiedMarkup).join("")}</li>`,
      );
      return `<ol>${items.join("")}</ol>`;
    }
    case "link":
      return `<a href="${escaped(node.url)}">${inside()}</a>`;
    case "break":
      return "<br>";
    case "thematicBreak":
      return "<hr>";
    default: {
      const tag = TAGS[node.type];
      return tag ? `<${tag}>${inside()}</${tag}>` : inside();
    }
  }
}

const TAGS: Partial<Record<Nodes["type"], string>> = {
  paragraph: "p",
  blockquote: "blockquote",
  listItem: "li",
  table: "table",
  tableRow: "tr",
  tableCell: "td",
  emphasis: "em",
  strong: "strong",
  delete: "del",
};

/** Line feeds in a text show as they do in a message. */
export function textMarkup(text: string): string {
  return escaped(text).replaceAll("\n", "<br>");
}

function escaped(text: string): string {
  return text
    .replaceAll("&", "&amp;")
    .replaceAll("<", "&lt;")
    .replaceAll(">", "&gt;")
    .replaceAll('"', "&quot;");
}
