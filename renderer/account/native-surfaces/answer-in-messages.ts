import type { NativeRequestAnswer, NativeSendRequest } from "@/packages/desktop-contract/native";
import type { AccountSession } from "@/renderer/account/account-session";
import { EMPTY_DRAFT } from "@/renderer/chat/model/draft";
import type { MessagesInbox } from "@/renderer/messages-inbox/messages-inbox";
import { withSignals } from "@/renderer/platform/async/abort";
import { waitForSnapshot } from "@/renderer/platform/async/wait-for-snapshot";
import { messagesRowId } from "@/renderer/threads/messages-row-id";

/** The page may only just be starting, and then Messages isn't connected yet. */
const PATIENCE_MS = 10_000;

type Session = Pick<AccountSession, "device" | "signal">;

/** Sends a reply to the notification of a Messages chat. What the person is writing there stays. */
export async function answerInMessages(
  chatId: string,
  { text, attachments }: NativeSendRequest,
  session: Session,
): Promise<NativeRequestAnswer> {
  const inbox = await readyInbox(session);
  if (!inbox || attachments.length > 0) return { outcome: "unavailable" };
  const outcome = await inbox.send(chatId, { ...EMPTY_DRAFT, text: text.trim() }, { keepsDraft: true });
  if (outcome === "unknown") return { outcome: "unconfirmed" };
  const isSent = outcome === "sent" || outcome === "submitted";
  return isSent ? { outcome: "accepted", threadId: messagesRowId(chatId) } : { outcome: "failed" };
}

export async function readyInbox({ device, signal }: Session): Promise<MessagesInbox | undefined> {
  const inbox = (await device?.load())?.messagesInbox;
  if (!inbox?.flag.getSnapshot()) return undefined;
  const isReady = ({ status }: ReturnType<typeof inbox.getSnapshot>) => status === "ready" || undefined;
  const waiting = withSignals([signal, AbortSignal.timeout(PATIENCE_MS)], (both) =>
    waitForSnapshot(inbox, isReady, both),
  );
  return waiting.then(
    () => inbox,
    () => undefined,
  );
}
