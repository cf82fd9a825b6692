import type { ListItem, RootContent, Table, TableRow } from "mdast";
import { memo, type ReactNode } from "react";
import { CheckIcon } from "@/renderer/design/foundation/icons/icons";
import { VISUALLY_HIDDEN_STYLE } from "@/renderer/design/foundation/styles/style-sets";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { areSameItems, haveSameMembers } from "@/renderer/platform/state/shallow-equality";
import { CodeBlock } from "./code-block";
import { itemNumbers } from "./list-numbers";
import styles from "./markdown.module.css";
import { markdownNodeText } from "./markdown-node-text";
import { renderInlines } from "./render-inlines";
import { sidewaysScrolling } from "./sideways-scrolling";
import { isInRange, rowSections, type SectionRange, type TextSection } from "./text-sections";
import { useUndrawnMiddle } from "./use-undrawn-middle";

type Props = Readonly<{
  blocks: readonly RootContent[];
  sections: readonly TextSection[];
  /** Empty space stands in for these sections. */
  undrawn?: SectionRange;
  /** From this section on, every word is an element that can fade in. */
  fadesFrom?: number;
  highlightsCode: boolean;
}>;

/** Draws a parsed text. A section, block, item or row whose nodes are the same as before isn't drawn again. */
export function MarkdownBlocks({
  blocks,
  sections,
  undrawn,
  fadesFrom = Number.POSITIVE_INFINITY,
  highlightsCode,
}: Props) {
  return sections.map(({ start, end, height }, index) => (
    <Section
      // biome-ignore lint/suspicious/noArrayIndexKey: a text grows at its end, so a piece is known by its place
      key={index}
      blocks={blocks.slice(start, end)}
      isFirst={index === 0}
      emptyHeight={isInRange(index, undrawn) ? height : undefined}
      fades={index >= fadesFrom}
      highlightsCode={highlightsCode}
    />
  ));
}

type SectionProps = Manner &
  Readonly<{ blocks: readonly RootContent[]; isFirst: boolean; emptyHeight: number | undefined }>;

const Section = memo(function Section({ blocks, isFirst, emptyHeight, ...manner }: SectionProps) {
  if (emptyHeight !== undefined) return <div data-section="" style={{ blockSize: emptyHeight }} />;
  const content = blocks.flatMap((node, index) => [
    // Parts the blocks for whoever reads the element's text.
    (index > 0 || !isFirst) && "\n",
    // biome-ignore lint/suspicious/noArrayIndexKey: as for sections
    <MarkdownBlock key={index} node={node} {...manner} dir="auto" />,
  ]);
  return isFirst ? content : <div data-section="">{content}</div>;
}, isSameSection);

function isSameSection({ blocks, ...rest }: SectionProps, { blocks: next, ...nextRest }: SectionProps) {
  return areSameItems(blocks, next) && haveSameMembers(rest, nextRest);
}

type Manner = Readonly<{ fades: boolean; highlightsCode: boolean }>;

/** Only top-level blocks find their own direction: a list would not see the text of items that had one. */
export const MarkdownBlock = memo(function MarkdownBlock({
  node,
  dir,
  ...manner
}: Manner & Readonly<{ node: RootContent; dir?: "auto" }>): ReactNode {
  const { fades, highlightsCode } = manner;
  switch (node.type) {
    case "paragraph":
      return <p dir={dir}>{renderInlines(node.children, fades)}</p>;
    case "heading": {
      const Heading = `h${node.depth}` as const;
      return <Heading dir={dir}>{renderInlines(node.children, fades)}</Heading>;
    }
    case "blockquote":
      return <blockquote dir={dir}>{renderBlocks(node.children, manner)}</blockquote>;
    case "list": {
      const numbers = node.ordered ? itemNumbers(node) : [];
      const items = node.children.map((item, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: as for blocks
        <Item key={index} node={item} number={numbers[index]} {...manner} />
      ));
      if (!node.ordered) return <ul dir={dir}>{items}</ul>;
      const start = node.start ?? 1;
      const sign = node.children[0]?.data?.sign;
      return (
        <ol dir={dir} start={start} data-digits={Math.min(String(start).length, 4)} data-sign={sign}>
          {items}
        </ol>
      );
    }
    case "code":
      return <CodeBlock code={node.value} language={node.lang ?? undefined} isHighlighted={highlightsCode} />;
    case "table":
      return <MarkdownTable node={node} fades={fades} dir={dir} />;
    case "thematicBreak":
      return <hr />;
    default:
      return null;
  }
});

