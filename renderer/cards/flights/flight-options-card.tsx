/*
 * Reads the options from the invocation, sorts them into groups, and renders one ticket for each
 * group plus the sheet of the option that was opened. A choice made in either place ends in
 * choose, which sends the worded request with a quote of the card. The two places differ in their
 * sender: a group uses the context's send, the sheet its own request.
 */
import { use, useMemo } from "react";
import { CardColumn } from "@/renderer/cards/kit/card-column";
import { useDetailSheet } from "@/renderer/cards/kit/use-detail-sheet";
import { useSingleFlight } from "@/renderer/cards/kit/use-single-flight";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { TimeFormatContext } from "@/renderer/platform/localization/time-format-context";
import type { CardQuote, ToolCardProps } from "@/renderer/transcript/tools/tool-card";
import { type FlightOption, isOneChoice, readFlightOptions } from "./flight-option";
import { FlightOptionGroup } from "./flight-option-group";
import { FlightOptionSheet } from "./flight-option-sheet";
import { flightRequest, flightTerms } from "./flight-terms";

/** Flights that the assistant found. Those of one trip stand on one ticket, and the person chooses among them. */
export function FlightOptionsCard({ state: { invocation }, context }: ToolCardProps) {
  // The list keeps its identity while the invocation stays the same, so the sheet's hook isn't
  // handed a new one on each render.
  const options = useMemo(() => readFlightOptions(invocation), [invocation]);
  const timeFormat = use(TimeFormatContext);
  const sheet = useDetailSheet(options, context, { termsOf: flightTerms });
  const track = useTrackAction();
  const { messageId } = invocation;
  const { running, run } = useSingleFlight();
  // Three options for the same trip make one group of three; three for different trips make three
  // groups of one.
  const groups = isOneChoice(options) ? [options] : options.map((option) => [option]);

  const quoteOf = ({ id, title, priceLabel }: FlightOption): CardQuote => ({
    messageId,
    cardId: id,
    preview: `${title} · ${priceLabel}`,
  });

  async function choose(option: FlightOption, send: typeof context.send): Promise<void> {
    // The option's id goes along with the work, and what is running reaches the groups as
    // sendingId.
    await run(option.id, () => send(flightRequest(option, timeFormat), quoteOf(option)));
  }

  // The sheet's rivals are the group that holds the opened option, found by id, so flights of
  // other trips aren't among them.
  return (
    <CardColumn>
      {groups.map((group) => (
        <FlightOptionGroup
          key={group[0]?.id}
          options={group}
          sendingId={running}
          messageId={messageId}
          context={context}
          quoteOf={quoteOf}
          onChoose={track("select_flight", (option: FlightOption) => {
            // Without permission to send, the click does nothing. The handler doesn't wait for the
            // promise, hence void.
            if (context.canSend) void choose(option, context.send);
          })}
          onOpen={track("tool_card_flight_open", sheet.show)}
        />
      ))}
      {sheet.item && (
        <FlightOptionSheet
          option={sheet.item}
          rivals={groups.find((group) => group.some(({ id }) => id === sheet.item?.id)) ?? []}
          sheet={sheet}
          viewerId={context.viewerId}
          messageId={messageId}
          onSelect={track("select_flight", (option: FlightOption) => void choose(option, sheet.request))}
        />
      )}
    </CardColumn>
  );
}
