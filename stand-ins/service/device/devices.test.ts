import { expect, test } from "vitest";
import { askService } from "@/stand-ins/service/testing/ask-service";

/** With a client of the ready account that answers each call as `answerTo` says. */
async function start(answerTo: (call: Record<string, unknown>) => object | undefined) {
  const { service, answerTo: send, ...rest } = askService();
  const { accounts, fetch, address } = service;
  const headers = { authorization: `Bearer ${accounts.issueToken(accounts.ready)}`, "x-device-id": "mac" };
  const stream = await fetch(`${address}api/v1/chat/events`, { headers });
  const heard: Record<string, unknown>[] = [];
  void (async () => {
    for await (const bytes of stream.body ?? []) {
      for (const [, data = ""] of Buffer.from(bytes)
        .toString()
        .matchAll(/^data: (.*)$/gm)) {
        const event = JSON.parse(data);
        if (event.type !== "device_call") continue;
        heard.push(event);
        const answer = answerTo(event);
        if (answer) await send(`POST me/device-calls/${event.call_id}`, answer);
      }
    }
  })().catch(() => {});
  return { ...rest, service, send, heard };
}

test("a call is answered once, by the computer's own account, while it is open", async () => {
  const { service, send, heard } = await start(() => undefined);
  const asked = service.devices.call({ kind: "notes", request: { op: "read", id: "1" }, seconds: 60 });
  await expect.poll(() => heard).toHaveLength(1);
  const [{ call_id }] = heard as [{ call_id: string }];
  const other = service.accounts.add();
  const answer = { status: "ok", result: { access: "denied" } };
  const statusOf = async (path: string, body: object = answer, by?: string) =>
    (await send(`POST me/device-calls/${path}`, body, by)).status;
  expect(await statusOf(call_id, answer, other.id)).toBe(404);
  expect(await statusOf(call_id, { status: "done" })).toBe(422);
  expect(await statusOf(`${call_id}/private-v1`)).toBe(422);
  expect(await statusOf(call_id, { status: "ok", result: { text: "x".repeat(300_000) } })).toBe(413);
  expect(await statusOf(call_id)).toBe(204);
  expect(await asked).toEqual(answer);
  expect(await statusOf(call_id)).toBe(409);
});

test("the assistant quotes what the computer of whoever asks says, or says that it got nothing", async () => {
  let result: object | undefined = {
    access: "allowed",
    lists: [],
    reminders: [{ title: "Water the plants" }],
  };
  const { service, chat, ask, heard } = await start(() => result && { status: "ok", result });
  chat.setAssistant({ stepMs: 0 });
  const thread = chat.createThread({ kind: "private" });
  const reply = async () => {
    chat.write({ thread, text: "What are my reminders?" });
    const latest = async () => (await ask(`GET threads/${thread}/messages`)).items.at(-1);
    await expect.poll(latest).toMatchObject({ is_final_message: true });
    return JSON.stringify(await latest());
  };
  expect(await reply()).toContain("- Water the plants");
  expect(heard).toMatchObject([{ kind: "reminders", device_id: "mac", thread_id: thread }]);
  result = { access: "denied" };
  expect(await reply()).toContain("doesn’t let me use its reminders");
  result = undefined;
  service.devices.setPatience(0.2);
  expect(await reply()).toContain("didn’t answer in time");
});
