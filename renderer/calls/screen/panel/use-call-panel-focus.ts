import { type RefObject, useEffectEvent, useLayoutEffect, useRef } from "react";
import { firstButtonIn, focusElement } from "@/renderer/design/composites/dialogs/focus";
import { useLastDefined } from "@/renderer/design/foundation/hooks/use-last-defined";

export type CallPanel = "chat" | "people";

type PanelFocus = Readonly<{
  /** What the panel holds, also while it closes. */
  showing: CallPanel | undefined;
  layout: RefObject<HTMLDivElement | null>;
  card: RefObject<HTMLDivElement | null>;
}>;

/**
 * Keeps the focus with what the person sees when one panel takes the other's place. A control that opens a panel stands
 * in an element with `data-call-panel`, and has the focus again when that panel closes.
 */
export function useCallPanelFocus(shown: CallPanel | undefined): PanelFocus {
  const layout = useRef<HTMLDivElement>(null);
  const card = useRef<HTMLDivElement>(null);
  const last = useRef(shown);

  const moveFocus = useEffectEvent((before: CallPanel | undefined) => {
    if (shown) {
      const view = card.current?.querySelector(VISIBLE_VIEW);
      // Whoever opens the chat writes in it, or in the replies that cover it. On a button, the first space would close it.
      const fields = [...(view?.querySelectorAll("textarea") ?? [])];
      const isWriting = shown === "chat" && fields.some(focusElement);
      if (!isWriting) focusElement(firstButtonIn(view));
      return;
    }
    // The side panel has given the focus to what first opened it, which may stand for the other panel.
    const marker = layout.current?.ownerDocument.activeElement?.closest<HTMLElement>("[data-call-panel]");
    if (!marker || marker.dataset.callPanel === before) return;
    focusElement(firstButtonIn(layout.current?.querySelector(`[data-call-panel="${before}"]`)));
  });

  useLayoutEffect(() => {
    const before = last.current;
    last.current = shown;
    if (before !== shown) moveFocus(before);
  }, [shown]);

  return { showing: useLastDefined(shown), layout, card };
}

export const VISIBLE_VIEW = "[data-call-view]:not([inert])";
