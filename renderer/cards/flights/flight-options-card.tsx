import { useMemo, useSyncExternalStore } from "react";
import { CardColumn } from "@/renderer/cards/kit/card-column";
import { useDetailSheet } from "@/renderer/cards/kit/use-detail-sheet";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { CardQuote, ToolCardProps } from "@/renderer/transcript/tools/tool-card";
import type { FlightChoices } from "./flight-choices";
import { type FlightOption, isOneChoice, readFlightOptions } from "./flight-option";
import { FlightOptionGroup } from "./flight-option-group";
import { FlightOptionSheet } from "./flight-option-sheet";

type Props = Pick<ToolCardProps, "state" | "context"> & Readonly<{ choices: FlightChoices }>;

/** Flights that the assistant found. Those of one trip stand on one ticket, and the person chooses among them. */
export function FlightOptionsCard({ state: { invocation }, context, choices }: Props) {
  const options = useMemo(() => readFlightOptions(invocation), [invocation]);
  const sheet = useDetailSheet(options, context);
  const track = useTrackAction();
  const cardId = invocation.use.id;
  const chosenId = useSyncExternalStore(choices.subscribe, () => choices.chosen(cardId));
  const isExclusive = isOneChoice(options);
  const groups = isExclusive ? [options] : options.map((option) => [option]);

  const quoteOf = ({ id, title, priceLabel }: FlightOption): CardQuote => ({
    messageId: invocation.messageId,
    cardId: id,
    preview: `${title} · ${priceLabel}`,
  });

  /** Only one of a trip's options can be chosen, until the message about it fails. */
  async function choose(option: FlightOption, send: typeof context.send): Promise<void> {
    if (isExclusive && !choices.claim(cardId, option.id)) return;
    const wasSent = await send(rendererCopy["chat.tool.flights.select"], quoteOf(option));
    if (!wasSent && isExclusive) choices.release(cardId, option.id);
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
          canSelect={!isExclusive || chosenId === undefined}
          onSelect={track("select_flight", (option: FlightOption) => void choose(option, sheet.request))}
        />
      )}
    </CardColumn>
  );
}
