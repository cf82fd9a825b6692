import { Menu as BaseMenu } from "@base-ui/react/menu";
import { type ReactElement, type ReactNode, useState } from "react";
import type { FinalFocus } from "@/renderer/design/foundation/overlays/final-focus";
import { MenuPopup } from "./menu-popup";
import { POPUP_GAP_PX } from "./popup-placement";

export type MenuProps = Readonly<{
  /** The rows. */
  menu: ReactNode;
  /** The trigger. */
  children: ReactElement;
  open?: boolean;
  onOpenChange?(open: boolean): void;
  align?: BaseMenu.Positioner.Props["align"];
  side?: BaseMenu.Positioner.Props["side"];
  orientation?: BaseMenu.Root.Orientation;
  finalFocus?: FinalFocus;
  /** Where it opened, though its trigger moves. For a menu whose size doesn't change. */
  disableAnchorTracking?: boolean;
  /** The popup springs open from its anchor. */
  springs?: boolean;
  keepMounted?: boolean;
  /** False lets the press beside it that closes it also do what it was meant for. */
  modal?: boolean;
}>;

export function Menu({
  menu,
  children,
  open,
  onOpenChange,
  align = "start",
  side = "bottom",
  orientation = "vertical",
  finalFocus,
  disableAnchorTracking,
  springs = false,
  keepMounted = false,
  modal,
}: MenuProps) {
  const [wasOpened, setWasOpened] = useState(false);
  const change = (next: boolean) => {
    setWasOpened(next);
    onOpenChange?.(next);
  };
  return (
    <BaseMenu.Root open={open} onOpenChange={change} orientation={orientation} modal={modal}>
      <BaseMenu.Trigger render={children} />
      <MenuPopup
        open={open ?? wasOpened}
        placement={{ side, align, sideOffset: POPUP_GAP_PX, disableAnchorTracking }}
        motion={springs ? "spring" : undefined}
        finalFocus={finalFocus}
        keepMounted={keepMounted}
      >
        {menu}
      </MenuPopup>
    </BaseMenu.Root>
  );
}
