import type { MessageAttachment } from "@/renderer/chat/model/attachment";
import type { Gif } from "@/renderer/chat/model/content-block";
import {
  SHARED_MEDIA_KINDS,
  type SharedMediaItem,
  type SharedMediaKind,
} from "@/renderer/chat/model/shared-media";
import type { Thread } from "@/renderer/chat/model/thread";
import { isImageAttachment } from "@/renderer/transcript/media/media-kinds";

/** How far the pages of one kind have come. */
export type SharedMediaKindState = Readonly<{
  /** Absent until the first page has come. */
  items: readonly SharedMediaItem[] | undefined;
  failed: boolean;
  /** Other than a next page. */
  loading: boolean;
  hasMore: boolean;
  loadingMore: boolean;
  moreFailed: boolean;
}>;

export type SharedMediaTab = SharedMediaKind | "groups";

export type SharedMedia = Readonly<Record<SharedMediaKind, SharedMediaKindState>> &
  Readonly<{ groups: readonly Thread[] }>;

export type SharedMediaRow = Readonly<{ key: string }> &
  Readonly<
    | { kind: "image" | "video"; attachment: MessageAttachment }
    | { kind: "gif"; gif: Gif }
    | { kind: "file"; attachment: MessageAttachment; sentAt: Date }
    | { kind: "month"; month: Date; showsYear: boolean }
    | { kind: "link"; link: SharedMediaItem["link"] }
    | { kind: "group"; thread: Thread }
  >;

/** What stands after the rows. */
export type SharedMediaStatus = "loadingMore" | "moreFailed" | "loading" | "failed";

export type SharedMediaView = Readonly<{
  tabs: readonly SharedMediaTab[];
  selected: SharedMediaTab | undefined;
  rows: readonly SharedMediaRow[];
  status: SharedMediaStatus | undefined;
}>;

const EMPTY_VIEW: SharedMediaView = { tabs: [], selected: undefined, rows: [], status: undefined };

type Page = Readonly<{
  chosen: SharedMediaTab | undefined;
  openedAt: Date;
  /** Whether there has been anything to see. Until then nothing shows before all kinds have answered. */
  hasShown: boolean;
  /** Nothing shows under a header that is about to grow. */
  headerGrows?: boolean;
}>;

export function buildSharedMediaView(
  media: SharedMedia,
  { chosen, openedAt, hasShown, headerGrows }: Page,
): SharedMediaView {
  const kinds = SHARED_MEDIA_KINDS.map((kind) => media[kind]);
  if (!hasShown && (headerGrows || !kinds.every(isSettled))) return EMPTY_VIEW;

  const tabs: SharedMediaTab[] = SHARED_MEDIA_KINDS.filter((kind) => media[kind].items?.length);
  if (media.groups.length > 0) tabs.push("groups");
  const selected = tabs.find((tab) => tab === chosen) ?? tabs[0];
  if (!selected) {
    if (!kinds.some(({ failed }) => failed)) return EMPTY_VIEW;
    return { ...EMPTY_VIEW, status: kinds.some(({ loading }) => loading) ? "loading" : "failed" };
  }
  if (selected === "groups") {
    const rows = media.groups.flatMap((thread) => rowsOf(thread, groupRows));
    return { tabs, selected, rows, status: undefined };
  }
  const { items = [], loadingMore, moreFailed } = media[selected];
  return {
    tabs,
    selected,
    rows: withoutRepeats(ROWS[selected](items, openedAt)),
    status: loadingMore ? "loadingMore" : moreFailed ? "moreFailed" : undefined,
  };
}

/** Tiles stand side by side; every other row has a line to itself. A list has only the one or the others. */
export function isTile({ kind }: SharedMediaRow): boolean {
  return kind === "image" || kind === "video" || kind === "gif";
}

/** Whether the end of the list may ask for more. After a failure only the person may. */
export function canLoadMore({
  items,
  hasMore,
  loading,
  loadingMore,
  moreFailed,
}: SharedMediaKindState): boolean {
  return items !== undefined && hasMore && !loading && !loadingMore && !moreFailed;
}

function isSettled({ items, failed, loading }: SharedMediaKindState): boolean {
  return failed || (items !== undefined && (items.length > 0 || !loading));
}

const ROWS = {
  media: (items) => items.flatMap((item) => rowsOf(item, mediaRows)),
  files: (items) => items.flatMap((item) => rowsOf(item, fileRows)),
  links: groupLinksByMonth,
} satisfies Record<
  SharedMediaKind,
  (items: readonly SharedMediaItem[], openedAt: Date) => readonly SharedMediaRow[]
>;

/** A message may name a link twice, and pages overlap when something is shared between their requests. */
function withoutRepeats(rows: readonly SharedMediaRow[]): readonly SharedMediaRow[] {
  return [...new Map(rows.map((row) => [row.key, row])).values()];
}

/** Whatever is shown is only ever of one kind, and its rows stay the same: a new page redraws none of those before. */
const knownRows = new WeakMap<object, readonly SharedMediaRow[]>();

function rowsOf<Source extends object>(source: Source, make: (source: Source) => readonly SharedMediaRow[]) {
  const rows = knownRows.get(source) ?? make(source);
  knownRows.set(source, rows);
  return rows;
}

function mediaRows({ messageId, attachments, gifs }: SharedMediaItem): readonly SharedMediaRow[] {
  return [
    ...attachments.map((attachment) => ({
      key: `${messageId}:${attachment.id}`,
      kind: isImageAttachment(attachment) ? ("image" as const) : ("video" as const),
      attachment,
    })),
    ...gifs.map((gif, at) => ({
      key: `${messageId}:${at}:${gif.provider}:${gif.id}`,
      kind: "gif" as const,
      gif,
    })),
  ];
}

function fileRows({ messageId, createdAt, attachments }: SharedMediaItem): readonly SharedMediaRow[] {
  return attachments.map((attachment) => ({
    key: `${messageId}:${attachment.id}`,
    kind: "file",
    attachment,
    sentAt: createdAt,
  }));
}

function linkRows({ messageId, link }: SharedMediaItem): readonly SharedMediaRow[] {
  return [{ key: `${messageId}:${link?.url}`, kind: "link", link }];
}

function groupRows(thread: Thread): readonly SharedMediaRow[] {
  return [{ key: thread.id, kind: "group", thread }];
}

/** A heading before the links of every month but the one in which the page was opened. */
function groupLinksByMonth(items: readonly SharedMediaItem[], openedAt: Date): readonly SharedMediaRow[] {
  const months = new Map<number, SharedMediaRow[]>();
  for (const item of items) {
    const month = startOfMonth(item.createdAt);
    const rows = months.get(month) ?? [];
    months.set(month, rows);
    rows.push(...rowsOf(item, linkRows));
  }
  return [...months].flatMap(([start, rows]) => {
    if (start === startOfMonth(openedAt)) return rows;
    return [monthRow(start, new Date(start).getFullYear() !== openedAt.getFullYear()), ...rows];
  });
}

const monthRows = new Map<string, SharedMediaRow>();

function monthRow(start: number, showsYear: boolean): SharedMediaRow {
  const key = `month:${start}:${showsYear}`;
  const row = monthRows.get(key) ?? { key, kind: "month", month: new Date(start), showsYear };
  monthRows.set(key, row);
  return row;
}

function startOfMonth(time: Date): number {
  return new Date(time.getFullYear(), time.getMonth()).getTime();
}
