import { useMemo, useState } from "react";
import { CardColumn } from "@/renderer/cards/kit/card-column";
import { CardContextMenu } from "@/renderer/cards/kit/card-context-menu";
import { ItemSheet } from "@/renderer/cards/kit/item-sheet";
import { useDetailSheet } from "@/renderer/cards/kit/use-detail-sheet";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { CardQuote, ToolCardProps } from "@/renderer/transcript/tools/tool-card";
import { HotelDetailsBody } from "./hotel-details-body";
import {
  type HotelOption,
  type HotelRoomRate,
  readHotelOptions,
  totalLabelOf,
  withRate,
} from "./hotel-option";
import { HotelOptionTicket } from "./hotel-option-ticket";
import styles from "./hotels.module.css";

/** Hotels that the assistant suggests. The person's choice goes back to it as a message. */
export function HotelOptionsCard({ state: { invocation }, context }: ToolCardProps) {
  const options = useMemo(() => readHotelOptions(invocation), [invocation]);
  const sheet = useDetailSheet(options, {
    canSend: context.canSend && context.reply !== undefined,
    send: context.send,
  });
  const [rateId, setRateId] = useState<string>();
  const track = useTrackAction();
  const { messageId } = invocation;
  const shown = sheet.item;
  const rate = shown?.rooms.find(({ id }) => id === rateId);

  const quoteOf = (option: HotelOption, picked?: HotelRoomRate): CardQuote => ({
    messageId,
    cardId: picked ? `${option.id}:${picked.id}` : option.id,
    preview: [option.name, picked?.name, option.stay && totalLabelOf(withRate(option, picked).price)]
      .filter(Boolean)
      .join(" · "),
  });

  return (
    <CardColumn>
      {options.map((option) => (
        <CardContextMenu key={option.id} reply={context.reply} quote={quoteOf(option)}>
          <HotelOptionTicket
            option={option}
            onOpen={track("tool_card_hotel_open", () => {
              setRateId(undefined);
              sheet.show(option);
            })}
          />
        </CardContextMenu>
      ))}
      {shown && (
        <ItemSheet
          sheet={sheet}
          title={rendererCopy["chat.tool.hotels.detail_title"]}
          screen="HotelDetails"
          className={styles.details}
          primary={
            <Button
              disabled={!sheet.open || sheet.blocked}
              onClick={track("select_hotel", () =>
                sheet.request(selectionRequest(shown, rate), quoteOf(shown, rate)),
              )}
            >
              {actionLabel(shown, rate)}
            </Button>
          }
        >
          <HotelDetailsBody
            key={shown.id}
            option={shown}
            rate={rate}
            onPickRate={track("select_room_rate", (picked: HotelRoomRate) => setRateId(picked.id))}
          />
        </ItemSheet>
      )}
    </CardColumn>
  );
}

function actionLabel({ needsRooms }: HotelOption, rate: HotelRoomRate | undefined): string {
  if (needsRooms) return rendererCopy["chat.tool.hotels.see_rooms"];
  return rendererCopy[rate ? "chat.tool.hotels.continue_room" : "chat.tool.hotels.choose"];
}

function selectionRequest({ needsRooms, name: hotel }: HotelOption, rate: HotelRoomRate | undefined): string {
  if (needsRooms) return rendererCopy["chat.tool.hotels.see_rooms"];
  return rate
    ? rendererCopy["chat.tool.hotels.choose_room_request"]({ room: rate.name, hotel })
    : rendererCopy["chat.tool.hotels.choose_request"]({ hotel });
}
