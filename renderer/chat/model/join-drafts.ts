import type { Draft } from "./draft";

/** One draft of several, oldest first. Only one reply target fits, and the newest is the one the person means. */
export function joinDrafts(drafts: readonly Draft[]): Draft {
  const replyTo = drafts.findLast((draft) => draft.replyTo)?.replyTo;
  return {
    text: drafts.flatMap(({ text }) => text || []).join("\n\n"),
    attachments: onceEach(drafts.flatMap(({ attachments }) => attachments)),
    pastedTexts: onceEach(drafts.flatMap(({ pastedTexts }) => pastedTexts)),
    ...(replyTo && { replyTo }),
  };
}

function onceEach<Item extends { id: string }>(items: readonly Item[]): Item[] {
  return [...new Map(items.map((item) => [item.id, item])).values()];
}
