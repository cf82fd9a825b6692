import { use } from "react";
import { TIME_FORMATS, type TimeFormat } from "@/renderer/platform/localization/formats";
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
  const requests = item.slots.flatMap((slot) =>
    TIME_FORMATS.map((timeFormat) => {
      const { action } = restaurantBookingActions(item, slot, timeFormat);
      return [restaurantQuoteId(item, slot), action.request] as const;
    }),
  );
  const chosenId = useChosenCard(viewerId, messageId, requests);
  return item.slots.find((slot) => restaurantQuoteId(item, slot) === chosenId);
}

/** What the person can ask for next, and whether they have and the assistant is still at it. */
export function useNextStep(
  viewerId: string,
  messageId: string,
  item: RestaurantItem,
  slot: RestaurantSlot | undefined,
) {
  const stepIn = (timeFormat: TimeFormat) => restaurantBookingActions(item, slot, timeFormat);
  const step = stepIn(use(TimeFormatContext));
  const quote = restaurantQuoteOf(messageId, item, slot);
  const requests = TIME_FORMATS.map((timeFormat) => stepIn(timeFormat).action.request);
  const isAwaited = useIsAwaited(viewerId, quote, requests);
  const booking = isAwaited && isHeld(item) ? { ...item, status: "requested" } : item;
  return { ...step, quote, isAwaited, booking };
}
