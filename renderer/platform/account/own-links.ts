import { WEB_DOMAIN } from "@/packages/app-config/service-addresses";
import { ownLink } from "@/packages/desktop-contract/own-link";

export function buildProfileLink(username: string): string {
  return `https://${WEB_DOMAIN}/@${encodeURIComponent(username)}`;
}

/** Nothing for a thread whose id no link can carry, such as a chat of the computer's own Messages. */
export function buildThreadLink(threadId: string, messageId?: string): string | undefined {
  const query = messageId ? `?message_id=${encodeURIComponent(messageId)}` : "";
  const address = `https://${WEB_DOMAIN}/thread/${encodeURIComponent(threadId)}${query}`;
  return ownLink(address)?.kind === "thread" ? address : undefined;
}
