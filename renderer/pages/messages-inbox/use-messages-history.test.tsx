/*
 * Runs the history hook in a browser page over a sample chat of 140 messages. It loads all three
 * pages, then changes the chat twice and refreshes, checking both the shown messages and the
 * cursors that were asked for.
 */
import { expect, onTestFinished, test } from "vitest";
import { page } from "vitest/browser";
import type { MessagesMessage } from "@/packages/desktop-contract/messages";
import { renderScreen } from "@/renderer/design/composites/testing/render-screen";
import type { MessagesInbox } from "@/renderer/messages-inbox/messages-inbox";
import {
  createSampleMessages,
  sampleChat,
  sampleMessage,
  startInbox,
} from "@/renderer/messages-inbox/testing/sample-messages";
import { useMessagesHistory } from "./use-messages-history";

/**
 * Prints the ids in order as one string, so that a single comparison covers content, order and
 * duplicates.
 */
function History({ inbox }: Readonly<{ inbox: MessagesInbox }>) {
  const { messages, paging, refresh } = useMessagesHistory(inbox, "1", undefined, () => {});
  return (
    <>
      <output>{messages.map(({ local_id }) => local_id).join(" ")}</output>
      <button type="button" onClick={() => void paging.onLoadOlder()}>
        Older
      </button>
      <button type="button" onClick={() => void refresh()}>
        Refresh
      </button>
    </>
  );
}

test("only the newest page is read again, unless more has come than it holds", async () => {
  const between = (first: number, last: number) =>
    Array.from({ length: last - first + 1 }, (_, index) => sampleMessage(first + index));
  const chat = sampleChat(1, { messages: between(1, 140) });
  const messages = createSampleMessages([chat]);
  const { inbox, end } = startInbox(messages);
  onTestFinished(end);
  await expect.poll(() => inbox.getSnapshot().status).toBe("ready");
  await renderScreen(<History inbox={inbox} />);
  const press = (name: string) => page.getByRole("button", { name }).click();
  const expectShown = (shown: readonly MessagesMessage[]) =>
    expect
      .poll(() => document.querySelector("output")?.textContent)
      .toBe(shown.map((each) => each.local_id).join(" "));
  // Taking the requests out empties the log, so a call tells just what was read since the one
  // before.
  const cursors = () =>
    messages.requests.splice(0).flatMap((each) => (each.op === "inbox_read" ? [each.before_id] : []));

  // A page holds 50 messages: 91 to 140, then 41 to 90, then the 40 that are left.
  await expectShown(between(91, 140));
  await press("Older");
  await expectShown(between(41, 140));
  await press("Older");
  await expectShown(between(1, 140));
  cursors();

  // One has gone from the Messages app, and two have come.
  chat.messages.splice(134, 1);
  chat.messages.push(...between(141, 142));
  await press("Refresh");
  await expectShown(chat.messages);
  // A null cursor stands for the newest page. The set allows for more than one such read, as the
  // interval may add its own to the button's.
  expect(new Set(cursors())).toEqual(new Set([null]));

  // These 58 are more than a page of 50, so the new page no longer meets the held one. The older
  // cursors change with it, and the three pages are read anew: the last 150 messages.
  chat.messages.push(...between(143, 200));
  await press("Refresh");
  await expectShown(chat.messages.slice(-150));
});
