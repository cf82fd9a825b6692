import type { PhrasingContent } from "mdast";
import { Fragment, type ReactNode } from "react";
import { MentionElement } from "@/renderer/transcript/mentions/mention-element";
import { useSafeLink } from "./use-safe-link";

/** With `fades`, every word is an element of its own, which the reveal finds when it is added. */
export function renderInlines(nodes: readonly PhrasingContent[], fades: boolean): ReactNode {
  // biome-ignore lint/suspicious/noArrayIndexKey: a text grows at its end, so a piece is known by its place
  return nodes.map((node, index) => <Fragment key={index}>{renderInline(node, fades)}</Fragment>);
}

function renderInline(node: PhrasingContent, fades: boolean): ReactNode {
  switch (node.type) {
    case "text":
      return renderText(node.value, fades);
    case "emphasis":
      return <em>{renderInlines(node.children, fades)}</em>;
    case "strong":
      return <strong>{renderInlines(node.children, fades)}</strong>;
    case "delete":
      return <del>{renderInlines(node.children, fades)}</del>;
    case "inlineCode":
      return <code dir="ltr">{renderText(node.value, fades)}</code>;
    case "link":
      return (
        <MarkdownLink href={node.url} title={node.title} isDetected={node.data?.isDetected}>
          {renderInlines(node.children, fades)}
        </MarkdownLink>
      );
    case "mention":
      return <MentionElement userId={node.userId}>{node.value}</MentionElement>;
    case "break":
      return <br />;
    default:
      return null;
  }
}

// A word takes the space before it, so that its text never changes once it shows. Past the limit the rest is one
// word: so many are a pasted wall of text, and each would cost an element.
const WORD = /\s*\S+|\s+/g;
const MAX_WORDS = 1000;

function renderText(text: string, fades: boolean): ReactNode {
  if (!fades) return text;
  const words: string[] = text.match(WORD) ?? [];
  if (words.length > MAX_WORDS) words.push(words.splice(MAX_WORDS).join(""));
  return words.map((word, index) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: as above
    <span key={index} data-word="">
      {word}
    </span>
  ));
}

type LinkProps = Readonly<{ href: string; title?: string | null; isDetected?: boolean; children: ReactNode }>;

/** Its tooltip begins with the address: label and title can claim anything, and a long title would push it out of sight. */
function MarkdownLink({ href, title, isDetected, children }: LinkProps) {
  const { link } = useSafeLink(href);
  const address = URL.parse(href)?.href;
  return (
    <a {...link} data-detected={isDetected ? "" : undefined} title={title ? `${address}\n${title}` : address}>
      {children}
    </a>
  );
}
