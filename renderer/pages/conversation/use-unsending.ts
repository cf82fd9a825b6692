import { useRef } from "react";
import type { Conversation } from "@/renderer/chat/conversation/conversation";
import type { OutgoingSend } from "@/renderer/chat/model/draft";
import type { ComposerModel } from "@/renderer/composer/composer-model";
import { exceedsDraft } from "@/renderer/transcript/rows/send-entries";

/** Gives messages that aren't sent back to a composer. */
export function useUnsending(
  conversation: Conversation,
  { state, actions }: Pick<ComposerModel, "state" | "actions">,
) {
  /** What came back last, with what stands before it in the field. */
  const returned = useRef({ text: "", createdAt: new Date(0) });

  const find = (clientId: string) =>
    conversation.getSnapshot().sends.find((send) => send.clientId === clientId && !send.isHidden);

  function giveBack(send: OutgoingSend): void {
    const { text, editing } = state.getSnapshot();
    const before = returned.current;
    actions.takeBack(send);
    returned.current = send;
    // The composer puts it first. Of several that come back one after another, the later belongs behind the earlier.
    const isLater = before.text && before.createdAt < send.createdAt;
    if (!isLater || editing || !`${text}\n\n`.startsWith(`${before.text}\n\n`)) return;
    const joined = [before.text, send.text].filter(Boolean).join("\n\n");
    returned.current = { text: joined, createdAt: send.createdAt };
    actions.setText(joined + text.slice(before.text.length));
  }

  return {
    /** For one that failed. */
    takeBack(clientId: string, discard: (clientId: string) => void): void {
      const send = find(clientId);
      if (!send) return;
      // First, so that the draft holds the uploads when the send lets go of them.
      giveBack(send);
      discard(clientId);
    },
    /** For one on its way. */
    async callOff(clientId: string): Promise<void> {
      const send = find(clientId);
      if (send?.deliveryState === "sending" && !send.forwarded && !exceedsDraft(send)) giveBack(send);
      await conversation.cancel(clientId);
    },
  };
}
