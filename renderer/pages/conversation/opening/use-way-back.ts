import { useEffect, useState, useSyncExternalStore } from "react";
import type { Conversation } from "@/renderer/chat/conversation/conversation";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { anyOf } from "@/renderer/platform/state/emitter";
import type { Observable } from "@/renderer/platform/state/observable";
import type { WayBack } from "@/renderer/transcript/list/return-control";
import type { Sight } from "@/renderer/transcript/list/sight";
import type { MessagePlace } from "@/renderer/transcript/transcript";

/**
 * Where the button over the transcript leads before it leads to the newest message: to where the person was when they
 * followed a quote, a result or a link, then to what is unread.
 */
export function useWayBack(conversation: Conversation, sight: Observable<Sight | undefined>) {
  const [left, setLeft] = useState<MessagePlace>();
  const [{ subscribe }] = useState(() => anyOf(conversation, sight));
  /** On which side of what is in view a message lies. */
  const sideOf = (messageId: string) => {
    const { above = "", to = "" } = sight.getSnapshot()?.inView ?? {};
    if (messageId <= above) return "above";
    return messageId > to ? "below" : undefined;
  };
  const toPlace = useSyncExternalStore(subscribe, () => left && sideOf(left.messageId));
  const toUnread = useSyncExternalStore(subscribe, () => {
    const now = sight.getSnapshot();
    return now && conversation.sideOfUnread(now.inView);
  });

  // Whoever has gone on to the end by themselves has left the place for good.
  useEffect(
    () =>
      sight.subscribe(() => {
        const now = sight.getSnapshot();
        if (now?.isAtEnd && !now.isAsLed) setLeft(undefined);
      }),
    [sight],
  );

  const label = rendererCopy[toPlace ? "common.action.back" : "chat.separator.unread"];
  const side = toPlace ?? toUnread;
  return {
    toPlace,
    toUnread,
    shown: side && ({ label, isUp: side === "above" } satisfies WayBack),
    /** The person leaves this place for another. It stays the way back while they go on from there. */
    keep: (place: MessagePlace | undefined) =>
      setLeft((kept) => (kept && sideOf(kept.messageId) ? kept : place)),
    take() {
      setLeft(undefined);
      return left;
    },
  };
}
