import { useState } from "react";
import type { CardQuote, ToolCardContext } from "@/renderer/transcript/tools/tool-card";
import { useAnsweredCard } from "@/renderer/transcript/tools/use-answer";
import { useSingleFlight } from "./use-single-flight";

export type CardRequest = Readonly<{
  outcome: "sent" | "failed" | undefined;
  sending: boolean;
  request(): Promise<void>;
}>;

/** Asks the assistant once for something about a card, for as long as that message stands in the chat. */
export function useCardRequest(
  context: ToolCardContext,
  text: string,
  quote: CardQuote,
  onSent?: () => void,
): CardRequest {
  const flight = useSingleFlight();
  const [hasFailed, setFailed] = useState(false);
  const { messageId, cardId } = quote;
  const isSent = useAnsweredCard(context.viewerId, { messageId, cardIds: [cardId], text }) !== undefined;
  return {
    outcome: isSent ? "sent" : hasFailed ? "failed" : undefined,
    sending: flight.running !== undefined,
    async request() {
      await flight.run("request", async () => {
        setFailed(false);
        const wasSent = await context.send(text, quote);
        setFailed(!wasSent);
        if (wasSent) onSent?.();
      });
    },
  };
}
