import { expect, test } from "vitest";
import * as z from "zod/mini";
import { createApprovalsApi } from "@/renderer/chat/api/approvals-api";
import type { PageQuery } from "@/renderer/chat/api/messages-api";
import { replyTargetOf } from "@/renderer/chat/model/reply-target";
import { readPoll } from "@/renderer/chat/wire/poll-schemas";
import { createPasskeyDevice } from "@/stand-ins/service/testing/passkey-device";
import { clientsOf, present, startChatService } from "./api-clients";
import { textOf } from "./chat-device";

test("pages go back, forward and around in a thread of 100,000 messages", async () => {
  const { service, robin } = startChatService();
  const thread = service.chat.createThread({ kind: "private" });
  service.chat.seedMessages({ thread, count: 100_000 });
  // Counts from 1 like the seeded texts, so idOf(5) belongs to "Message 5".
  const idOf = (number: number) => present(service.chat.messages({ thread })[number - 1]).id;
  // Reduces a page to the numbers in its texts and its two cursors. A cursor is the id of the
  // page's own first or last message, and it is undefined where nothing lies beyond.
  const read = async (query: Partial<PageQuery>) => {
    const { messages, olderBeforeId, newerAfterId } = await robin.messages.page(thread, {
      limit: 4,
      ...query,
    });
    return [messages.map((message) => Number(textOf(message).split(" ")[1])), olderBeforeId, newerAfterId];
  };

  expect(await read({})).toEqual([[99_997, 99_998, 99_999, 100_000], idOf(99_997), undefined]);
  // The bounds themselves are left out: before 5 gives 1 to 4, and after 99,998 below gives the
  // last two.
  expect(await read({ before: idOf(5) })).toEqual([[1, 2, 3, 4], undefined, idOf(4)]);
  expect(await read({ after: idOf(99_998) })).toEqual([[99_999, 100_000], idOf(99_999), undefined]);
  // Around takes half the limit on each side plus the message itself, so a limit of 4 gives five
  // messages. At the start of the thread the missing older half isn't made up for, which leaves 1,
  // 2 and 3.
  expect(await read({ around: idOf(500) })).toEqual([[498, 499, 500, 501, 502], idOf(498), idOf(502)]);
  expect(await read({ around: idOf(1) })).toEqual([[1, 2, 3], undefined, idOf(3)]);
  await expect(read({ around: "nowhere" })).rejects.toMatchObject({ status: 404 });
  // A single message that doesn't exist is no failure, unlike a page around one.
  expect(await robin.messages.message(thread, "nowhere")).toBeUndefined();
});

// A lost request never reaches the service, while a lost answer leaves the work done and the
// client unaware of it. To the caller both look like the same network failure, so a repeat has to
// be harmless in either case.
test.each(["request", "answer"] as const)(
  "a send or forward repeated after a lost %s stands once",
  async (lose) => {
    const { service, robin, ids } = startChatService();
    const withClientId = (thread: string, id: string) =>
      service.chat.messages({ thread }).filter(({ client_id }) => client_id === id);
    service.faults.next("POST api/v1/threads/:thread/messages", { lose });
    service.faults.next("POST api/v1/threads/:thread/messages/:message/forward", { lose });

    // The fixed client id is what ties the repeat to the first attempt. With a fresh one, a lost
    // answer would end in two messages.
    const send = () => robin.send(ids.maya, { text: "Ten o’clock?" }, "c1");
    await expect(send()).rejects.toMatchObject({ failure: "network" });
    // Shows that the two cases really differ at this point: the message already stands if only the
    // answer was lost.
    expect(withClientId(ids.maya, "c1")).toHaveLength(lose === "answer" ? 1 : 0);
    const { id } = await send();

    const forward = () => robin.messages.forward(ids.maya, id, { threadId: ids.theo, clientId: "c2" });
    await expect(forward()).rejects.toMatchObject({ failure: "network" });
    expect(await forward()).toMatchObject({
      threadId: ids.theo,
      forwarded: true,
      clientId: "c2",
      blocks: [{ text: "Ten o’clock?" }],
    });
    expect([withClientId(ids.maya, "c1").length, withClientId(ids.theo, "c2").length]).toEqual([1, 1]);
  },
);

