/*
 * Shows a call's transcript by parsing it as Markdown and drawing each top-level block by itself.
 * A paragraph that opens with a time and a name in bold becomes a line for the speaker with the
 * words below it, and a heading that is a date is marked as a day. Whatever fits neither goes to
 * the ordinary `MarkdownBlock`, so no text is lost.
 */
import type { Paragraph, PhrasingContent, RootContent } from "mdast";
import { memo, useMemo } from "react";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import styles from "./markdown.module.css";
import { MarkdownBlock } from "./markdown-blocks";
import { markdownNodeText } from "./markdown-node-text";
import { parseMarkdown } from "./parse-markdown";
import { renderInlines } from "./render-inlines";

/** What was said in a call, as the service writes it down: "**00:00:03 Priya Raman**: Can everybody hear me?" */
export function CallTranscriptText({ text }: Readonly<{ text: string }>) {
  // Keeps the nodes identical while the text is the same, without which the memo of
  // `TranscriptBlock` would never hold.
  const { root } = useMemo(() => parseMarkdown(text, { isDocument: true }), [text]);
  return (
    <div className={classNames(styles.markdown, styles.callTranscript)}>
      {root.children.map((node, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the text stays as it is
        <TranscriptBlock key={index} node={node} />
      ))}
    </div>
  );
}

const TranscriptBlock = memo(function TranscriptBlock({ node }: Readonly<{ node: RootContent }>) {
  const line = node.type === "paragraph" ? spokenLineOf(node) : undefined;
  if (line) {
    return (
      <div>
        <p className={styles.speaker}>
          <strong dir="auto">{line.name}</strong> <time>{line.time}</time>
        </p>
        <p dir="auto">{renderInlines(line.words, false)}</p>
      </div>
    );
  }
  // The whole heading has to be a date: "March 3" and "March 3, 2025" pass, "March" doesn't.
  if (node.type === "heading" && node.depth === 2 && DAY.test(markdownNodeText(node))) {
    return <h2 data-day="">{renderInlines(node.children, false)}</h2>;
  }
  return <MarkdownBlock node={node} fades={false} highlightsCode dir="auto" />;
});

const SPEAKER = /^(?<time>\d\d:\d\d:\d\d) (?<name>.+)$/;
/** In English, whatever the call's language. */
const DAY =
  /^(?:January|February|March|April|May|June|July|August|September|October|November|December) \d{1,2}(?:, \d{4})?$/;

type SpokenLine = Readonly<{ time: string; name: string; words: readonly PhrasingContent[] }>;

function spokenLineOf({ children: [head, ...rest] }: Paragraph): SpokenLine | undefined {
  const speaker = head?.type === "strong" ? SPEAKER.exec(markdownNodeText(head))?.groups : undefined;
  if (!speaker?.time || !speaker.name) return undefined;
  const [first, ...more] = rest;
  // The colon stands outside the bold part, so ": Can everybody hear me?" loses its first two
  // characters here. The node is copied because the parsed tree is kept between renders.
  const words =
    first?.type === "text" ? [{ ...first, value: first.value.replace(/^:\s*/, "") }, ...more] : rest;
  return { time: speaker.time, name: speaker.name, words };
}
