import { use } from "react";
import { digitsIn } from "@/renderer/platform/localization/plain-digits";
import { type Answer, AnswersContext, saidIn, useAnswer } from "@/renderer/transcript/tools/use-answer";
import type { Offer, OfferCard } from "./offer-records";
import { offerPriceText } from "./offer-texts";

/**
 * What the viewer has taken of these offers since the card came, for the price that it has now. A choice quotes nothing, so
 * its words tell, in whatever language they were.
 */
export function useChosenOffer(viewerId: string, messageId: string, card: OfferCard): Offer | undefined {
  // The name of one can begin another's.
  const offers = card.offers.toSorted((a, b) => b.name.length - a.name.length);
  function chosenBy(message: Answer): Offer | undefined {
    if ("id" in message && message.id < messageId) return undefined;
    const [choice = "", price] = saidIn(message)?.split("\n") ?? [];
    if (price === undefined) return undefined;
    return offers.find((offer) => {
      const rest = choice.replace(offer.name, "");
      const isNamed = rest !== choice && rest.includes(card.title);
      return isNamed && digitsIn(price) === digitsIn(offerPriceText(offer));
    });
  }
  const answer = useAnswer(use(AnswersContext), viewerId, (message) => chosenBy(message) !== undefined);
  return answer && chosenBy(answer);
}
