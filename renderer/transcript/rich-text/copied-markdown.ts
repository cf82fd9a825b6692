import type { ListItem, Nodes, RootContent } from "mdast";
import { itemNumbers } from "./list-numbers";
import { markdownNodeText } from "./markdown-node-text";

const READ = { heading: "", item: "•", toDo: "☐", done: "☑", quote: "", fence: "", rule: "", gap: "\n" };
const TYPED = {
  heading: "#",
  item: "-",
  toDo: "[ ]",
  done: "[x]",
  quote: "> ",
  fence: "```",
  rule: "---",
  gap: "\n\n",
};
/** Signs that people set by hand anywhere, and none that only a chat understands. */
const SENT = { ...TYPED, heading: "", fence: "" };
type Signs = typeof READ;

/** What a parsed text reads as: without its marks, but with the signs and numbers of its lists. */
export function copiedText(node: Nodes): string {
  return textWith(READ, node);
}

/** The same as people type it, so that a chat shows it as it was. Only stress is left out, for those that don't. */
export function typedText(node: Nodes): string {
  const [only, ...others] = node.type === "root" ? node.children : [];
  return only?.type === "code" && others.length === 0 ? only.value : textWith(TYPED, node);
}

/** The same for other programs, whose people would see the marks. */
export function plainText(node: Nodes): string {
  return textWith(SENT, node);
}

function textWith(signs: Signs, node: Nodes): string {
  const blocks = (nodes: readonly RootContent[]) => nodes.map((each) => textWith(signs, each));
  switch (node.type) {
    case "root":
      return blocks(node.children).join(signs.gap);
    case "heading":
      return `${signs.heading.repeat(node.depth)} ${markdownNodeText(node)}`.trimStart();
    case "blockquote":
      return blocks(node.children).join(signs.gap).replace(/^/gm, signs.quote);
    case "listItem": {
      const gapBefore = ({ type }: RootContent, at: number) =>
        at === 0 ? taskSign(node, signs) : type === "list" ? "\n" : signs.gap;
      return node.children.map((block, at) => gapBefore(block, at) + textWith(signs, block)).join("");
    }
    case "list": {
      const numbers = node.ordered ? itemNumbers(node) : [];
      const items = node.children.map((item, at) => {
        const sign = node.ordered ? `${numbers[at]}${item.data?.sign}` : signs.item;
        // What belongs to an item stands under its first letter.
        const indent = " ".repeat(sign.length + 1);
        return `${sign} ${textWith(signs, item).replace(/\n(?!\n)/g, `$&${indent}`)}`;
      });
      return items.join("\n");
    }
    case "table":
      return node.children.map((row) => row.children.map(markdownNodeText).join("\t")).join("\n");
    case "code": {
      let { fence } = signs;
      while (fence && node.value.includes(fence)) fence += "`";
      return fence ? `${fence}${node.lang ?? ""}\n${node.value}\n${fence}` : node.value;
    }
    case "thematicBreak":
      return signs.rule;
    default:
      return markdownNodeText(node);
  }
}

function taskSign({ checked }: ListItem, { toDo, done }: Signs): string {
  return typeof checked === "boolean" ? `${checked ? done : toDo} ` : "";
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
      const numbers = itemNumbers(node);
      return `<ol>${node.children.map((item, at) => itemMarkup(item, ` value="${numbers[at]}"`)).join("")}</ol>`;
    }
    case "listItem":
      return itemMarkup(node);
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
  table: "table",
  tableRow: "tr",
  tableCell: "td",
  emphasis: "em",
  strong: "strong",
  delete: "del",
};

function itemMarkup(item: ListItem, attributes = ""): string {
  const content = item.children.map(copiedMarkup).join("");
  const sign = taskSign(item, READ).replace(/\S+/, "<span>$&</span>");
  return `<li${attributes}>${content.replace(/^(?:<p>)?/, `$&${sign}`)}</li>`;
}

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
