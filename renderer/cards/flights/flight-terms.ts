/*
 * Words what a person agrees to by choosing or paying for a flight, and the message that a choice
 * sends. The terms of an option and of a reservation each begin with their own facts and share
 * fareTerms for the rest, so fares and journeys read alike in both. Values that are missing stay
 * in the list as undefined, and the journeys come last because their number varies.
 */
import { nameTerms, type Terms } from "@/renderer/cards/kit/use-read-terms";
import type { TimeFormat } from "@/renderer/platform/localization/formats";
import { localTimeFormat } from "@/renderer/platform/localization/local-time";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { FlightJourney, FlightMoment } from "./flight-journey";
import type { FlightOption } from "./flight-option";
import type { FlightReservationItem } from "./flight-reservation";

/**
 * What an option and a reservation's flight have in common, so that fareTerms accepts either.
 */
type Fare = Pick<FlightOption, "fareName" | "changePolicy" | "refundPolicy" | "journeys">;

/** What choosing a flight agrees to. */
export function flightTerms(option: FlightOption): Terms {
  const { title, passengers, priceLabel, taxLabel } = option;
  return [title, passengers, priceLabel, taxLabel, ...fareTerms(option, option.isTest)];
}

/** What paying for one agrees to. */
export function reservationTerms({ flight, travelers, priceLabel, isTest }: FlightReservationItem): Terms {
  return [flight.title, travelers.join(" · "), priceLabel, ...fareTerms(flight, isTest)];
}

/**
 * The test flag comes separately because a reservation keeps it beside its flight, not within it.
 */
function fareTerms({ fareName, changePolicy, refundPolicy, journeys }: Fare, isTest: boolean): Terms {
  return [
    fareName,
    changePolicy,
    refundPolicy,
    isTest ? rendererCopy["chat.tool.flight_reservation.sandbox"] : undefined,
    ...journeys.map(journeyTerm),
  ];
}

/** As a whole, since a flight may gain or lose a stop. */
function journeyTerm({ segments, selfTransfer }: FlightJourney): string {
  // Name, ends and times form the first part; airline, operating airline, cabin and baggage follow
  // where they are given.
  const flights = segments.map(({ name, origin, departsAt, destination, arrivesAt, ...segment }) =>
    [
      `${name}: ${origin} ${momentLabel(departsAt)} → ${destination} ${momentLabel(arrivesAt)}`,
      ...[segment.airline, segment.operatingAirline, segment.cabin, segment.baggage],
    ]
      .filter(Boolean)
      .join(" · "),
  );
  // One line for each flight. A selfTransfer that is false or absent falls out in the filter.
  return [...flights, selfTransfer && rendererCopy["chat.tool.flights.self_transfer"]]
    .filter(Boolean)
    .join("\n");
}

/** What the person says by choosing a flight. */
export function flightRequest(option: FlightOption, timeFormat: TimeFormat): string {
  const { title, passengers, priceLabel, journeys } = option;
  // Each journey is told by its ends and first departure only, in the time format passed in.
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
  // Case doesn't matter: the title "Lisbon basic" already says "Basic" but not "Flex". A missing
  // name becomes an empty text, which every title includes, so the result is undefined.
  return title.toLocaleLowerCase().includes(fareName.toLocaleLowerCase()) ? undefined : fareName;
}

/**
 * The terms use the default format, so the one that the person picked doesn't alter their text;
 * flightRequest passes its own.
 */
function momentLabel({ day, clock }: FlightMoment, timeFormat: TimeFormat = "system"): string {
  return `${day}, ${localTimeFormat.format(clock, timeFormat)}`;
}