function renderBlocks(nodes: readonly RootContent[], manner: Manner): ReactNode {
  // biome-ignore lint/suspicious/noArrayIndexKey: as for top-level blocks
  return nodes.map((node, index) => <MarkdownBlock key={index} node={node} {...manner} />);
}

const Item = memo(function Item({
  node,
  number,
  ...manner
}: Manner & Readonly<{ node: ListItem; number: number | undefined }>) {
  const isTask = typeof node.checked === "boolean";
  return (
    <li value={number} className={isTask ? styles.task : undefined}>
      {isTask && <TaskCheckbox isDone={node.checked === true} />}
      {renderBlocks(node.children, manner)}
    </li>
  );
});

function TaskCheckbox({ isDone }: Readonly<{ isDone: boolean }>) {
  return (
    <span className={styles.taskMark}>
      <span aria-hidden="true" className={styles.taskBox} data-done={isDone ? "" : undefined}>
        {isDone && <CheckIcon size={10} />}
      </span>
      <span className={VISUALLY_HIDDEN_STYLE}>
        {rendererCopy[isDone ? "chat.text.done" : "chat.text.to_do"]}
      </span>
    </span>
  );
}

function MarkdownTable({ node, fades, dir }: Readonly<{ node: Table; fades: boolean; dir?: "auto" }>) {
  const [head, ...body] = node.children;
  // A text, so that rows see the same value in every version of a growing table.
  const alignments = (node.align ?? []).join();
  const sections = rowSections(body.length);
  const undrawn = useUndrawnMiddle(() => sections);
  return (
    // biome-ignore lint/a11y/useSemanticElements: it names the scroller, which is no set of fields
    <div
      ref={sidewaysScrolling}
      role="group"
      aria-label={rendererCopy["chat.text.table"]}
      dir={dir}
      className={styles.tableFrame}
    >
      <table>
        <thead>{head && <Row node={head} alignments={alignments} fades={fades} isHead />}</thead>
        {sections.map(({ start, end, height }, index) => (
          <Rows
            // biome-ignore lint/suspicious/noArrayIndexKey: as for sections
            key={index}
            nodes={body.slice(start, end)}
            emptyHeight={isInRange(index, undrawn) ? height : undefined}
            alignments={alignments}
            fades={fades}
          />
        ))}
      </table>
    </div>
  );
}

type RowsProps = Omit<RowProps, "node" | "isHead"> &
  Readonly<{ nodes: readonly TableRow[]; emptyHeight: number | undefined }>;

const Rows = memo(function Rows({ nodes, emptyHeight, ...manner }: RowsProps) {
  return (
    <tbody>
      {emptyHeight === undefined ? (
        // biome-ignore lint/suspicious/noArrayIndexKey: as for blocks
        nodes.map((row, index) => <Row key={index} node={row} {...manner} />)
      ) : (
        <tr style={{ blockSize: emptyHeight }} />
      )}
    </tbody>
  );
}, areSameRows);

function areSameRows({ nodes, ...rest }: RowsProps, { nodes: next, ...nextRest }: RowsProps) {
  return areSameItems(nodes, next) && haveSameMembers(rest, nextRest);
}

type RowProps = Readonly<{ node: TableRow; alignments: string; fades: boolean; isHead?: boolean }>;

/** What is longer gets room for a few words a line, also where the table then scrolls. */
const SENTENCE_LENGTH = 30;

const Row = memo(function Row({ node, alignments, fades, isHead }: RowProps) {
  const Cell = isHead ? "th" : "td";
  const align = alignments.split(",");
  return (
    <tr>
      {node.children.map((cell, column) => (
        <Cell
          // biome-ignore lint/suspicious/noArrayIndexKey: a cell is known by its column
          key={column}
          scope={isHead ? "col" : undefined}
          data-align={align[column] || undefined}
          data-sentence={markdownNodeText(cell).length > SENTENCE_LENGTH || undefined}
        >
          {renderInlines(cell.children, fades)}
        </Cell>
      ))}
    </tr>
  );
});
