/*
 * Draws the folder entries of a chat's row menu, a checkbox per folder and an entry that leaves
 * making a new one to the caller. Folders and the pending state come from hooks over the session's
 * query client, so the items redraw without a new element from the parent. A tick changes only
 * once the folder list does, not on the click itself.
 */
import { MenuCheckboxItem, MenuItem, MenuSeparator } from "@/renderer/design/composites/menus/menu-items";
import { FolderIcon, PlusIcon } from "@/renderer/design/foundation/icons/icons";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { FoldersSession } from "./folders-session";
import { useChatFolderMutations } from "./use-chat-folder-mutations";
import { useFolderList } from "./use-folder-list";

type Props = Readonly<{ session: FoldersSession; threadId: string; onNewFolder(): void }>;

/** Puts a chat into each folder or takes it out. */
export function ThreadFolderMenuItems({ session, threadId, onNewFolder }: Props) {
  // Until the folders are known, only the entry for a new one shows, without a separator.
  const folders = useFolderList(session) ?? [];
  const { setIncluded, isPending } = useChatFolderMutations(session);
  return (
    <>
      {folders.map((folder) => (
        <MenuCheckboxItem
          key={folder.id}
          icon={<FolderIcon />}
          checked={folder.threadIds.includes(threadId)}
          disabled={isPending}
          onCheckedChange={(included) => setIncluded(folder, threadId, included)}
        >
          <bdi>{folder.name}</bdi>
        </MenuCheckboxItem>
      ))}
      {folders.length > 0 && <MenuSeparator />}
      <MenuItem icon={<PlusIcon />} onClick={onNewFolder}>
        {rendererCopy["threads.folders.new"]}
      </MenuItem>
    </>
  );
}
