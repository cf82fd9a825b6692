/*
 * Turns the option records of a tool invocation into the options that the cards render, and tells
 * whether several of them compete for one choice. Each record keeps its fields, but its journeys
 * are prepared and its passenger counts become one text. Labels for price and tax are added, with
 * a fallback text when there is no price.
 */
import { formatAmount } from "@/renderer/cards/kit/format-amount";
import { partyLabel, taxNote } from "@/renderer/cards/kit/travel-texts";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { ToolInvocation } from "@/renderer/transcript/tools/tool-card";
import { type FlightJourney, prepareJourneys } from "./flight-journey";
import { type FlightOptionRecord, flightOptionRecords } from "./flight-records";

export type FlightOption = Omit<FlightOptionRecord, "journeys" | "passengers"> &
  Readonly<{
    journeys: readonly FlightJourney[];
    airlines: readonly string[];
    passengers: string;
    priceLabel: string;
    /** What the price includes. Empty without one. */
    taxLabel: string;
  }>;

export function readFlightOptions(invocation: ToolInvocation): readonly FlightOption[] {
  return flightOptionRecords(invocation).map((record) => {
    const { price } = record;
    const journeys = prepareJourneys(record.journeys);
    const segments = journeys.flatMap((journey) => journey.segments);
    // The record is spread first so that the prepared journeys and the passenger text replace its
    // own. A Set keeps the order of first appearance, so airlines A, B, A become A, B.
    return {
      ...record,
      journeys,
      airlines: [...new Set(segments.map(({ airline }) => airline))],
      passengers: passengersLabel(record.passengers),
      priceLabel: price
        ? formatAmount(price.total, price.currency)
        : rendererCopy["chat.tool.flights.price_unavailable"],
      taxLabel: price ? taxNote(price.taxesIncluded) : "",
    };
  });
}

/** Several options are one choice when they lead the same way. Others are flights of different trips. */
export function isOneChoice(options: readonly FlightOption[]): boolean {
  // Only the ends of each journey count, in order: a return trip gives "LIS-FCO,FCO-LIS" with or
  // without stops, so direct and connecting flights compare as equal.
  const ways = options.map(({ journeys }) =>
    journeys.map(({ first, last }) => `${first.origin}-${last.destination}`).join(),
  );
  // A single option or an empty list is no choice.
  return options.length > 1 && new Set(ways).size === 1;
}

function passengersLabel({ adults, children, infants }: FlightOptionRecord["passengers"]): string {
  return partyLabel([
    [adults, rendererCopy["chat.tool.flights.adult_count"]],
    [children, rendererCopy["chat.tool.flights.child_count"]],
    [infants, rendererCopy["chat.tool.flights.infant_count"]],
  ]);
}
