/*
 * Moves the focus and runs the animation when a side panel opens or closes over a list. Both hooks
 * run in layout effects, before the paint, and compare the current state with what a ref kept from
 * the run before, so the first render does neither. They share the lookup that finds an item's
 * element in the list by its id.
 */
import { type RefObject, useEffectEvent, useLayoutEffect, useRef } from "react";
import {
  firstButtonIn,
  focusElement,
  isFocusLost,
  takesStrayWords,
} from "@/renderer/design/composites/dialogs/focus";
import { useOpener } from "@/renderer/design/composites/dialogs/use-opener";
import { useOwnerWindow } from "@/renderer/design/foundation/overlays/portal-container";
import { morphSidePanel } from "./morph-side-panel";

export type SidePanelLayers = Readonly<
  Record<"list" | "card" | "glass" | "content", RefObject<HTMLDivElement | null>>
>;

type Opening = Readonly<{
  isOpen: boolean;
  inline: boolean;
  hasCard: boolean;
  itemId: string | undefined;
  contentTakesFocus: boolean;
}>;

/** Takes the focus into the card when it opens, and back to where it came from when it closes. */
export function useSidePanelFocus(layers: SidePanelLayers, opening: Opening): void {
  const { isOpen, inline, itemId, contentTakesFocus } = opening;
  const { document } = useOwnerWindow();
  const wasOpen = useRef(isOpen);
  const opener = useOpener(isOpen);
  const tile = useRef(itemId);

  // As an effect event it reads the latest props, though the effect below runs only for a new
  // `isOpen` or `itemId`.
  const moveFocus = useEffectEvent(() => {
    if (inline) return;
    // On closing, focus that the person has already moved elsewhere is left there.
    const isInCard = layers.card.current?.contains(document.activeElement) ?? false;
    if (isOpen) {
      if (!contentTakesFocus) focusElement(firstButtonIn(layers.content.current));
    } else if (isInCard || isFocusLost(document)) {
      // `tile.current` is updated only after this runs: if the item goes from "a" to undefined
      // with the closing, it still holds "a".
      const button = firstButtonIn(findListItem(layers, itemId ?? tile.current));
      if (!focusElement(button) && !takesStrayWords(opener.current())) focusElement(opener.current());
    }
  });

  useLayoutEffect(() => {
    if (wasOpen.current !== isOpen) moveFocus();
    wasOpen.current = isOpen;
    // A caller that closes the panel by dropping its item no longer says which it was.
    tile.current = itemId;
  }, [isOpen, itemId]);
}

export function useSidePanelMorph(
  layers: SidePanelLayers,
  { isOpen, inline, hasCard, itemId }: Opening,
): void {
  const last = useRef({ isOpen, inline, hasCard });

  const morph = useEffectEvent((): readonly Animation[] => {
    const [card, glass, content] = [layers.card.current, layers.glass.current, layers.content.current];
    if (!card || !glass || !content) return [];
    return morphSidePanel({ card, glass, content, tile: findListItem(layers, itemId) }, isOpen);
  });

  useLayoutEffect(() => {
    const before = last.current;
    // Kept before the early return, so that a change that isn't animated still counts as the state
    // to compare with next time.
    last.current = { isOpen, inline, hasCard };
    // A card that arrives while the panel is closed was never seen, so it has nothing to shrink from.
    const hasMoved = (before.isOpen && before.hasCard) !== (isOpen && hasCard);
    if (!hasMoved || before.inline || inline) return;
    const animations = morph();
    // A panel closed halfway through its opening cancels that animation before the next one
    // starts; so does unmounting.
    return () => {
      for (const animation of animations) animation.cancel();
    };
  }, [isOpen, inline, hasCard]);
}

function findListItem({ list }: SidePanelLayers, itemId: string | undefined): Element | undefined {
  if (itemId === undefined) return undefined;
  // Escaping lets an id with quotes or backslashes stand in the selector. An item that isn't drawn
  // gives undefined.
  return list.current?.querySelector(`[data-id="${CSS.escape(itemId)}"]`) ?? undefined;
}
