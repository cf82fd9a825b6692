/*
 * Counts reactions by emoji, treating spellings that differ only in variation selectors as one.
 */
import type { Reaction } from "@/renderer/chat/model/message";
import { stripVariationSelectors } from "@/renderer/design/composites/menus/emoji/strip-variation-selectors";

export type ReactionGroup = Readonly<{ emoji: string; count: number }>;

/** The most used first; equal ones in the order in which they came. */
export function reactionGroups(reactions: readonly Reaction[]): ReactionGroup[] {
  const groups = new Map<string, ReactionGroup>();
  for (const { reaction } of reactions) {
    const key = stripVariationSelectors(reaction);
    // The first spelling met is the one shown, while the stripped key does the matching. A plain
    // heart followed by one with a selector gives one group of 2, written plainly.
    const { emoji, count } = groups.get(key) ?? { emoji: reaction, count: 0 };
    groups.set(key, { emoji, count: count + 1 });
  }
  return [...groups.values()].sort((a, b) => b.count - a.count);
}
