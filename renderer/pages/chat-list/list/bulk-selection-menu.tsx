/*
 * Draws the menu for several selected chats from the changes that `selectionChanges` works out for
 * them, with each click tracked under the change's name. Pin and archive appear only when there is
 * such a change; read and mute are always there.
 */
import { useState } from "react";
import { MenuItem, MenuSeparator } from "@/renderer/design/composites/menus/menu-items";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { ChatListActionsContext, useChatListPart } from "@/renderer/pages/chat-list/chat-list-context";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { ANALYTICS_ACTIONS, type SelectionChange, selectionChanges } from "./selection-changes";
import type { SelectedRows } from "./use-chat-list-selection";

/** For the chats as they were when it opened, as a single chat's menu is. */
export function BulkSelectionMenu({ items }: Readonly<{ items: SelectedRows }>) {
  // State keeps the first `items`, so a selection that changes while the menu is open doesn't
  // alter what its items act on. `isBusy` does follow the current ones.
  const [chosen] = useState(items);
  const { actions } = useChatListPart(ChatListActionsContext);
  const track = useTrackAction();
  const isBusy = [...items.values()].some(({ busy }) => busy);
  const { read, pin, mute, archive } = selectionChanges(chosen, actions);

  const item = ({ name, run, disabled }: SelectionChange) => (
    <MenuItem disabled={isBusy || disabled} onClick={track(ANALYTICS_ACTIONS[name], run)}>
      {rendererCopy[`threads.home.selection.${name}`]}
    </MenuItem>
  );

  return (
    <>
      {item(read)}
      {pin && item(pin)}
      {item(mute)}
      {archive && (
        <>
          <MenuSeparator />
          {item(archive)}
        </>
      )}
    </>
  );
}
