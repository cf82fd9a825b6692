import { useState } from "react";
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { answerOf, callButton } from "@/renderer/calls/buttons-in-reach";
import { EMPTY_CALL_LINES } from "@/renderer/calls/hooks/incoming-call-lines";
import { useRingingCallKey } from "./use-ringing-call-key";

const RINGING = new Map([["maya", { isDirect: true, line: "Incoming call" }]]);

type Props = Readonly<{ onOpenThread(threadId: string): void; isListed?: boolean }>;

function Window({ onOpenThread, isListed = true }: Props) {
  const [calls, setCalls] = useState<typeof RINGING | typeof EMPTY_CALL_LINES>(RINGING);
  useRingingCallKey(calls, onOpenThread);
  return (
    <>
      <input />
      {isListed && calls.size > 0 && (
        <button type="button" {...callButton(answerOf("maya"))} onClick={() => setCalls(EMPTY_CALL_LINES)}>
          Join
        </button>
      )}
    </>
  );
}

test("F6 leads from a field to the call that rings, and back once that has ended", async () => {
  const onOpenThread = vi.fn();
  await render(<Window onOpenThread={onOpenThread} />);
  await page.getByRole("textbox").click();
  await userEvent.keyboard("Hel{F6}");
  await expect.element(page.getByRole("button")).toHaveFocus();
  await userEvent.keyboard("{F6}{Enter}");
  await expect.element(page.getByRole("textbox")).toHaveFocus();
  await userEvent.keyboard("{F6}lo");
  await expect.element(page.getByRole("textbox")).toHaveValue("Hello");
  expect(onOpenThread).not.toHaveBeenCalled();
});

test("F6 opens the chat that rings where its button is out of sight", async () => {
  const onOpenThread = vi.fn();
  await render(<Window onOpenThread={onOpenThread} isListed={false} />);
  await userEvent.keyboard("{F6}");
  expect(onOpenThread).toHaveBeenCalledExactlyOnceWith("maya");
});
