import { isChatLink } from "./is-chat-link";
import type { SourceBlock } from "./split-blocks";

export type LinkDefinitions = Readonly<{
  /** As long as it is the same, so is the answer for any source. */
  key: string;
  /** The definition lines that the references in a part's source need. */
  neededBy(source: string): readonly string[];
}>;

// Also in a quote or an item.
const DEFINITION =
  /^[ \t>]*(\[([^[\]^\n]{1,200})\]:[ \t]*<?([^\s<>]+)>?(?:[ \t]+(?:".*"|'.*'|\(.*\)))?)[ \t]*$/gm;
const LABEL = /\[([^[\]\n]{1,200})\]/g;
// "[the guide][1]", but neither "grid[x][y]" nor the citations "[1][2]".
const FULL_REFERENCE = /(?<![\w\]])\[(?=[^[\]\n]{0,200}\p{L})([^[\]^\n]{1,200})\]\[([^[\]^\n]{0,200})\]/gu;

const NONE: readonly string[] = [];

/**
 * References are the one thing that reaches from block to block. While a text grows, a reference whose definition
 * is still to come gets one that is no link, so that it shows as its label and not in brackets.
 */
export function linkDefinitions(
  blocks: readonly SourceBlock[],
  { isGrowing, isWrapped }: Readonly<{ isGrowing: boolean; isWrapped: boolean }>,
): LinkDefinitions {
  const lines = new Map<string, string>();
  for (const { kind, parts } of blocks) {
    if (kind === "code" || kind === "table" || (kind === "flow" && !parts[0].startsWith("["))) continue;
    for (const [, line = "", label = "", url = ""] of parts.join("\n").matchAll(DEFINITION)) {
      if (isChatLink(url) && !lines.has(nameOf(label))) lines.set(nameOf(label), line);
    }
  }
  if (lines.size > 0 && !isWrapped) {
    // In a message, what nothing refers to is no definition, but something that a person said.
    const text = blocks.flatMap(({ kind, parts }) => (kind === "code" ? [] : parts)).join("\n");
    const references = [...text.replace(DEFINITION, "").matchAll(LABEL)];
    const names = new Set(references.map(([, label = ""]) => nameOf(label)));
    for (const name of lines.keys()) if (!names.has(name)) lines.delete(name);
  }

  return { key: `${isGrowing}\n${[...lines.values()].join("\n")}`, neededBy };

  function neededBy(source: string): readonly string[] {
    const mayAwait = isGrowing && source.includes("][");
    if (!mayAwait && (lines.size === 0 || !source.includes("]"))) return NONE;
    const needed = new Set<string>();
    for (const [, label = ""] of source.matchAll(LABEL)) {
      const line = lines.get(nameOf(label));
      if (line) needed.add(line);
    }
    for (const [, shown = "", label] of mayAwait ? source.matchAll(FULL_REFERENCE) : []) {
      const name = nameOf(label || shown);
      if (name && !lines.has(name)) needed.add(`[${name}]: #`);
    }
    return [...needed];
  }
}

function nameOf(label: string): string {
  return label.trim().replace(/\s+/g, " ").toLowerCase();
}
