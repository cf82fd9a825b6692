/*
 * Finds out which facts are equal across a group of flight options. Each fact is read from all
 * options and compared by `allEqual`; journeys are compared by position, the first with the first
 * and so on.
 */
import type { FlightJourney, FlightMoment } from "./flight-journey";
import type { FlightOption } from "./flight-option";

/** What is the same for all options of a group, and so is said only once. */
export type SharedFlightFacts = Readonly<{
  airlines: boolean;
  isTest: boolean;
  passengers: boolean;
  fare: boolean;
  price: boolean;
  taxes: boolean;
  /** One for each journey of the first option. */
  journeys: readonly SharedJourneyFacts[];
}>;

export type SharedJourneyFacts = Readonly<{
  days: boolean;
  times: boolean;
  duration: boolean;
  stops: boolean;
  selfTransfer: boolean;
  airportChange: boolean;
}>;

export function sharedFlightFacts(options: readonly FlightOption[]): SharedFlightFacts {
  // A group of one shares everything that is compared this way, and so does an empty one.
  const isShared = (factOf: (option: FlightOption) => unknown) => allEqual(options.map(factOf));
  const passengers = isShared((option) => option.passengers);
  return {
    airlines: isShared((option) => option.airlines),
    isTest: isShared((option) => option.isTest),
    passengers,
    fare: isShared((option) => option.fareName),
    // A total for one traveller is no match for the same total for two.
    price: passengers && isShared(({ price, taxLabel }) => price && [price.total, price.currency, taxLabel]),
    taxes: options.every(({ price }) => price) && isShared((option) => option.taxLabel),
    journeys: (options[0]?.journeys ?? []).map((_, index) =>
      sharedJourneyFacts(options.map(({ journeys }) => journeys[index])),
    ),
  };
}

function sharedJourneyFacts(journeys: readonly (FlightJourney | undefined)[]): SharedJourneyFacts {
  // An option without a journey at this position contributes undefined, which differs from any
  // fact of a present journey, so nothing counts as shared.
  const isShared = (factOf: (journey: FlightJourney) => unknown) =>
    allEqual(journeys.map((journey) => journey && factOf(journey)));
  return {
    days: isShared(({ first, last }) => [first.departsAt.day, last.arrivesAt.day]),
    times: isShared(({ first, last }) => [timeOfDay(first.departsAt), timeOfDay(last.arrivesAt)]),
    duration: isShared((journey) => journey.duration),
    stops: isShared((journey) => journey.stops),
    selfTransfer: isShared(
      ({ segments, selfTransfer }) => segments.length > 1 && (selfTransfer ?? "unknown"),
    ),
    airportChange: isShared((journey) => journey.changesAirport),
  };
}

function timeOfDay({ clock }: FlightMoment): number {
  // Drops the date and keeps the milliseconds since midnight: 10:35 gives 38,100,000 on any day,
  // so equal times on different days match.
  return clock.getTime() % 86_400_000;
}

function allEqual(values: readonly unknown[]): boolean {
  // As JSON, arrays are compared by content; as objects, two equal lists would count as different.
  return new Set(values.map((value) => JSON.stringify(value))).size <= 1;
}
