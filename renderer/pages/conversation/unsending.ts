import type { Conversation } from "@/renderer/chat/conversation/conversation";
import type { OutgoingSend } from "@/renderer/chat/model/draft";
import type { ComposerActions } from "@/renderer/composer/composer-model";
import { exceedsDraft } from "@/renderer/transcript/rows/send-entries";

export type Unsending = ReturnType<typeof unsendingOf>;

/** Gives messages that aren't sent back to a composer. */
export function unsendingOf(
  conversation: Conversation,
  composer: Pick<ComposerActions, "callOff" | "takeBack">,
) {
  return {
    /** For one that failed. */
    takeBack(clientId: string, discard: (clientId: string) => void): void {
      const send = findSend(conversation, clientId);
      if (!send) return;
      // First, so that the draft holds the uploads when the send lets go of them.
      composer.takeBack(send);
      discard(clientId);
    },
    /** For one on its way. */
    async callOff(clientId: string): Promise<void> {
      if (composer.callOff(clientId)) return;
      const send = findSend(conversation, clientId);
      if (send?.deliveryState === "sending" && !send.forwarded && !exceedsDraft(send))
        composer.takeBack(send);
      await conversation.cancel(clientId);
    },
  };
}

export function findSend(conversation: Conversation, clientId: string): OutgoingSend | undefined {
  return conversation.getSnapshot().sends.find((send) => send.clientId === clientId && !send.isHidden);
}
