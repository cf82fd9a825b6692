import { Menu as BaseMenu } from "@base-ui/react/menu";
import type { ReactNode } from "react";
import { usePortalContainer } from "@/renderer/design/foundation/overlays/portal-container";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { POPUP_STYLES } from "@/renderer/design/foundation/styles/style-sets";
import styles from "./menu.module.css";

type Props = Readonly<{
  placement?: Pick<BaseMenu.Positioner.Props, "anchor" | "side" | "sideOffset" | "align" | "alignOffset">;
  /** In place of the way in which every popup opens. */
  motion?: "spring" | "fade";
  finalFocus?: BaseMenu.Popup.Props["finalFocus"];
  keepMounted?: boolean;
  children: ReactNode;
}>;

/** The surface of a menu, a submenu and a context menu. */
export function MenuPopup({ placement, motion, finalFocus, keepMounted, children }: Props) {
  return (
    <BaseMenu.Portal container={usePortalContainer()} keepMounted={keepMounted}>
      <BaseMenu.Positioner className={POPUP_STYLES.positioner} {...placement}>
        <BaseMenu.Popup
          className={classNames(POPUP_STYLES.surface, styles.popup)}
          data-motion={motion}
          finalFocus={finalFocus}
        >
          {children}
        </BaseMenu.Popup>
      </BaseMenu.Positioner>
    </BaseMenu.Portal>
  );
}
