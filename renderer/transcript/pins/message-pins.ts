import { createContext, use } from "react";
import type { AppRecord } from "@/renderer/apps/records/app-record";
import type { HomePin } from "@/renderer/apps/records/home-pin";

/** One card of a message. */
export type CardReference = Readonly<{ threadId: string; messageId: string; cardId: string }>;

export type PinTarget =
  Readonly<{ kind: "app"; app: AppRecord }> | (CardReference & Readonly<{ kind: "message" }>);

/** Beside its chat, or on Home among the widgets. */
export type PinDestination = "thread" | "home";

export type HomeMessagePin = Extract<HomePin, { kind: "pinned_message" }>;

export type WayBack = () => Promise<unknown>;

/** What is pinned anywhere, for as long as the signed-in window shows. */
export type MessagePins = Readonly<{
  /** The messages on Home, as their chats have them now. */
  remote: readonly HomeMessagePin[];
  /** Of all that is on Home. */
  homeOrder: readonly string[];
  /** Nothing where the target can't be pinned to that place. */
  isPinned(target: PinTarget, destination: PinDestination): boolean | undefined;
  /** What was unpinned can come back, on Home to its place. */
  setPinned(target: PinTarget, isPinned: boolean, destination: PinDestination): Promise<WayBack | undefined>;
  /** Once its chat shows, its file is to open, or else the card to come into view. */
  requested: CardReference | undefined;
  request(card: CardReference): void;
  /** Ends that request, unless another has taken its place. */
  handled(card: CardReference): void;
  /** Leads to a card in its chat. From "home" its file opens as well. */
  open(card: CardReference, from: "message" | "home"): void;
}>;

const MessagePinsContext = createContext<MessagePins | undefined>(undefined);

export const MessagePinsProvider = MessagePinsContext.Provider;

/** Nothing where the viewer can't pin. */
export function useMessagePins(): MessagePins | undefined {
  return use(MessagePinsContext);
}

/** The chat that the messages around here belong to. */
export const PinnedThreadContext = createContext<string | undefined>(undefined);

export function useMessageTarget(
  messageId: string | undefined,
  cardId: string | undefined,
): PinTarget | undefined {
  const threadId = use(PinnedThreadContext);
  return threadId && messageId && cardId ? { kind: "message", threadId, messageId, cardId } : undefined;
}

export type PinPlace = Readonly<{ destination: PinDestination; isPinned: boolean }>;

const DESTINATIONS = ["thread", "home"] as const;

/** Where the target can be pinned, and whether it is. */
export function usePinPlaces(target: PinTarget | undefined): readonly PinPlace[] {
  const pins = useMessagePins();
  if (!pins || !target) return [];
  return DESTINATIONS.flatMap((destination) => {
    const isPinned = pins.isPinned(target, destination);
    return isPinned === undefined ? [] : [{ destination, isPinned }];
  });
}
