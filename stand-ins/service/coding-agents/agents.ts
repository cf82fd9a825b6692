/*
 * Keeps a list of agent tokens for each account, and lets the signed-in person see and revoke
 * their own. New entries come from the sign-in: once an agent redeems its code, the consent passes
 * through connect to add. Lists are replaced and not changed in place, and an account's list goes
 * when the account does.
 */
import { randomUUID } from "node:crypto";
import type { Account, Accounts } from "@/stand-ins/service/accounts";
import { type Routes, refuse } from "@/stand-ins/service/routes";
import type { Passkeys } from "@/stand-ins/service/security/passkeys";
import { addAgentSignIn } from "./agent-sign-in";
import { addConnectRequests, type Consent } from "./connect-requests";

type Needs = Readonly<{ routes: Routes; accounts: Accounts; passkeys: Passkeys; now(): number }>;

type AgentToken = Readonly<{
  id: string;
  label: string;
  client: Readonly<{ name: string; version: string | null }> | null;
  scopes: readonly string[];
  created_at: string;
  last_used_at: string | null;
}>;

/** Coding agents that reach people's chats, each with a token of its own. */
export function addAgents({ routes, accounts, passkeys, now }: Needs): void {
  const tokens = new Map<Account, AgentToken[]>();
  const of = (account: Account) => tokens.get(account) ?? [];
  // The map is keyed by the account object, so without this a removed account would stay in memory
  // with its tokens.
  accounts.onRemoved((account) => tokens.delete(account));

  routes.on("GET api/v1/me/mcp-tokens", (request) => ({ tokens: of(accounts.signedIn(request)) }));
  routes.on("DELETE api/v1/me/mcp-tokens/:token", (request) => {
    const account = accounts.signedIn(request);
    const others = of(account).filter(({ id }) => id !== request.parameters.token);
    // An equal length means that the filter dropped nothing, so the id is unknown or belongs to
    // somebody else's list.
    if (others.length === of(account).length) refuse(404, "token_not_found");
    tokens.set(account, others);
    return { revoked: true };
  });

  const requests = addConnectRequests({ routes, accounts, passkeys, now });
  addAgentSignIn({ routes, requests, connect });

  function connect({ account, clientName, scopes }: Consent): void {
    add(account, { label: clientName, client: { name: clientName, version: null }, scopes });
  }

  // Fills in what the caller can't choose. The id serves for listing and revoking, and is made
  // apart from the access token that the agent receives.
  function add(account: Account, token: Omit<AgentToken, "id" | "created_at" | "last_used_at">): void {
    const created_at = new Date(now()).toISOString();
    tokens.set(account, [...of(account), { id: randomUUID(), created_at, last_used_at: null, ...token }]);
  }

  // The ready account starts with one agent that may only read. Unlike agents that connect through
  // a consent, it has a version.
  add(accounts.ready, {
    label: "Review helper",
    client: { name: "Review helper", version: "0.4" },
    scopes: ["read"],
  });
}
