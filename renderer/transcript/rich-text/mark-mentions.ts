/*
 * Searches the joined text of a run of inline nodes for mentions, then walks the same nodes with a
 * running offset and splits the text nodes that a mention touches. Search and walk both measure
 * with textOf, and must go on doing so, or the cuts would fall in the wrong places.
 */
import type { Literal, PhrasingContent } from "mdast";
import type { Mention } from "@/renderer/chat/model/message";
import { mentionsIn } from "@/renderer/transcript/mentions/mention-grammar";

type MentionNode = Literal & { type: "mention"; userId: string };

declare module "mdast" {
  interface PhrasingContentMap {
    mention: MentionNode;
  }
  interface RootContentMap {
    mention: MentionNode;
  }
}

/** Cuts the mentions out of a run of inline nodes. Emphasis doesn't part a word; links and code hold none. */
export function markMentions(run: PhrasingContent[], mentions: readonly Mention[]): PhrasingContent[] {
  const found = mentions.length > 0 ? mentionsIn(textOf(run), mentions) : [];
  if (found.length === 0) return run;

  let offset = 0;
  const mark = (node: PhrasingContent): PhrasingContent[] => {
    // The children move the offset, so counting the wrapper as well would shift all that follows.
    if (isEmphasis(node)) return [{ ...node, children: node.children.flatMap(mark) }];
    const nodeStart = offset;
    offset += textOf([node]).length;
    if (node.type !== "text") return [node];

    const pieces: PhrasingContent[] = [];
    let done = 0;
    for (const { start, end, person } of found) {
      if (end <= nodeStart || start >= offset) continue;
      const from = Math.max(0, start - nodeStart);
      if (from > done) pieces.push({ type: "text", value: node.value.slice(done, from) });
      done = end - nodeStart;
      pieces.push({ type: "mention", value: node.value.slice(from, done), userId: person.userId });
    }
    if (done < node.value.length) pieces.push({ type: "text", value: node.value.slice(done) });
    return pieces;
  };
  return run.flatMap(mark);
}

function textOf(run: readonly PhrasingContent[]): string {
  return run
    .map((node) => {
      if (node.type === "text") return node.value;
      // A link or a piece of code counts as one character, whatever its length.
      return isEmphasis(node) ? textOf(node.children) : " ";
    })
    .join("");
}

export function isEmphasis(node: PhrasingContent) {
  return node.type === "emphasis" || node.type === "strong" || node.type === "delete";
}
