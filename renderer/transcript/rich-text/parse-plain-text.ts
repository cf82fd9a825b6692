import type { PhrasingContent } from "mdast";
import type { ParsedText } from "./parse-markdown";
import { parsePart } from "./parse-part";

const MAY_HOLD_ADDRESS = /:\/\/|www\.|\S@/i;
/** Thousands would stall the page. */
const MAX_LINES_WITH_LINKS = 200;

/** For a text from where nobody reads markdown: it stays as it was typed, and only its addresses are links. */
export function parsePlainText(text: string): ParsedText {
  let linesWithLinks = 0;
  const lines = text
    .replace(/\r\n?/g, "\n")
    .trimEnd()
    .split(/(?<=\n)/);
  const children = lines.flatMap((line): PhrasingContent[] => {
    const isRead = MAY_HOLD_ADDRESS.test(line) && linesWithLinks++ < MAX_LINES_WITH_LINKS;
    if (!isRead) return [{ type: "text", value: line }];
    const words = line.trimEnd();
    const { nodes } = parsePart(words, "unmarked", [], []);
    const inlines = nodes.flatMap((node) => (node.type === "paragraph" ? node.children : []));
    return [...inlines, { type: "text", value: line.slice(words.length) }];
  });
  return {
    root: { type: "root", children: [{ type: "paragraph", children }] },
    sections: [{ start: 0, end: 1, height: 0 }],
    spansFullWidth: false,
  };
}
