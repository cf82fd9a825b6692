import type { ReactNode } from "react";
import { Menu } from "@/renderer/design/composites/menus/menu";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { ChevronUpIcon } from "@/renderer/design/foundation/icons/icons";
import styles from "./call-menu-control.module.css";

type Props = Readonly<{
  /** Of the menu's button. */
  label: string;
  menu?: ReactNode;
  /** The control. */
  children: ReactNode;
}>;

/** A control with a small button beside it for what else there is to choose. */
export function CallMenuControl({ label, menu, children }: Props) {
  return (
    <span className={styles.control} data-has-menu={menu ? "" : undefined}>
      {children}
      {menu && (
        // Whoever presses “Mute” while it is open must not stay heard.
        <Menu menu={menu} side="top" modal={false}>
          <IconButton label={label} className={styles.chevron}>
            <ChevronUpIcon size={10} strokeWidth={3} />
          </IconButton>
        </Menu>
      )}
    </span>
  );
}
