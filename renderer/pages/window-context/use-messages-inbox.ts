import type { AccountSession } from "@/renderer/account/account-session";
import type { MessagesInbox } from "@/renderer/messages-inbox/messages-inbox";
import { useOptionalStore } from "@/renderer/platform/state/use-store";

/** Nothing where this computer has no Messages, and until its services have loaded. */
export function useMessagesInbox({ device }: Pick<AccountSession, "device">): MessagesInbox | undefined {
  return useOptionalStore(device)?.messagesInbox;
}
