import type { Conversation } from "@/renderer/chat/conversation/conversation";
import type { ComposerActions } from "@/renderer/composer/composer-model";
import { exceedsDraft } from "@/renderer/transcript/rows/send-entries";

export type Unsending = ReturnType<typeof unsendingOf>;

/** Gives messages that aren't sent back to a composer. */
export function unsendingOf(conversation: Conversation, composer: Pick<ComposerActions, "takeBack">) {
  const find = (clientId: string) =>
    conversation.getSnapshot().sends.find((send) => send.clientId === clientId && !send.isHidden);
  return {
    /** For one that failed. */
    takeBack(clientId: string, discard: (clientId: string) => void): void {
      const send = find(clientId);
      if (!send) return;
      // First, so that the draft holds the uploads when the send lets go of them.
      composer.takeBack(send);
      discard(clientId);
    },
    /** For one on its way. */
    async callOff(clientId: string): Promise<void> {
      const send = find(clientId);
      if (send?.deliveryState === "sending" && !send.forwarded && !exceedsDraft(send))
        composer.takeBack(send);
      await conversation.cancel(clientId);
    },
  };
}
