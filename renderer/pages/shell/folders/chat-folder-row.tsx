import type { BaseUIEvent } from "@base-ui/react/types";
import type { PointerEvent, SyntheticEvent } from "react";
import type { SortableHandle } from "@/renderer/design/composites/layout/sortable-item";
import { Menu } from "@/renderer/design/composites/menus/menu";
import { MenuItem } from "@/renderer/design/composites/menus/menu-items";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { DeleteIcon, EditIcon, FolderIcon, MoreIcon } from "@/renderer/design/foundation/icons/icons";
import { TruncatedText } from "@/renderer/design/foundation/typography/truncated-text";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./chat-folders.module.css";

type Props = Readonly<{
  name: string;
  handle: SortableHandle | undefined;
  disabled: boolean;
  onEdit(): void;
  onDelete(): void;
}>;

/** A folder in the manager. Its one button opens its menu on a click or Enter, and moves it on a drag or Space. */
export function ChatFolderRow({ name, handle, disabled, onEdit, onDelete }: Props) {
  const menu = (
    <>
      <MenuItem icon={<EditIcon />} onClick={onEdit}>
        {rendererCopy["threads.folders.edit"]}
      </MenuItem>
      <MenuItem icon={<DeleteIcon />} destructive onClick={onDelete}>
        {rendererCopy["threads.filters.menu.delete"]}
      </MenuItem>
    </>
  );

  function press(event: PointerEvent<HTMLElement>) {
    waitForClick(event);
    handle?.listeners?.onPointerDown?.(event);
  }

  return (
    <>
      <FolderIcon size={18} />
      <TruncatedText className={styles.name} dir="auto">
        {name}
      </TruncatedText>
      <Menu menu={menu} align="end">
        <IconButton
          ref={handle?.ref}
          className={styles.more}
          label={name}
          size="compact"
          tooltipSide="none"
          aria-describedby={handle?.describedBy}
          disabled={disabled}
          focusableWhenDisabled
          onPointerDown={press}
          onMouseDown={waitForClick}
          onKeyDown={handle?.listeners?.onKeyDown}
        >
          <MoreIcon size={16} />
        </IconButton>
      </Menu>
    </>
  );
}

/** A menu opens as soon as its button is pressed, and would do so at the start of every drag. */
function waitForClick(event: SyntheticEvent): void {
  (event as BaseUIEvent<SyntheticEvent>).preventBaseUIHandler();
}
