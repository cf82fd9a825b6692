/*
 * Wires the account features onto one shared route table and returns the handles through which a
 * caller reaches their state. What profile, assistant imports, account security and agents return
 * is not kept, so they have no place in the result. The order matters where one feature feeds
 * another: onboarding has to exist before sign-in, which receives it, and sign-in before account
 * security, which gets it as `identity`.
 */
import type { Accounts } from "@/stand-ins/service/accounts";
import { addAgents } from "@/stand-ins/service/coding-agents/agents";
import type { EventStream } from "@/stand-ins/service/event-stream";
import type { Routes } from "@/stand-ins/service/routes";
import { addAccountSecurity } from "@/stand-ins/service/security/account-security";
import { createPasskeys, type Passkeys } from "@/stand-ins/service/security/passkeys";
import { addProviderPages } from "@/stand-ins/service/sign-in/provider-page";
import { addSignIn, type SignIn } from "@/stand-ins/service/sign-in/sign-in";
import { addVault, type Vault } from "@/stand-ins/service/vault/vault";
import { addAssistantImports } from "./assistant-imports";
import { addChatFilters, type ChatFilters } from "./chat-filters";
import { addOnboarding } from "./onboarding";
import { addPresence, type Presence } from "./presence";
import { addProfile } from "./profile";
import { addPushTokens, type PushTokens } from "./push-tokens";
import { addSettings, type ClientSettings } from "./settings";

export type AccountSide = Readonly<{
  signIn: SignIn;
  presence: Presence;
  pushTokens: PushTokens;
  settings: ClientSettings;
  chatFilters: ChatFilters;
  passkeys: Passkeys;
  vault: Vault;
}>;

type Needs = Readonly<{
  routes: Routes;
  accounts: Accounts;
  tell: EventStream["tell"];
  now(): number;
}>;

/** Everything of the service that is about a person rather than their chats. */
export function addAccountSide(needs: Needs): AccountSide {
  addProfile(needs);
  addAssistantImports(needs);
  const onboarding = addOnboarding(needs);
  // Made once and spread into sign-in, account security, agents and the vault, so that all four
  // share the same objects. The passkeys returned below are these too, so a caller sees the ones
  // that sign-in works with.
  const proofs = { passkeys: createPasskeys(needs), providerPages: addProviderPages(needs.routes) };
  const signIn = addSignIn({ ...needs, ...proofs, onboarding });
  addAccountSecurity({ ...needs, ...proofs, identity: signIn });
  addAgents({ ...needs, ...proofs });
  return {
    signIn,
    presence: addPresence(needs),
    pushTokens: addPushTokens(needs),
    settings: addSettings(needs),
    chatFilters: addChatFilters(needs),
    passkeys: proofs.passkeys,
    vault: addVault({ ...needs, ...proofs }),
  };
}
