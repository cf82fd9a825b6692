import { type KeyboardEvent, type MouseEvent, type PointerEvent, useRef, useState } from "react";
import { isFromPortal } from "@/renderer/design/composites/events/is-from-portal";
import { isOnOutsideLink } from "@/renderer/design/composites/menus/context-menu";
import { type MenuOpening, menuOpeningOf } from "@/renderer/design/composites/menus/row-context-menu";
import { inlineDirectionSign } from "@/renderer/design/foundation/hooks/inline-direction-sign";
import type { ClipboardForms } from "@/renderer/design/foundation/notices/use-copy-text";
import type { PickedMedia } from "./report-content";

export type MessageMenuOpening = MenuOpening &
  PickedMedia &
  Readonly<{
    /** What was selected, when the selection reached into the row. */
    selection?: CopiedSelection;
    /** Of the link's card on which it opened. */
    pageUrl?: string;
  }>;

export type CopiedSelection = Readonly<{ text: string; forms: ClipboardForms }>;

/** Opens a row's menu at a right-click, or at the bubble by a key. Without a menu the system's own shows. */
export function useMenuOpening(hasMenuFor: (picked: PickedMedia) => boolean) {
  const [opening, setOpening] = useState<MessageMenuOpening>();
  const atPress = useRef<Readonly<{ selection?: string }>>(undefined);

  function onPointerDown({ currentTarget: row, button, ctrlKey }: PointerEvent<HTMLElement>) {
    atPress.current = button === 2 || ctrlKey ? { selection: selectedTextIn(row) } : undefined;
  }

  function onContextMenu(event: MouseEvent<HTMLElement>) {
    const pressed = atPress.current;
    atPress.current = undefined;
    const { currentTarget: row } = event;
    const target = event.target as Element;
    const media = target.closest<HTMLElement>("[data-media-id], [data-media-url]")?.dataset;
    const picked = { attachmentId: media?.mediaId, mediaUrl: media?.mediaUrl };
    if (!hasMenuFor(picked) || event.defaultPrevented || isFromPortal(event) || wantsSystemMenu(target))
      return;

    // A Mac selects the word under a right-click, which nobody means to copy in place of the message.
    if (pressed && pressed.selection !== selectedTextIn(row)) row.ownerDocument.getSelection()?.empty();
    setOpening({
      selection: copiedIn(row),
      pageUrl: pageUrlAt(target),
      ...picked,
      ...menuOpeningOf(event),
    });
  }

  function onKeyDown(event: KeyboardEvent<HTMLElement>) {
    const { currentTarget: row, target, timeStamp: id } = event;
    if (target !== row || !asksForMenu(event) || !hasMenuFor({})) return;
    event.preventDefault();
    setOpening({ id, row, selection: copiedIn(row), ...pointAtBubble(row) });
  }

  return {
    opening,
    forget: () => setOpening(undefined),
    handlers: { onPointerDown, onContextMenu, onKeyDown },
  };
}

/** Fields and links in the text have their own entries there. A link's card is the message itself. */
function wantsSystemMenu(target: Element): boolean {
  if (target.closest("input, textarea, [contenteditable=true]")) return true;
  return isOnOutsideLink(target) && !target.closest("[data-link-cards]");
}

function pageUrlAt(target: Element): string | undefined {
  const card = target.closest("[data-link-cards] > *");
  const link = card?.matches("a") ? card : card?.querySelector("a");
  return link?.getAttribute("href") ?? undefined;
}

function selectedTextIn(row: HTMLElement): string | undefined {
  const selection = row.ownerDocument.getSelection();
  if (!selection || selection.isCollapsed || !selection.containsNode(row, true)) return undefined;
  const text = selection.toString();
  return text.trim() ? text : undefined;
}

/** As the keys would copy it: a selection can reach over messages that aren't drawn. */
function copiedIn(row: HTMLElement): CopiedSelection | undefined {
  const text = selectedTextIn(row);
  if (text === undefined) return undefined;
  const clipboardData = new DataTransfer();
  row.dispatchEvent(new ClipboardEvent("copy", { clipboardData, bubbles: true, cancelable: true }));
  const forms = Object.fromEntries(clipboardData.types.map((type) => [type, clipboardData.getData(type)]));
  return { text: forms["text/plain"] || text, forms: { "text/plain": text, ...forms } };
}

function asksForMenu({ key, shiftKey, altKey, ctrlKey, metaKey, repeat }: KeyboardEvent): boolean {
  if (altKey || ctrlKey || metaKey || repeat) return false;
  return shiftKey ? key === "F10" : key === "Enter" || key === "ContextMenu";
}

function pointAtBubble(row: HTMLElement): Pick<MenuOpening, "x" | "y"> {
  const { left, right, top, bottom } = (
    row.querySelector("[data-bubble-frame]") ?? row
  ).getBoundingClientRect();
  const { clientHeight } = row.ownerDocument.documentElement;
  // A long answer ends far below the window.
  const y = bottom <= clientHeight ? bottom : Math.max(top, clientHeight / 2);
  return { x: inlineDirectionSign(row) === 1 ? left : right, y };
}
