import { Menu as BaseMenu } from "@base-ui/react/menu";
import { type ReactNode, useRef } from "react";
import { type FinalFocus, unlessFocusMovedOn } from "@/renderer/design/foundation/overlays/final-focus";
import { usePortalContainer } from "@/renderer/design/foundation/overlays/portal-container";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { POPUP_STYLES } from "@/renderer/design/foundation/styles/style-sets";
import styles from "./menu.module.css";

type Props = Readonly<{
  placement?: Pick<BaseMenu.Positioner.Props, "anchor" | "side" | "sideOffset" | "align" | "alignOffset">;
  /** In place of the way in which every popup opens. */
  motion?: "spring" | "fade";
  finalFocus?: FinalFocus;
  keepMounted?: boolean;
  children: ReactNode;
}>;

/** The surface of a menu, a submenu and a context menu. */
export function MenuPopup({ placement, motion, finalFocus, keepMounted, children }: Props) {
  const popup = useRef<HTMLDivElement>(null);
  return (
    <BaseMenu.Portal container={usePortalContainer()} keepMounted={keepMounted}>
      <BaseMenu.Positioner className={POPUP_STYLES.positioner} {...placement}>
        <BaseMenu.Popup
          ref={popup}
          className={classNames(POPUP_STYLES.surface, styles.popup)}
          data-motion={motion}
          finalFocus={unlessFocusMovedOn(popup, finalFocus)}
        >
          {children}
        </BaseMenu.Popup>
      </BaseMenu.Positioner>
    </BaseMenu.Portal>
  );
}
