import { mutationOptions, type QueryClient, queryOptions } from "@tanstack/react-query";
import * as z from "zod/mini";
import { type ApiClient, type ApiRequest, apiPath } from "@/renderer/platform/api/api-client";
import { errorCodeOf, hasStatus } from "@/renderer/platform/api/api-errors";
import { repeatUntilSettled } from "@/renderer/platform/api/settle-change";
import {
  optionalText,
  readableTexts,
  skipUnreadableEntries,
  wireRecord,
} from "@/renderer/platform/api/wire-schemas";
import { invalidateAndRefetch } from "@/renderer/platform/query/invalidate-and-refetch";
import { chatFilterQueryKeys } from "@/renderer/platform/query/query-keys";
import { arrangeByIds } from "./arrange-by-ids";
import type { ChatFolder } from "./chat-folder";

type ChatFilterPreset = Readonly<{ type: "preset"; id: "unread" | "people" }>;
type ChatFilterItem = ChatFilterPreset | ChatFolder;

export type ChatFilterList = Readonly<{
  /** Higher is newer. */
  revision: number;
  items: readonly ChatFilterItem[];
  /** Only in the answer to a creation: the folder that it made. */
  folderId?: string;
}>;

export type ChatFilterChange = Readonly<
  | { order: readonly string[] }
  | { preset: ChatFilterPreset["id"]; enabled: boolean }
  | { deleteFolder: string }
  | { folder: string; thread: string; included: boolean }
  | ({ edit: FolderEdit } & FolderContent)
>;

type FolderContent = Pick<ChatFolder, "name" | "threadIds">;

/** An existing folder, with what it held when the person began to edit it, or the request that makes a new one. */
export type FolderEdit = Readonly<{ id: string; from?: FolderContent } | { requestId: string }>;

export type ChatFiltersApi = Readonly<{
  read(signal: AbortSignal): Promise<ChatFilterList>;
  /** Takes no signal: a change completes even when the screen that sent it has gone. */
  change(change: ChatFilterChange): Promise<ChatFilterList>;
}>;

export function createChatFiltersApi(api: ApiClient): ChatFiltersApi {
  const read = (signal?: AbortSignal) =>
    api.send({ method: "GET", path: "api/v1/chat-filters", signal, response: listSchema });
  return {
    read,
    async change(change) {
      const isWhole = "order" in change || ("edit" in change && "from" in change.edit);
      return repeatUntilSettled(async () => {
        // Anew each time, since another device may have changed something between two.
        const request = requestFor(isWhole ? laidOver((await read()).items, change) : change);
        try {
          return await api.send({ ...request, response: listSchema });
        } catch (error) {
          // Another device was faster, or this is the second time.
          if (request.method === "DELETE" && hasStatus(error, 404)) return read();
          throw error;
        }
      });
    },
  };
}

export function chatFiltersQuery(api: ChatFiltersApi) {
  return queryOptions({
    queryKey: chatFilterQueryKeys.list(),
    async queryFn({ client, queryKey, signal }) {
      const answer = await api.read(signal);
      return newest(client.getQueryData<ChatFilterList>(queryKey), answer);
    },
  });
}

function refreshChatFilters(queryClient: QueryClient): Promise<void> {
  return invalidateAndRefetch(queryClient, { queryKey: chatFilterQueryKeys.list() });
}

/** Refreshes when another device has changed the filters, and when that may have been missed. Returns the end of it. */
export function followChatFilters(
  chat: Readonly<{ follow(types: readonly string[], callback: () => void): () => void }>,
  queryClient: QueryClient,
): () => void {
  return chat.follow(["chat_filters_updated"], () => void refreshChatFilters(queryClient));
}

/** Changes run one after another, in the order in which they were started. */
export function chatFiltersMutation(api: ChatFiltersApi, queryClient: QueryClient) {
  const queryKey = chatFilterQueryKeys.list();
  return mutationOptions({
    mutationKey: queryKey,
    scope: { id: "chat-filters" },
    mutationFn: (change: ChatFilterChange) => api.change(change),
    async onSuccess(answer) {
      await queryClient.cancelQueries({ queryKey });
      queryClient.setQueryData<ChatFilterList>(queryKey, (cached) => newest(cached, answer));
    },
    // Not awaited: the change would count as pending, and hold up the next, for a second round trip.
    onSettled: () => void refreshChatFilters(queryClient),
  });
}

export function chatFilterErrorKind(error: unknown): "folders_full" | "folder_full" | "save" {
  const code = errorCodeOf(error);
  if (code === "chat_folders_full") return "folders_full";
  return code === "chat_folder_full" ? "folder_full" : "save";
}

/** What another device has changed since the person saw it stays, also in what the service takes only as a whole. */
function laidOver(items: readonly ChatFilterItem[], change: ChatFilterChange): ChatFilterChange {
  if ("order" in change) return { order: arrangeByIds(items, change.order).map(({ id }) => id) };
  if (!("edit" in change) || !("from" in change.edit) || !change.edit.from) return change;
  const { edit, name, threadIds } = change;
  const { id: folderId, from } = change.edit;
  const now = items.find(({ id }) => id === folderId);
  if (now?.type !== "folder") return change;
  const kept = now.threadIds.filter((id) => threadIds.includes(id) || !from.threadIds.includes(id));
  const added = threadIds.filter((id) => !from.threadIds.includes(id));
  return {
    edit,
    name: name === from.name ? now.name : name,
    threadIds: [...new Set([...kept, ...added])],
  };
}

function requestFor(change: ChatFilterChange): Pick<ApiRequest<unknown>, "method" | "path" | "body"> {
  if ("order" in change) {
    return { method: "PUT", path: "api/v1/chat-filters/order", body: { ids: change.order } };
  }
  if ("preset" in change) {
    return {
      method: change.enabled ? "PUT" : "DELETE",
      path: `api/v1/chat-filters/presets/${change.preset}`,
    };
  }
  if ("deleteFolder" in change) {
    return { method: "DELETE", path: apiPath`api/v1/chat-filters/folders/${change.deleteFolder}` };
  }
  if ("folder" in change) {
    const path = apiPath`api/v1/chat-filters/folders/${change.folder}/threads/${change.thread}`;
    return { method: change.included ? "PUT" : "DELETE", path };
  }
  const { edit } = change;
  const body = { name: change.name, thread_ids: change.threadIds };
  return "id" in edit
    ? { method: "PUT", path: apiPath`api/v1/chat-filters/folders/${edit.id}`, body }
    : { method: "POST", path: "api/v1/chat-filters/folders", body: { ...body, request_id: edit.requestId } };
}

function newest(cached: ChatFilterList | undefined, answer: ChatFilterList): ChatFilterList {
  return cached && cached.revision > answer.revision ? cached : answer;
}

const itemSchema = z.union([
  z.object({ type: z.literal("preset"), id: z.enum(["unread", "people"]) }),
  wireRecord({
    type: z.literal("folder"),
    id: z.string(),
    name: z.string(),
    threadIds: readableTexts,
  }),
]);

const listSchema = z.pipe(
  wireRecord({
    revision: z.int(),
    items: skipUnreadableEntries<ChatFilterItem>("chat-filters.items", itemSchema),
    folderId: optionalText,
  }),
  z.transform(
    ({ items, ...list }): ChatFilterList => ({
      ...list,
      // An id that comes twice keeps its first place and its last content.
      items: [...new Map(items.map((item) => [item.id, item])).values()],
    }),
  ),
);
