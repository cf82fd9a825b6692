import { type ApiClient, apiPath, NO_ANSWER } from "@/renderer/platform/api/api-client";
import type { PasskeyAuthenticator, PasskeyManager } from "@/renderer/platform/security/passkey-manager";
import type { PasskeyCredential } from "@/renderer/platform/sign-in/passkey-device";
import { webAuthnRequestOptionsSchema } from "@/renderer/platform/sign-in/sign-in-wire";
import {
  type AgentConnectRequest,
  type AgentScope,
  agentConnectRedirectSchema,
  agentConnectRequestSchema,
  agentTokensResponseSchema,
  type ConnectedAgent,
} from "./agent-records";

export type ConsentAnswer = Readonly<{ approve: true; scopes: readonly AgentScope[] } | { approve: false }>;

/** The coding agents that reach an account's chats through the service's own tool endpoint. */
export type ConnectedAgents = Readonly<{
  /** The endpoint, for an agent's settings. */
  mcpUrl: string;
  list(signal: AbortSignal): Promise<ConnectedAgent[]>;
  revoke(id: string): Promise<void>;
  connectRequest(id: string, signal: AbortSignal): Promise<AgentConnectRequest>;
  /** Gives the address by which the agent hears of it. The person signs an approval with a passkey. */
  answerConnectRequest(id: string, answer: ConsentAnswer, signal: AbortSignal): Promise<string>;
}>;

export type AgentPasskeys = Pick<PasskeyManager, "list" | "add"> & Pick<PasskeyAuthenticator, "assert">;

const TOKENS = "api/v1/me/mcp-tokens";

/** Only approvals take passkeys, which are absent where this device can hold none. */
export function createConnectedAgents(api: ApiClient, passkeys?: AgentPasskeys): ConnectedAgents {
  const pathOf = (requestId: string) => apiPath`api/v1/me/mcp-oauth/requests/${requestId}`;

  return {
    mcpUrl: new URL("api/v1/mcp", api.baseUrl).href,
    list: (signal) => api.send({ method: "GET", path: TOKENS, response: agentTokensResponseSchema, signal }),
    revoke: (id) => api.send({ method: "DELETE", path: apiPath`api/v1/me/mcp-tokens/${id}`, ...NO_ANSWER }),
    connectRequest: (id, signal) =>
      api.send({ method: "GET", path: pathOf(id), response: agentConnectRequestSchema, signal }),
    async answerConnectRequest(id, answer, signal) {
      const { redirect } = await api.send({
        method: "POST",
        path: pathOf(id),
        body: answer.approve ? { ...answer, credential: await sign(id, signal) } : answer,
        response: agentConnectRedirectSchema,
        signal,
      });
      return redirect;
    },
  };

  async function sign(requestId: string, signal: AbortSignal): Promise<PasskeyCredential> {
    if (!passkeys) throw new Error("This device has no passkeys to approve with");
    if ((await passkeys.list(signal)).length === 0) await passkeys.add(signal);
    const options = await api.send({
      method: "POST",
      path: `${pathOf(requestId)}/approval/options`,
      response: webAuthnRequestOptionsSchema,
      signal,
    });
    const credential = await passkeys.assert(options, signal);
    signal.throwIfAborted();
    return credential;
  }
}
