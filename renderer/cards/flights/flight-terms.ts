import { localTimeFormat } from "@/renderer/cards/kit/local-time";
import { nameTerms, type Terms } from "@/renderer/cards/kit/use-read-terms";
import type { TimeFormat } from "@/renderer/platform/localization/formats";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { FlightJourney, FlightMoment } from "./flight-journey";
import type { FlightOption } from "./flight-option";
import type { FlightReservationItem } from "./flight-reservation";

type Fare = Pick<FlightOption, "fareName" | "changePolicy" | "refundPolicy" | "journeys">;

/** What choosing a flight agrees to. */
export function flightTerms(option: FlightOption, timeFormat: TimeFormat): Terms {
  const { title, passengers, priceLabel, taxLabel } = option;
  return [title, passengers, priceLabel, taxLabel, ...fareTerms(option, option.isTest, timeFormat)];
}

/** What paying for one agrees to. */
export function reservationTerms(item: FlightReservationItem, timeFormat: TimeFormat): Terms {
  const { flight, travelers, priceLabel, isTest } = item;
  return [flight.title, travelers.join(" · "), priceLabel, ...fareTerms(flight, isTest, timeFormat)];
}

function fareTerms(
  { fareName, changePolicy, refundPolicy, journeys }: Fare,
  isTest: boolean,
  timeFormat: TimeFormat,
): Terms {
  return [
    fareName,
    changePolicy,
    refundPolicy,
    isTest ? rendererCopy["chat.tool.flight_reservation.sandbox"] : undefined,
    ...journeys.flatMap((journey) => journeyTerms(journey, timeFormat)),
  ];
}

function journeyTerms({ segments, selfTransfer }: FlightJourney, timeFormat: TimeFormat): Terms {
  return [
    selfTransfer ? rendererCopy["chat.tool.flights.self_transfer"] : undefined,
    ...segments.flatMap(({ name, origin, departsAt, destination, arrivesAt, ...segment }) => [
      `${name}: ${origin} ${momentLabel(departsAt, timeFormat)} → ${destination} ${momentLabel(arrivesAt, timeFormat)}`,
      [segment.airline, segment.operatingAirline, segment.cabin, segment.baggage].filter(Boolean).join(" · "),
    ]),
  ];
}

/** What the person says by choosing a flight. */
export function flightRequest(option: FlightOption, timeFormat: TimeFormat): string {
  const { title, passengers, priceLabel, journeys } = option;
  return nameTerms(rendererCopy["chat.tool.flights.select"], [
    title,
    fareBeyondTitle(option),
    ...journeys.map(
      ({ first, last }) =>
        `${first.origin} → ${last.destination} ${momentLabel(first.departsAt, timeFormat)}`,
    ),
    passengers,
    priceLabel,
  ]);
}

/** The fare's name, where the title doesn't say it. */
export function fareBeyondTitle({ title, fareName = "" }: FlightOption): string | undefined {
  return title.toLocaleLowerCase().includes(fareName.toLocaleLowerCase()) ? undefined : fareName;
}

function momentLabel({ day, clock }: FlightMoment, timeFormat: TimeFormat): string {
  return `${day}, ${localTimeFormat.format(clock, timeFormat)}`;
}
