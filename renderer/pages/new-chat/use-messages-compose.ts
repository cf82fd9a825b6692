/*
 * Offers a function that composes a chat in Messages and opens its thread, or undefined until the
 * inbox is ready, so callers can tell whether to offer it.
 */
import type { AccountSession } from "@/renderer/account/account-session";
import { useMessagesInbox } from "@/renderer/pages/window-context/use-messages-inbox";
import type { ThreadOpener } from "@/renderer/pages/window-context/use-workspace-navigation";
import { useOptionalStore } from "@/renderer/platform/state/use-store";
import { messagesRowId } from "@/renderer/threads/messages-row-id";

/** Opens a chat in the computer's own Messages. Nothing while none can be written there. */
export function useMessagesCompose(
  session: Pick<AccountSession, "device">,
  threadOpener: () => ThreadOpener,
): ((recipient: string) => Promise<void>) | undefined {
  const inbox = useMessagesInbox(session);
  const isReady = useOptionalStore(inbox)?.status === "ready";
  if (!inbox || !isReady) return undefined;
  return async (recipient) => {
    // The opener is taken before the wait for the inbox. "using" disposes of it when the function
    // ends, even if composing fails.
    using openThread = threadOpener();
    openThread(messagesRowId(await inbox.compose(recipient)));
  };
}
