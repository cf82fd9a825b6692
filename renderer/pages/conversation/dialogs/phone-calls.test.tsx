/*
 * Checks in a browser that the sheet keeps to the phone call that was opened. Two cards open their
 * calls through `PhoneCallCardContext`, while the test swaps the messages of an observable
 * conversation beneath them.
 */
import { use } from "react";
import { expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import type { PhoneCallRecord } from "@/renderer/chat/model/call-records";
import { renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { PhoneCallCardContext } from "@/renderer/transcript/notices/phone-call-cards";
import { PhoneCalls } from "./phone-calls";

/**
 * The id doubles as the title, so the text of the sheet tells which call it shows.
 */
const callAbout = (title: string) =>
  ({ id: title, title, state: "completed", lines: [] }) as unknown as PhoneCallRecord;

function Card({ messageId }: Readonly<{ messageId: string }>) {
  const cards = use(PhoneCallCardContext);
  return (
    <button type="button" onClick={() => cards?.open(messageId, callAbout(messageId))}>
      {messageId}
    </button>
  );
}

test("a call shows also while the chat doesn't have it, and never as the one before", async () => {
  // Only "Table" has a message here. "Dentist" is opened later without one.
  const conversation = createObservableValue({
    messages: [{ id: "Table", phoneCall: callAbout("Table") }],
    sends: [],
  });
  const parts = { session: { account: { profileId: "me" } }, conversation };
  await renderScreen(
    <PhoneCalls {...({ parts, access: {}, composer: {} } as unknown as Parameters<typeof PhoneCalls>[0])}>
      <Card messageId="Table" />
      <Card messageId="Dentist" />
    </PhoneCalls>,
  );
  const sheet = page.getByRole("dialog");
  await page.getByRole("button", { name: "Table" }).click();
  await expect.element(sheet).toHaveTextContent("Table");
  // The message goes while its sheet is open. The last known call still has the id of the opened
  // one, so it stays.
  conversation.set({ messages: [], sends: [] });
  await expect.element(sheet).toHaveTextContent("Table");
  await userEvent.keyboard("{Escape}");
  await expect.element(sheet).not.toBeInTheDocument();
  // The last call found in the chat is still "Table". Its id differs from "Dentist", so the record
  // given to `open` has to show instead.
  await page.getByRole("button", { name: "Dentist" }).click();
  await expect.element(sheet).toHaveTextContent("Dentist");

  // It goes on among what the chat shows once the person has read its old messages.
  const later = { ...callAbout("Dentist"), title: "Dentist at nine" };
  const history = { status: "open", messages: [] };
  // The id stays "Dentist" and only the title changes, so the chat's record now replaces the one
  // given on opening.
  conversation.set({ history, messages: [{ id: "Dentist", phoneCall: later }], sends: [] } as never);
  await expect.element(sheet).toHaveTextContent("Dentist at nine");
});
