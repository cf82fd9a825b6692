import { use } from "react";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { AnswersContext, saidIn, useAnswer, useAnsweredCard } from "@/renderer/transcript/tools/use-answer";
import type { HotelOption, HotelRoomRate } from "./hotel-option";

/**
 * Whether the viewer has chosen this room of a hotel, or the hotel in any way if no room is named. That holds also when the
 * room has gone from the card since, as the last one does by being chosen.
 */
export function useChosenHotel(
  viewerId: string,
  messageId: string,
  { id, name: hotel }: HotelOption,
  rate?: HotelRoomRate,
): boolean {
  const hasChosenHotel = useAnsweredCard(viewerId, {
    messageId,
    cardIds: [id],
    text: rendererCopy["chat.tool.hotels.choose_request"]({ hotel }),
  });
  const hasChosenRoom = useAnswer(use(AnswersContext), viewerId, (message) => {
    const { replyTo } = message;
    if (replyTo?.messageId !== messageId || saidIn(message) === undefined) return false;
    return rate ? replyTo.cardId === roomCardId(id, rate) : Boolean(replyTo.cardId?.startsWith(`${id}:`));
  });
  return hasChosenRoom !== undefined || (!rate && hasChosenHotel !== undefined);
}

/** By which a quote names the hotel, or a room of it. */
export function roomCardId(hotelId: string, rate: HotelRoomRate | undefined): string {
  return rate ? `${hotelId}:${rate.id}` : hotelId;
}
