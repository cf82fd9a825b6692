/*
 * Checks the vault through its routes, as a client would use it. One test registers a passkey and
 * reveals a password with it; the other follows a request of the assistant from the first message
 * to the saved decision.
 */
import { expect, test } from "vitest";
import { askService } from "@/stand-ins/service/testing/ask-service";
import { createPasskeyDevice } from "@/stand-ins/service/testing/passkey-device";

test("a password is shown for a fresh signature of its owner, and only for that", async () => {
  const { ask, answerTo, people } = askService();
  const device = createPasskeyDevice();
  const credential = device.register(await ask("POST auth/passkey/register/options"));
  await ask("POST auth/passkey/register/verify", { credential, name: "Vesk" });
  const sign = async (purpose: string) =>
    device.sign(await ask("POST auth/passkey/assert/options", { purpose }));
  const reveal = (signed: object, by?: string) =>
    answerTo("POST wallet/items/library/reveal", { field: "password", credential: signed }, by);

  const signed = await sign("wallet_reveal");
  expect(await reveal(signed)).toEqual({ status: 200, body: { value: "seven Herons, one boat" } });
  // The same signature a second time: it was used up by the first reveal.
  expect((await reveal(signed)).status).toBe(403);
  // Fresh, but signed for another purpose.
  expect((await reveal(await sign("passkey_manage"))).status).toBe(403);
  // 404 and not 403: the item is looked up in Maya's own vault before the signature is considered.
  expect((await reveal(await sign("wallet_reveal"), people.maya)).status).toBe(404);
});

test("the assistant goes on once its owner has filled in what it asked for", async () => {
  const { ask, service, threads } = askService();
  service.chat.setAssistant({ stepMs: 0 });
  const path = `threads/${threads.main}/messages`;
  const messages = async () => (await ask(`GET ${path}`)).items;
  const say = (fields: object) =>
    ask(`POST ${path}`, { client_id: crypto.randomUUID(), blocks: [], ...fields });
  await say({ blocks: [{ type: "text", text: "Please sign me up" }] });
  const latestBlock = async () => (await messages()).at(-1).blocks.at(-1);
  const request = { type: "tool_result", content: { fill_request: { label: "Night Market" } } };
  // Replies arrive after the message was posted, hence the polling.
  await expect.poll(latestBlock).toMatchObject(request);
  const use = await latestBlock();

  const { handle } = use.content.fill_request;
  const receipt = {
    kind: "fill",
    label: "Night Market",
    fields: ["password"],
    tool_call_id: use.tool_use_id,
  };
  const answered = async (text: string) =>
    expect.poll(async () => (await messages()).at(-1).blocks).toMatchObject([{ type: "text", text }]);
  // The receipt claims a password that the vault doesn't have yet, so the claim alone must not be
  // enough.
  await say({ wallet_fill: receipt });
  await answered("I can’t find all of it in your vault yet.");
  await ask(`POST wallet/items/${handle}/fill`, { values: { password: "Long-enough 12!" } });
  // The identical receipt works now, because only the vault has changed.
  await say({ wallet_fill: receipt });
  await answered("Thank you. I have what I need, and I’m going on.");
  expect(JSON.stringify(await messages())).toContain('"outcome":"saved"');
});
