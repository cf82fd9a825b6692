import { ContextMenu as BaseContextMenu } from "@base-ui/react/context-menu";
import { type MouseEvent, type ReactElement, type ReactNode, useState } from "react";
import { isFromPortal } from "@/renderer/design/composites/events/is-from-portal";
import { MenuPopup } from "./menu-popup";

type Props = Readonly<{
  /** The rows. */
  menu: ReactNode;
  /** The target: one element that hands its props and its ref on to the document. */
  children: ReactElement;
  disabled?: boolean;
}>;

/** Opens at the pointer on a right-click or a long touch. Links and selected text keep the system's menu. */
export function ContextMenu({ menu, children, disabled = false }: Props) {
  const [open, setOpen] = useState(false);
  return (
    <BaseContextMenu.Root
      disabled={disabled}
      onOpenChange={(next, details) => {
        // A busy page hears so late of the button's release that a click looks like a long press.
        if (details.reason === "cancel-open") details.cancel();
        else setOpen(next);
      }}
    >
      <BaseContextMenu.Trigger
        render={children}
        onContextMenu={(event) => {
          if (isFromPortal(event)) {
            event.preventBaseUIHandler();
          } else if (wantsNativeContextMenu(event)) {
            event.preventBaseUIHandler();
            event.stopPropagation();
          }
        }}
        onTouchStart={(event) => {
          if (isFromPortal(event)) event.preventBaseUIHandler();
        }}
      />
      <MenuPopup open={open} motion="fade">
        {menu}
      </MenuPopup>
    </BaseContextMenu.Root>
  );
}

const NATIVE_MENU_LINK_PROTOCOLS = ["http:", "https:", "mailto:", "tel:"];

function wantsNativeContextMenu(event: MouseEvent): boolean {
  const target = event.target as Element;
  return isOnOutsideLink(target) || isOnSelection(target.ownerDocument, event);
}

export function isOnOutsideLink(target: Element): boolean {
  const link = target.closest<HTMLAnchorElement>("a[href]");
  return (
    link !== null &&
    NATIVE_MENU_LINK_PROTOCOLS.includes(link.protocol) &&
    link.origin !== location.origin &&
    !link.hasAttribute("data-opens-here")
  );
}

function isOnSelection(document: Document, { clientX, clientY }: MouseEvent): boolean {
  const selection = document.getSelection();
  if (!selection || selection.isCollapsed) return false;
  const caret = document.caretPositionFromPoint?.(clientX, clientY);
  if (!caret) return false;
  const ranges = Array.from({ length: selection.rangeCount }, (_, index) => selection.getRangeAt(index));
  // In a text field the offset counts characters of the value, which a range would refuse with an error.
  const { offsetNode } = caret;
  const offset =
    offsetNode.nodeType === Node.TEXT_NODE
      ? caret.offset
      : Math.min(caret.offset, offsetNode.childNodes.length);
  return ranges.some((range) => range.isPointInRange(offsetNode, offset));
}
