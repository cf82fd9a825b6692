import { type RefObject, useEffect } from "react";
import { nextPaint } from "@/renderer/platform/next-paint";
import { useHeldRow } from "@/renderer/transcript/list/use-held-row";
import type { CardQuote } from "@/renderer/transcript/tools/tool-card";
import { useMessagePins } from "./message-pins";

/** Brings a card into view whose pin the person has opened. Its message can be longer than the screen. */
export function useRequestedCard(
  { messageId, cardId }: Pick<CardQuote, "messageId" | "cardId">,
  element: RefObject<HTMLElement | null>,
): void {
  const { requested, handled } = useMessagePins() ?? {};
  const card = requested?.messageId === messageId && requested.cardId === cardId ? requested : undefined;
  useHeldRow(card !== undefined);
  useEffect(() => {
    if (!card) return;
    // The list first finds its place among rows that have just grown, and may leave this one.
    void nextPaint().then(() => {
      element.current?.scrollIntoView({ block: "center" });
      handled?.(card);
    });
  }, [card, handled, element]);
}
