import { useEffect } from "react";
import type { AccountSession } from "@/renderer/account/account-session";
import { recordingsOf } from "@/renderer/composer/dictation/recordings";
import { previewOf } from "@/renderer/composer/preview-of";
import { useToast } from "@/renderer/design/foundation/notices/toast-provider";
import { useWorkspaceNavigation } from "@/renderer/pages/window-context/use-workspace-navigation";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

/** What was said in a chat gets its words while the person is elsewhere, and after a restart or an outage. */
export function useRecordings({ chat }: AccountSession): void {
  const toasts = useToast();
  const { openThread } = useWorkspaceNavigation();
  useEffect(() => {
    const { retryAll, missed } = recordingsOf(chat);
    const { connection } = chat;
    const retryWhenLive = () => connection.getSnapshot() === "live" && retryAll();
    retryWhenLive();
    const stopRetrying = connection.subscribe(retryWhenLive);
    const stopTelling = missed.subscribe(({ threadId, unsent }) =>
      toasts.show({
        message: rendererCopy[unsent ? "chat.tool.messages.send_failed" : "chat.composer.voice.failed"],
        detail: unsent && previewOf(unsent),
        failed: true,
        onSelect: () => openThread(threadId),
      }),
    );
    return () => {
      stopRetrying();
      stopTelling();
    };
  }, [chat, toasts, openThread]);
}