// The edit makes revision 2, Maya's two reactions 3 and 4, taking the reaction back 5, and the
// deletion 6. Her refused edit doesn't count.
test("a message is edited, reacted to, answered and deleted, each time under a higher revision", async () => {
  const { service, robin, ids, people } = startChatService();
  const maya = clientsOf(service, people.maya);
  const sent = await robin.send(ids.maya, { text: "Tea?" });

  expect(await robin.messages.edit(ids.maya, sent.id, "Coffee, @maya?")).toMatchObject({
    kind: "saved",
    message: {
      revision: 2,
      editedAt: expect.any(Date),
      mentions: [{ userId: people.maya, username: "maya" }],
    },
  });
  // A refusal comes back as a value, so the caller has to look at the kind and can't rely on a
  // rejection.
  expect(await maya.messages.edit(ids.maya, sent.id, "Mine now")).toEqual({ kind: "refused" });
  await maya.messages.setReaction(ids.maya, sent.id, "👍");
  // A person has one reaction to a message, so the second replaces the first.
  expect((await maya.messages.setReaction(ids.maya, sent.id, "☕")).reactions).toEqual([
    { userId: people.maya, reaction: "☕" },
  ]);
  expect(await maya.messages.setReaction(ids.maya, sent.id, undefined)).toMatchObject({
    revision: 5,
    reactions: [],
  });

  // The target is built from the message as it was sent, with "Tea?", yet the reply's preview has
  // the edited text. The service thus goes by the message as it stands now.
  const reply = await maya.send(ids.maya, { text: "Yes", replyTo: replyTargetOf(sent) });
  expect(reply.replyTo).toMatchObject({
    messageId: sent.id,
    preview: "Coffee, @maya?",
    senderId: people.robin,
  });
  const meme = await robin.messages.meme(ids.maya, reply.id, "c1");
  expect(await robin.messages.delete(ids.maya, sent.id)).toMatchObject({
    revision: 6,
    blocks: [],
    deletedAt: expect.any(Date),
  });
  // The deleted message keeps its place at the head of the chain, but the preview in its reply is
  // emptied, so that its text doesn't live on there.
  expect(await robin.messages.replyChain(ids.maya, sent.id)).toMatchObject([
    { id: sent.id },
    { replyTo: { deleted: true, preview: "" } },
    { id: meme.id },
  ]);
});

test("a search finds only the viewer’s messages, page by page", async () => {
  const { service, robin, ids } = startChatService();
  service.chat.seedMessages({ thread: ids.theo, count: 25 });
  service.chat.seedMessages({ thread: ids.climbing, count: 5 });

  const first = await robin.messages.search("MESSAGE", undefined);
  const second = await robin.messages.search("MESSAGE", first.nextCursor);
  // The word is found whatever its case. Of the 30 seeded messages only Theo's 25 count, 20 on the
  // first page and 5 on the second, and the last page has no cursor.
  expect([first.hits.length, second.hits.length, second.nextCursor]).toEqual([20, 5, undefined]);
  expect(first.hits[0]).toMatchObject({
    threadId: ids.theo,
    author: { username: "robin" },
    snippet: [
      { text: "Message", highlighted: true },
      { text: " 25", highlighted: false },
    ],
  });
});

test("a table reads as its cells where only a part of it shows", async () => {
  const { service, robin, ids } = startChatService();
  service.chat.write({ thread: ids.theo, text: "| Day | Plan |\n| --- | --- |\n| Tue | A swim at dawn |" });
  const { hits } = await robin.messages.search("swim", undefined);
  const { lastMessageText } = await robin.threads.thread(ids.theo);
  const snippet = hits[0]?.snippet.map(({ text }) => text).join("");
  // Spacing between the cells is free, so runs of white space are reduced to one blank. A leftover
  // pipe or row of dashes would show up as a word of its own.
  for (const preview of [snippet, lastMessageText])
    expect(preview?.match(/\S+/g)?.join(" ")).toBe("Day Plan Tue A swim at dawn");
});

