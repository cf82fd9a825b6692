import { useRouteContext } from "@tanstack/react-router";
import type { Thread } from "@/renderer/chat/model/thread";
import type { ThreadSettings } from "@/renderer/chat/model/thread-settings";
import { Dialog } from "@/renderer/design/composites/dialogs/dialog";
import { AnalyticsScreen } from "@/renderer/design/foundation/analytics/analytics-screen";
import { useLateFailure } from "@/renderer/pages/chat-details/use-late-failure";
import { patchQueries } from "@/renderer/platform/query/patch-queries";
import { threadSettingsQueryOptions } from "@/renderer/threads/thread-queries";
import { ThreadThemeEditor } from "./thread-theme-editor";
import type { SaveAppearance } from "./use-appearance-edit";

type Props = Readonly<{
  open: boolean;
  onOpenChange(open: boolean): void;
  thread: Thread;
  settings: ThreadSettings;
}>;

/** How the viewer's bubbles look in a chat, for everybody in it. */
export function ThreadThemeDialog({ open, onOpenChange, thread, settings }: Props) {
  const save = useSaveAppearance(thread.id, open);
  return (
    <Dialog panel size="compact" open={open} onOpenChange={onOpenChange}>
      <AnalyticsScreen name="ThreadTheme">
        <ThreadThemeEditor thread={thread} settings={settings} save={save} />
      </AnalyticsScreen>
    </Dialog>
  );
}

function useSaveAppearance(threadId: string, open: boolean): SaveAppearance {
  const { session } = useRouteContext({ from: "/_account" });
  const { threads } = session.chat;
  const tellLate = useLateFailure(open);
  return async (settings, appearance) => {
    const outcome = await threads.saveAppearance(threadId, settings, appearance);
    const { queryKey } = threadSettingsQueryOptions(threads, threadId);
    const { kind, settings: current } = outcome;
    if (current) await patchQueries<ThreadSettings>(session.queryClient, queryKey, () => current);
    // The editor shows the failure itself, but may be gone.
    if (kind === "failed") void Promise.allSettled([tellLate(Promise.reject(new Error("Not saved")))]);
    return outcome;
  };
}
