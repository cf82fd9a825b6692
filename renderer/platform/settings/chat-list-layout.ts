/*
 * Turns the stored choice of how a chat list looks into the layout it is drawn with. The schema
 * checks what was stored, `resolveChatListLayout` then adds the folders or the default grouping,
 * and the section functions read the result. Everything here is pure, so a toggle hands back a new
 * layout for the caller to keep.
 */
import * as z from "zod/mini";
import type { ChatFolder } from "@/renderer/platform/account/chat-folder";

const CHAT_LIST_SHOW_CHOICES = ["all", "unread", "direct", "threads"] as const;
export type ChatListShow = (typeof CHAT_LIST_SHOW_CHOICES)[number];

export type ChatListSection = "pinned" | "direct" | "threads" | "other" | `folder:${string}`;

/** What a chat list is drawn with. */
export type ChatListLayout = Readonly<{
  show: ChatListShow;
  groupDirect: boolean;
  collapsed: readonly ChatListSection[];
  /** Only when the person has any. */
  folders?: readonly ChatFolder[];
}>;

/** Without `groupDirect` the person never chose, and the grouping follows the scope. */
export type StoredChatListLayout = Pick<ChatListLayout, "show" | "collapsed"> &
  Partial<Pick<ChatListLayout, "groupDirect">>;

export const DEFAULT_CHAT_LIST_LAYOUT: ChatListLayout = { show: "all", groupDirect: false, collapsed: [] };

/**
 * An unknown section is dropped and a missing `collapsed` becomes an empty list, but a bad `show`
 * fails the whole layout.
 */
export const chatListLayoutSchema: z.ZodMiniType<StoredChatListLayout> = z.lazy(() =>
  z.object({
    show: z.enum(CHAT_LIST_SHOW_CHOICES),
    groupDirect: z.optional(z.boolean()),
    collapsed: z.pipe(
      z.optional(z.array(z.string())),
      z.transform((sections = []) => sections.filter(isChatListSection)),
    ),
  }),
);

/**
 * The `$` binds only the bare words: "directly" fails, while "folder:" passes with anything after
 * it, whether or not such a folder exists.
 */
function isChatListSection(id: string): id is ChatListSection {
  return /^(?:(?:pinned|direct|threads|other)$|folder:)/.test(id);
}

export function isSectionedChatList({ groupDirect, folders }: ChatListLayout): boolean {
  // Tests for presence, not length, which relies on `resolveChatListLayout` leaving `folders` out
  // when there are none.
  return groupDirect || folders !== undefined;
}

/** In the order in which they are drawn. */
export function chatListSections({ folders }: ChatListLayout): ChatListSection[] {
  return folders
    ? ["pinned", ...folders.map(({ id }) => folderSection(id)), "other"]
    : ["pinned", "direct", "threads"];
}

export const folderSection = (folderId: string): ChatListSection => `folder:${folderId}`;

/**
 * Undoes `folderSection`. Only the prefix is cut, so "folder:a:b" gives "a:b".
 */
export function folderIdOf(section: ChatListSection): string | undefined {
  return section.startsWith("folder:") ? section.slice("folder:".length) : undefined;
}

/** Folders take the place of the grouping by type. */
export function resolveChatListLayout(
  { show, collapsed, groupDirect }: StoredChatListLayout,
  groupsByDefault: boolean,
  folders: readonly ChatFolder[] = [],
): ChatListLayout {
  // `??` lets a chosen `false` win over a default of `true`.
  return folders.length > 0
    ? { show, collapsed, groupDirect: false, folders }
    : { show, collapsed, groupDirect: groupDirect ?? groupsByDefault };
}

export function toggleCollapsedSection(layout: ChatListLayout, section: ChatListSection): ChatListLayout {
  const { collapsed } = layout;
  return {
    ...layout,
    collapsed: collapsed.includes(section)
      ? collapsed.filter((id) => id !== section)
      : [...collapsed, section],
  };
}
