import { useMemo } from "react";
import { CardColumn } from "@/renderer/cards/kit/card-column";
import { useDetailSheet } from "@/renderer/cards/kit/use-detail-sheet";
import { useSingleFlight } from "@/renderer/cards/kit/use-single-flight";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { CardQuote, ToolCardProps } from "@/renderer/transcript/tools/tool-card";
import { useAnsweredCard } from "@/renderer/transcript/tools/use-answer";
import { type FlightOption, isOneChoice, readFlightOptions } from "./flight-option";
import { FlightOptionGroup } from "./flight-option-group";
import { FlightOptionSheet } from "./flight-option-sheet";

/** Flights that the assistant found. Those of one trip stand on one ticket, and the person chooses among them. */
export function FlightOptionsCard({ state: { invocation }, context }: ToolCardProps) {
  const options = useMemo(() => readFlightOptions(invocation), [invocation]);
  const sheet = useDetailSheet(options, context);
  const track = useTrackAction();
  const { messageId } = invocation;
  const { running, run } = useSingleFlight();
  const answeredId = useAnsweredCard(context.viewerId, {
    messageId,
    cardIds: options.map(({ id }) => id),
    text: rendererCopy["chat.tool.flights.select"],
  });
  const isExclusive = isOneChoice(options);
  const chosenId = isExclusive ? (running ?? answeredId) : undefined;
  const groups = isExclusive ? [options] : options.map((option) => [option]);

  const quoteOf = ({ id, title, priceLabel }: FlightOption): CardQuote => ({
    messageId,
    cardId: id,
    preview: `${title} · ${priceLabel}`,
  });

  async function choose(option: FlightOption, send: typeof context.send): Promise<void> {
    await run(option.id, () => send(rendererCopy["chat.tool.flights.select"], quoteOf(option)));
  }

  return (
    <CardColumn>
      {groups.map((group) => (
        <FlightOptionGroup
          key={group[0]?.id}
          options={group}
          chosenId={chosenId}
          canChoose={context.canSend && chosenId === undefined}
          reply={context.reply}
          quoteOf={quoteOf}
          onChoose={track("select_flight", (option: FlightOption) => {
            if (context.canSend) void choose(option, context.send);
          })}
          onOpen={track("tool_card_flight_open", sheet.show)}
        />
      ))}
      {sheet.item && (
        <FlightOptionSheet
          option={sheet.item}
          sheet={sheet}
          canSelect={chosenId === undefined}
          onSelect={track("select_flight", (option: FlightOption) => void choose(option, sheet.request))}
        />
      )}
    </CardColumn>
  );
}
