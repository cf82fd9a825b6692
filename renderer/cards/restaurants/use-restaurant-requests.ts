import { use } from "react";
import { TimeFormatContext } from "@/renderer/platform/localization/time-format-context";
import { useChosenCard, useIsAwaited } from "@/renderer/transcript/tools/use-answer";
import { isHeld, restaurantBookingActions } from "./restaurant-booking";
import {
  type RestaurantItem,
  type RestaurantSlot,
  restaurantQuoteId,
  restaurantQuoteOf,
} from "./restaurant-item";

/** The table that the viewer has asked for in this card, and the latest of several. */
export function useChosenSlot(
  viewerId: string,
  messageId: string,
  item: RestaurantItem,
): RestaurantSlot | undefined {
  const timeFormat = use(TimeFormatContext);
  const requests = item.slots.map((slot) => {
    const { action } = restaurantBookingActions(item, slot, timeFormat);
    return [restaurantQuoteId(item, slot), action.request] as const;
  });
  const chosenId = useChosenCard(viewerId, messageId, new Map(requests));
  return item.slots.find((slot) => restaurantQuoteId(item, slot) === chosenId);
}

/** What the person can ask for next, and whether they have and the assistant is still at it. */
export function useNextStep(
  viewerId: string,
  messageId: string,
  item: RestaurantItem,
  slot: RestaurantSlot | undefined,
) {
  const step = restaurantBookingActions(item, slot, use(TimeFormatContext));
  const quote = restaurantQuoteOf(messageId, item, slot);
  const isAwaited = useIsAwaited(viewerId, quote, step.action.request);
  const booking = isAwaited && isHeld(item) ? { ...item, status: "requested" } : item;
  return { ...step, quote, isAwaited, booking };
}
