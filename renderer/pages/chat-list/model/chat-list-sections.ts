import type { Thread } from "@/renderer/chat/model/thread";
import type { ChatFolder } from "@/renderer/platform/account/chat-folder";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import {
  type ChatListLayout,
  type ChatListSection,
  chatListSections,
  folderIdOf,
  folderSection,
  isSectionedChatList,
} from "@/renderer/platform/settings/chat-list-layout";
import { oncePer } from "@/renderer/platform/state/once-per";
import { messagesChatIdOfRow } from "@/renderer/threads/messages-row-id";
import type { ChatListRow, ConstantRow, PublicRow, SectionLabelRow } from "./chat-list-row";

export const MESSAGES_MORE: ConstantRow = { kind: "messagesMore" };

export type SectionGroup = Readonly<{
  section: ChatListSection;
  threads: readonly Thread[];
  /** The main chat on its own needs no label, and so can't be collapsed. */
  look: "open" | "collapsed" | "unlabelled";
}>;

type FolderLayout = Pick<ChatListLayout, "folders">;

/** The sections that have threads, in the order in which they are drawn. */
export function groupThreadsBySection(threads: readonly Thread[], layout: ChatListLayout): SectionGroup[] {
  const bySection = new Map(chatListSections(layout).map((section) => [section, [] as Thread[]]));
  const sectionOf = sectionFinder(layout);
  for (const thread of threads) bySection.get(sectionOf(thread))?.push(thread);
  return [...bySection]
    .filter(([, threads]) => threads.length > 0)
    .map(([section, threads]) => ({ section, threads, look: lookOf(section, threads, layout) }));
}

/** `buildRows` is never asked for the threads of a collapsed section. `offersMore` ends the section of direct chats. */
export function sectionRowsWithLabels(
  groups: readonly SectionGroup[],
  layout: ChatListLayout,
  buildRows: (threads: readonly Thread[]) => readonly ChatListRow[],
  offersMore = false,
): ChatListRow[] {
  const moreSection = offersMore ? directSectionOf(layout) : undefined;
  return joinRuns(
    groups.flatMap(({ section, threads, look }) => {
      if (look === "collapsed") return [[sectionLabelRow(section, layout, countUnread(threads))]];
      const rows = section === moreSection ? [buildRows(threads), [MESSAGES_MORE]] : [buildRows(threads)];
      return look === "open" ? [[sectionLabelRow(section, layout)], ...rows] : rows;
    }),
  );
}

/** They end the list, in its last section. */
export function appendPublicChats(
  rows: readonly ChatListRow[],
  publicRows: readonly PublicRow[],
  layout: ChatListLayout,
): readonly ChatListRow[] {
  if (publicRows.length === 0) return rows;
  if (!isSectionedChatList(layout)) return rows.concat(publicRows);
  const section = lastSectionOf(layout);
  const hasLabel = rows.some((row) => row.kind === "sectionLabel" && row.section === section);
  return rows.concat(
    hasLabel ? [] : sectionLabelRow(section, layout),
    layout.collapsed.includes(section) ? [] : publicRows,
  );
}

/** How many of the first rows can be reordered: those of the pinned section and of the folders. */
export function pinnedHeaderLength(rows: readonly ChatListRow[], layout: ChatListLayout): number {
  const [first] = rows;
  if (!layout.folders && !(first?.kind === "sectionLabel" && first.section === "pinned")) return 0;
  const end = rows.findIndex((row) => {
    const section = rowSectionOf(row, layout);
    return section === undefined || (section !== "pinned" && folderIdOf(section) === undefined);
  });
  return end < 0 ? rows.length : end;
}

function rowSectionOf(row: ChatListRow, layout: ChatListLayout): ChatListSection | undefined {
  if (row.kind === "thread") return threadSectionOf(row.thread, layout);
  if (row.kind === "messages") return threadSectionOf(row.row.thread, layout);
  if (row.kind === "messagesMore") return directSectionOf(layout);
  if (row.kind === "sectionLabel") return row.section;
  return row.kind === "public" ? lastSectionOf(layout) : undefined;
}

export function threadSectionOf(thread: Thread, layout: FolderLayout): ChatListSection {
  return sectionFinder(layout)(thread);
}

const labels = new Map<ChatListSection, SectionLabelRow>();

/** The same object while the label reads the same. */
function sectionLabelRow(section: ChatListSection, layout: ChatListLayout, unread = 0): SectionLabelRow {
  const title = sectionTitle(section, layout);
  const collapsed = layout.collapsed.includes(section);
  const last = labels.get(section);
  if (last?.title === title && last.collapsed === collapsed && last.unread === unread) return last;
  const label: SectionLabelRow = { kind: "sectionLabel", section, title, collapsed, unread };
  labels.set(section, label);
  return label;
}

/** `concat` copies whole runs, where `flat` takes each of their thousands of items by itself. */
export function joinRuns<Item>(runs: readonly (readonly Item[])[]): Item[] {
  return ([] as Item[]).concat(...runs);
}

function sectionFinder({ folders }: FolderLayout): (thread: Thread) => ChatListSection {
  const filed = folders && folderSectionsByThreadId(folders);
  return (thread) => {
    if (thread.isPinned || thread.kind === "main_agent") return "pinned";
    if (filed) return filed.get(thread.id) ?? "other";
    return isDirectChat(thread) ? "direct" : "threads";
  };
}

/** All chats of the computer's Messages count as direct, also its groups. */
export function isDirectChat({ id, kind }: Thread): boolean {
  return kind === "direct" || messagesChatIdOfRow(id) !== undefined;
}

const folderSectionsByThreadId = /* @__PURE__ */ oncePer((folders: readonly ChatFolder[]) => {
  const index = new Map<string, ChatListSection>();
  for (const { id, threadIds } of folders) {
    const section = folderSection(id);
    for (const threadId of threadIds) if (!index.has(threadId)) index.set(threadId, section);
  }
  return index;
});

function lookOf(
  section: ChatListSection,
  threads: readonly Thread[],
  { collapsed }: ChatListLayout,
): SectionGroup["look"] {
  if (threads.length === 1 && threads[0]?.kind === "main_agent") return "unlabelled";
  return collapsed.includes(section) ? "collapsed" : "open";
}

function countUnread(threads: readonly Thread[]): number {
  return threads.reduce((count, { unreadCount, isMuted }) => count + Number(unreadCount > 0 && !isMuted), 0);
}

function directSectionOf({ folders }: ChatListLayout): ChatListSection {
  return folders ? "other" : "direct";
}

function lastSectionOf({ folders }: ChatListLayout): ChatListSection {
  return folders ? "other" : "threads";
}

export function sectionTitle(section: ChatListSection, { folders }: FolderLayout): string {
  switch (section) {
    case "pinned":
      return rendererCopy["chat_list.pinned"];
    case "direct":
      return rendererCopy["chat_list.direct"];
    case "threads":
      return rendererCopy["chat_list.threads"];
    case "other":
      return rendererCopy["thread_settings.recent"];
    default:
      return folders?.find(({ id }) => folderSection(id) === section)?.name ?? "";
  }
}
