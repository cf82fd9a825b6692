/*
 * Runs the restoring and removing of archived chats and turns their outcomes into toasts, a
 * failure to display and a set of ids in progress. Both actions clear the earlier failure, await
 * the operations passed in, and share `fail` for what went wrong.
 */
import { useState } from "react";
import { createLogger } from "@/packages/log/logger";
import type { Thread, ThreadPreferences } from "@/renderer/chat/model/thread";
import { useLastDefined } from "@/renderer/design/foundation/hooks/use-last-defined";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { DeleteIcon, UnarchiveIcon } from "@/renderer/design/foundation/icons/icons";
import { useToast } from "@/renderer/design/foundation/notices/toast-provider";
import { useUnseenFailure } from "@/renderer/design/foundation/notices/use-unseen-failure";
import { isAbortError } from "@/renderer/platform/async/abort";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { RemovalTarget } from "./thread-removal";

const log = createLogger("archived-chats");

export const ARCHIVED_FAILURE_KEYS = {
  restore: "archived.restore_failed.title",
  delete: "archived.delete_failed.title",
} as const;

/** Each resolves when it is done, and rejects when it failed. */
export type ArchivedChatOperations = Readonly<{
  onChangePreferences(threadId: string, changes: Partial<ThreadPreferences>): Promise<void>;
  onDelete(threadId: string): Promise<void>;
  onLeave(threadId: string): Promise<void>;
}>;

export function useArchivedChatActions({ onChangePreferences, onDelete, onLeave }: ArchivedChatOperations) {
  const toast = useToast();
  const tellUnseen = useUnseenFailure();
  // Holds one failure at a time, so a new attempt of either kind clears it.
  const [failure, setFailure] = useState<keyof typeof ARCHIVED_FAILURE_KEYS>();
  const [removingIds, setRemovingIds] = useState<ReadonlySet<string>>(new Set());
  // Outlasts `failure`, so the notice still has its text while it is being closed.
  const failed = useLastDefined(failure);

  const restore = useStableCallback(async (thread: Thread) => {
    setFailure(undefined);
    try {
      // Restoring also unpins, so the chat doesn't come back among the pinned ones.
      await onChangePreferences(thread.id, { isPinned: false, isArchived: false });
      toast.show({ message: rendererCopy["chat.restored"], icon: <UnarchiveIcon /> });
    } catch (error) {
      fail("restore", error);
    }
  });

  async function remove(targets: readonly RemovalTarget[], message: string) {
    setFailure(undefined);
    // Adds to the ids already there, since another removal may still be running.
    setRemovingIds((ids) => new Set([...ids, ...targets.map(({ threadId }) => threadId)]));
    // All removals start together and a failed one doesn't stop the rest. If the second of three
    // fails, the other two still go through, but the failure is reported instead of the success
    // message.
    const outcomes = await Promise.allSettled(targets.map(removeOne));
    const refusal = outcomes.find((outcome) => outcome.status === "rejected");
    if (refusal) fail("delete", refusal.reason);
    else toast.show({ message, icon: <DeleteIcon /> });
  }

  async function removeOne({ threadId, removal }: RemovalTarget) {
    try {
      await (removal.kind === "leave" ? onLeave(threadId) : onDelete(threadId));
    } finally {
      // Runs after success and failure alike, so a chat that couldn't be removed gets its buttons
      // back without waiting for the others.
      setRemovingIds((ids) => new Set([...ids].filter((id) => id !== threadId)));
    }
  }

  function fail(kind: keyof typeof ARCHIVED_FAILURE_KEYS, error: unknown) {
    // An aborted operation is not a failure to tell anyone about, so it is neither logged nor
    // shown.
    if (isAbortError(error)) return;
    log.warning(`Could not ${kind} an archived chat`, { error });
    setFailure(kind);
    tellUnseen({ message: rendererCopy[ARCHIVED_FAILURE_KEYS[kind]] });
  }

  return { failing: failure !== undefined, failed, removingIds, restore, remove };
}
