import { useChosenCard } from "@/renderer/transcript/tools/use-answer";
import type { FlightOption } from "./flight-option";

/** Of these flights, among which the viewer chooses one. */
export function useChosenFlight(
  viewerId: string,
  messageId: string,
  options: readonly FlightOption[],
): string | undefined {
  return useChosenCard(viewerId, messageId, new Map(options.map(({ id, priceLabel }) => [id, priceLabel])));
}
