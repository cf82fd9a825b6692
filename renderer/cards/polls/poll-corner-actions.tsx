import { ContentShareSlot } from "@/renderer/cards/public-links/content-share-button";
import { Menu } from "@/renderer/design/composites/menus/menu";
import { MenuItem, Submenu } from "@/renderer/design/composites/menus/menu-items";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { LockIcon, MoreIcon, RestoreIcon } from "@/renderer/design/foundation/icons/icons";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./poll-card.module.css";

/** Each is missing where the viewer can't do it. */
type MenuProps = Readonly<{ retract?(): void; close?(): void }>;

export function PollMenu({ retract, close }: MenuProps) {
  return (
    <>
      {retract && (
        <MenuItem icon={<RestoreIcon size={16} />} onClick={retract}>
          {rendererCopy["chat.poll.retract_vote"]}
        </MenuItem>
      )}
      {close && (
        <Submenu icon={<LockIcon size={16} />} label={rendererCopy["chat.poll.close"]}>
          <MenuItem onClick={close}>{rendererCopy["chat.poll.close_confirm"]}</MenuItem>
        </Submenu>
      )}
    </>
  );
}

type Props = Readonly<{ pollId: string; isShared: boolean; menu: MenuProps | undefined }>;

export function PollCornerActions({ pollId, isShared, menu }: Props) {
  if (!isShared && !menu) return null;
  return (
    <span className={styles.corner}>
      {isShared && <ContentShareSlot source={{ kind: "poll", id: pollId }} />}
      {menu && (
        <Menu align="end" menu={<PollMenu {...menu} />}>
          <IconButton label={rendererCopy["chat.poll.actions"]} variant="glass" size="compact">
            <MoreIcon size={16} />
          </IconButton>
        </Menu>
      )}
    </span>
  );
}
