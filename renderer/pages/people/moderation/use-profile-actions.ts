import { useRouteContext } from "@tanstack/react-router";
import { createLogger } from "@/packages/log/logger";
import { useToast } from "@/renderer/design/foundation/notices/toast-provider";
import { useCopyText } from "@/renderer/design/foundation/notices/use-copy-text";
import { useShareText } from "@/renderer/design/foundation/notices/use-share-text";
import { useWorkspaceScope, workspaceIdOf } from "@/renderer/pages/window-context/scope/workspace-scope";
import {
  useOpenThreadId,
  useWorkspaceNavigation,
} from "@/renderer/pages/window-context/use-workspace-navigation";
import { isAbortError } from "@/renderer/platform/async/abort";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { type ModerationActions, useModerationActions } from "./use-moderation-actions";

const log = createLogger("people");

export type ProfileActions = ModerationActions &
  Readonly<{
    /** Opens the direct chat with that person. False when it doesn't open, of which they have been told. */
    message(userId: string): Promise<boolean>;
    /** Through the system's menu, or the clipboard where it has none. It never rejects. */
    share(text: string): Promise<void>;
  }>;

/** What a person can do from somebody's profile. */
export function useProfileActions(): ProfileActions {
  const { session, host } = useRouteContext({ from: "/_account" });
  const share = useShareText(host.sharing.shareText);
  const copy = useCopyText({ message: rendererCopy["common.copied"] }, rendererCopy["common.copy_failed"]);
  return {
    ...useModerationActions(session),
    message: useCreateDirectChat(useOpenThreadId()),
    share: share ?? (async (text) => void (await copy(text))),
  };
}

/**
 * Gives the function that opens the direct chat with a person, which may not exist yet. Two colleagues have one in their
 * workspace besides their own: whoever met the person in a thread gets the one that belongs with it. The service knows who
 * is a colleague.
 */
export function useCreateDirectChat(fromThreadId?: string) {
  const { session } = useRouteContext({ from: "/_account" });
  const { selected, scopeOf } = useWorkspaceScope();
  const { threadOpener } = useWorkspaceNavigation();
  const toasts = useToast();
  return async (peerId: string, openThread?: (threadId: string) => unknown): Promise<boolean> => {
    using opener = openThread ? undefined : threadOpener();
    const open = openThread ?? opener;
    const from = fromThreadId === undefined ? undefined : session.chat.threads.peek(fromThreadId);
    const workspaceId = workspaceIdOf(from ? scopeOf(from) : selected);
    try {
      return open?.(await session.chat.threads.create({ kind: "direct", peerId, workspaceId })) !== false;
    } catch (error) {
      if (isAbortError(error)) return false;
      log.warning("Could not open a direct chat", { error });
      toasts.show({ message: rendererCopy["create.failed"], failed: true });
      return false;
    }
  };
}
