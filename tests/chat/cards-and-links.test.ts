import { isDeepStrictEqual } from "node:util";
import { describe, expect, it, vi } from "vitest";
import { type ActionApproval, ActionChangedError } from "@/renderer/chat/api/approvals-api";
import type { ChatEngineNeeds } from "@/renderer/chat/chat-engine";
import { createPasskeyDevice } from "@/stand-ins/service/testing/passkey-device";
import { createChatDevice, failureOf, pass } from "./chat-device";

/**
 * The tests add the last step of the path, `/email` or `/approve`, to choose which request is
 * disturbed.
 */
const REQUEST = "POST api/v1/threads/:thread/action-requests/:tool";

describe("an approval", () => {
  /** The stream says nothing, so whatever shows was read after the answer. */
  async function withRequest(overrides?: Partial<ChatEngineNeeds>) {
    const device = createChatDevice();
    const thread = device.threads.main;
    const content = { text: "A backpack" };
    const blocks = [{ type: "tool_result", tool_use_id: "tool-1", phase: "running", content }];
    const { id: messageId } = device.chat.post({ thread, blocks });
    const screen = await (await device.openWindow(overrides)).show(thread);
    // Comes after the chat is shown, so that opening it isn't disturbed.
    device.service.events.disturb({ kind: "drop", count: 99 });
    // Takes a new snapshot at each call; the request is the last message's first block.
    const result = () => screen.now().messages.at(-1)?.blocks[0];
    // What the person had read when approving. `isStill` compares by value, so a card with the
    // same content in a new object still counts as unchanged.
    const read = { messageId, isStill: (latest: unknown) => isDeepStrictEqual(latest, content) };
    const approve = (approval: ActionApproval = {}) =>
      screen.conversation.approveAction("tool-1", approval, read);
    return { ...device, ...screen, messageId, result, approve };
  }

  it("waits for the edit before it, and each shows in the card", async () => {
    const { conversation, service, messageId, result, approve } = await withRequest();
    service.faults.next(`${REQUEST}/email`, { delayMs: 100 });
    // Neither the edit nor the approval is awaited before time moves on, so both are under way
    // together and the approval has to queue behind the delayed edit.
    conversation.saveActionEmail("tool-1", { subject: "Edited" }, messageId);
    const approving = approve();
    await pass(100);
    expect(await approving).toBe("approved");
    expect(result()).toMatchObject({
      content: { email: { subject: "Edited" } },
      decision: { outcome: "approved" },
    });
  });

  it("of a purchase is signed with a passkey, which is added first when there is none", async () => {
    const device = createPasskeyDevice();
    const passkeys = {
      // An empty list is what makes the approval add a passkey first. The device registers with
      // the service, so the later signature comes from a key the service knows.
      list: async () => [],
      add: vi.fn(async () => {
        // `service` is assigned further down, which works because `add` runs only once the
        // approval is under way.
        const { ready } = service.accounts;
        const options = service.passkeys.creationOptions("test", ready);
        await service.passkeys.register("test", ready, device.register(options as never), "Test");
      }),
      assert: vi.fn(async (options: unknown) => device.sign(options as never)),
    };
    const { approve, service, result } = await withRequest({ passkeys });
    expect(await approve({ purchase: true })).toBe("purchasing");
    await pass();
    expect(passkeys.add).toHaveBeenCalledBefore(passkeys.assert);
    expect(result()).toMatchObject({ decision: { outcome: "purchasing" } });
  });

  it("that fails holds back none after it", async () => {
    const { approve } = await withRequest();
    // No passkeys are passed in here, so the purchase fails before the plain approval is tried.
    // Approvals wait for those before them, and this failure must not block the queue.
    const purchase = await failureOf(approve({ purchase: true }));
    expect(purchase).toMatchObject({ message: "Passkeys unavailable" });
    expect(await approve()).toBe("approved");
  });

  // Each row gives a fault, the text both answers must contain, and how many decisions the service
  // ends up holding. With a lost answer that is one decision, and the page must find out about it
  // without approving again.
  it.each([
    ["was done, though the answer is lost", { lose: "answer" }, "approved", 1],
    ["never arrived", { lose: "request" }, "network", 0],
    ["the service gave up on", { refuse: { status: 500 } }, "500", 0],
    ["was refused", { refuse: { status: 409 } }, "409", 0],
  ] as const)(
    "that %s is neither given twice nor said to be what it isn't",
    async (_, fault, outcome, done) => {
      // What isn't clear is measured by the page's own clock.
      vi.spyOn(performance, "now").mockImplementation(() => Date.now());
      const { approve, service, chat, threads } = await withRequest();
      service.faults.next(`${REQUEST}/approve`, fault);
      // Both are given in the same turn and must share one request. `catch(String)` turns a
      // failure into text at once, so that a result like "approved" and an error naming 409 can be
      // compared in the same way.
      const answers = [approve(), approve()].map((answer) => answer.catch(String));
      await pass(15_000);
      for (const answer of answers) expect(await answer).toContain(outcome);
      expect(service.requests.filter(({ path }) => path.endsWith("/approve"))).toHaveLength(1);
      // Asks the service itself, so the answers are checked against what was really decided.
      const decided = chat.messages({ thread: threads.main }).at(-1)?.blocks[0]?.decision;
      expect(decided ? 1 : 0).toBe(done);
    },
  );

  it("is for what was read, also when that changes while a passkey is asked for", async () => {
    const rewrite = () => chat.rewriteCard({ thread: threads.main, content: { text: "A suitcase" } });
    // The one listed entry means no passkey is added. The card is rewritten inside `assert`, after
    // the person has read it but before any approval is sent.
    const passkeys = { list: async () => [1], add: vi.fn(), assert: async () => void rewrite() };
    const { approve, chat, threads, service, result } = await withRequest({ passkeys });
    expect(await failureOf(approve({ purchase: true }))).toBeInstanceOf(ActionChangedError);
    // The change must be noticed before sending, so the service sees no approval at all.
    expect(service.requests.filter(({ path }) => path.endsWith("/approve"))).toEqual([]);
    await pass();
    expect(result()).toMatchObject({ content: { text: "A suitcase" } });
  });
});

