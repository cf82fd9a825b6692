/*
 * Finds the thread of the main assistant and connects the provider's account to it, refreshing the
 * thread list first if that thread isn't known yet.
 */
import type { AccountSession } from "@/renderer/account/account-session";
import { findMainAgentThread } from "@/renderer/chat/model/thread-order";
import type { ConnectOutcome } from "@/renderer/connectors/connect-attempts";
import { connectProvider } from "@/renderer/connectors/connect-provider";
import type { ConnectorProvider } from "@/renderer/connectors/connector-providers";
import { ConnectionFailedError } from "@/renderer/platform/host/connection-failed-error";
import type { OAuthPresenter } from "@/renderer/platform/sign-in/oauth-browser";

/** Gives an outside account to the person's own assistant, whose chat a new account may not have heard of yet. */
export async function connectAccount(
  session: AccountSession,
  provider: ConnectorProvider,
  presenter: OAuthPresenter,
  signal: AbortSignal,
): Promise<ConnectOutcome> {
  const { threads } = session.chat;
  const findThread = () => findMainAgentThread(threads.getSnapshot().threads);
  if (!findThread()) await threads.refresh();
  // An abort during the refresh stops here, before any sign-in begins.
  signal.throwIfAborted();
  // The lookup runs again because the refresh may have brought the thread. If it is still absent,
  // the attempt fails with its own reason.
  const thread = findThread();
  if (!thread) throw new ConnectionFailedError("thread-unavailable");
  return connectProvider(session, { provider, threadId: thread.id, presenter, signal });
}
