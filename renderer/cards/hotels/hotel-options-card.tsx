/*
 * Lists the suggested hotels as tickets and opens the one that is clicked in a detail sheet. The
 * options are read from the invocation, the sheet hook keeps track of the open one, and `quoteOf`
 * makes the quotes for both ticket and sheet. Both sides also build their choices with
 * `hotelChoices`, so a choice sent from the sheet can be recognised on the ticket.
 */
import { useMemo } from "react";
import { CardColumn } from "@/renderer/cards/kit/card-column";
import { CardContextMenu } from "@/renderer/cards/kit/card-context-menu";
import { useDetailSheet } from "@/renderer/cards/kit/use-detail-sheet";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import type { CardQuote, ToolCardContext, ToolCardProps } from "@/renderer/transcript/tools/tool-card";
import { useChosenCard } from "@/renderer/transcript/tools/use-answer";
import {
  type HotelOption,
  type HotelRoomRate,
  readHotelOptions,
  totalLabelOf,
  withRate,
} from "./hotel-option";
import { HotelOptionSheet } from "./hotel-option-sheet";
import { HotelOptionTicket } from "./hotel-option-ticket";
import { hotelChoices, hotelTerms, roomCardId } from "./hotel-terms";

/** Hotels that the assistant suggests. The person's choice goes back to it as a message. */
export function HotelOptionsCard({ state: { invocation }, context }: ToolCardProps) {
  // Without the memo each render would make new option objects, and the sheet hook would get a new
  // list although nothing had changed.
  const options = useMemo(() => readHotelOptions(invocation), [invocation]);
  // Sending takes both the context's permission and a reply handler.
  const sheet = useDetailSheet(
    options,
    { canSend: context.canSend && context.reply !== undefined, send: context.send },
    { choicesOf: ({ rooms }) => rooms, termsOf: hotelTerms },
  );
  const track = useTrackAction();
  const { messageId } = invocation;

  // Without a rate the quote is for the hotel itself. The preview has a total only where there is
  // a stay, like "Hotel Sol · Twin · $340", and the total is that of the picked rate.
  const quoteOf = (option: HotelOption, rate?: HotelRoomRate): CardQuote => ({
    messageId,
    cardId: roomCardId(option, rate),
    preview: [option.name, rate?.name, option.stay && totalLabelOf(withRate(option, rate).price)]
      .filter(Boolean)
      .join(" · "),
  });

  return (
    <CardColumn>
      {options.map((option) => (
        <HotelEntry
          key={option.id}
          option={option}
          quote={quoteOf(option)}
          context={context}
          onOpen={track("tool_card_hotel_open", sheet.show)}
        />
      ))}
      {sheet.item && (
        <HotelOptionSheet option={sheet.item} sheet={sheet} viewerId={context.viewerId} quoteOf={quoteOf} />
      )}
    </CardColumn>
  );
}

type EntryProps = Readonly<{
  option: HotelOption;
  quote: CardQuote;
  context: ToolCardContext;
  onOpen(option: HotelOption, chosen: HotelRoomRate | undefined): void;
}>;

function HotelEntry({ option, quote, context: { viewerId, reply }, onOpen }: EntryProps) {
  // The undefined entry is the hotel without a rate. The ticket stands for the hotel with all its
  // rates, so any of them marks it as chosen, while the sheet asks about a single one.
  const choices = hotelChoices(option, [undefined, ...option.rooms]);
  const chosenId = useChosenCard(viewerId, quote.messageId, choices);
  // Undefined if the hotel was chosen without a rate, or if the chosen rate isn't among these
  // rooms. The ticket is marked all the same, since that goes by `chosenId`; the rate is passed
  // along when the sheet opens.
  const chosen = option.rooms.find((rate) => roomCardId(option, rate) === chosenId);
  return (
    <CardContextMenu reply={reply} quote={quote}>
      <HotelOptionTicket
        option={option}
        isChosen={chosenId !== undefined}
        onOpen={() => onOpen(option, chosen)}
      />
    </CardContextMenu>
  );
}
