import { taxNote } from "@/renderer/cards/kit/travel-texts";
import { nameTerms, type Terms } from "@/renderer/cards/kit/use-read-terms";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { dayWithTime, type HotelOption, type HotelRoomRate, totalLabelOf, withRate } from "./hotel-option";

/** What the button of a hotel's details does. */
export function hotelActionLabel({ needsRooms }: HotelOption, rate: HotelRoomRate | undefined): string {
  if (needsRooms) return rendererCopy["chat.tool.hotels.see_rooms"];
  return rendererCopy[rate ? "chat.tool.hotels.continue_room" : "chat.tool.hotels.choose"];
}

/** What a press on it agrees to. */
export function hotelTerms(option: HotelOption, rate: HotelRoomRate | undefined): Terms {
  const { name, address, location, roomName, stay, price, isTest, ...offer } = withRate(option, rate);
  return [
    name,
    address ?? location,
    rate?.name ?? roomName,
    stay && dayWithTime(stay.checkIn, offer.checkInTime, "system"),
    stay && dayWithTime(stay.checkOut, offer.checkOutTime, "system"),
    stay?.party,
    hotelPriceLabel(option, rate),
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
  const { name: hotel, roomName, stay, mealPlan, cancellationPolicy } = withRate(option, rate);
  if (option.needsRooms) return rendererCopy["chat.tool.hotels.see_rooms"];
  const request = rate
    ? rendererCopy["chat.tool.hotels.choose_room_request"]({ room: rate.name, hotel })
    : rendererCopy["chat.tool.hotels.choose_request"]({ hotel });
  return nameTerms(request, [
    rate ? undefined : roomName,
    stay?.dates,
    stay?.party,
    mealPlan,
    startOf(cancellationPolicy),
    stay && hotelPriceLabel(option, rate),
  ]);
}

/** The requests that choose the hotel, by what they quote. There is none before its rooms are known. */
export function hotelChoices(
  option: HotelOption,
  rates: readonly (HotelRoomRate | undefined)[],
): ReadonlyMap<string, string> {
  const choices = option.needsRooms ? [] : rates;
  return new Map(choices.map((rate) => [roomCardId(option, rate), hotelRequest(option, rate)]));
}

/** By which a quote names the hotel, or a room of it. */
export function roomCardId({ id }: HotelOption, rate: HotelRoomRate | undefined): string {
  return rate ? `${id}:${rate.id}` : id;
}

/** Enough of a policy to know it by. */
export function startOf(policy = ""): string {
  const [line = ""] = policy.split("\n");
  return line.replace(/^(.{60}.*?)[\s，、。].*/u, "$1…");
}

function hotelPriceLabel(option: HotelOption, rate: HotelRoomRate | undefined): string {
  return totalLabelOf(withRate(option, rate).price);
}
