import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import type { Message } from "@/renderer/chat/model/message";
import type { PinnedMessage } from "@/renderer/chat/model/thread";
import { ToastProvider } from "@/renderer/design/foundation/notices/toast-provider";
import { DocumentOpenerContext } from "@/renderer/transcript/documents/document-contexts";
import { attachment, showMedia } from "@/renderer/transcript/media/testing/sample-media";
import { PinnedMessageList } from "./pinned-message-list";

const POLL = {
  question: "Which day?",
  options: ["Mon", "Tue", "Wed", "Thu", "Fri"].map((text) => ({ id: text, text })),
  results: [{ optionId: "Tue", count: 2, voterIds: [] }],
  voterCount: 3,
  isClosed: true,
  isRestricted: false,
};

const pin = (id: string, fields: Partial<PinnedMessage> = {}): PinnedMessage => ({
  id,
  messageId: `message of ${id}`,
  cardId: "text:0",
  ...fields,
});

test("a pinned poll shows three options, and the shares once everybody may know them", async () => {
  const pins = [
    pin("closed", { poll: POLL }),
    pin("secret", { poll: { ...POLL, isRestricted: true, question: "Who pays?" } }),
    pin("unused", { poll: { ...POLL, results: undefined, voterCount: 0, question: "Where?" } }),
    pin("open", { poll: { ...POLL, isClosed: false, question: "When?" } }),
  ];
  await showMedia(
    <ToastProvider>
      <PinnedMessageList pins={pins} getMessage={vi.fn()} onShowMessage={vi.fn()} />
    </ToastProvider>,
  );
  const cards = page.getByRole("button");
  await expect.element(cards.nth(0)).toHaveTextContent("Which day?Mon0%Tue67%Wed0%Poll closed · +2 more");
  await expect.element(cards.nth(1)).toHaveTextContent("Who pays?MonTueWedPoll closed · +2 more");
  await expect.element(cards.nth(2)).toHaveTextContent("Where?Mon0%Tue0%Wed0%Poll closed · +2 more");
  await expect.element(cards.nth(3)).toHaveTextContent("When?MonTueWed3 people voted · +2 more");
});

test("a pinned document opens, and leads to its message when that no longer has it", async () => {
  const file = attachment("list", { document: { title: "List" } as never });
  const document = { title: "List", tags: [] };
  const pins = [
    pin("kept", { cardId: "attachment:list", document }),
    pin("lost", { cardId: "attachment:old", document: { ...document, title: "Old list" } }),
    pin("unread", { cardId: "attachment:list", document: { ...document, title: "Unread" } }),
  ];
  const getMessage = vi.fn(async (id: string) => {
    if (id.endsWith("unread")) throw new Error("No network");
    return { attachments: [file] } as unknown as Message;
  });
  const onShowMessage = vi.fn();
  const open = vi.fn();
  await showMedia(
    <ToastProvider>
      <DocumentOpenerContext value={open}>
        <PinnedMessageList {...{ pins, getMessage, onShowMessage }} />
      </DocumentOpenerContext>
    </ToastProvider>,
  );
  await page.getByRole("button", { name: "List", exact: true }).click();
  await expect.poll(() => open).toHaveBeenCalledExactlyOnceWith(file);
  await page.getByRole("button", { name: "Old list" }).click();
  await expect.poll(() => onShowMessage).toHaveBeenCalledExactlyOnceWith("message of lost");
  await page.getByRole("button", { name: "Unread" }).click();
  await expect.element(page.getByText("That didn’t work. Try again.")).toBeVisible();
});
