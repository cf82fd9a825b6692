/*
 * Hands a text invitation to the main agent thread as a message that asks for delivery to each
 * recipient. The usable messaging services are gathered first, because without one there is no
 * point in waiting for the thread. The session's signal and the caller's are joined for the whole
 * run.
 */
import type { AccountSession } from "@/renderer/account/account-session";
import { EMPTY_DRAFT } from "@/renderer/chat/model/draft";
import type { SmsInvitation } from "@/renderer/chat/model/invitation";
import { findMainAgentThread } from "@/renderer/chat/model/thread-order";
import { waitForThreadInList } from "@/renderer/chat/threads/wait-for-thread";
import { type ConnectorSession, connectorServices } from "@/renderer/connectors/connector-services";
import { listConnectedProviders } from "@/renderer/connectors/list-connected-providers";
import { withSignals } from "@/renderer/platform/async/abort";

type Session = ConnectorSession & Pick<AccountSession, "chat" | "device">;

/**
 * Asks the person's assistant to deliver an invitation through their own messaging services. Answers the chat in which
 * it then shows them each message, or nothing without such a service.
 */
export function prepareInvitationMessage(
  session: Session,
  { recipients, body }: SmsInvitation,
  signal: AbortSignal,
): Promise<string | undefined> {
  return withSignals([session.signal, signal], async (either) => {
    const services = await messagingServices(session, either);
    if (services.length === 0) return undefined;
    const { threads, conversation } = session.chat;
    const thread = await waitForThreadInList(threads, (all) => findMainAgentThread(all), either);
    if (!thread) throw new Error("No personal chat available for invitation review");
    const request = `Prepare this invitation for each recipient separately using one of my connected messaging services (${services.join(", ")}). Resolve the exact recipient and show the message review before sending. Keep the invitation text unchanged. If a recipient cannot be reached, tell me.`;
    const text = `${request}\n\nRecipients: ${JSON.stringify(recipients)}\n\nInvitation text:\n${body}`;
    // The message starts from an empty draft, so nothing that the person is writing goes along
    // with it.
    await conversation(thread.id).send({ ...EMPTY_DRAFT, text }, { keepsDraft: true });
    // An abort during the send makes this reject instead of answering an id, though the message
    // may have gone out by then.
    either.throwIfAborted();
    return thread.id;
  });
}

/** Fails only when it found none and couldn't look everywhere. */
async function messagingServices(session: Session, signal: AbortSignal): Promise<readonly string[]> {
  const { accounts } = connectorServices(session);
  // Both places are asked at once, and a failure in one doesn't discard what the other found.
  // Without a device the second entry is simply undefined, which counts as fulfilled and adds
  // nothing.
  const [online, onThisMac] = await Promise.allSettled([
    listConnectedProviders(
      ["whatsapp", "telegram", "slack"],
      (provider, ending) => accounts[provider].list(ending),
      signal,
    ),
    session.device?.load().then(({ sources }) => sources.messagesAvailable?.()),
  ]);
  // Settling hides rejections, those from an abort included, so the signal is checked before an
  // empty list could pass for having no service.
  signal.throwIfAborted();
  const services: string[] = online.status === "fulfilled" ? [...online.value] : [];
  if (onThisMac.status === "fulfilled" && onThisMac.value) services.push("iMessage");
  // One service is enough to go on. If the online lookup fails but this computer has Messages, the
  // answer is ["iMessage"] and the error is dropped.
  if (services.length > 0) return services;
  for (const probe of [online, onThisMac]) if (probe.status === "rejected") throw probe.reason;
  return services;
}
