import { Menu as BaseMenu } from "@base-ui/react/menu";
import { type MouseEvent, type ReactNode, useLayoutEffect, useRef } from "react";
import { type FinalFocus, unlessFocusMovedOn } from "@/renderer/design/foundation/overlays/final-focus";
import { usePortalContainer } from "@/renderer/design/foundation/overlays/portal-container";
import { ShortcutScope } from "@/renderer/design/foundation/shortcuts/shortcut-scope";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { POPUP_STYLES } from "@/renderer/design/foundation/styles/style-sets";
import { messageBehind } from "@/renderer/platform/message-field";
import styles from "./menu.module.css";

/** A button that comes up sooner has only opened the menu, however far the hand has moved. */
const PICKING_HOLD_MS = 500;

type Props = Readonly<{
  /** Not for a submenu, which belongs to the menu around it. */
  open?: boolean;
  placement?: Pick<BaseMenu.Positioner.Props, "anchor" | "side" | "sideOffset" | "align" | "alignOffset">;
  /** In place of the way in which every popup opens. */
  motion?: "spring" | "fade";
  finalFocus?: FinalFocus;
  keepMounted?: boolean;
  children: ReactNode;
}>;

/** The surface of a menu, a submenu and a context menu. */
export function MenuPopup({ open, placement, motion, finalFocus, keepMounted, children }: Props) {
  const popup = useRef<HTMLDivElement>(null);
  /** Until a press begins in the menu. */
  const openedAt = useRef(-Infinity);
  useLayoutEffect(() => {
    if (open) openedAt.current = performance.now();
  }, [open]);

  /** To the button, unless it was pressed in the middle of a message. */
  function returnFocus() {
    const triggerId = popup.current?.getAttribute("aria-labelledby") ?? "";
    return messageBehind(popup.current?.ownerDocument.getElementById(triggerId) ?? null) ?? true;
  }

  /** A held button picks what it is let go over, as a click without a press. Keys click without a count. */
  function dropHastyPick(event: MouseEvent): void {
    if (event.detail === 0 || performance.now() - openedAt.current >= PICKING_HOLD_MS) return;
    event.preventDefault();
    event.stopPropagation();
  }

  return (
    <BaseMenu.Portal container={usePortalContainer()} keepMounted={keepMounted}>
      <BaseMenu.Positioner className={POPUP_STYLES.positioner} {...placement}>
        <BaseMenu.Popup
          ref={popup}
          className={classNames(POPUP_STYLES.surface, styles.popup)}
          data-motion={motion}
          finalFocus={unlessFocusMovedOn(popup, finalFocus ?? (open === undefined ? undefined : returnFocus))}
          onPointerDownCapture={() => {
            openedAt.current = -Infinity;
          }}
          onClickCapture={dropHastyPick}
        >
          {open === undefined ? children : <ShortcutScope open={open}>{children}</ShortcutScope>}
        </BaseMenu.Popup>
      </BaseMenu.Positioner>
    </BaseMenu.Portal>
  );
}
