/*
 * Joins Home's list, read through a query, with the pins in the thread list, and hands both down
 * as one MessagePins value. Where both have a message, the chat's copy is shown, and whenever the
 * chats' pins change, Home is read again. Changes in a chat go through createChatPinChanges, those
 * on Home through the mutation. Taking a pin away resolves to an undo function that also restores
 * its place on Home, while adding one resolves to nothing.
 */
import { useMutation, useQuery } from "@tanstack/react-query";
import { type ReactNode, useCallback, useEffect, useMemo, useState } from "react";
import type { AccountSession } from "@/renderer/account/account-session";
import type { HomePin } from "@/renderer/apps/records/home-pin";
import { homePinsMutation, homePinsQuery, refreshHomePins } from "@/renderer/apps/records/home-pins";
import type { Conversation } from "@/renderer/chat/conversation/conversation";
import type { ThreadListSnapshot } from "@/renderer/chat/threads/list-snapshot";
import type { ThreadsStore } from "@/renderer/chat/threads/threads-store";
import type { Observable } from "@/renderer/platform/state/observable";
import { useStore } from "@/renderer/platform/state/use-store";
import {
  type CardReference,
  type HomeMessagePin,
  type MessagePins,
  MessagePinsProvider,
} from "@/renderer/transcript/pins/message-pins";
import { isAttachmentCard } from "@/renderer/transcript/pins/pinned-cards";
import { followChatPins } from "./chat-pins";
import { removeLegacySavedPins } from "./remove-legacy-saved-pins";

type Props = Readonly<{
  session: Pick<AccountSession, "homePins" | "queryClient"> & Readonly<{ chat: Chat }>;
  onOpenMessage(threadId: string, messageId: string): void;
  children: ReactNode;
}>;

type Chat = Readonly<{
  threads: Observable<Pick<ThreadListSnapshot, "threads">> & Pick<ThreadsStore, "peek">;
  conversation(threadId: string): Pick<Conversation, "pinMessage" | "unpinMessage">;
}>;

