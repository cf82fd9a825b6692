/*
 * Runs the chat list in a browser against a sample inbox of Messages chats and checks archiving,
 * showing more, failed deliveries and search. `showList` starts the inbox, waits until it is ready
 * and renders `Sidebar` around it; the tests then act on the page, or on the inbox and its sample
 * data, and look at the rows. The search field and the list share one query, which `Sidebar`
 * keeps.
 */
import { useState } from "react";
import { beforeEach, expect, onTestFinished, test, vi } from "vitest";
import { page } from "vitest/browser";
import type { AccountSession } from "@/renderer/account/account-session";
import { renderScreen } from "@/renderer/design/composites/testing/render-screen";
import type { MessagesInbox } from "@/renderer/messages-inbox/messages-inbox";
import {
  createSampleMessages,
  sampleChat,
  sampleMessage,
  startInbox,
} from "@/renderer/messages-inbox/testing/sample-messages";
import { ChatList } from "@/renderer/pages/chat-list/chat-list";
import { useMessagesSection } from "@/renderer/pages/chat-list/data/use-messages-section";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { sampleList, sampleStore, sampleThread } from "@/renderer/threads/testing/sample-threads";

/**
 * One ordinary chat beside the Messages ones, with a last message years back.
 */
const LIST = sampleList([sampleThread("Trip", { lastMessageAt: new Date(2020, 1) })]);
const row = (name: string) => page.getByRole("link", { name });
const nothing = async () => {};

// What one test leaves in the browser's storage must not reach the next.
beforeEach(() => localStorage.clear());

type SidebarProps = Readonly<{ inbox: MessagesInbox; onArchived(): undefined }>;

function Sidebar({ inbox, onArchived }: SidebarProps) {
  const [query, setQuery] = useState("");
  // Made once, in state: a new observable at each render would give the section a new device every
  // time a letter is typed.
  const [device] = useState(() => createObservableValue({ messagesInbox: inbox }));
  // The section is handed a session with nothing in it but the device, hence the cast.
  const session = { device } as unknown as AccountSession;
  return (
    <ChatList.Provider
      list={LIST}
      store={sampleStore(LIST)}
      messages={useMessagesSection(session, query, true)}
      query={query}
      participants={new Map()}
      currentUserId="me"
      Link={({ threadId, messageId, ...link }) => <a {...link} href={`#${threadId}/${messageId ?? ""}`} />}
      onRetry={nothing}
      onRowVisible={nothing}
      onMarkRead={nothing}
      onMarkUnread={nothing}
      onChangePreferences={nothing}
      onArchived={onArchived}
    >
      <input aria-label="Search" value={query} onChange={({ target }) => setQuery(target.value)} />
      <ChatList.MessagesStatus density="full" />
      <div style={{ display: "flex", flexDirection: "column", blockSize: 900 }}>
        <ChatList.Items density="full" />
      </div>
    </ChatList.Provider>
  );
}

async function showList(count: number) {
  // Numbered downwards, so `showList(3)` gives the chats 3, 2, 1 and the highest number comes
  // first.
  const chats = Array.from({ length: count }, (_, index) => sampleChat(count - index));
  const messages = createSampleMessages(chats);
  const { inbox, end, setAccess } = startInbox(messages);
  onTestFinished(end);
  // Rendering waits for this, so the tests start from a loaded inbox and not from its loading
  // state.
  await expect.poll(() => inbox.getSnapshot().status).toBe("ready");
  const onArchived = vi.fn();
  await renderScreen(<Sidebar {...{ inbox, onArchived }} />);
  return { inbox, messages, setAccess, onArchived };
}

/**
 * Picks an item from the row's context menu, which a right-click opens.
 */
async function choose(name: string, item: string) {
  await row(name).click({ button: "right" });
  await page.getByRole("menuitem", { name: item }).click();
}

test("a pinned Messages chat is archived, and comes back pinned", async () => {
  const { inbox, onArchived } = await showList(2);
  await choose("Person 1", "Pin");
  // Pinning has moved chat 1 ahead of chat 2, which was first before.
  await expect.poll(() => inbox.getSnapshot().chats[0]).toMatchObject({ id: "1", isPinned: true });
  await choose("Person 1", "Archive");
  await expect.element(row("Person 1")).not.toBeInTheDocument();
  // The list's id for the chat, with its prefix, and not the inbox's plain "1".
  expect(onArchived).toHaveBeenCalledWith("messages-1");
  await page.getByRole("button", { name: "Undo" }).click();
  await expect.element(row("Person 1")).toBeVisible();
  // Undo restores the pin and the place at the top, not just the row.
  expect(inbox.getSnapshot().chats[0]).toMatchObject({ id: "1", isPinned: true });
});

test("more chats show on request, and what keeps Messages away is said", async () => {
  const { setAccess } = await showList(12);
  // Twelve chats run from 12 down to 3 in the first ten rows. Person 2 would be the eleventh and
  // comes with the button, which then has nothing left to offer.
  await expect.element(row("Person 3")).toBeInTheDocument();
  await page.getByRole("button", { name: "More from Messages" }).click();
  await expect.element(row("Person 2")).toBeInTheDocument();
  await expect.element(page.getByRole("button", { name: "More from Messages" })).not.toBeInTheDocument();
  // Losing access takes the rows away as well, so no old chats stand beside the notice.
  setAccess("denied");
  await expect.element(page.getByText("Connect Messages in the settings")).toBeVisible();
  await expect.element(row("Person 12")).not.toBeInTheDocument();
});

test("a message that Messages couldn't deliver after all is marked in the list", async () => {
  const { inbox, messages } = await showList(2);
  // Changes the newest message in the sample data and has the inbox read it again. Index 0 is chat
  // 2, the first of the two.
  const become = async (delivery: "failed" | "sent") => {
    const latest = sampleMessage(9, { from_me: true, delivery, text: "On my way" });
    messages.chats[0] = sampleChat(2, { latest });
    await inbox.refresh();
  };
  await become("failed");
  // The label and the text are separate elements, so no space stands between them in the text
  // content.
  await expect.element(row("Person 2")).toHaveTextContent("Not deliveredOn my way");
  await become("sent");
  await expect.element(row("Person 2")).not.toHaveTextContent("Not delivered");
});

test("a search asks once for what was typed, and finds people and messages there", async () => {
  const { inbox, messages } = await showList(3);
  await page.getByLabelText("Search").click();
  // All in one go: on a busy machine, a pause between two letters would rightly start a search.
  for (const letter of "Message 2") document.execCommand("insertText", false, letter);
  await expect.element(row("Message 2")).toHaveAttribute("href", "#messages-2/guid-2");
  // The array must match in length too: one search for the whole query, none for its beginnings.
  expect(messages.asked("inbox_search")).toMatchObject([{ query: "Message 2" }]);
  // Chat 2 has the hit, so archiving it turns the result into a notice that some are out of sight.
  inbox.setArchived("2", true);
  await expect.element(page.getByText("Some results are in chats that aren’t listed here")).toBeVisible();
  // Digits find a person's row here, though they are not in the name shown.
  await page.getByLabelText("Search").fill("1003");
  await expect.element(row("Person 3")).toBeVisible();
});
