import { use } from "react";
import { saidIn } from "@/renderer/cards/kit/said-in";
import type { OutgoingSend } from "@/renderer/chat/model/draft";
import type { Message } from "@/renderer/chat/model/message";
import { stripBidiMarks } from "@/renderer/platform/localization/messages";
import { AnswersContext, useAnswer } from "@/renderer/transcript/tools/use-answer";
import type { Offer, OfferCard } from "./offer-records";
import { offerChoice } from "./offer-texts";

/** What the viewer has taken of these offers since the card came. A choice quotes nothing, so its words tell. */
export function useChosenOffer(viewerId: string, messageId: string, card: OfferCard): Offer | undefined {
  const choices = card.offers.map((offer) => `${stripBidiMarks(offerChoice(card, offer))}\n`);
  function chosenBy(message: OutgoingSend | Message): Offer | undefined {
    if ("id" in message && message.id < messageId) return undefined;
    const said = `${saidIn(message)}\n`;
    return card.offers[choices.findIndex((choice) => said.startsWith(choice))];
  }
  const answer = useAnswer(use(AnswersContext), viewerId, (message) => chosenBy(message) !== undefined);
  return answer && chosenBy(answer);
}
