/*
 * Gives the account's folders from the shared query cache, in the order of a pending reorder if
 * there is one. Once that change settles it no longer matches the pending filter, and the saved
 * order counts again, which undoes a refused move.
 */
import { type Mutation, useMutationState, useQuery } from "@tanstack/react-query";
import { useMemo } from "react";
import { arrangeByIds } from "@/renderer/platform/account/arrange-by-ids";
import {
  type ChatFilterChange,
  type ChatFilterList,
  chatFiltersQuery,
} from "@/renderer/platform/account/chat-filters";
import type { ChatFolder } from "@/renderer/platform/account/chat-folder";
import { chatFilterQueryKeys } from "@/renderer/platform/query/query-keys";
import type { FoldersSession } from "./folders-session";

const PENDING_ORDERS = {
  filters: { mutationKey: chatFilterQueryKeys.list(), status: "pending" },
  // Other pending changes under this key give undefined, which keeps their place in the result.
  select({ state }: Mutation) {
    const change = state.variables as ChatFilterChange;
    return "order" in change ? change.order : undefined;
  },
} as const;

/** The account's folders, once known. An order that is being saved already holds, so a dropped folder stays put. */
export function useFolderList({
  chatFilters,
  queryClient,
}: FoldersSession): readonly ChatFolder[] | undefined {
  const query = useMemo(() => ({ ...chatFiltersQuery(chatFilters), select: foldersOf }), [chatFilters]);
  const saved = useQuery(query, queryClient).data;
  // Skips those gaps and takes the last pending order, so the newest of several moves wins.
  const order = useMutationState(PENDING_ORDERS, queryClient).findLast(Boolean);
  return useMemo(() => (saved && order ? arrangeByIds(saved, order) : saved), [saved, order]);
}

export function foldersOf({ items }: ChatFilterList): readonly ChatFolder[] {
  return items.filter((item) => item.type === "folder");
}
