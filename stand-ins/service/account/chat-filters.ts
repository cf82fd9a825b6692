import { randomBytes } from "node:crypto";
import * as z from "zod/mini";
import type { Account, Accounts } from "@/stand-ins/service/accounts";
import type { EventStream } from "@/stand-ins/service/event-stream";
import { readFields } from "@/stand-ins/service/read-fields";
import { type Routes, refuse, type ServiceRequest } from "@/stand-ins/service/routes";

type FolderRecord = { type: "folder"; id: string; name: string; thread_ids: string[] };
type PresetRecord = { type: "preset"; id: string };
/**
 * Presets and folders share one list because a person can order them among each other.
 */
type Filters = { revision: number; items: (FolderRecord | PresetRecord)[] };

/** Each is about the ready account unless another is named. */
export type ChatFilters = Readonly<{
  /** In their order. */
  folders(account?: Account): FolderRecord[];
  /** As another device would. Returns the folder's id. */
  addFolder(folder: Pick<FolderRecord, "name" | "thread_ids">, account?: Account): string;
}>;

type Needs = Readonly<{ routes: Routes; accounts: Accounts; tell: EventStream["tell"] }>;

export const MOST_FOLDERS = 20;
const MOST_CHATS = 100;
const PRESETS = ["unread", "people"];

/**
 * Spreading the name counts code points, so an emoji that `length` counts as two is one of the 64.
 * A name of spaces alone is refused, but spaces around other text are kept.
 */
const FOLDER_FIELDS = {
  name: z.string().check(z.refine((name) => name.trim() !== "" && [...name].length <= 64)),
  thread_ids: z.array(z.string()),
};

/** Each account's presets and folders. It starts with both presets and no folder. */
export function addChatFilters({ routes, accounts, tell }: Needs): ChatFilters {
  const all = new Map<Account, Filters>();
  /** The folder that each request made, by account id and request id. */
  const creations = new Map<string, string>();

  routes.on("GET api/v1/chat-filters", (request) => filtersOf(accounts.signedIn(request)));

  onChange("PUT api/v1/chat-filters/order", ({ items }, request) => {
    const { ids } = readFields(request, { ids: z.array(z.string()) });
    // Equal length and every present id named together mean that `ids` is a reordering of the
    // list. For "unread" and "people", the ids "people", "people" have the right length but lack
    // "unread", so they are refused. A client with an outdated list gets the 409 too.
    if (ids.length !== items.length || items.some(({ id }) => !ids.includes(id)))
      refuse(409, "chat_filters_changed");
    // Sorts in place, as a new array in the local `items` would not reach the account's record.
    items.sort((one, other) => ids.indexOf(one.id) - ids.indexOf(other.id));
  });
  onChange("PUT api/v1/chat-filters/presets/:preset", ({ items }, request) => {
    const id = presetIn(request);
    // Adding a preset that is there already leaves its position alone. A new one goes to the end.
    if (!items.some((item) => item.id === id)) items.push({ type: "preset", id });
  });
  onChange("DELETE api/v1/chat-filters/presets/:preset", (filters, request) =>
    remove(filters, presetIn(request)),
  );

  // Not an `onChange` route: `addFolder` announces already, and a repeated request must not raise
  // the revision again.
  routes.on("POST api/v1/chat-filters/folders", (request) => {
    const account = accounts.signedIn(request);
    const { request_id, ...folder } = readFields(request, { ...FOLDER_FIELDS, request_id: z.uuid() });
    // The account's id is part of the key, so two people who send the same request id still get a
    // folder each.
    const key = `${account.id} ${request_id}`;
    // A client that sends its request again gets the id of the folder made the first time, with no
    // second folder and no event.
    const folder_id = creations.get(key) ?? addFolder(folder, account);
    creations.set(key, folder_id);
    return { ...filtersOf(account), folder_id };
  });
  onChange("PUT api/v1/chat-filters/folders/:folder", (filters, request) => {
    const { name, thread_ids } = readFields(request, FOLDER_FIELDS);
    Object.assign(folderIn(filters, request), { name, thread_ids: fitting(thread_ids) });
  });
  onChange("DELETE api/v1/chat-filters/folders/:folder", (filters, request) =>
    remove(filters, folderIn(filters, request).id),
  );
  onChange("PUT api/v1/chat-filters/folders/:folder/threads/:thread", (filters, request) => {
    const folder = folderIn(filters, request);
    // Adding a chat that the folder holds already changes nothing, even at 100 chats, because
    // duplicates go before the count. A 101st distinct chat is refused before the assignment, so
    // the folder stays as it was.
    folder.thread_ids = fitting([...folder.thread_ids, request.parameters.thread ?? ""]);
  });
  onChange("DELETE api/v1/chat-filters/folders/:folder/threads/:thread", (filters, request) => {
    const folder = folderIn(filters, request);
    folder.thread_ids = folder.thread_ids.filter((id) => id !== request.parameters.thread);
  });

  routes.on("POST stand-in/chat-folders", (request) => ({
    id: addFolder(readFields(request, FOLDER_FIELDS)),
  }));

  return { folders, addFolder };

  function filtersOf(account: Account): Filters {
    // The first look at an account stores its starting record, so that later changes and answers
    // all work on the same object.
    const filters = all.get(account) ?? { revision: 0, items: PRESETS.map((id) => ({ type: "preset", id })) };
    all.set(account, filters);
    return filters;
  }

  function folders(account = accounts.ready): FolderRecord[] {
    return filtersOf(account).items.filter((item) => item.type === "folder");
  }

  function addFolder(
    { name, thread_ids }: Pick<FolderRecord, "name" | "thread_ids">,
    account = accounts.ready,
  ) {
    // Counts folders alone: the presets take none of the 20 places.
    if (folders(account).length >= MOST_FOLDERS) refuse(409, "chat_folders_full");
    const id = randomBytes(12).toString("hex");
    filtersOf(account).items.push({ type: "folder", id, name, thread_ids: fitting(thread_ids) });
    announce(account);
    return id;
  }

  function onChange(route: string, apply: (filters: Filters, request: ServiceRequest) => void): void {
    routes.on(route, (request) => {
      const account = accounts.signedIn(request);
      apply(filtersOf(account), request);
      announce(account);
      return filtersOf(account);
    });
  }

  function announce(account: Account): void {
    // Raises the number before sending it, so the first change is told as revision 1. The route's
    // answer, read afterwards, carries the same number.
    tell(account, { type: "chat_filters_updated", revision: ++filtersOf(account).revision });
  }
}

function presetIn({ parameters }: ServiceRequest): string {
  return PRESETS.find((id) => id === parameters.preset) ?? refuse(404, "chat_filter_not_found");
}

function folderIn({ items }: Filters, { parameters }: ServiceRequest): FolderRecord {
  const item = items.find(({ id }) => id === parameters.folder);
  // A preset's id finds an item but is refused like an unknown one, as only folders can be edited
  // here.
  return item?.type === "folder" ? item : refuse(404, "chat_folder_not_found");
}

function remove(filters: Filters, id: string): void {
  // Puts a new array into the record, which is why callers pass the whole filters and not just
  // their items.
  filters.items = filters.items.filter((item) => item.id !== id);
}

function fitting(threadIds: readonly string[]): string[] {
  const distinct = [...new Set(threadIds)];
  return distinct.length <= MOST_CHATS ? distinct : refuse(409, "chat_folder_full");
}
