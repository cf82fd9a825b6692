/*
 * Sends an update request through a single flight and keeps its last outcome in state for the card
 * to show.
 */
import { useState } from "react";
import { useSingleFlight } from "@/renderer/cards/kit/use-single-flight";

export type OfferUpdateRequest = Readonly<{
  outcome: "sent" | "failed" | undefined;
  sending: boolean;
  request(): Promise<void>;
}>;

/** Asks the assistant for an offer that holds again. */
export function useOfferUpdateRequest(send: () => Promise<boolean>, onSent: () => void): OfferUpdateRequest {
  const flight = useSingleFlight();
  const [outcome, setOutcome] = useState<OfferUpdateRequest["outcome"]>();
  return {
    outcome,
    sending: flight.running !== undefined,
    async request() {
      await flight.run("update", async () => {
        // Clears an earlier failure, so the card doesn't show it during the new attempt.
        setOutcome(undefined);
        // If `send` rejects, the outcome stays undefined and `onSent` isn't called.
        const isSent = await send();
        setOutcome(isSent ? "sent" : "failed");
        if (isSent) onSent();
      });
    },
  };
}
