import { use } from "react";
import { TimeFormatContext } from "@/renderer/platform/localization/time-format-context";
import { useChosenCard } from "@/renderer/transcript/tools/use-answer";
import type { FlightOption } from "./flight-option";
import { flightRequest } from "./flight-terms";

/** Of these flights, among which the viewer chooses one. */
export function useChosenFlight(
  viewerId: string,
  messageId: string,
  options: readonly FlightOption[],
): string | undefined {
  const timeFormat = use(TimeFormatContext);
  const requests = options.map((option) => [option.id, flightRequest(option, timeFormat)] as const);
  return useChosenCard(viewerId, messageId, new Map(requests));
}
