import { useIsMutating, useMutation } from "@tanstack/react-query";
import { useMemo } from "react";
import { FolderIcon } from "@/renderer/design/foundation/icons/icons";
import { useToast } from "@/renderer/design/foundation/notices/toast-provider";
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
import type { FoldersSession } from "./folders-session";
import { foldersOf } from "./use-folder-list";

/** The functions keep their identity, and tell the person of a failure themselves. */
export type ChatFolderMutations = Readonly<{
  /** Gives nothing when it failed. */
  change(change: ChatFilterChange): Promise<ChatFilterList | undefined>;
  setIncluded(folder: ChatFolder, threadId: string, included: boolean): Promise<void>;
  reorder(folderIds: readonly string[]): Promise<void>;
  /** Whether any change is under way, whoever started it. */
  isPending: boolean;
}>;

export function useChatFolderMutations({ chatFilters, queryClient }: FoldersSession): ChatFolderMutations {
  const toast = useToast();
  const options = useMemo(() => chatFiltersMutation(chatFilters, queryClient), [chatFilters, queryClient]);
  const { mutateAsync } = useMutation(options, queryClient);
  const isPending = useIsMutating({ mutationKey: options.mutationKey }, queryClient) > 0;

  const operations = useMemo(() => {
    async function change(wanted: ChatFilterChange) {
      try {
        return await mutateAsync(wanted);
      } catch (error) {
        const isGone = "edit" in wanted && hasStatus(error, 404);
        const message = isGone
          ? rendererCopy["common.error.deleted_elsewhere"]
          : rendererCopy[`threads.folders.error.${chatFilterErrorKind(error)}`];
        if (!isAbortError(error)) toast.show({ message, failed: true });
        return undefined;
      }
    }

    async function setIncluded(folder: ChatFolder, threadId: string, included: boolean) {
      const saved = await change({ folder: folder.id, thread: threadId, included });
      if (!saved || !included) return;
      const message = rendererCopy["threads.folders.added"]({ folder: folder.name });
      toast.show({ message, icon: <FolderIcon /> });
    }

    async function reorder(folderIds: readonly string[]) {
      const list = queryClient.getQueryData<ChatFilterList>(chatFilterQueryKeys.list());
      if (!list) return;
      const presets = list.items.filter(({ type }) => type === "preset");
      await change({ order: [...arrangeByIds(foldersOf(list), folderIds), ...presets].map(({ id }) => id) });
    }

    return { change, setIncluded, reorder };
  }, [mutateAsync, queryClient, toast]);

  return { ...operations, isPending };
}
