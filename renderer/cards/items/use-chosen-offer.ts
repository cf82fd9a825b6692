import { useChosenCard } from "@/renderer/transcript/tools/use-answer";
import type { Offer, OfferCard } from "./offer-records";
import { offerRequest } from "./offer-texts";

/** What the viewer has taken of these offers. */
export function useChosenOffer(viewerId: string, messageId: string, card: OfferCard): Offer | undefined {
  const requests = card.offers.map((offer) => [offer.id, offerRequest(card, offer)] as const);
  const chosenId = useChosenCard(viewerId, messageId, new Map(requests));
  return card.offers.find(({ id }) => id === chosenId);
}
