import { ChangedTerms } from "@/renderer/cards/kit/changed-terms";
import { ChosenPill } from "@/renderer/cards/kit/chosen-pill";
import { ItemSheet } from "@/renderer/cards/kit/item-sheet";
import type { DetailSheet } from "@/renderer/cards/kit/use-detail-sheet";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { CardQuote } from "@/renderer/transcript/tools/tool-card";
import { HotelDetailsBody } from "./hotel-details-body";
import { type HotelOption, type HotelRoomRate, rateAsOf } from "./hotel-option";
import { hotelActionLabel, hotelRequest } from "./hotel-terms";
import styles from "./hotels.module.css";
import { useChosenHotel } from "./use-chosen-hotel";

type Props = Readonly<{
  option: HotelOption;
  picked: HotelRoomRate | undefined;
  sheet: DetailSheet<HotelOption>;
  viewerId: string;
  quoteOf(option: HotelOption, rate: HotelRoomRate | undefined): CardQuote;
  onPick(option: HotelOption, rate: HotelRoomRate): void;
}>;

export function HotelOptionSheet({ option, picked, sheet, viewerId, quoteOf, onPick }: Props) {
  const track = useTrackAction();
  const rate = rateAsOf(option, picked);
  const quote = quoteOf(option, rate);
  const isChosen = useChosenHotel(viewerId, quote.messageId, option, rate) && !option.needsRooms;
  const lost = rate || option.needsRooms ? undefined : picked;
  return (
    <ItemSheet
      sheet={lost ? { ...sheet, notice: <ChangedTerms before={[summaryOf(lost)]} now={[]} /> } : sheet}
      title={rendererCopy["chat.tool.hotels.detail_title"]}
      screen="HotelDetails"
      className={styles.details}
      primary={
        isChosen ? (
          <ChosenPill />
        ) : (
          <Button
            disabled={!sheet.open || sheet.blocked || lost !== undefined}
            onClick={track("select_hotel", () => sheet.request(hotelRequest(option, rate), quote))}
          >
            {hotelActionLabel(option, rate)}
          </Button>
        )
      }
    >
      <HotelDetailsBody
        key={option.id}
        option={option}
        rate={rate}
        onPickRate={(picked) => onPick(option, picked)}
      />
    </ItemSheet>
  );
}

function summaryOf({ name, mealPlan, cancellationPolicy, totalLabel }: HotelRoomRate): string {
  return [name, mealPlan, cancellationPolicy, totalLabel].filter(Boolean).join(" · ");
}
