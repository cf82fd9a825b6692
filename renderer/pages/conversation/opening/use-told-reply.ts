import { useEffect, useEffectEvent, useState } from "react";
import { type LateOpening, useLateOpening } from "@/renderer/design/foundation/notices/use-late-opening";
import type { ConversationParts } from "@/renderer/pages/conversation/conversation-parts";
import type { SidePanelState } from "@/renderer/pages/conversation/side/use-side-panel";
import { usePlaceBesideCall } from "@/renderer/pages/window-context/calls/call-contexts";
import { useStorePart } from "@/renderer/platform/state/use-store";

type Needs = Pick<ConversationParts, "conversation" | "focus">;

const NOT_FOLDED = "";

/**
 * What the person was told of can lie behind the chat's own call, and be a reply that the chat folds, which then shows
 * beside it.
 */
export function useToldReply({ conversation, focus }: Needs, replies: SidePanelState["replies"]): void {
  const beginOpening = useLateOpening();
  const besideCall = usePlaceBesideCall();
  /** The address has let go of it before the message is there. */
  const [told, setTold] = useState<Readonly<{ id: string; openLate: LateOpening }>>();
  const take = useEffectEvent((id: string) => {
    focus.onTaken();
    besideCall?.show();
    setTold({ id, openLate: beginOpening() });
  });
  useEffect(() => {
    if (focus.newsId) take(focus.newsId);
  }, [focus.newsId]);

  const rootId = useStorePart(conversation, ({ messages }) => {
    const message = told && messages.findLast(({ id }) => id === told.id);
    return message && (replies.foldedUnder(message) ?? NOT_FOLDED);
  });
  const open = useEffectEvent((rootId: string) => {
    setTold(undefined);
    if (rootId === NOT_FOLDED) return;
    told?.openLate(() =>
      replies.open(rootId, { focusMessageId: told.id, marksFocus: false, takesKeys: true }),
    );
  });
  useEffect(() => {
    if (rootId !== undefined) open(rootId);
  }, [rootId]);
}
