import { useEffect, useEffectEvent, useState, useSyncExternalStore } from "react";
import type { Conversation } from "@/renderer/chat/conversation/conversation";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { anyOf } from "@/renderer/platform/state/emitter";
import type { Observable } from "@/renderer/platform/state/observable";
import type { MessagePlace } from "@/renderer/transcript/list/message-place";
import type { WayBack } from "@/renderer/transcript/list/return-control";
import type { Sight } from "@/renderer/transcript/list/sight";

/**
 * Where the button over the transcript leads before it leads to the newest message: to where the person was when they
 * followed a quote, a result or a link, then to what is unread.
 */
export function useWayBack(conversation: Conversation, sight: Observable<Sight | undefined>) {
  const [left, setLeft] = useState<MessagePlace>();
  const [{ subscribe }] = useState(() => anyOf(conversation, sight));
  /** On which side of what is in view a message lies. */
  const sideOf = (messageId: string) => {
    const { above = "", to = "", begun = to } = sight.getSnapshot()?.inView ?? {};
    if (messageId <= above) return "above";
    return messageId > begun ? "below" : undefined;
  };
  const toPlace = useSyncExternalStore(subscribe, () => left && sideOf(left.messageId));
  const toUnread = useSyncExternalStore(subscribe, () => {
    const now = sight.getSnapshot();
    return now && conversation.sideOfUnread(now.inView);
  });

  // Whoever has come back by themselves, or gone on to the end, has no use for the place any more.
  const forgetIfBack = useEffectEvent(() => {
    const now = sight.getSnapshot();
    if (left && now && !now.isAsLed && (now.isAtEnd || !sideOf(left.messageId))) setLeft(undefined);
  });
  useEffect(() => sight.subscribe(forgetIfBack), [sight]);

  const label = rendererCopy[toPlace ? "common.action.back" : "chat.separator.unread"];
  const side = toPlace ?? toUnread;
  return {
    sideOf,
    toPlace,
    toUnread,
    shown: side && ({ label, isUp: side === "above" } satisfies WayBack),
    /** The person leaves this place for another. It stays the way back while they follow one thing after another. */
    keep: (place: MessagePlace | undefined) =>
      setLeft((kept) => (kept && sight.getSnapshot()?.isAsLed ? kept : place)),
    take() {
      setLeft(undefined);
      return left;
    },
  };
}
