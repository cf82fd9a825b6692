import { useEffect, useEffectEvent, useState } from "react";
import type { ConversationParts } from "@/renderer/pages/conversation/conversation-parts";
import type { SidePanelState } from "@/renderer/pages/conversation/side/use-side-panel";
import { useStorePart } from "@/renderer/platform/state/use-store";
import { branchRootOf } from "@/renderer/transcript/rows/message-index";

type Needs = Pick<ConversationParts, "conversation" | "focus">;

/** What the person was told of can be a reply that the chat folds, which then shows beside it. */
export function useToldReply({ conversation, focus }: Needs, replies: SidePanelState["replies"]): void {
  const { areHidden } = replies;
  /** The address has let go of it before the message is there. */
  const [toldId, setToldId] = useState<string>();
  const take = useEffectEvent((newsId: string) => {
    focus.onTaken();
    setToldId(newsId);
  });
  useEffect(() => {
    if (focus.newsId) take(focus.newsId);
  }, [focus.newsId]);

  const rootId = useStorePart(conversation, ({ messages }) => {
    const told = toldId === undefined ? undefined : messages.findLast(({ id }) => id === toldId);
    return told && branchRootOf(told);
  });
  const open = useEffectEvent((rootId: string) => {
    replies.open(rootId, { focusMessageId: toldId, marksFocus: false });
    setToldId(undefined);
  });
  useEffect(() => {
    if (rootId && areHidden) open(rootId);
  }, [rootId, areHidden]);
}
