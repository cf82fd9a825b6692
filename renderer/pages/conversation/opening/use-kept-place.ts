import { useRouter } from "@tanstack/react-router";
import { useEffectEvent, useLayoutEffect } from "react";
import * as z from "zod/mini";
import type { Thread } from "@/renderer/chat/model/thread";
import type { MessagePlace } from "@/renderer/transcript/list/message-place";

const placeSchema = z.object({
  messageId: z.string(),
  top: z.number(),
  letter: z.optional(z.number()),
  row: z.optional(z.number()),
  isNext: z.optional(z.boolean()),
});
const recordOf = (threadId: string) => `place:${threadId}`;

/** `isNext` when everything before that message was read. */
type KeptPlace = MessagePlace & Readonly<{ isNext?: boolean }>;

/**
 * Where the person left the chat, in this window. Nothing if that was its end, or if they go on with something unread
 * instead.
 */
export function keptPlace(threadId: string, thread: Thread | undefined): MessagePlace | undefined {
  const kept = sessionStorage.getItem(recordOf(threadId));
  const place = kept === null ? undefined : placeSchema.safeParse(JSON.parse(kept)).data;
  const isHalfRead = place?.isNext && place.messageId > (thread?.lastReadMessageId ?? "");
  return thread?.unreadCount && !isHalfRead ? undefined : place;
}

type Needs = Readonly<{
  threadId: string;
  place(): KeptPlace | undefined;
  /** Back and forward have led to another moment of the same visit. */
  onReturn(place: MessagePlace | undefined): void;
}>;

/** Keeps the place for the next visit, and for the way back to it within this one. */
export function useKeptPlace({ threadId, ...needs }: Needs): void {
  const { history } = useRouter();
  const read = useEffectEvent(needs.place);
  const goTo = useEffectEvent(needs.onReturn);

  useLayoutEffect(() => {
    const places = new Map<string | undefined, MessagePlace | undefined>();
    const { pathname } = history.location;
    let entry = history.location;
    const keep = () => {
      if (entry.pathname !== pathname) return;
      const place = read();
      places.set(entry.state.__TSR_key, place);
      if (place) sessionStorage.setItem(recordOf(threadId), JSON.stringify(place));
      else sessionStorage.removeItem(recordOf(threadId));
    };
    // The screen still stands as it was left.
    const stop = history.subscribe(({ location, action }) => {
      keep();
      entry = location;
      const isMove = action.type !== "PUSH" && action.type !== "REPLACE";
      if (isMove && entry.pathname === pathname) goTo(places.get(entry.state.__TSR_key));
    });
    addEventListener("pagehide", keep);
    return () => {
      removeEventListener("pagehide", keep);
      stop();
    };
  }, [history, threadId]);
}