test("an upload can be fetched, and released until a message uses it", async () => {
  const { service, robin, ids } = startChatService();
  const upload = (name: string) => robin.media.upload(new Blob(["Dear diary"], { type: "text/plain" }), name);
  const [used, unused] = [await upload("März.txt"), await upload("b.txt")];
  // A file name outside ASCII survives the upload, and the ten characters of "Dear diary" make ten
  // bytes.
  expect(used).toMatchObject({ filename: "März.txt", mimeType: "text/plain", sizeBytes: 10 });

  await robin.send(ids.maya, { attachments: [used] });
  // Neither releasing an upload that a message uses nor releasing one twice is an error. The first
  // leaves the file in place, as the fetch below shows.
  for (const { id } of [used, unused, unused]) await robin.media.release(id);
  expect(service.chat.looseUploads()).toEqual([]);
  expect(await (await service.fetch(present(used.url))).text()).toBe("Dear diary");
  await expect(robin.send(ids.maya, { attachments: [unused] })).rejects.toMatchObject({
    errorCode: "attachment_not_found",
  });
  // Release may not swallow every refusal: this one has to reach the caller.
  service.faults.next("DELETE api/v1/media", { refuse: { status: 409, error_code: "busy" } });
  await expect(robin.media.release(used.id)).rejects.toMatchObject({ status: 409 });

  expect((await robin.sharedMedia(ids.maya, "files", undefined, 9)).items).toMatchObject([
    { attachments: [used] },
  ]);
  expect((await robin.sharedMedia(ids.theo, "links", undefined, 9)).items).toMatchObject([
    { link: { preview: { placement: "below" } } },
  ]);
  // An unknown thread has no shared media and causes no failure.
  expect(await robin.sharedMedia("gone", "media", undefined, 9)).toEqual({ items: [] });
});

test("dictation comes trimmed, and silence as the empty text", async () => {
  const { robin } = startChatService();
  // The pattern is anchored at both ends, so a blank before "Remind" or after the period would
  // fail it.
  expect(await robin.media.transcribe(new Blob(["sound"]), "clip.webm")).toMatch(/^Remind.*\.$/);
  expect(await robin.media.transcribe(new Blob([]), "clip.webm")).toBe("");
});

test("a document’s box is ticked only on the revision that the reader saw", async () => {
  const { service, robin, ids } = startChatService();
  const { id } = present(service.chat.messages({ thread: ids.sourdough }).at(-1)?.attachments[0]);
  const { revision } = await robin.media.document(ids.sourdough, id);
  // Every tick names the revision read at first. Repeating "r1" gets its earlier result, although
  // the document has moved on by one, but "r2" is a new request on an outdated revision and meets
  // a 409.
  const tick = (request_id: string) =>
    robin.media.document(ids.sourdough, id, { line: 4, checked: true, revision, request_id });

  expect(await tick("r1")).toEqual({
    markdown: expect.stringContaining("- [x] Mix"),
    revision: revision + 1,
  });
  expect((await tick("r1")).revision).toBe(revision + 1);
  await expect(tick("r2")).rejects.toMatchObject({ status: 409 });
});

