/*
 * Runs `createMessages` together with the real code review, against a native side that returns
 * whatever `answer` holds as JSON. Most tests follow a verification code from the request, through
 * the question to the person, to what the page receives. The others cover the inbox and failed
 * answers. `account` is read through a function, so assigning it in the middle of a test acts as a
 * new sign-in or a sign-out.
 */
import { randomUUID } from "node:crypto";
import { beforeEach, expect, test, vi } from "vitest";
import type { AuthSnapshot } from "@/packages/desktop-contract/shared-records";
import { createMessageCodeReview } from "./message-code-review";
import { createMessages } from "./messages";

/**
 * The random generation makes each call a different sign-in, although the identity stays the same.
 */
const signIn = (): AuthSnapshot => ({
  kind: "authenticated",
  binding: { identity: { uid: "ada", projectId: "vesk", tenantId: null }, generation: randomUUID() },
});

let account: AuthSnapshot;
let answer: unknown;
const native = {
  messagesAccess: () => JSON.stringify({ access: "allowed" }),
  messagesCall: vi.fn(async (_request: string) => JSON.stringify(answer)),
};
const changed = vi.fn();
let review: ReturnType<typeof createMessageCodeReview>;
let messages: ReturnType<typeof createMessages>;

beforeEach(() => {
  // Lets a test pass the 110 seconds without an answer at once.
  vi.useFakeTimers();
  account = signIn();
  changed.mockClear();
  review = createMessageCodeReview(changed);
  messages = createMessages(native, () => account, review.confirm);
  return () => vi.useRealTimers();
});

/**
 * The page learns that access is allowed, but not why it gets no code.
 */
const WITHHELD = { access: "allowed", code: null };
const code = { id: "7", text: "Your code is 123456", sender: "+15550100", at: "2026-05-01T10:00:00Z" };
/**
 * An explicit null doesn't trigger the default, so it stands for a request without a thread.
 */
const askForCode = (threadId: string | null = "thread") =>
  messages.call({ op: "code", since: code.at, message_id: null, host: "bank.example" }, threadId);

/** Asks for a code, up to the moment at which the person sees the question. */
async function reachReview() {
  answer = { access: "allowed", code };
  const result = askForCode();
  // The question appears only after the native side has answered, which takes a few asynchronous
  // steps.
  await expect.poll(() => review.get()).not.toBeNull();
  // The pending `result` has to travel inside an object. Returned by itself, it would make this
  // function wait for the person's answer.
  return { result, id: review.get()?.id ?? "" };
}

test("a code goes out for the web site that the person approved", async () => {
  const { result, id } = await reachReview();
  const { text, sender, at } = code;
  expect(review.get()).toEqual({ id, threadId: "thread", host: "bank.example", sender, at, text });
  expect(changed).toHaveBeenCalledTimes(1);

  // An answer with an unknown id is ignored, so the question stays.
  review.answer(randomUUID(), true);
  // While one question waits, a second request is turned down at once and doesn't replace it.
  expect(await askForCode()).toEqual(WITHHELD);
  expect(review.get()?.id).toBe(id);

  review.answer(id, true);
  expect(await result).toEqual({ access: "allowed", approved_host: "bank.example", code });
  // `changed` ran once when the question appeared and once when it was settled.
  expect([review.get(), changed.mock.calls.length]).toEqual([null, 2]);
});

test.each<[name: string, act: (id: string) => void]>([
  ["the person refuses", (id) => review.answer(id, false)],
  ["nobody answers", () => vi.advanceTimersByTime(110_000)],
  ["the page is gone", () => messages.cancel()],
  [
    "another account signs in",
    () => {
      account = signIn();
      messages.follow();
    },
  ],
  [
    "the account ends just as the person approves",
    (id) => {
      account = { kind: "signed-out" };
      // The review itself settles with a yes here. The code still stays, because the account no
      // longer matches once the answer is in.
      review.answer(id, true);
    },
  ],
])("a code stays here when %s", async (_name, act) => {
  const { result, id } = await reachReview();
  act(id);
  // In each case the question is already settled, so this late yes finds nothing to approve.
  review.answer(id, true);
  expect(await result).toEqual(WITHHELD);
  expect(review.get()).toBeNull();
  // The next one is asked about again.
  account = signIn();
  // Reaching a new question shows that the settled one no longer blocks the review.
  await reachReview();
});

test("a page that is gone before Messages answers leaves no question behind", async () => {
  answer = { access: "allowed", code };
  const result = askForCode();
  // The native call is still under way, so the cancellation has to be noticed before a question is
  // put.
  messages.cancel();
  expect(await result).toEqual(WITHHELD);
  expect(await askForCode(null)).toEqual(WITHHELD);
  answer = { access: "denied" };
  expect(await askForCode()).toEqual(answer);
  expect(changed).not.toHaveBeenCalled();
});

test("the inbox gets addresses for its files, and nothing once its account has ended", async () => {
  const files = [
    { name: "Note.caf", type: "audio/x-caf", id: "5" },
    { name: "Lost.png", type: "image/png" },
  ];
  const message = { id: "m", at: code.at, from_me: false, sender: null, text: "", truncated: false };
  answer = {
    access: "allowed",
    local: true,
    chat: null,
    messages: [{ ...message, attachments: files }],
    more: false,
  };
  const read = () => messages.call({ op: "inbox_read", chat_id: "3", before: null, before_id: null }, null);
  // The token stays the same during a sign-in, so this address equals the one that the inbox
  // answer will carry.
  const url = messages.media.addressOf("3", "5");
  expect(await read()).toMatchObject({
    messages: [{ attachments: [{ type: "audio/mp4", url, download_url: `${url}?original=1` }, files[1]] }],
  });

  // The read starts under one sign-in and ends under another, so its result must not come through.
  const late = read();
  account = signIn();
  expect(await late).toEqual({ access: "denied" });
  account = { kind: "signed-out" };
  native.messagesCall.mockClear();
  expect(await read()).toEqual({ access: "denied" });
  // Without a sign-in, Messages isn't even asked.
  expect(native.messagesCall).not.toHaveBeenCalled();
});

test("a refusal tells its reason, and an answer that the contract doesn't know fails", async () => {
  const list = () => messages.call({ op: "chats", limit: 5 }, null);
  answer = { failed: "The store is locked." };
  await expect(list()).rejects.toThrow("Messages did not answer: The store is locked.");
  answer = { access: "allowed", chats: [{ id: "c", path: "/private" }] };
  await expect(list()).rejects.toThrow();
});
