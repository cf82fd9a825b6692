/*
 * Puts the theme editor in a dialog panel and gives it the function that saves. A change goes to
 * the chat service together with the settings known at that moment. Settings in the answer go into
 * the query cache, and only then does the promise settle. The editor depends on that order, as it
 * drops its own copy of the choice once the save resolves.
 */
import { useRouteContext } from "@tanstack/react-router";
import type { Thread, ThreadAppearance } from "@/renderer/chat/model/thread";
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
export function ThreadThemeDialog(props: Props) {
  const { open, onOpenChange, thread, settings } = props;
  const save = useSaveAppearance(props);
  return (
    <Dialog panel size="compact" open={open} onOpenChange={onOpenChange}>
      <AnalyticsScreen name="ThreadTheme">
        <ThreadThemeEditor thread={thread} settings={settings} save={save} />
      </AnalyticsScreen>
    </Dialog>
  );
}

function useSaveAppearance({ thread, settings, open }: Props): SaveAppearance {
  const { session } = useRouteContext({ from: "/_account" });
  const { chat, queryClient } = session;
  // The editor shows the failure itself, but may be gone.
  const tellLate = useLateFailure(open);
  const { queryKey } = threadSettingsQueryOptions(chat.threads, thread.id);

  async function save(change: Partial<ThreadAppearance>) {
    // The cache can already hold the answer to an earlier save, which the settings from the last
    // render may not.
    const known = queryClient.getQueryData(queryKey) ?? settings;
    const { kind, settings: latest } = await chat.threads.saveAppearance(thread.id, known, change);
    // Settings that come with a failed save are stored too, so this stands before the throw. It is
    // awaited because the old look could show for a moment if success were told first.
    if (latest) await patchQueries<ThreadSettings>(queryClient, queryKey, () => latest);
    // useAppearanceEdit goes by the rejection alone and doesn't read the message.
    if (kind === "failed") throw new Error("Not saved");
  }

  return (change) => tellLate(save(change));
}
