/*
 * Turns parsed nodes into the smaller set that gets drawn, falling back on the source for what has
 * to appear as it was written. Definitions are gathered first, from the nodes before `from`; the
 * other nodes then pass through block, run and inlines, where references look up those definitions
 * and link decides whether an address may be followed. Mentions are marked last, over each
 * finished run. The offsets in the nodes must belong to the very `source` that is passed in.
 */
import type { BlockContent, Definition, PhrasingContent, RootContent, Text } from "mdast";
import { siteOf } from "@/renderer/chat/model/link-preview";
import type { Mention } from "@/renderer/chat/model/message";
import { claimsOtherAddress, namesOtherSite } from "./claims-other-address";
import { isChatLink } from "./is-chat-link";
import { markMentions } from "./mark-mentions";
import { markdownNodeText } from "./markdown-node-text";
import { unpadded } from "./pad-source";
import { isStressed } from "./stressed-words";

type Target = Pick<Definition, "url" | "title">;

/**
 * Leaves only what is safe to draw: references are resolved, an image becomes a link to it, and a link that may not
 * be one becomes its label. Blocks before the offset `from` of the source only lend their definitions.
 */
export function normaliseBlocks(
  parsed: readonly RootContent[],
  source: string,
  from: number,
  mentions: readonly Mention[],
): BlockContent[] {
  // A node without a position counts as the text's own, so it is drawn and not dropped.
  const isBorrowed = (node: RootContent) => (node.position?.start.offset ?? from) < from;
  const borrowed = definitionsIn(parsed.filter(isBorrowed));
  return blocks(parsed.filter((node) => !isBorrowed(node)));

  function blocks(nodes: readonly RootContent[]): BlockContent[] {
    return nodes.flatMap(block);
  }

  function block(node: RootContent): BlockContent | BlockContent[] {
    switch (node.type) {
      case "paragraph":
        return { type: "paragraph", children: run(node.children) };
      case "heading":
        return { type: "heading", depth: node.depth, children: run(node.children) };
      case "code":
        return { type: "code", lang: node.lang ?? undefined, value: unpadded(node.value) };
      case "thematicBreak": {
        const written = writtenAt(node.position).trim();
        // Neither the letters of a word that is to be guessed nor "* * * * *".
        const isRule = !written.includes(" ") || written === "* * *" || written === "- - -";
        return isRule ? { type: "thematicBreak" } : { type: "paragraph", children: [text(written)] };
      }
      case "footnoteDefinition": {
        const label = text(`[^${node.label ?? node.identifier}]: `);
        const content = blocks(node.children);
        const [first, ...rest] = content;
        // The label joins the first paragraph, so that both stand on one line. Content that begins
        // otherwise, or is empty, gets the label as a paragraph before it.
        return first?.type === "paragraph"
          ? [{ type: "paragraph", children: [label, ...first.children] }, ...rest]
          : [{ type: "paragraph", children: [label] }, ...content];
      }
      // What has no case of its own, such as raw HTML, appears as its source text and not as
      // markup.
      default: {
        // "[todo]: milk" has the form of a definition, but nothing refers to it.
        if (node.type === "definition" && borrowed.has(node.identifier)) return [];
        return { type: "paragraph", children: [text(writtenAt(node.position))] };
      }
    }
  }

  function writtenAt(position: RootContent["position"]): string {
    return position ? source.slice(position.start.offset, position.end.offset) : "";
  }

  function run(nodes: readonly PhrasingContent[]): PhrasingContent[] {
    // Marked only after the inlines are done, on the whole run, since a name can begin in one node
    // and end in the next.
    return markMentions(inlines(nodes, false), mentions);
  }

  function inlines(nodes: readonly PhrasingContent[], isInLink: boolean): PhrasingContent[] {
    return nodes.flatMap((node) => inline(node, isInLink));
  }

  function inline(node: PhrasingContent, isInLink: boolean): PhrasingContent | PhrasingContent[] {
    switch (node.type) {
      case "emphasis":
      case "strong": {
        const children = inlines(node.children, isInLink);
        // Taken from the source, as the node doesn't say whether a star or an underscore was
        // written; both are put back as text if this is no emphasis.
        const marks = writtenAt(node.position).slice(0, node.type === "strong" ? 2 : 1);
        if (isStressed(source, node.position, marks)) return { type: node.type, children };
        return [text(marks), ...children, text(marks)];
      }
      case "delete":
        return { type: node.type, children: inlines(node.children, isInLink) };
      case "link":
      case "linkReference":
      case "image":
      case "imageReference": {
        // A reference without a borrowed definition has no target and becomes its label. So does
        // one whose definition is "#", as linkDefinitions supplies for those still to come,
        // because that is no chat link.
        const target = "url" in node ? node : borrowed.get(node.identifier);
        // The label is built as inside a link, so an image within it becomes its words and not a
        // link in a link. An image without a description leaves the label empty, and its address
        // is shown instead.
        const label = "children" in node ? inlines(node.children, true) : node.alt ? [text(node.alt)] : [];
        const drawn = link(target, label, isInLink);
        if (node.type !== "link") return drawn;
        const written = writtenAt(node.position);
        // At the start of the source this asks for the character at -1, which is an empty string
        // and fails the test below.
        const before = source.charAt((node.position?.start.offset ?? 0) - 1);
        // "f(x)[0](y)"
        if (/[\p{L}\p{N})\]]/u.test(before) && !isChatLink(unpadded(node.url))) return text(written);
        // "Ann <ann@a.example>"
        return written.startsWith("<") && node.url.startsWith("mailto:")
          ? [text("<"), ...drawn, text(">")]
          : drawn;
      }
      case "footnoteReference":
        return text(`[^${node.label ?? node.identifier}]`);
      case "break":
        return { type: "break" };
      case "inlineCode":
        return { type: "inlineCode", value: unpadded(node.value) };
      default:
        return text(node.value);
    }
  }
}

function link(target: Target | undefined, label: PhrasingContent[], isInLink: boolean): PhrasingContent[] {
  if (!target) return label;
  const url = unpadded(target.url);
  const title = target.title && unpadded(target.title);
  const children = label.length > 0 ? label : [text(url)];
  if (isInLink || !isChatLink(url)) return children;
  const words = children.map(markdownNodeText).join("");
  // A label that claims another address is replaced as a whole; one that only names another site
  // stays, with the real site in brackets after it.
  if (claimsOtherAddress(words, url)) return [{ type: "link", url, title, children: [text(addressOf(url))] }];
  const site = namesOtherSite(words, url) ? [text(` (${siteOf(url)})`)] : [];
  return [{ type: "link", url, title, children: [...children, ...site] }];
}

/** As the browser reads it, which also tells letters apart that look alike. */
function addressOf(url: string): string {
  return URL.parse(url)?.href.replace(/^(?:mailto|tel):/, "") ?? url;
}

/**
 * Slices of the source can still hold padding characters, so they are taken out here, where text
 * nodes are made.
 */
function text(value: string): Text {
  return { type: "text", value: unpadded(value) };
}

/** The first definition of a name holds. */
function definitionsIn(
  nodes: readonly RootContent[],
  found = new Map<string, Target>(),
): Map<string, Target> {
  for (const node of nodes) {
    if (node.type === "definition" && !found.has(node.identifier)) found.set(node.identifier, node);
    else if ("children" in node) definitionsIn(node.children, found);
  }
  return found;
}