/** Knows what is pinned in the chats and on Home, for every screen of the window, and changes it. */
export function HomePinsProvider({ session, onOpenMessage, children }: Props) {
  const { chat, homePins, queryClient } = session;
  const { data: onHome } = useQuery(homePinsQuery(homePins));
  const { mutateAsync: changeHome } = useMutation(homePinsMutation(homePins, queryClient));
  // Built once per mount, because it remembers the last map to tell whether any pins changed. Like
  // changeInChat below, it stays with the chat given at mount.
  const [chatPinsStore] = useState(() => followChatPins(chat.threads));
  const chatPins = useStore(chatPinsStore);
  const [requested, setRequested] = useState<CardReference>();
  // Compares by identity: a screen that finishes late clears only the request it was given, not a
  // newer one for the same card.
  const handled = useCallback(
    (card: CardReference) => setRequested((now) => (now === card ? undefined : now)),
    [],
  );
  // Kept across renders, since a second press finds the first only in the same map of running
  // changes.
  const [changeInChat] = useState(() => createChatPinChanges(chat));

  useEffect(removeLegacySavedPins, []);
  // A message is on Home only for as long as it is pinned in its chat.
  useEffect(
    () => chatPinsStore.subscribe(() => void refreshHomePins(queryClient)),
    [chatPinsStore, queryClient],
  );

  const pins = useMemo((): MessagePins => {
    // chatPins leaves out chats without pins. The fallback tells an empty list, where pinning is
    // offered, from undefined, where the chat is unknown or has no pinning.
    const pinsOf = (threadId: string) =>
      chatPins.get(threadId) ?? chat.threads.peek(threadId)?.pinnedMessages;
    const chatPinOf = (card: CardReference) => pinsOf(card.threadId)?.find((pin) => isSameCard(pin, card));
    const remote = (onHome ?? []).flatMap((pin): HomeMessagePin[] => {
      if (pin.kind !== "pinned_message") return [];
      // Matched by pin id, which Home and the chat share. Home's copy serves while the chat is not
      // listed or doesn't have the pin.
      return [{ ...pin, message: pinsOf(pin.threadId)?.find(({ id }) => id === pin.id) ?? pin.message }];
    });
    // Includes the kinds that remote leaves out, so that reordering doesn't lose them.
    const homeOrder = (onHome ?? []).map(({ id }) => id);

    /** Whether or not it is on Home already. */
    function homePinOf(card: CardReference): HomeMessagePin | undefined {
      const known = remote.find((pin) => pin.threadId === card.threadId && isSameCard(pin.message, card));
      const message = known ? undefined : chatPinOf(card);
      return message ? { kind: "pinned_message", id: message.id, threadId: card.threadId, message } : known;
    }

    /** What comes after it on Home. Nothing while it isn't there. */
    function placeOf({ id }: HomePin): readonly string[] | undefined {
      // In the order a, b, c, the place of a is [b, c] and that of c is [], which is different
      // from undefined for a pin that isn't there.
      return homeOrder.includes(id) ? homeOrder.slice(homeOrder.indexOf(id) + 1) : undefined;
    }

    async function putOnHome(pin: HomePin, followers: readonly string[] = []): Promise<void> {
      const pinned = await changeHome({ pin, isPinned: true });
      const others = pinned.map(({ id }) => id).filter((id) => id !== pin.id);
      // Looks for the first pin still on Home that used to come after this one. If the answer is
      // 0, 2, 1 and "1" was followed by "2", the others are 0, 2, the place is 1, and the order
      // becomes 0, 1, 2. If no follower is left, the pin stays where the service put it.
      const place = others.findIndex((id) => followers.includes(id));
      if (place >= 0) await changeHome({ order: others.toSpliced(place, 0, pin.id) });
    }

    /** It is another pin by then, and with the one before it went from Home, too. */
    async function pinAgain(card: CardReference, followers: readonly string[] | undefined): Promise<void> {
      await changeInChat(card, true, undefined);
      const { threadId } = card;
      // Read from the store and not through pinsOf, which still sees the chat's pins as of the
      // render in which the person pressed.
      const message = chat.threads.peek(threadId)?.pinnedMessages?.find((pin) => isSameCard(pin, card));
      if (message && followers)
        await putOnHome({ kind: "pinned_message", id: message.id, threadId, message }, followers);
    }

    return {
      remote,
      homeOrder,
      // Undefined means that this destination isn't on offer for the target, false that it is on
      // offer but the target isn't pinned there.
      isPinned(target, destination) {
        if (target.kind === "app")
          return destination === "home" ? homeOrder.includes(target.app.id) : undefined;
        // The service lists no pins, not even none, where it offers no pinning.
        if (destination === "thread") return pinsOf(target.threadId) && chatPinOf(target) !== undefined;
        const pin = homePinOf(target);
        return pin && homeOrder.includes(pin.id);
      },
      async setPinned(target, isPinned, destination) {
        if (target.kind === "message" && destination === "thread") {
          const homePin = homePinOf(target);
          await changeInChat(target, isPinned, chatPinOf(target)?.id);
          // Although placeOf runs only on undo, it reads the order of this render, from before the
          // removal. A message that wasn't on Home has no place, and the undo then pins it in the
          // chat alone.
          return isPinned ? undefined : () => pinAgain(target, homePin && placeOf(homePin));
        }
        const pin = target.kind === "app" ? { ...target, id: target.app.id } : homePinOf(target);
        if (!pin) throw new Error("Only a message pinned to its chat goes to Home");
        // Taken before the change and handed to the undo, which puts an app or a message back in
        // front of the same followers.
        const place = placeOf(pin);
        await changeHome({ pin, isPinned });
        return isPinned ? undefined : () => putOnHome(pin, place);
      },
      requested,
      request: setRequested,
      handled,
      open({ threadId, messageId, cardId }, from) {
        // A text card is requested from either place. A file is requested only from Home, and from
        // its message it clears an earlier request instead.
        const isFileToStayClosed = from === "message" && isAttachmentCard(cardId);
        // A new object for every request, which is what lets handled tell two requests for one
        // card apart.
        setRequested(isFileToStayClosed ? undefined : { threadId, messageId, cardId });
        onOpenMessage(threadId, messageId);
      },
    };
  }, [chat, chatPins, onHome, changeHome, changeInChat, requested, handled, onOpenMessage]);

  return <MessagePinsProvider value={pins}>{children}</MessagePinsProvider>;
}

type SameCard = Pick<CardReference, "messageId" | "cardId">;

function isSameCard(one: SameCard, other: SameCard): boolean {
  return one.messageId === other.messageId && one.cardId === other.cardId;
}

/** A card's pin shows only once the service has agreed. Until then, a second press joins the first. */
function createChatPinChanges(chat: Chat) {
  const running = new Map<string, Promise<void>>();

  return ({ threadId, messageId, cardId }: CardReference, isPinned: boolean, pinId: string | undefined) => {
    // As JSON the three ids can't run into each other, whatever characters they contain.
    const key = JSON.stringify([threadId, messageId, cardId]);
    // The entry goes when the change settles, also after a failure, so that the next press asks
    // again. That happens later than the set below, even if run fails at once. Presses that joined
    // get the same result or error.
    const change = running.get(key) ?? run().finally(() => running.delete(key));
    running.set(key, change);
    return change;

    async function run(): Promise<void> {
      // Both are called without their conversation, so they must not depend on this.
      const { pinMessage, unpinMessage } = chat.conversation(threadId);
      if (!pinMessage || !unpinMessage) throw new Error("Pinning is unavailable");
      if (isPinned) await pinMessage(messageId, cardId);
      else if (pinId) await unpinMessage(pinId);
    }
  };
}
