/*
 * Turns what a connecting agent asks for into the access levels a person can grant, with the
 * scopes and label of each level kept under the same key.
 */
import type { AgentConnectRequest, AgentScope } from "@/renderer/pages/coding-agents/agent-records";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

/** How far an agent may go. */
export type ConsentChoice = keyof typeof CONSENT_SCOPES;

export const CONSENT_SCOPES = {
  all_chats: ["read", "write", "chats"],
  own_chat: ["read", "write"],
  read_only: ["read"],
} as const satisfies Record<string, readonly AgentScope[]>;

export const CONSENT_LABELS: Readonly<Record<ConsentChoice, string>> = {
  all_chats: rendererCopy["settings.agents.consent.every_chat"],
  own_chat: rendererCopy["settings.agents.consent.write"],
  read_only: rendererCopy["settings.agents.read_only"],
};

export function consentChoices({
  scopes,
  asksAllChats,
}: Pick<AgentConnectRequest, "scopes" | "asksAllChats">): readonly ConsentChoice[] {
  // Without write in the request, asksAllChats isn't looked at: scopes ["read"] with asksAllChats
  // true still offers read_only alone.
  if (!scopes.includes("write")) return ["read_only"];
  return asksAllChats ? ["all_chats", "own_chat", "read_only"] : ["own_chat", "read_only"];
}

/** Every chat is only for whoever chooses that. */
export function firstConsentChoice(choices: readonly ConsentChoice[]): ConsentChoice {
  // Falls back to read_only where own_chat isn't on offer, also for an empty list.
  return choices.includes("own_chat") ? "own_chat" : "read_only";
}
