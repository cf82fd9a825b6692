import { isChatLink } from "@/renderer/transcript/rich-text/is-chat-link";

const SKIPPED = new Set(["SCRIPT", "STYLE", "NOSCRIPT", "TEMPLATE", "TITLE"]);

/** An element whose content the person saw when they copied it. */
export function isShownElement(node: Node): node is HTMLElement {
  if (!(node instanceof HTMLElement)) return false;
  const { tagName, hidden, style } = node;
  return !SKIPPED.has(tagName) && !hidden && style.display !== "none" && style.visibility !== "hidden";
}

/** Where an element leads, if it is a link that a message may carry. */
export function linkTargetOf(element: Element): string | undefined {
  const href = element.tagName === "A" ? element.getAttribute("href") : null;
  return href !== null && isChatLink(href) ? href : undefined;
}
