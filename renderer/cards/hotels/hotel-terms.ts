import { formatAmount } from "@/renderer/cards/kit/format-amount";
import { taxNote } from "@/renderer/cards/kit/travel-texts";
import { nameTerms, type Terms } from "@/renderer/cards/kit/use-read-terms";
import type { TimeFormat } from "@/renderer/platform/localization/formats";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { dayWithTime, type HotelOption, type HotelRoomRate, totalLabelOf, withRate } from "./hotel-option";
import { expectedAmount, type HotelPrice } from "./hotel-price";

/** What the button of a hotel's details does. */
export function hotelActionLabel({ needsRooms }: HotelOption, rate: HotelRoomRate | undefined): string {
  if (needsRooms) return rendererCopy["chat.tool.hotels.see_rooms"];
  return rendererCopy[rate ? "chat.tool.hotels.continue_room" : "chat.tool.hotels.choose"];
}

/** What a press on it agrees to. */
export function hotelTerms(
  option: HotelOption,
  rate: HotelRoomRate | undefined,
  timeFormat: TimeFormat,
): Terms {
  const { name, address, location, roomName, stay, price, isTest, ...offer } = withRate(option, rate);
  return [
    hotelActionLabel(option, rate),
    name,
    address ?? location,
    rate?.name ?? roomName,
    stay && dayWithTime(stay.checkIn, offer.checkInTime, timeFormat),
    stay && dayWithTime(stay.checkOut, offer.checkOutTime, timeFormat),
    stay?.party,
    expectedAmountLabel(price),
    price && taxNote(price.taxesIncluded),
    price?.fees.map((fee) => `${fee.name}: ${fee.amountLabel} (${fee.inclusionLabel})`).join("\n"),
    offer.mealPlan,
    offer.cancellationPolicy,
    rate?.facts,
    rate?.description,
    rate?.amenities.join(" · "),
    rate?.remarks.join("\n"),
    offer.propertyAmenities.join(" · "),
    isTest ? rendererCopy["chat.tool.hotels.test_notice"] : undefined,
  ];
}

/** What the person says by that. The meals and the way out tell one rate of a room from another. */
export function hotelRequest(option: HotelOption, rate: HotelRoomRate | undefined): string {
  const { name: hotel, roomName, stay, price, mealPlan, cancellationPolicy } = withRate(option, rate);
  if (option.needsRooms) return rendererCopy["chat.tool.hotels.see_rooms"];
  const request = rate
    ? rendererCopy["chat.tool.hotels.choose_room_request"]({ room: rate.name, hotel })
    : rendererCopy["chat.tool.hotels.choose_request"]({ hotel });
  return nameTerms(request, [
    rate ? undefined : roomName,
    stay?.dates,
    stay?.party,
    mealPlan,
    cancellationPolicy,
    stay && expectedAmountLabel(price),
  ]);
}

function expectedAmountLabel(price: HotelPrice | undefined): string {
  const amount = expectedAmount(price);
  return price && amount !== undefined ? formatAmount(amount, price.currency) : totalLabelOf(price);
}
