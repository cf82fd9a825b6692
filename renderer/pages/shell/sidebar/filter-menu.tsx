/*
 * Renders the chat list's filter button and its menu. Nothing is stored here: `layout` decides
 * what is checked, and a pick shows only after the owner has passed the new layout back. The
 * button turns inverse whenever the list shows less than everything, so an active filter is
 * noticeable with the menu closed.
 */
import { Menu } from "@/renderer/design/composites/menus/menu";
import {
  MenuCheckboxItem,
  MenuGroup,
  MenuItem,
  MenuRadioGroup,
  MenuSeparator,
} from "@/renderer/design/composites/menus/menu-items";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import {
  ChatBubblesIcon,
  FilterIcon,
  FolderIcon,
  LayersIcon,
  MarkUnreadIcon,
  PersonIcon,
  ThreadsIcon,
} from "@/renderer/design/foundation/icons/icons";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { ChatListLayout } from "@/renderer/platform/settings/chat-list-layout";

type Props = Readonly<{
  layout: ChatListLayout;
  /**
   * Receives a complete layout, not a patch: the fields that a pick doesn't touch are copied from
   * `layout`.
   */
  onLayoutChange(layout: ChatListLayout): void;
  /** Absent until the folders are known. */
  onManageFolders?(): void;
}>;

/**
 * `as const` keeps the values as literal types, so a picked `show` fits the layout without a cast.
 * A plain array would widen them to `string`.
 */
const SHOW_OPTIONS = [
  { value: "all", label: rendererCopy["chat_list.all_threads"], icon: <ChatBubblesIcon /> },
  { value: "unread", label: rendererCopy["chat_list.unread"], icon: <MarkUnreadIcon /> },
  { value: "direct", label: rendererCopy["chat_list.direct"], icon: <PersonIcon /> },
  { value: "threads", label: rendererCopy["chat_list.threads"], icon: <ThreadsIcon /> },
] as const;

/** Which chats the list shows, and how it groups them. */
export function FilterMenu({ layout, onLayoutChange, onManageFolders }: Props) {
  // With `folders` on, the grouping checkbox is left out, but `groupDirect` keeps its value in the
  // layout, so the earlier choice is back when folders are off again. Picking what to show closes
  // the menu, as `closesOnPick` asks.
  const menu = (
    <>
      <MenuRadioGroup
        label={rendererCopy["chat_list.show"]}
        options={SHOW_OPTIONS}
        value={layout.show}
        onValueChange={(show) => onLayoutChange({ ...layout, show })}
        indicatorPosition="end"
        closesOnPick
      />
      <MenuSeparator />
      <MenuGroup label={rendererCopy["chat_list.group"]}>
        {!layout.folders && (
          <MenuCheckboxItem
            icon={<LayersIcon />}
            checked={layout.groupDirect}
            onCheckedChange={(groupDirect) => onLayoutChange({ ...layout, groupDirect })}
          >
            {rendererCopy["chat_list.group_by_type"]}
          </MenuCheckboxItem>
        )}
        {onManageFolders && (
          <MenuItem icon={<FolderIcon />} onClick={() => onManageFolders()}>
            {rendererCopy["threads.folders.edit_folders"]}
          </MenuItem>
        )}
      </MenuGroup>
    </>
  );
  return (
    <Menu menu={menu} align="end">
      <IconButton
        label={rendererCopy["chat_list.filter"]}
        size="compact"
        variant={layout.show === "all" ? "plain" : "inverse"}
        tooltipSide="bottom"
      >
        <FilterIcon size={16} />
      </IconButton>
    </Menu>
  );
}