/** The stream says nothing, so whatever is listed came with an answer. */
async function withSilentStream() {
  const device = createChatDevice();
  const window = await device.openWindow();
  device.service.events.disturb({ kind: "drop", count: 999 });
  // Searches the current snapshot, and finds nothing for an undefined id.
  const listed = (id?: string) => window.threads.getSnapshot().threads.find((thread) => thread.id === id);
  return { ...device, window, store: window.threads, listed };
}

it.each([
  ["lists the friend's chat", true, "created"],
  ["leads nowhere when the friend is gone", false, "unavailable"],
])("a referral %s", async (_, isThere, state) => {
  const { chat, threads, people, window, listed } = await withSilentStream();
  const referral_id = isThere ? people.noor : "nobody";
  const blocks = [{ type: "referral_chat_action", referral_id, display_name: "Noor", state: "available" }];
  const { id } = chat.post({ thread: threads.main, blocks });
  const { conversation, now } = await window.show(threads.main);
  const threadId = await conversation.openReferralChat(id);
  // The card changes along with the result: "available" becomes "created" when the chat opens, and
  // "unavailable" when there is nobody to open it with.
  expect(now().messages.at(-1)?.blocks).toMatchObject([{ state }]);
  // A referral that leads nowhere gives no thread id, so that case compares the id itself with
  // undefined.
  expect(isThere ? listed(threadId)?.participantIds : threadId).toEqual(
    isThere ? [people.robin, people.noor] : undefined,
  );
});

it("inviting a contact brings their archived chat back, or offers a text message, or is rejected", async () => {
  const { chat, service, threads, people, store, listed } = await withSilentStream();
  chat.setPreferences({ thread: threads.maya, is_archived: true, is_muted: true });
  const number = service.accounts.byId(people.maya)?.phone_number ?? "";
  expect(await store.inviteContact(number, "request-1")).toEqual({ kind: "opened", threadId: threads.maya });
  // Inviting undoes the archiving but leaves the chat muted.
  expect(listed(threads.maya)).toMatchObject({ isArchived: false, isMuted: true });
  expect(await store.inviteContact("+15550109999", "request-2")).toMatchObject({
    kind: "pending",
    sms: { recipients: ["+15550109999"] },
  });
  // A number that can't be used is an ordinary result here, not a thrown error.
  expect(await store.inviteContact("nonsense", "request-3")).toMatchObject({ kind: "rejected" });
});

it("a group's link lists it for a member or on joining, never on a mere look, and ends with the group", async () => {
  const { chat, store, listed } = await withSilentStream();
  const thread = chat.createThread({ by: "maya", kind: "group", title: "Choir", people: ["robin"] });
  // The token is the last part of the link's path.
  const token = (await store.groupLink(thread, {})).url.split("/").at(-1) ?? "";
  expect(await store.previewGroupLink(token)).toMatchObject({ preview: { isMember: true } });
  // The group was made after the stream fell silent, so it was the preview or the link's own
  // answer that listed it.
  expect(listed(thread)?.title).toBe("Choir");

  await store.leave(thread);
  expect(await store.previewGroupLink(token)).toMatchObject({ preview: { isMember: false } });
  // A preview by someone who has left must not bring the group back into the list; joining does.
  expect(listed(thread)).toBeUndefined();
  expect(await store.joinGroupLink(token)).toEqual({ kind: "joined", threadId: thread });
  expect(listed(thread)?.title).toBe("Choir");

  chat.deleteThread({ thread });
  // The methods are called apart from `store`, so they must work without it as `this`.
  for (const ask of [store.previewGroupLink, store.joinGroupLink])
    expect(await ask(token)).toEqual({ kind: "unavailable" });
});
