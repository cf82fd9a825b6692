import { use, useMemo, useState } from "react";
import { CardColumn } from "@/renderer/cards/kit/card-column";
import { CardContextMenu } from "@/renderer/cards/kit/card-context-menu";
import { useDetailSheet } from "@/renderer/cards/kit/use-detail-sheet";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { TimeFormatContext } from "@/renderer/platform/localization/time-format-context";
import type { CardQuote, ToolCardContext, ToolCardProps } from "@/renderer/transcript/tools/tool-card";
import {
  type HotelOption,
  type HotelRoomRate,
  rateAsOf,
  readHotelOptions,
  totalLabelOf,
  withRate,
} from "./hotel-option";
import { HotelOptionSheet } from "./hotel-option-sheet";
import { HotelOptionTicket } from "./hotel-option-ticket";
import { hotelTerms } from "./hotel-terms";
import { roomCardId, useChosenHotel } from "./use-chosen-hotel";

/** Hotels that the assistant suggests. The person's choice goes back to it as a message. */
export function HotelOptionsCard({ state: { invocation }, context }: ToolCardProps) {
  const options = useMemo(() => readHotelOptions(invocation), [invocation]);
  const timeFormat = use(TimeFormatContext);
  const [opened, setOpened] = useState<HotelOption>();
  const [picked, setPicked] = useState<HotelRoomRate>();
  const sheet = useDetailSheet(
    options,
    { canSend: context.canSend && context.reply !== undefined, send: context.send },
    { termsOf: (option) => hotelTerms(option, rateAsOf(option, picked), timeFormat) },
  );
  const track = useTrackAction();
  const { messageId } = invocation;

  const quoteOf = (option: HotelOption, rate?: HotelRoomRate): CardQuote => ({
    messageId,
    cardId: roomCardId(option.id, rate),
    preview: [option.name, rate?.name, option.stay && totalLabelOf(withRate(option, rate).price)]
      .filter(Boolean)
      .join(" · "),
  });

  function pick(option: HotelOption, rate: HotelRoomRate): void {
    setPicked(rate);
    // Its price may have changed in the moment before the press.
    const read = (opened && rateAsOf(opened, rate)) ?? rate;
    sheet.choose(hotelTerms(option, read, timeFormat));
  }

  return (
    <CardColumn>
      {options.map((option) => (
        <HotelEntry
          key={option.id}
          option={option}
          quote={quoteOf(option)}
          context={context}
          onOpen={track("tool_card_hotel_open", () => {
            setOpened(option);
            setPicked(undefined);
            sheet.show(option);
          })}
        />
      ))}
      {sheet.item && (
        <HotelOptionSheet
          option={sheet.item}
          picked={picked}
          sheet={sheet}
          viewerId={context.viewerId}
          quoteOf={quoteOf}
          onPick={track("select_room_rate", pick)}
        />
      )}
    </CardColumn>
  );
}

type EntryProps = Readonly<{
  option: HotelOption;
  quote: CardQuote;
  context: ToolCardContext;
  onOpen(): void;
}>;

function HotelEntry({ option, quote, context: { viewerId, reply }, onOpen }: EntryProps) {
  const isChosen = useChosenHotel(viewerId, quote.messageId, option);
  return (
    <CardContextMenu reply={reply} quote={quote}>
      <HotelOptionTicket option={option} isChosen={isChosen} onOpen={onOpen} />
    </CardContextMenu>
  );
}
