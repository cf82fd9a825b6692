import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useAnsweredCard } from "@/renderer/transcript/tools/use-answer";
import type { FlightOption } from "./flight-option";

/** Of these flights, among which the viewer chooses one. */
export function useChosenFlight(
  viewerId: string,
  messageId: string,
  options: readonly FlightOption[],
): string | undefined {
  return useAnsweredCard(viewerId, {
    messageId,
    cardIds: options.map(({ id }) => id),
    text: rendererCopy["chat.tool.flights.select"],
  });
}
