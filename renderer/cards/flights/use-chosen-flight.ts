/*
 * Finds which of several flight options was chosen, by the requests that choosing them would have
 * sent.
 */
import { TIME_FORMATS } from "@/renderer/platform/localization/formats";
import { useChosenCard } from "@/renderer/transcript/tools/use-answer";
import type { FlightOption } from "./flight-option";
import { flightRequest } from "./flight-terms";

/** Of these flights, among which the viewer chooses one. */
export function useChosenFlight(
  viewerId: string,
  messageId: string,
  options: readonly FlightOption[],
): string | undefined {
  // The request's text depends on the time format, so each option is listed once per format.
  const requests = options.flatMap((option) =>
    TIME_FORMATS.map((timeFormat) => [option.id, flightRequest(option, timeFormat)] as const),
  );
  return useChosenCard(viewerId, messageId, requests);
}
