import { CopyActionIcon } from "@/renderer/design/foundation/icons/icons";
import { useToast } from "@/renderer/design/foundation/notices/toast-provider";
import { useCopyText } from "@/renderer/design/foundation/notices/use-copy-text";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { doneToast } from "./change-toasts";

const ID_COPIED = doneToast(rendererCopy["chat.thread_id_copied"], CopyActionIcon);

/** Gives the function that copies a chat's id. A chat that isn't open is named. */
export function useCopyThreadId(): (threadId: string, chat?: string) => Promise<void> {
  const toasts = useToast();
  const copy = useCopyText(undefined, rendererCopy["chat.thread_id_copy_failed"]);
  return async (threadId, chat) => {
    if (await copy(threadId)) toasts.show({ ...ID_COPIED, detail: chat });
  };
}
