/*
 * Drives the whole conversation in a real browser page, against a sample Messages whose answers
 * each test can replace. A small window component plays the parent: it switches chats, leaves them
 * and opens a found message. Tests that need a send to stay under way hold its answer back and
 * settle it later, so they can act in between. The assertions look at both sides, what the person
 * sees and what Messages was asked to do.
 */
import { useState } from "react";
import { beforeEach, expect, onTestFinished, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import type { MessagesMessage, MessagesResult } from "@/packages/desktop-contract/messages";
import type { WindowAttention } from "@/packages/desktop-contract/window";
import { createUnfinished } from "@/renderer/chat/outbox/unfinished";
import { accessibilityFaults, renderScreen } from "@/renderer/design/composites/testing/render-screen";
import type { MessagesInbox } from "@/renderer/messages-inbox/messages-inbox";
import {
  createSampleMessages,
  type SampleChat,
  sampleChat,
  sampleMessage,
  startInbox,
} from "@/renderer/messages-inbox/testing/sample-messages";
import { followWindowAttention } from "@/renderer/platform/page-attention";
import { screenIsWatched } from "@/renderer/platform/watched-screen";
import { MessagesConversation } from "./messages-conversation";

const field = page.getByRole("textbox", { name: "Message" });
const button = (name: string) => page.getByRole("button", { name, exact: true });
const transcript = page.getByRole("log");

/**
 * One store for all tests in the file.
 */
const draftParts = createUnfinished(undefined, new AbortController().signal);

// Keeps what one test has stored from reaching the next.
beforeEach(() => localStorage.clear());

type WindowProps = Readonly<{ inbox: MessagesInbox; chatIds: readonly string[]; onOpenLatest(): void }>;

/** Goes from chat to chat, and from the newest messages to the twentieth. */
function Window({ inbox, chatIds, onOpenLatest }: WindowProps) {
  const [chatId, setChatId] = useState<string>();
  const [messageId, setMessageId] = useState<string>();
  // Does what the real parent has to do when asked for the newest messages: it drops the message
  // id, so the conversation loses its anchor.
  const openLatest = () => {
    onOpenLatest();
    setMessageId(undefined);
  };
  return (
    <>
      {chatIds.map((id) => (
        <button key={id} type="button" onClick={() => setChatId(id)}>
          Open {id}
        </button>
      ))}
      <button type="button" onClick={() => setChatId(undefined)}>
        Leave
      </button>
      <button type="button" onClick={() => setMessageId("guid-20")}>
        Find
      </button>
      <div style={{ display: "grid", blockSize: 420, background: "var(--color-surface)" }}>
        {chatId && (
          <MessagesConversation
            key={chatId}
            {...{ inbox, chatId, messageId }}
            sendKey="Enter"
            draftParts={draftParts}
            onResolved={setChatId}
            onOpenLatest={openLatest}
          />
        )}
      </div>
    </>
  );
}

/**
 * Renders only once the inbox is ready, so that tests don't race its first load. The inbox is
 * ended when the test finishes, even if it fails.
 */
async function showChats(...chats: SampleChat[]) {
  const messages = createSampleMessages(chats);
  const { inbox, disk, end } = startInbox(messages);
  onTestFinished(end);
  await expect.poll(() => inbox.getSnapshot().status).toBe("ready");
  const onOpenLatest = vi.fn();
  const chatIds = chats.map((chat) => chat.local_id);
  await renderScreen(<Window {...{ inbox, chatIds, onOpenLatest }} />);
  return { inbox, disk, messages, onOpenLatest };
}

/** Messages that holds every send back until it is told how that ends. */
function holdSends(messages: ReturnType<typeof createSampleMessages>) {
  const answers: ((answer: MessagesResult) => void)[] = [];
  // Answering undefined leaves a request to the sample's usual answer, so reads go on working
  // while sends hang.
  messages.answer = ({ op }) =>
    op === "inbox_send" ? new Promise((resolve) => answers.push(resolve)) : undefined;
  return async (status: "sent" | "not_sent" | "unknown") => {
    // Settles the oldest send that is still waiting. It may have to wait for one, since a queued
    // message is sent only after the one before it has ended.
    const answer = await vi.waitUntil(() => answers.shift(), 30_000);
    answer({ access: "allowed", status });
  };
}

/** Sends from the first chat, and is elsewhere before Messages has answered. */
async function leaveDuringSend(text: string, way: "Leave" | "Open 2") {
  const { messages, inbox } = await showChats(sampleChat(1), sampleChat(2));
  const settle = holdSends(messages);
  await button("Open 1").click();
  await field.fill(text);
  await userEvent.keyboard("{Enter}");
  // Leaving any earlier could unmount the composer before the inbox has taken the send.
  await expect.poll(() => inbox.isSending("1")).toBe(true);
  await button(way).click();
  return { messages, inbox, settle };
}

test("what may have gone out isn't sent again until the person writes it anew", async () => {
  const { messages } = await showChats(sampleChat(1));
  const settle = holdSends(messages);
  await button("Open 1").click();
  await field.fill("Hi");
  await userEvent.keyboard("{Enter}");
  await expect.element(field).toHaveValue("");
  // Unknown is neither success nor failure: the text comes back, but the same text can't simply be
  // sent again.
  await settle("unknown");
  await expect.element(page.getByRole("alert")).toHaveTextContent("This may have been sent already.");
  // A message that comes back is put into the field with a line break after it.
  await expect.element(field).toHaveValue("Hi\n");
  await expect.element(button("Send")).toBeDisabled();
  expect(await accessibilityFaults()).toEqual([]);

  // The changed draft no longer matches the attempt in doubt, so sending is possible again.
  await userEvent.keyboard(" there");
  await expect.element(button("Send")).toBeEnabled();
  // Emptying the field and writing the same words anew counts as a decision to send them, so the
  // second "Hi" goes out.
  await field.fill("");
  await field.fill("Hi");
  await userEvent.keyboard("{Enter}");
  await settle("sent");
  await expect.element(field).toHaveValue("");
  expect(messages.asked("inbox_send")).toHaveLength(2);
});

test("a text looks in the chat as whoever gets it sees it, and one that Messages won’t take says so", async () => {
  const { messages } = await showChats(sampleChat(1));
  await button("Open 1").click();
  const input = field.element() as HTMLTextAreaElement;
  input.focus();
  const clipboardData = new DataTransfer();
  // Markup that would read differently once sent: the heading and paragraph become plain lines,
  // the hash and asterisks stay as typed, and the link keeps its words but loses its address.
  clipboardData.setData(
    "text/html",
    `<h2># 2*3*4</h2><p>1) <a href="https://a.example/b">here</a>, www.a.example</p>`,
  );
  input.dispatchEvent(new ClipboardEvent("paste", { clipboardData, bubbles: true, cancelable: true }));
  await userEvent.keyboard("{Enter}");
  const text = "# 2*3*4\n\n1) here, www.a.example";
  await expect.poll(() => messages.asked("inbox_send")).toMatchObject([{ text }]);
  const shown = transcript.getByText("2*3*4");
  await expect.poll(() => shown.element().textContent).toBe(text);
  await expect
    .element(shown.getByRole("link", { name: "www.a.example" }))
    .toHaveAttribute("href", "http://www.a.example");

  // The paste is 4,001 characters, one over the limit. The first Enter is held back, Backspace
  // brings it to 4,000, and the second Enter sends it, which makes two sends in this test.
  clipboardData.clearData();
  clipboardData.setData("text/html", `<p>${"a".repeat(4001)}</p>`);
  input.dispatchEvent(new ClipboardEvent("paste", { clipboardData, bubbles: true, cancelable: true }));
  const notice = page.getByRole("alert");
  await expect.element(notice).toHaveTextContent("That’s too long. Use up to 4,000 characters.");
  await userEvent.keyboard("{Enter}{Backspace}{Enter}");
  await expect.poll(() => messages.asked("inbox_send")).toHaveLength(2);
  await expect.element(notice).not.toBeInTheDocument();
});

test("what a full disk held back can be sent as soon as there is space", async () => {
  const { disk, messages } = await showChats(sampleChat(1));
  await button("Open 1").click();
  disk.isFull = true;
  await field.fill("Hi");
  await expect.element(page.getByRole("alert")).toHaveTextContent("Check that there’s free space");
  // The send is tried but doesn't reach Messages while the disk is full, so the text returns and
  // nothing was asked.
  await button("Send").click();
  await expect.element(field).toHaveValue("Hi\n");
  expect(messages.asked("inbox_send")).toEqual([]);
  // Nothing tells the composer that there is space again; the next try finds out.
  disk.isFull = false;
  await button("Send").click();
  await expect.element(field).toHaveValue("");
  await expect.element(page.getByRole("alert")).not.toBeInTheDocument();
  expect(messages.asked("inbox_send")).toMatchObject([{ text: "Hi" }]);
});

test("who leaves during a send finds the message in the field, and it goes from there once it is sent", async () => {
  const { messages, inbox, settle } = await leaveDuringSend("Hi", "Leave");
  await button("Open 1").click();
  // There is no line break this time: the new composer reads the stored draft and isn't handed a
  // returned message.
  await expect.element(field).toHaveValue("Hi");
  await expect.element(button("Send")).toBeDisabled();
  // Enter sends nothing here, as the send of the earlier composer is still under way. Once that
  // ends well, only its own text is taken out, and what was typed after it stays.
  await userEvent.keyboard("{Enter}You there?");
  await settle("sent");
  await expect.element(field).toHaveValue("You there?");
  expect(inbox.draft("1").text).toBe("You there?");
  expect(messages.asked("inbox_send")).toHaveLength(1);
});

test.each([
  ["which one", false, "On my way"],
  ["not what it said, while others see the screen", true, ""],
])(
  "who has gone to another chat hears there that a message wasn't sent, and %s",
  async (_, isWatched, words) => {
    // The screen state is shared by the whole page, so it is set back when the test ends.
    screenIsWatched.set(isWatched);
    onTestFinished(() => screenIsWatched.set(false));
    const { inbox, settle } = await leaveDuringSend("On my way", "Open 2");
    await expect.element(field).toHaveValue("");
    await settle("not_sent");
    const toast = page.getByRole("alert");
    await expect.element(toast).toBeVisible();
    // The words follow the notice directly in the text content. Comparing the whole string also
    // proves that they are missing when the screen is watched.
    expect(toast.element().textContent).toBe(`The Messages app didn’t send this. Try again.${words}`);
    await expect.element(field).toHaveValue("");
    // The unsent message waits in the draft of its own chat, while the field of the open chat
    // stays empty.
    expect(inbox.draft("1").text).toBe("On my way");
  },
);

test("messages in a row show at once, go out one after the other, and return to the field if one fails", async () => {
  const chat = sampleChat(1);
  const { messages } = await showChats(chat);
  const settle = holdSends(messages);
  const shown = (text: string) => transcript.getByText(text, { exact: true });
  await button("Open 1").click();
  // No send has been answered at this point, so what appears here comes from the shown sends and
  // not from the history.
  for (const text of ["One", "Two", "Three"]) {
    await field.fill(text);
    await userEvent.keyboard("{Enter}");
    await expect.element(shown(text)).toBeInViewport();
  }
  // Kept to check below that the same element remains once Messages lists the real message.
  const row = shown("One").element();
  const at = new Date().toISOString();
  // Messages now has "One" under an id of its own, before its send is settled.
  chat.messages.push(sampleMessage(2, { from_me: true, text: "One", at }));
  await settle("sent");
  // Messages lists it only later.
  await settle("sent");
  // The third request goes out only now that the first two have ended.
  await expect.poll(() => messages.asked("inbox_send")).toHaveLength(3);
  await expect.element(shown("Two")).toBeVisible();
  await settle("unknown");
  await expect.element(field).toHaveValue("Three\n");
  await expect.element(shown("Three")).not.toBeInTheDocument();
  expect(messages.asked("inbox_send")).toMatchObject([{ text: "One" }, { text: "Two" }, { text: "Three" }]);
  // The listed message took over the row that was already there, so the element wasn't replaced
  // and "One" isn't shown twice.
  expect(shown("One").elements()).toEqual([row]);
  // Messages hasn't listed "Two", so its shown send still has to stand for it, exactly once.
  expect(shown("Two").elements()).toHaveLength(1);
});

test("a message is called slow only when Messages still has it under way by then", async () => {
  const now = Date.now();
  // Only Date.now stands still; the timers run on in real time.
  const clock = vi.spyOn(Date, "now").mockReturnValue(now);
  onTestFinished(() => clock.mockRestore());
  // At 3,900 ms old, both messages are 100 ms short of being called slow.
  const at = new Date(now - 3900).toISOString();
  const [gone, stuck] = [2, 3].map((id) => sampleMessage(id, { from_me: true, delivery: "pending", at }));
  const chat = sampleChat(1, { messages: [gone, stuck] as MessagesMessage[] });
  const { messages } = await showChats(chat);
  // Once two reads have been asked for, the clock moves to the slow limit and one of the messages
  // turns out to be sent. The label may then appear for the other one alone.
  messages.answer = ({ op }) => {
    if (op === "inbox_read" && messages.asked(op).length === 2) {
      clock.mockReturnValue(now + 100);
      chat.messages[0] = { ...(gone as MessagesMessage), delivery: "sent" };
    }
    return undefined;
  };
  await button("Open 1").click();
  await expect.element(transcript.getByText("Sending…")).toBeVisible();
  expect(transcript.getByText("Sending…").elements()).toHaveLength(1);
});

test("a found message opens among its neighbours, and a send leads back to the newest", async () => {
  const all = Array.from({ length: 120 }, (_, index) => sampleMessage(index + 1));
  const { messages, onOpenLatest } = await showChats(sampleChat(1, { messages: all }));
  // Answers reads around or after a message with pages of 50, and leaves the others to the sample.
  messages.answer = (request) => {
    if (request.op !== "inbox_read" || !(request.around_id ?? request.after_id)) return undefined;
    const { latest: _, messages: __, local_id: ___, ...chat } = messages.chats[0] as SampleChat;
    // A read around a message begins after "guid-1", so start is 1 and the page holds messages 2
    // to 51, the twentieth among them. A read after "guid-51" starts at 51 and gives 52 to 101,
    // and the next one gives 102 to 120 with nothing more to come.
    const start = all.findIndex(({ id }) => id === (request.after_id ?? "guid-1")) + 1;
    // Pages are answered newest first.
    const page = all.slice(start, start + 50).reverse();
    return { access: "allowed", local: true, chat, messages: page, more: start + 50 < all.length };
  };
  // The message is chosen before the chat opens, so the first read is already around it.
  await button("Find").click();
  await button("Open 1").click();
  await expect.element(transcript.getByText("Message 20", { exact: true })).toBeInViewport();
  await field.fill("Found it");
  await userEvent.keyboard("{Enter}");
  // Message 120 wasn't in the page around the twentieth, so seeing it shows that the newest
  // messages were opened.
  await expect.element(transcript.getByText("Message 120", { exact: true })).toBeInViewport();
  expect(onOpenLatest).toHaveBeenCalledOnce();
});

test("whoever wrote a message is named, also when the chat doesn't list them", async () => {
  // Ann is listed in the chat, Bo is known only from his message, and the third message has no
  // sender at all.
  const messages = ["Ann Reed", "Bo Lind", null].map((name, index) =>
    sampleMessage(index + 1, { sender: name === null ? null : { handle: `${index}@example.com`, name } }),
  );
  const participants = [{ handle: "0@example.com", name: "Ann Reed" }];
  await showChats(sampleChat(1, { group: true, participants, messages }));
  await button("Open 1").click();
  for (const name of ["Ann", "Bo", "Someone"])
    await expect.element(transcript.getByRole("article", { name: new RegExp(`^${name},`) })).toBeVisible();
});

test("an archived chat is restored from where its composer stood, and a failed read is tried again", async () => {
  // Otherwise the chat would soon be read again by itself.
  const refresh = vi.spyOn(window, "setInterval").mockReturnValue(0 as never);
  onTestFinished(() => refresh.mockRestore());
  const { messages, inbox } = await showChats(sampleChat(1));
  // Archived before it is opened, so the notice with the restore button stands where the field
  // would be.
  inbox.setArchived("1", true);
  messages.answer = ({ op }) => (op === "inbox_read" ? Promise.reject(new Error("busy")) : undefined);
  await button("Open 1").click();
  await expect
    .element(page.getByRole("alert"))
    .toHaveTextContent("The latest from the Messages app couldn’t be loaded.");
  messages.answer = () => undefined;
  await button("Try again").click();
  await expect.element(transcript).toHaveTextContent("Message 1");
  await button("Restore chat").click();
  await expect.element(field).toBeVisible();
  expect(inbox.archives.getSnapshot()).toEqual([]);
});

test("a chat that is only passed, with a notification of another, isn’t read", async () => {
  // Replaced by the real listener as soon as the page subscribes, which lets the test play the
  // window's focus.
  let attend = (_attention: WindowAttention) => {};
  const away = { shown: true, focused: false, locked: false, untouched: false };
  followWindowAttention({
    getWindowAttention: async () => away,
    onWindowAttentionChanged(listener) {
      attend = listener;
      return () => {};
    },
    isScreenLocked: async () => false,
    onScreenLockChanged: () => () => {},
  });
  // Leaves the window focused for the tests that follow, since the attention is shared by the
  // page.
  onTestFinished(() => attend({ ...away, focused: true }));
  const { inbox } = await showChats(sampleChat(1, { unread: 2 }));
  const unread = () => inbox.getSnapshot().notificationChats[0]?.unread;
  await button("Open 1").click();
  await expect.element(transcript).toHaveTextContent("Message 1");
  // Focus comes and goes at once, as when the window is merely passed, and the chat has to stay
  // unread.
  for (const focused of [true, false]) attend({ ...away, focused });
  expect(unread()).toBe(2);
  attend({ ...away, focused: true });
  await expect.poll(unread).toBe(0);
});
