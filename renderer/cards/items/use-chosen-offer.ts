import { use } from "react";
import { stripBidiMarks } from "@/renderer/platform/localization/messages";
import { type Answer, AnswersContext, saidIn, useAnswer } from "@/renderer/transcript/tools/use-answer";
import type { Offer, OfferCard } from "./offer-records";
import { offerChoice } from "./offer-texts";

/** What the viewer has taken of these offers since the card came. A choice quotes nothing, so its words tell. */
export function useChosenOffer(viewerId: string, messageId: string, card: OfferCard): Offer | undefined {
  const choices = card.offers.map((offer) => `${stripBidiMarks(offerChoice(card, offer))}\n`);
  function chosenBy(message: Answer): Offer | undefined {
    if ("id" in message && message.id < messageId) return undefined;
    const said = `${saidIn(message)}\n`;
    return card.offers[choices.findIndex((choice) => said.startsWith(choice))];
  }
  const answer = useAnswer(use(AnswersContext), viewerId, (message) => chosenBy(message) !== undefined);
  return answer && chosenBy(answer);
}
