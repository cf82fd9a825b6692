/*
 * Parses a whole markdown text and draws its blocks by sections, with code highlighting switched
 * on.
 */
import { useMemo } from "react";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import styles from "./markdown.module.css";
import { MarkdownBlocks } from "./markdown-blocks";
import { parseMarkdown } from "./parse-markdown";

/** A markdown document by itself, outside a bubble. */
export function MarkdownText({ text }: Readonly<{ text: string }>) {
  // Other renders with the same text hand on the same nodes, so the memoised sections below
  // needn't draw again.
  const { root, sections } = useMemo(() => parseMarkdown(text, { isDocument: true }), [text]);
  return (
    <div className={classNames(styles.markdown, styles.document)}>
      <MarkdownBlocks blocks={root.children} sections={sections} highlightsCode />
    </div>
  );
}