test("a poll takes votes until it is closed, and says why it didn’t", async () => {
  const { service, robin, ids, people } = startChatService();
  const blocks = (await robin.messages.page(ids.bookClub, { limit: 9 })).messages.flatMap(
    (message) => message.blocks,
  );
  const { id } = present(
    readPoll(blocks.find((block) => block.type === "toolResult")?.content, service.address),
  );

  // Robin's vote is the third, and taking it back leaves two.
  expect(await robin.polls.vote(id, ["option-1"])).toMatchObject({
    ballot: ["option-1"],
    poll: { voterCount: 3 },
  });
  expect(await robin.polls.retract(id)).toMatchObject({ ballot: [], poll: { voterCount: 2 } });
  await expect(robin.polls.close(id)).rejects.toMatchObject({ reason: "failed" });
  await expect(clientsOf(service, people.noor).polls.view(id)).rejects.toMatchObject({ reason: "notMember" });
  // The vote is counted but its answer is lost, and the call still has to end with the right
  // ballot instead of a failure. The same goes for Priya's close below.
  service.faults.next("PUT api/v1/polls/:poll/ballot", { lose: "answer" });
  expect(await robin.polls.vote(id, ["option-1"])).toMatchObject({ ballot: ["option-1"] });
  // With a signal that is already aborted, the call rejects with the abort's own reason and
  // doesn't wrap it.
  await expect(robin.polls.view(id, AbortSignal.abort("gone"))).rejects.toBe("gone");
  service.faults.next("POST api/v1/polls/:poll/close", { lose: "answer" });
  await clientsOf(service, people.priya).polls.close(id);
  await expect(robin.polls.retract(id)).rejects.toMatchObject({ reason: "closed" });
});

test("an e-mail is approved as edited, and a purchase only with a passkey", async () => {
  const { service, robin, ids } = startChatService();
  const request = (tool_use_id: string) =>
    service.chat.post({ thread: "main", blocks: [{ type: "tool_result", tool_use_id, phase: "succeeded" }] });
  const [mail] = [request("mail"), request("buy")];
  const withoutPasskeys = createApprovalsApi(robin.api);

  // The saved draft is overridden by the subject given to prepare. Prepare only returns the
  // function that approves, and nothing is approved until that is called.
  await withoutPasskeys.saveEmail(ids.main, "mail", { subject: "Draft" });
  const approveMail = await withoutPasskeys.prepare(ids.main, "mail", { email: { subject: "Final" } });
  expect(await approveMail()).toBe("approved");
  expect((await robin.messages.message(ids.main, mail.id))?.blocks).toMatchObject([
    { content: { email: { subject: "Final" } }, decision: { outcome: "approved" } },
  ]);
  // The missing passkeys already show in prepare, before there is anything to call.
  await expect(withoutPasskeys.prepare(ids.main, "buy", { purchase: true })).rejects.toThrow(
    "Passkeys unavailable",
  );

  const device = createPasskeyDevice();
  const added: unknown[] = [];
  const ask = async (step: string, body: object) =>
    (await robin.api.send({
      method: "POST",
      path: `api/v1/auth/passkey/register/${step}`,
      body,
      response: z.looseObject({}),
    })) as never;
  // Plays the browser's part with a device in memory. Adding takes two steps, since the credential
  // has to be made from the options that the service has just handed out. The list is the same
  // array that add extends, so a later call sees the new passkey.
  const approvals = createApprovalsApi(robin.api, {
    list: async () => added,
    add: async () => {
      const credential = device.register(await ask("options", {}));
      added.push(await ask("verify", { credential, name: "Vesk" }));
    },
    assert: async (options) => device.sign(options as never),
  });
  // The first round finds no passkey and has to add one. The second finds it and must not add
  // another, so one remains at the end.
  for (const _ of ["first", "again"]) {
    const buy = await approvals.prepare(ids.main, "buy", { purchase: true });
    expect(await buy()).toBe("purchasing");
  }
  expect(added).toHaveLength(1);
});

test("a referral opens its chat, and a phone call is cancelled", async () => {
  const { service, robin, ids, people } = startChatService();
  const { id } = service.chat.post({
    thread: "main",
    blocks: [
      { type: "referral_chat_action", referral_id: people.noor, display_name: "Noor", state: "available" },
    ],
    phone_call: { id: "call", state: "ringing" },
  });
  // Cancelled before the chat is opened, so that the message returned below shows both changes at
  // once.
  await robin.messages.cancelPhoneCall("call");
  const { message, thread } = await robin.messages.openReferralChat(ids.main, id);
  expect(message).toMatchObject({
    phoneCall: { state: "cancelled" },
    blocks: [{ state: "created", threadId: present(thread).id }],
  });
});
