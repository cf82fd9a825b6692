/*
 * Tries the key for ringing calls in a real browser, on a small window with a text field and two
 * chats that both ring at first. The tests follow the focus: from the field to a call's button,
 * back again after the call has ended, and away from the row after joining. The last one has no
 * buttons, so the key must open the chat instead.
 */
import { type MouseEvent, useState } from "react";
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { answerOf, callButton } from "@/renderer/calls/buttons-in-reach";
import type { IncomingCallLines } from "@/renderer/calls/hooks/incoming-call-lines";
import { useRingingCallKey } from "./use-ringing-call-key";

const CHATS = ["maya", "theo"];
const CALL = { isDirect: true, line: "Incoming call" };

type Props = Readonly<{ onOpenThread?(threadId: string): void; isListed?: boolean; joins?: boolean }>;

/** Each button ends its call's ringing, and `joins` it. The focus then goes to the chat's row, as in the list. */
function Window({ onOpenThread = () => {}, isListed = true, joins = false }: Props) {
  // A map keeps the order of insertion, so "maya" is the first ringing call and the one that the
  // key leads to.
  const [calls, setCalls] = useState<IncomingCallLines>(new Map(CHATS.map((chat) => [chat, CALL])));
  const [joined, setJoined] = useState<string>();
  useRingingCallKey(calls, joined, onOpenThread);
  const end = (chat: string) => (event: MouseEvent<HTMLElement>) => {
    // Must come before the state changes: the button is about to vanish, and the hook later looks
    // for the focus on this row.
    event.currentTarget.closest("a")?.focus();
    setCalls(new Map([...calls].filter(([each]) => each !== chat)));
    if (joins) setJoined(chat);
  };
  return (
    <>
      <input />
      {CHATS.map((chat) => (
        <a key={chat} href="#chat" data-thread-id={chat}>
          {isListed && calls.has(chat) && (
            <button type="button" {...callButton(answerOf(chat))} onClick={end(chat)}>
              {chat}
            </button>
          )}
        </a>
      ))}
    </>
  );
}

test("F6 leads from a field to the call that rings, and back once that has ended, though another rings", async () => {
  const onOpenThread = vi.fn();
  await render(<Window onOpenThread={onOpenThread} />);
  await page.getByRole("textbox").click();
  await userEvent.keyboard("Hel{F6}");
  await expect.element(page.getByRole("button", { name: "maya" })).toHaveFocus();
  // In the first round F6 is pressed with maya's button already focused. The hook must not take
  // that button for the place to return to, or the focus wouldn't reach the field. The second
  // round does the same for theo, who still rings.
  for (const keys of ["{F6}{Enter}", "{F6}{Enter}"]) {
    await userEvent.keyboard(keys);
    await expect.element(page.getByRole("textbox")).toHaveFocus();
  }
  // No call rings any more, so the key does nothing and "lo" lands behind "Hel".
  await userEvent.keyboard("{F6}lo");
  await expect.element(page.getByRole("textbox")).toHaveValue("Hello");
  expect(onOpenThread).not.toHaveBeenCalled();
});

test("whoever joins leaves the focus to the call’s screen", async () => {
  await render(<Window joins />);
  await page.getByRole("textbox").click();
  await userEvent.keyboard("{F6}{Enter}");
  // Joining forgets the field and blurs the row, which leaves the focus on the body.
  await expect.poll(() => document.activeElement).toBe(document.body);
});

test("F6 opens the chat that rings where its button is out of sight", async () => {
  const onOpenThread = vi.fn();
  await render(<Window onOpenThread={onOpenThread} isListed={false} />);
  await userEvent.keyboard("{F6}");
  // With two calls ringing, only the first one's chat opens, and only once.
  expect(onOpenThread).toHaveBeenCalledExactlyOnceWith("maya");
});
