import type { ChatFilterChange, ChatFilterList, FolderEdit } from "@/renderer/platform/account/chat-filters";
import type { ChatFolder } from "@/renderer/platform/account/chat-folder";

/** What the editor would save. The name is trimmed. */
export type FolderDraft = Pick<ChatFolder, "name" | "threadIds">;

/** In code points, as the service counts. */
const FOLDER_NAME_LIMIT = 64;
export const FOLDER_CHAT_LIMIT = 100;

export function isValidFolderDraft({ name, threadIds }: FolderDraft): boolean {
  return name !== "" && !isFolderNameTooLong(name) && threadIds.length <= FOLDER_CHAT_LIMIT;
}

export function isFolderNameTooLong(name: string): boolean {
  return [...name].length > FOLDER_NAME_LIMIT;
}

/** The order of the chats doesn't count. */
export function isSameFolderDraft(one: FolderDraft, other: FolderDraft): boolean {
  return (
    one.name === other.name &&
    one.threadIds.length === other.threadIds.length &&
    one.threadIds.every((id) => other.threadIds.includes(id))
  );
}

/** Whether the service now holds the draft. */
export async function saveFolderDraft(
  change: (change: ChatFilterChange) => Promise<ChatFilterList | undefined>,
  edit: FolderEdit,
  draft: FolderDraft,
): Promise<boolean> {
  const list = await change({ edit, ...draft });
  if (!list || "id" in edit) return list !== undefined;
  // A first attempt whose answer was lost has made the folder, and a repeated request id changes nothing in it.
  const made = list.items.find(({ id }) => id === list.folderId);
  if (made?.type !== "folder" || isSameFolderDraft(made, draft)) return true;
  return saveFolderDraft(change, { id: made.id }, draft);
}
