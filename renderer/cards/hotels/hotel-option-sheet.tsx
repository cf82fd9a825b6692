/*
 * Puts the hotel details into a sheet whose main button sends the person's choice. The pick lives
 * in `sheet`; the rate, its quote and the question whether it was chosen before are all derived
 * from it on each render. A choice already made puts a pill where the button was. If the picked
 * rate got lost, a notice tells what it was and the button is disabled.
 */
import { ChangedTerms } from "@/renderer/cards/kit/changed-terms";
import { ChosenPill } from "@/renderer/cards/kit/chosen-pill";
import { ItemSheet } from "@/renderer/cards/kit/item-sheet";
import type { DetailSheet } from "@/renderer/cards/kit/use-detail-sheet";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { CardQuote } from "@/renderer/transcript/tools/tool-card";
import { useChosenCard } from "@/renderer/transcript/tools/use-answer";
import { HotelDetailsBody } from "./hotel-details-body";
import type { HotelOption, HotelRoomRate } from "./hotel-option";
import { hotelActionLabel, hotelChoices, hotelRequest } from "./hotel-terms";
import styles from "./hotels.module.css";

type Props = Readonly<{
  option: HotelOption;
  sheet: DetailSheet<HotelOption, HotelRoomRate>;
  viewerId: string;
  quoteOf(option: HotelOption, rate: HotelRoomRate | undefined): CardQuote;
}>;

export function HotelOptionSheet({ option, sheet, viewerId, quoteOf }: Props) {
  const track = useTrackAction();
  const picked = sheet.choiceIn(option);
  // A lost pick moves from `rate` to `lost`. Quote, label and details then act as if nothing were
  // picked, and just the notice still mentions the old rate. Without a loss, `lost` is undefined.
  const [rate, lost] = sheet.isLost ? [undefined, picked] : [picked];
  const quote = quoteOf(option, rate);
  // Others may need another room, so each is a choice of its own.
  const chosenId = useChosenCard(viewerId, quote.messageId, hotelChoices(option, [rate]));
  // An option that still needs its rooms goes out through `ask`, any other through `request`, both
  // with the same arguments. The key on the details makes React build them anew for another hotel,
  // so no state carries over.
  return (
    <ItemSheet
      sheet={lost ? { ...sheet, notice: <ChangedTerms before={[summaryOf(lost)]} now={[]} /> } : sheet}
      title={rendererCopy["chat.tool.hotels.detail_title"]}
      screen="HotelDetails"
      className={styles.details}
      primary={
        chosenId ? (
          <ChosenPill />
        ) : (
          <Button
            disabled={!sheet.open || sheet.blocked || sheet.isLost}
            onClick={track("select_hotel", () =>
              sheet[option.needsRooms ? "ask" : "request"](hotelRequest(option, rate), quote),
            )}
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
        onPickRate={track("select_room_rate", sheet.pick)}
      />
    </ItemSheet>
  );
}

/**
 * Skips what the rate doesn't have: without a meal plan it reads like "Twin · Non-refundable ·
 * $340".
 */
function summaryOf({ name, mealPlan, cancellationPolicy, totalLabel }: HotelRoomRate): string {
  return [name, mealPlan, cancellationPolicy, totalLabel].filter(Boolean).join(" · ");
}
