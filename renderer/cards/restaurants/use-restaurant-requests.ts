import { use } from "react";
import { stripBidiMarks } from "@/renderer/platform/localization/messages";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { TimeFormatContext } from "@/renderer/platform/localization/time-format-context";
import { AnswersContext, saidIn, useAnswer, useAnsweredCard } from "@/renderer/transcript/tools/use-answer";
import { isHeld, restaurantBookingActions } from "./restaurant-booking";
import { type RestaurantItem, type RestaurantSlot, restaurantQuoteId } from "./restaurant-item";

/** The table that the viewer has asked for in this card, and the latest of several. */
export function useChosenSlot(
  viewerId: string,
  messageId: string,
  item: RestaurantItem,
): RestaurantSlot | undefined {
  const slotOf = (cardId: string | undefined) =>
    item.slots.find((slot) => restaurantQuoteId(item, slot) === cardId);
  // The time can be written in another way by now.
  const [before = "", after = ""] = stripBidiMarks(
    rendererCopy["chat.tool.restaurants.selected_time_request"]({ date: "\0" }),
  ).split("\0");
  const request = useAnswer(use(AnswersContext), viewerId, (message) => {
    const { replyTo } = message;
    if (replyTo?.messageId !== messageId || !slotOf(replyTo.cardId)) return false;
    const [text = ""] = saidIn(message)?.split("\n") ?? [];
    return text.startsWith(before) && text.endsWith(after);
  });
  return slotOf(request?.replyTo?.cardId);
}

/**
 * The booking, which is on its way once the viewer has asked for it: until the service says more, or until it costs
 * something else than they have agreed to.
 */
export function useRequestedBooking(
  viewerId: string,
  messageId: string,
  item: RestaurantItem,
): RestaurantItem {
  const { action } = restaurantBookingActions(item, undefined, use(TimeFormatContext));
  const question = { messageId, cardIds: [item.id], text: action.request };
  const isRequested = useAnsweredCard(viewerId, question) !== undefined;
  return isRequested && isHeld(item) ? { ...item, status: "requested" } : item;
}
