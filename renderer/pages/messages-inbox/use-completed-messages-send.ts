import { useEffect, useEffectEvent, useRef } from "react";
import type { ComposerModel } from "@/renderer/composer/composer-model";
import type { MessagesInbox } from "@/renderer/messages-inbox/messages-inbox";

/**
 * Whoever leaves a chat while its message goes out, and comes back, finds the message in the field still. It goes from
 * there once Messages has it. A composer takes out what it sends by itself.
 */
export function useCompletedMessagesSend(
  inbox: MessagesInbox,
  chatId: string,
  composer: ComposerModel,
  isOwnSend: () => boolean,
): void {
  const last = useRef(inbox.completedSend(chatId));
  const hear = useEffectEvent(() => {
    const sent = inbox.completedSend(chatId);
    if (sent === last.current) return;
    last.current = sent;
    if (sent && !isOwnSend()) composer.actions.forgetSent(sent);
  });
  useEffect(() => {
    hear();
    return inbox.subscribe(() => hear());
  }, [inbox]);
}
