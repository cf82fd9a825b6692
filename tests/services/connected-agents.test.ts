import { expect, test } from "vitest";
import { type AgentPasskeys, createConnectedAgents } from "@/renderer/pages/coding-agents/connected-agents";
import { abortError, NEVER_ABORTED } from "@/renderer/platform/async/abort";
import { createPasskeyManager } from "@/renderer/platform/security/passkey-manager";
import { webAuthnRequestOptionsSchema } from "@/renderer/platform/sign-in/sign-in-wire";
import { createPasskeyDevice } from "@/stand-ins/service/testing/passkey-device";
import { clientsOf, present, startChatService } from "@/tests/chat/api-clients";

/** The ready account's agents, on a computer that can hold passkeys. */
function start() {
  const { service } = startChatService();
  const { api } = clientsOf(service);
  const computer = createPasskeyDevice();
  const device = {
    register: async (options: Parameters<typeof computer.register>[0]) => computer.register(options),
    assert: async (options: Parameters<typeof computer.sign>[0]) => computer.sign(options),
    forget() {},
  };
  // Confirming always ends as aborted, so nothing in these tests can get through by way of it.
  const account = createPasskeyManager(api, device, { confirm: () => Promise.reject(abortError()) });
  // With a body this is a JSON POST, without one a plain GET.
  const load = (address: string, body?: object) =>
    service.fetch(address, body && { method: "POST", headers: JSON_BODY, body: JSON.stringify(body) });
  const passkeys = { list: account.list, add: account.add, assert: device.assert };
  return {
    api,
    passkeys,
    load,
    agents: createConnectedAgents(api, passkeys),
    /** The request's id, as the link has it. */
    async ask(wish: object = {}): Promise<string> {
      const answer = await load(`${service.address}stand-in/agents/ask`, wish);
      return present((await answer.json()).link.split("/").at(-1));
    },
  };
}

/**
 * Declared below its use, which works because start() runs only once the whole module has been
 * evaluated.
 */
const JSON_BODY = { "content-type": "application/json" };

test("an agent connects with what the person signed for, and is gone once it is revoked", async () => {
  const { agents, ask, load } = start();
  const id = await ask({ client_name: "Codex" });
  expect(await agents.connectRequest(id, NEVER_ABORTED)).toMatchObject({
    clientName: "Codex",
    scopes: ["read", "write"],
    asksAllChats: true,
  });
  const answer = { approve: true, scopes: ["read", "write", "chats"] } as const;
  // The answer gives an address to go to. It is loaded here as the person's browser would do, and
  // only then is the agent looked up.
  await load(await agents.answerConnectRequest(id, answer, NEVER_ABORTED));
  const connected = present((await agents.list(NEVER_ABORTED)).at(-1));
  expect(connected).toMatchObject({ label: "Codex", client: "Codex", canWrite: true, allChats: true });

  // A request can be answered once. Even declining it afterwards is a conflict.
  await expect(agents.answerConnectRequest(id, { approve: false }, NEVER_ABORTED)).rejects.toMatchObject({
    status: 409,
  });
  await agents.revoke(connected.id);
  expect(await agents.list(NEVER_ABORTED)).not.toContainEqual(connected);
});

test("an approval counts only with a passkey’s signature for that very request", async () => {
  const { api, passkeys, agents, ask, load } = start();
  const before = await agents.list(NEVER_ABORTED);
  const id = await ask();
  // Replaces only the signing and keeps the rest of the passkeys, so the signature is the one
  // thing that differs from a normal approval.
  const approveWith = (device: Pick<AgentPasskeys, "assert">) => {
    const approver = createConnectedAgents(api, { ...passkeys, ...device });
    return approver.answerConnectRequest(id, { approve: true, scopes: ["read"] }, NEVER_ABORTED);
  };
  const path = `api/v1/me/mcp-oauth/requests/${await ask()}/approval/options`;
  const response = webAuthnRequestOptionsSchema;
  const ofAnother = {
    // Ignores the options it is handed and signs those of a second request. The signature comes
    // from the right passkey, but for something else.
    assert: async () => passkeys.assert(await api.send({ method: "POST", path, response })),
  };
  await expect(approveWith(ofAnother)).rejects.toMatchObject({ errorCode: "passkey_rejected" });

  const withoutPasskeys = createConnectedAgents(api);
  // The rejected approval hasn't used the request up: it can still be declined, and that takes no
  // passkey.
  await load(await withoutPasskeys.answerConnectRequest(id, { approve: false }, NEVER_ABORTED));
  expect(await agents.list(NEVER_ABORTED)).toEqual(before);
});
