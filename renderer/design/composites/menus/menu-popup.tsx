import { Menu as BaseMenu } from "@base-ui/react/menu";
import { type ReactNode, useRef } from "react";
import { type FinalFocus, unlessFocusMovedOn } from "@/renderer/design/foundation/overlays/final-focus";
import { usePortalContainer } from "@/renderer/design/foundation/overlays/portal-container";
import { ShortcutScope } from "@/renderer/design/foundation/shortcuts/shortcut-scope";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { POPUP_STYLES } from "@/renderer/design/foundation/styles/style-sets";
import { messageBehind } from "@/renderer/platform/message-field";
import styles from "./menu.module.css";

type Props = Readonly<{
  /** Not for a submenu, which belongs to the menu around it. */
  open?: boolean;
  placement?: Pick<
    BaseMenu.Positioner.Props,
    "anchor" | "side" | "sideOffset" | "align" | "alignOffset" | "disableAnchorTracking"
  >;
  /** In place of the way in which every popup opens. */
  motion?: "spring" | "fade";
  finalFocus?: FinalFocus;
  keepMounted?: boolean;
  children: ReactNode;
}>;

/** The surface of a menu, a submenu and a context menu. */
export function MenuPopup({ open, placement, motion, finalFocus, keepMounted, children }: Props) {
  const popup = useRef<HTMLDivElement>(null);

  /** To the button, unless it was pressed in the middle of a message. */
  function returnFocus() {
    const triggerId = popup.current?.getAttribute("aria-labelledby") ?? "";
    return messageBehind(popup.current?.ownerDocument.getElementById(triggerId) ?? null) ?? true;
  }

  return (
    <BaseMenu.Portal container={usePortalContainer()} keepMounted={keepMounted}>
      <BaseMenu.Positioner className={POPUP_STYLES.positioner} {...placement}>
        <BaseMenu.Popup
          ref={popup}
          className={classNames(POPUP_STYLES.surface, styles.popup)}
          data-motion={motion}
          finalFocus={unlessFocusMovedOn(popup, finalFocus ?? (open === undefined ? undefined : returnFocus))}
        >
          {open === undefined ? children : <ShortcutScope open={open}>{children}</ShortcutScope>}
        </BaseMenu.Popup>
      </BaseMenu.Positioner>
    </BaseMenu.Portal>
  );
}
