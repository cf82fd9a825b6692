/*
 * Takes a person to what a workspace link points at. The link's kind picks a handler, which
 * fetches what the target needs and then navigates through `openLate`. The abort signal goes along
 * with the requests. Nothing is caught here, so a failure or an abort rejects the promise, and the
 * caller has to deal with it.
 */
import type { AccountSession } from "@/renderer/account/account-session";
import type { WorkspaceLink } from "@/renderer/account/workspace-links";
import type { Thread } from "@/renderer/chat/model/thread";
import { waitForThreadInList } from "@/renderer/chat/threads/wait-for-thread";
import { createUseCasesApi } from "@/renderer/ideas/use-cases-api";
import type { AgentConnectRequest } from "@/renderer/pages/coding-agents/agent-records";
import { createConnectedAgents } from "@/renderer/pages/coding-agents/connected-agents";
import {
  type ComposerPrefill,
  openAssistantChatWithPrefill,
} from "@/renderer/pages/window-context/panes/composer-prefill";
import { clientFor } from "@/renderer/platform/api/client-for";
import { receivedInvitationsQueryOptions } from "@/renderer/threads/thread-queries";

type Needs = Readonly<{
  session: Pick<AccountSession, "api" | "chat" | "queryClient">;
  prefill: ComposerPrefill;
  /** Leaves whoever has gone on meanwhile where they are. */
  openLate(open: () => void): void;
  openThread(threadId: string): void;
  openApp(threadId: string, appId: string): void;
  openInvites(): void;
  openAgentConsent(request: AgentConnectRequest): void;
  workspaceId: string | undefined;
}>;

export async function openWorkspaceLink(
  link: WorkspaceLink,
  needs: Needs,
  signal: AbortSignal,
): Promise<void> {
  if (link.kind === "use-case") return askUseCase(link.reference, needs, signal);
  if (link.kind === "invitation") return openInvitation(link.token, needs, signal);
  if (link.kind === "connect-agent") return askForConsent(link.requestId, needs, signal);
  if (link.kind === "app") return openApp(link.appId, needs, signal);
  // Reached by the kinds not handled above, so a new kind without a branch of its own would open
  // the invites too.
  needs.openLate(needs.openInvites);
}

/** Leaves it to the person to send. */
async function askUseCase(reference: string, needs: Needs, signal: AbortSignal): Promise<void> {
  const { session, prefill, workspaceId, openLate } = needs;
  const message = await clientFor(session.api, createUseCasesApi).message(reference, signal);
  const { threads } = session.chat;
  const openThread = (threadId: string) => openLate(() => needs.openThread(threadId));
  await openAssistantChatWithPrefill({ threads, prefill, openThread, workspaceId }, message, signal);
}

async function openInvitation(token: string, { session, openThread, openLate }: Needs, signal: AbortSignal) {
  const { threads } = session.chat;
  const { threadId, isMember, canAccept } = await threads.previewInvitation(token, signal);
  // A member passes even when the invitation can't be accepted, and goes straight to the thread.
  // Only someone who is neither is stopped.
  if (!isMember && !canAccept) throw new Error("The invitation admits nobody");
  if (!isMember) {
    // The thread's page looks there for what it stands for.
    const invitations = await threads.invitations(signal);
    // Has to be in the cache before the thread opens below.
    session.queryClient.setQueryData(receivedInvitationsQueryOptions(threads).queryKey, invitations);
  }
  // An abort during the requests must not navigate any more, even if they succeeded.
  signal.throwIfAborted();
  openLate(() => openThread(threadId));
}

async function openApp(appId: string, { session, ...needs }: Needs, signal: AbortSignal) {
  const holdsApp = ({ appIds }: Thread) => appIds.includes(appId);
  // If several chats hold the app, `find` takes the first in the list.
  const thread = await waitForThreadInList(session.chat.threads, (threads) => threads.find(holdsApp), signal);
  // Checked before the missing thread, so an aborted wait rejects as an abort and not as an app
  // that no chat holds.
  signal.throwIfAborted();
  if (!thread) throw new Error("No listed chat holds the app");
  needs.openLate(() => needs.openApp(thread.id, appId));
}

async function askForConsent(requestId: string, { session, ...needs }: Needs, signal: AbortSignal) {
  const request = await clientFor(session.api, createConnectedAgents).connectRequest(requestId, signal);
  signal.throwIfAborted();
  // Only shows the request. Nothing is granted here.
  needs.openLate(() => needs.openAgentConsent(request));
}
