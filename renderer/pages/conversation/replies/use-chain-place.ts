import { useState } from "react";
import type { Conversation } from "@/renderer/chat/conversation/conversation";
import type { RepliesOpening } from "@/renderer/pages/conversation/side/use-side-panel";
import { type Chain, firstNewReply, seenTo } from "./use-read-in-chain";

type ChainPlace = Readonly<{
  opening: RepliesOpening;
  /** Each wish for a place has a list of its own, which places itself once. */
  visit: number;
  focusMessageId?: string;
  marksFocus?: boolean;
}>;

/**
 * Where the list of a chain opens: at the message that was asked for, or where the new replies begin, or else at its end.
 * Nothing until that is known.
 */
export function useChainPlace(
  conversation: Pick<Conversation, "getSnapshot">,
  chain: Chain & Readonly<{ isReading: boolean }>,
  opening: RepliesOpening,
): ChainPlace | undefined {
  const [place, setPlace] = useState<ChainPlace>();
  const { focusMessageId, marksFocus, opensAtEnd } = opening;
  if (place && (place.opening === opening || !(focusMessageId || opensAtEnd))) return place;

  const snapshot = conversation.getSnapshot();
  const { status, hasOlder, messages } = snapshot;
  const seenId = seenTo(chain.rootId, snapshot) ?? "";
  const hasAllNews = status === "live" && (!hasOlder || (messages[0]?.id ?? "") <= seenId);
  const isKnown = focusMessageId
    ? chain.messages.some(({ id }) => id === focusMessageId)
    : hasAllNews || opensAtEnd;
  if (chain.isReading && !isKnown) return undefined;
  const next: ChainPlace = {
    opening,
    visit: (place?.visit ?? 0) + 1,
    focusMessageId: focusMessageId ?? (opensAtEnd ? undefined : firstNewReply(chain, snapshot)),
    marksFocus: focusMessageId !== undefined && marksFocus,
  };
  setPlace(next);
  return next;
}
