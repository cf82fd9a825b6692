import type { Nodes } from "mdast";
import { fromMarkdown } from "mdast-util-from-markdown";
import { markdownLink } from "@/renderer/composer/paste/markdown-link";
import { isChatLink } from "@/renderer/transcript/rich-text/is-chat-link";
import { markdownNodeText } from "@/renderer/transcript/rich-text/markdown-node-text";
import { parseCost } from "@/renderer/transcript/rich-text/parse-cost";

/** The text as it is, with a chip in the place of every markdown link. */
export function editableForm(text: string): DocumentFragment {
  const form = document.createDocumentFragment();
  let shown = 0;
  for (const { start, end, label, url } of markdownLinksIn(text)) {
    form.append(text.slice(shown, start), linkChip(label, url, text.slice(start, end)));
    shown = end;
  }
  form.append(text.slice(shown));
  return form;
}

/** The markdown that an editable form, or a part of one, stands for. */
export function textOfForm(form: Node): string {
  let text = "";

  function read(node: Node): void {
    if (node instanceof Text) text += node.data;
    if (!(node instanceof HTMLElement)) return;
    const { tagName, dataset, previousSibling, nextSibling } = node;
    if (tagName === "BR") {
      if (nextSibling) text += "\n";
    } else if (node instanceof HTMLAnchorElement) {
      const { linkSource = markdownLink(node.text, node.getAttribute("href") ?? "") } = dataset;
      text = text.replace(MARK_BEFORE_LINK, "$1\\$2") + linkSource;
    } else {
      if (/^(?:DIV|P)$/.test(tagName) && previousSibling) text += "\n";
      node.childNodes.forEach(read);
    }
  }

  form.childNodes.forEach(read);
  return text;
}

/** Typed right before a link, an exclamation mark would make it a picture, and a backslash mere text. */
const MARK_BEFORE_LINK = /(?<!\\)((?:\\\\)*)([!\\])$/;

type MarkdownLink = Readonly<{ start: number; end: number; label: string; url: string }>;

/** Bare addresses stay text, since they read as they are written, and so does what no message would link to. */
function markdownLinksIn(text: string): MarkdownLink[] {
  const links: MarkdownLink[] = [];
  if (!/\]\(|<\S+>/.test(text) || parseCost(text) === undefined) return links;

  function walk(node: Nodes): void {
    const [start, end] = [node.position?.start.offset, node.position?.end.offset];
    if (node.type === "link" && start !== undefined && end !== undefined) {
      const { url } = node;
      if (isChatLink(url)) links.push({ start, end, label: markdownNodeText(node).trim() || url, url });
    } else if ("children" in node) {
      node.children.forEach(walk);
    }
  }

  // HTML is no syntax in a message, and so hides no links.
  walk(fromMarkdown(text, { extensions: [{ disable: { null: ["htmlFlow", "htmlText"] } }] }));
  return links;
}

function linkChip(label: string, url: string, source: string): HTMLElement {
  const chip = document.createElement("a");
  chip.href = url;
  chip.title = url;
  chip.text = label;
  chip.dataset.linkSource = source;
  chip.contentEditable = "false";
  chip.tabIndex = -1;
  chip.dir = "auto";
  // The browser lets the caret stand before a chip that starts a line only if something editable starts with it. It
  // drops a span without attributes from what is inserted.
  const place = document.createElement("span");
  place.dataset.chipPlace = "";
  place.append(chip);
  return place;
}
