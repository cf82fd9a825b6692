/*
 * Draws all that is known about one hotel offer, from its photos down to the link to its source.
 * The picked rate is laid over the option once, and the sections for price, conditions, location
 * and facts read that merged offer, so they follow the pick together. Only the room picker goes
 * back to the option as it came, since it has to list all the rates. The pick itself is held by
 * the caller, which gets each new one through `onPickRate`.
 */
import { use } from "react";
import {
  TicketBadge,
  TicketCaption,
  TicketLargeText,
  TicketSection,
  TicketSource,
  TicketText,
} from "@/renderer/cards/tickets/ticket-parts";
import { VISUALLY_HIDDEN_STYLE } from "@/renderer/design/foundation/styles/style-sets";
import { dateTimeFormat } from "@/renderer/platform/localization/formats";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { TimeFormatContext } from "@/renderer/platform/localization/time-format-context";
import { HotelLocation } from "./hotel-location";
import { dayWithTime, type HotelOption, type HotelRoomRate, withRate } from "./hotel-option";
import { StayFigures } from "./hotel-option-ticket";
import { HotelPriceSection } from "./hotel-price-section";
import styles from "./hotels.module.css";
import { PhotoCarousel } from "./photo-carousel";
import { RoomConditions, RoomDetails, RoomRatePicker } from "./room-rates";

type OfOption = Readonly<{ option: HotelOption }>;

type Props = OfOption &
  Readonly<{
    rate: HotelRoomRate | undefined;
    onPickRate(rate: HotelRoomRate): void;
  }>;

export function HotelDetailsBody({ option, rate, onPickRate }: Props) {
  const timeFormat = use(TimeFormatContext);
  // With an option at 300 and a picked rate at 340, everything that reads `offer` shows 340. The
  // name, the stay and the photos remain the option's.
  const offer = withRate(option, rate);
  // The clock times are joined to the days further down and show only with a stay. Without one the
  // price section is left out as well.
  const { stay, checkInTime, checkOutTime, propertyAmenities, reason } = offer;
  // `withRate` leaves `roomName` as the option had it, so it is held back once a rate is picked;
  // it could name another room than the one in RoomDetails.
  return (
    <>
      <HotelHeader option={offer} />
      {stay && (
        <TicketSection>
          <StayFigures
            stay={stay}
            checkIn={dayWithTime(stay.checkIn, checkInTime, timeFormat)}
            checkOut={dayWithTime(stay.checkOut, checkOutTime, timeFormat)}
          />
        </TicketSection>
      )}
      {option.offersRoomChoice && <RoomRatePicker rates={option.rooms} picked={rate} onPick={onPickRate} />}
      {rate && <RoomDetails rate={rate} />}
      <RoomConditions option={offer} room={rate ? undefined : offer.roomName} />
      {stay && <HotelPriceSection option={offer} />}
      <TicketText title={rendererCopy["chat.tool.hotels.amenities"]} text={propertyAmenities.join(" · ")} />
      <TicketText title={rendererCopy["chat.tool.hotels.why_this_hotel"]} text={reason} />
      <HotelLocation option={offer} />
      <OfferFacts option={offer} />
    </>
  );
}

function HotelHeader({ option: { photos, name, stars, address, location, rating, isTest } }: OfOption) {
  // Joins whatever parts are there, so a label and a source without a review count have one dot
  // between them. The count is compared with undefined because a plain truth test would treat zero
  // as missing.
  const ratingText =
    rating &&
    [
      rating.label,
      rating.reviewCount !== undefined &&
        rendererCopy["chat.tool.hotels.reviews"]({ count: rating.reviewCount }),
      rating.source,
    ]
      .filter(Boolean)
      .join(" · ");
  // One of the two at most: the location shows only where there is no address.
  const place = address ?? location;
  // Screen readers skip the row of stars and get the number in words instead. `repeat` throws on a
  // negative count, which the schema rules out by taking whole numbers from 1 to 7 only.
  return (
    <div className={styles.header}>
      <PhotoCarousel photos={photos} />
      <div className={styles.heading}>
        <span className={styles.column} dir="auto">
          <TicketLargeText>{name}</TicketLargeText>
          {(stars || place) && (
            <TicketCaption>
              {stars && (
                <>
                  <span aria-hidden>{`${"★".repeat(stars)} · `}</span>
                  <span
                    className={VISUALLY_HIDDEN_STYLE}
                  >{`${rendererCopy["chat.tool.hotels.star_property"]({ number: stars })}, `}</span>
                </>
              )}
              {place}
            </TicketCaption>
          )}
          {ratingText && (
            <TicketCaption>
              <span
                className={VISUALLY_HIDDEN_STYLE}
              >{`${rendererCopy["chat.tool.hotels.guest_rating"]} `}</span>
              {ratingText}
            </TicketCaption>
          )}
        </span>
        {isTest && <TicketBadge>{rendererCopy["chat.tool.hotels.test_inventory"]}</TicketBadge>}
      </div>
    </div>
  );
}

/** Where and when the offer was seen. */
function OfferFacts({ option: { sourceUrl, observedAt } }: OfOption) {
  const timeFormat = use(TimeFormatContext);
  // The time drops out where `observedAt` is absent, but the caption after it stays either way.
  return (
    <TicketSource url={sourceUrl} label={rendererCopy["chat.tool.hotels.view_property"]}>
      {observedAt && (
        <TicketCaption>
          {rendererCopy["chat.tool.hotels.observed"]({ time: dateTimeFormat.format(observedAt, timeFormat) })}
        </TicketCaption>
      )}
      <TicketCaption>{rendererCopy["chat.tool.hotels.recheck"]}</TicketCaption>
    </TicketSource>
  );
}
