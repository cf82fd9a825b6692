/*
 * Sends folder changes to the service and tells the person what came of them. The other operations
 * go through `change`, which turns a failure into a toast and an undefined result, so callers test
 * the result instead of catching. The query client holds the pending state and the cached list,
 * which the hook's users thereby share.
 */
import { useIsMutating, useMutation } from "@tanstack/react-query";
import { useMemo } from "react";
import type { Thread } from "@/renderer/chat/model/thread";
import { FolderIcon } from "@/renderer/design/foundation/icons/icons";
import { useToast } from "@/renderer/design/foundation/notices/toast-provider";
import { sectionTitle, threadSectionOf } from "@/renderer/pages/chat-list/model/chat-list-sections";
import { arrangeByIds } from "@/renderer/platform/account/arrange-by-ids";
import {
  type ChatFilterChange,
  type ChatFilterList,
  chatFilterErrorKind,
  chatFiltersMutation,
} from "@/renderer/platform/account/chat-filters";
import type { ChatFolder } from "@/renderer/platform/account/chat-folder";
import { hasStatus } from "@/renderer/platform/api/api-errors";
import { isAbortError } from "@/renderer/platform/async/abort";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { chatFilterQueryKeys } from "@/renderer/platform/query/query-keys";
import { folderSection } from "@/renderer/platform/settings/chat-list-layout";
import type { FoldersSession } from "./folders-session";
import { foldersOf } from "./use-folder-list";

/** The functions keep their identity, and tell the person of a failure themselves. */
export type ChatFolderMutations = Readonly<{
  /** Gives nothing when it failed. */
  change(change: ChatFilterChange): Promise<ChatFilterList | undefined>;
  /**
   * Resolves after a failure too, as `change` has then dealt with it.
   */
  setIncluded(folder: ChatFolder, threadId: string, included: boolean): Promise<void>;
  reorder(folderIds: readonly string[]): Promise<void>;
  /** Whether any change is under way, whoever started it. */
  isPending: boolean;
}>;

export function useChatFolderMutations(session: FoldersSession): ChatFolderMutations {
  const { chatFilters, queryClient } = session;
  const { threads } = session.chat;
  const toast = useToast();
  const options = useMemo(() => chatFiltersMutation(chatFilters, queryClient), [chatFilters, queryClient]);
  const { mutateAsync } = useMutation(options, queryClient);
  // Counts by mutation key in the shared client, so a change started by another component counts
  // as well.
  const isPending = useIsMutating({ mutationKey: options.mutationKey }, queryClient) > 0;

  const operations = useMemo(() => {
    async function change(wanted: ChatFilterChange) {
      try {
        return await mutateAsync(wanted);
      } catch (error) {
        // Only a 404 for an edited folder reads as deleted elsewhere. For other changes the
        // error's kind picks the message.
        const isGone = "edit" in wanted && hasStatus(error, 404);
        const message = isGone
          ? rendererCopy["common.error.deleted_elsewhere"]
          : rendererCopy[`threads.folders.error.${chatFilterErrorKind(error)}`];
        // An abort shows no toast, but the caller still gets undefined and must not go on as if
        // saved.
        if (!isAbortError(error)) toast.show({ message, failed: true });
        return undefined;
      }
    }

    async function setIncluded(folder: ChatFolder, threadId: string, included: boolean) {
      const saved = await change({ folder: folder.id, thread: threadId, included });
      // Taking a chat out succeeds without a toast.
      if (!saved || !included) return;
      const message = rendererCopy["threads.folders.added"]({ folder: folder.name });
      toast.show({
        message,
        detail: placeElsewhere(folder, threads.peek(threadId), saved),
        icon: <FolderIcon />,
      });
    }

    async function reorder(folderIds: readonly string[]) {
      const list = queryClient.getQueryData<ChatFilterList>(chatFilterQueryKeys.list());
      if (!list) return;
      // The order that is sent names the presets too, behind the folders. With unread, Work and
      // Home cached, moving Home up sends Home, Work, unread.
      const presets = list.items.filter(({ type }) => type === "preset");
      await change({ order: [...arrangeByIds(foldersOf(list), folderIds), ...presets].map(({ id }) => id) });
    }

    return { change, setIncluded, reorder };
  }, [mutateAsync, queryClient, threads, toast]);

  return { ...operations, isPending };
}

/** The list shows each chat once, which may be further up than in the folder that it was added to. */
function placeElsewhere(folder: ChatFolder, thread: Thread | undefined, saved: ChatFilterList) {
  // Uses the list that the service just returned, so the section is the one after the change. A
  // pinned chat added to Work still gives the pinned section, which the toast then names.
  const layout = { folders: foldersOf(saved) };
  const section = thread && threadSectionOf(thread, layout);
  if (!section || section === folderSection(folder.id)) return undefined;
  return rendererCopy["threads.folders.shown_in"]({ section: sectionTitle(section, layout) });
}
