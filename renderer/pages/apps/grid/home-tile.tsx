/*
 * Draws a card that opens on a click and whose one menu is reached in two ways, as a context menu
 * on the card and by a button. That button is the card's sibling, since a button mustn't hold
 * another one. A given handle puts its ref and description on the card, so the same element opens
 * the tile and moves it.
 */
import type { ReactNode } from "react";
import { SideCardButton } from "@/renderer/design/composites/layout/side-card-button";
import type { SortableHandle } from "@/renderer/design/composites/layout/sortable-item";
import { ContextMenu } from "@/renderer/design/composites/menus/context-menu";
import { Menu } from "@/renderer/design/composites/menus/menu";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { MoreIcon } from "@/renderer/design/foundation/icons/icons";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./home-tile.module.css";

type Props = Readonly<{
  title: string;
  menu: ReactNode;
  /**
   * In pixels; the tile's width and the card both take it, so they agree.
   */
  side: number;
  /** Where the tile can be moved in its list. */
  handle?: SortableHandle;
  /**
   * Not called for the menu button, which lies outside the card.
   */
  onOpen(): void;
  children: ReactNode;
}>;

/** A tile whose menu also has a button. */
export function HomeTile({ title, menu, side, handle, onOpen, children }: Props) {
  return (
    <div className={styles.tile} style={{ inlineSize: side }}>
      <ContextMenu menu={menu}>
        <SideCardButton
          ref={handle?.ref}
          title={title}
          side={side}
          aria-describedby={handle?.describedBy}
          onClick={onOpen}
        >
          {children}
        </SideCardButton>
      </ContextMenu>
      <Menu menu={menu} align="end">
        <IconButton
          className={styles.actions}
          variant="glass"
          size="compact"
          label={rendererCopy["common.actions_for"]({ name: title })}
          tooltipSide="none"
        >
          <MoreIcon size={16} />
        </IconButton>
      </Menu>
    </div>
  );
}
