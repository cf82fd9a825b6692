/*
 * Builds the menu for starting a call from up to three actions that `useInvitations` supplies. An
 * action's presence is also what makes it available: a missing one drops its item, and with none
 * left the button goes as well.
 */
import { Menu } from "@/renderer/design/composites/menus/menu";
import { MenuItem } from "@/renderer/design/composites/menus/menu-items";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { CallIcon, LinkIcon, PeopleIcon } from "@/renderer/design/foundation/icons/icons";
import { useInvitations } from "@/renderer/pages/window-context/invitations";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

/** Absent while the account has no calls. */
export function NewCallMenu() {
  const { vesk, people, link } = useInvitations().newCall;
  // `track` is called while rendering and returns the click handler; the action itself waits for
  // the click.
  const track = useTrackAction();
  // Comes after the hooks, which must run in the same order on every render. Without it the button
  // would open an empty menu.
  if (!vesk && !people && !link) return null;
  return (
    <Menu
      align="end"
      menu={
        <>
          {vesk && (
            <MenuItem icon={<CallIcon />} onClick={track("new_call_vesk", vesk)}>
              {rendererCopy["sharing.new_call_vesk"]}
            </MenuItem>
          )}
          {people && (
            <MenuItem icon={<PeopleIcon />} onClick={track("new_call_people", people)}>
              {rendererCopy["sharing.new_call_people"]}
            </MenuItem>
          )}
          {link && (
            <MenuItem icon={<LinkIcon />} onClick={track("new_call_link", link)}>
              {rendererCopy["sharing.new_call_link"]}
            </MenuItem>
          )}
        </>
      }
    >
      <IconButton label={rendererCopy["sharing.new_call"]}>
        <CallIcon size={20} />
      </IconButton>
    </Menu>
  );
}
