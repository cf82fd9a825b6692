/*
 * Renders notices and call lines in a real browser and checks their whole text, their reactions
 * and where the focus goes. The helper `notice` turns one message into a row through the same
 * samples as other rows, so the text is tested from the message on. The call tests build their
 * rows by hand and lay the fields of each case over a call that has ended.
 */
import "@/renderer/design/foundation/tokens/tokens.css";
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import type { GroupCallRecord } from "@/renderer/chat/model/call-records";
import { AGENT_ID_PREFIX } from "@/renderer/chat/model/members";
import type { Message } from "@/renderer/chat/model/message";
import {
  sampleMessage,
  sampleMessageId,
  sampleRows,
  VIEWER_ID,
} from "@/renderer/transcript/rows/testing/sample-messages";
import type { SystemNoticeRow } from "@/renderer/transcript/rows/transcript-row";
import { ThreadPeopleContext } from "@/renderer/transcript/senders/thread-people";
import type { TranscriptActions } from "@/renderer/transcript/transcript-actions";
import { ExpandedCallsContext } from "@/renderer/transcript/transcript-contexts";
import { CallTranscriptToggle, GroupCallLine } from "./call-rows";
import { NoticeRow } from "./notice-row";

const ann = { id: "ann", username: "ann", displayName: "Ann Then" };
/**
 * The same person under two names: the notice carries “Ann Then”, the members have “Ann Now”. A
 * test that finds “Ann Now” proves that the current name wins.
 */
const members = new Map([["ann", { ...ann, displayName: "Ann Now" }]]);
const people = { viewerId: VIEWER_ID, members, isGroup: true, resolvesMentions: false };
const joined = { notice: { kind: "joined", user: ann } } as const;

function notice(fields: Partial<Message>, actions: TranscriptActions = {}) {
  // The fields come last, so that a case can replace the empty blocks. The notice is the second
  // row made from this one message.
  const rows = sampleRows({ messages: [sampleMessage(1, { role: "system", blocks: [], ...fields })] });
  return (
    <ThreadPeopleContext value={people}>
      <NoticeRow row={rows[1] as SystemNoticeRow} actions={actions} />
    </ThreadPeopleContext>
  );
}

// The cases cover a member, a person known only from the notice, nobody named at all, the viewer
// as the actor, and a rename whose own text is kept. No actions are given, so no wave button adds
// its words to the text.
test.for<[string, Partial<Message>]>([
  ["Ann Now joined", joined],
  ["Bo was removed", { userId: VIEWER_ID, notice: { kind: "removed", user: { id: "bo", username: "Bo" } } }],
  ["Someone was removed", { userId: "ann", notice: { kind: "removed" } }],
  ["You changed the theme", { userId: VIEWER_ID, notice: { kind: "theme_changed" } }],
  ["Ann Now renamed the chat", { userId: "ann", notice: { kind: "renamed" } }],
  [
    "Ann named it Trip",
    { notice: { kind: "renamed", user: ann }, blocks: [{ type: "text", text: "Ann named it Trip" }] },
  ],
])("says “%s”", async ([text, fields]) => {
  const { container } = await render(notice(fields));
  expect(container.textContent).toBe(text);
});

test("a person waves at a newcomer once, and keeps the focus", async () => {
  const onReact = vi.fn();
  const { rerender } = await render(notice(joined, { onReact }));
  const wave = page.getByRole("button", { name: "Wave", exact: true });
  // The mock doesn't store the reaction. The button stays until the test renders the row again
  // with it.
  await wave.click();
  expect(onReact).toHaveBeenCalledExactlyOnceWith(sampleMessageId(1), "👋");

  await rerender(notice({ ...joined, reactions: [{ userId: VIEWER_ID, reaction: "👋" }] }, { onReact }));
  await expect.element(wave).not.toBeInTheDocument();
  // The button that had the focus is gone by now. The row has it only because the wave moved it
  // there first.
  await expect.element(page.getByRole("article")).toHaveFocus();
});

test("the keyboard reaches the reactions that suit a notice, and all the others", async () => {
  const onReact = vi.fn();
  await render(notice(joined, { onReact }));
  const row = page.getByRole("article");
  // The row has a `tabIndex` of -1, so the test focuses it by script.
  row.element().focus();
  await userEvent.keyboard("{Enter}");
  await page.getByRole("menu").getByText("🥳").click();
  expect(onReact).toHaveBeenCalledExactlyOnceWith(sampleMessageId(1), "🥳");

  await expect.element(page.getByRole("menu")).not.toBeInTheDocument();
  // The row isn't focused again by hand: this key works only if closing the menu gave the focus
  // back.
  await userEvent.keyboard("{Enter}");
  await page.getByRole("menuitem", { name: "More reactions" }).click();
  const picker = page.getByRole("dialog", { name: "Add reaction" });
  await expect.element(page.getByRole("menu")).not.toBeInTheDocument();
  // The row takes the focus back only if it is inside a dialog when the picker closes. Escape must
  // therefore wait until the focus has arrived there.
  await expect.poll(() => picker.element().contains(document.activeElement)).toBe(true);
  await userEvent.keyboard("{Escape}");
  await expect.element(row).toHaveFocus();
});

// The first case has pending notes and both times, yet shows neither, because the call isn't over.
// A missed call shows no length either. In the last two the viewer calls Ann and Bo: if both
// missed it there is no length, if only Bo did there is one.
test.for<[string, Partial<GroupCallRecord>, boolean]>([
  ["Call started · Started by Ann", { event: "started", state: "active", notesState: "pending" }, false],
  ["Connecting… · Started by Ann", { event: "started", state: "starting" }, false],
  ["Call ended · Started by Ann · 5 min · Preparing notes…", { notesState: "pending" }, false],
  ["Missed call · Started by Ann", {}, true],
  ["Call ended · Started by Ann", { callerId: VIEWER_ID, missedBy: ["ann", "bo"] }, false],
  ["Call ended · Started by Ann · 5 min", { callerId: VIEWER_ID, missedBy: ["bo"] }, false],
])("a call reads “%s”", async ([text, fields, missed]) => {
  // 300,000 ms are the 5 minutes that the texts name.
  const span = { startedAt: new Date(0), endedAt: new Date(300_000) };
  const call = { id: "c", state: "ended", event: "ended", startedByName: "Ann", ...span, ...fields };
  // One participant is an agent, which no case lists in `missedBy`. If agents counted, the call
  // that Ann and Bo both missed would show “5 min”.
  const { container } = await render(
    <ThreadPeopleContext
      value={{ ...people, participantIds: [VIEWER_ID, "ann", "bo", `${AGENT_ID_PREFIX}1`] }}
    >
      <GroupCallLine row={{ kind: "groupCall", key: "k", messageId: "m", call, missed }} />
    </ThreadPeopleContext>,
  );
  expect(container.textContent).toBe(text);
});

test("a call's transcript opens at its toggle", async () => {
  const toggle = vi.fn();
  // Both callbacks are the same mock, so a call of `expand` besides `toggle` would fail the test
  // as well.
  await render(
    <ExpandedCallsContext value={{ toggle, expand: toggle }}>
      <CallTranscriptToggle
        row={{
          kind: "callTranscript",
          key: "k",
          callId: "c",
          lineIds: ["a", "b"],
          lineTexts: ["", ""],
          expanded: false,
        }}
      />
    </ExpandedCallsContext>,
  );
  // The row has no `minutes`, so the name goes straight from the title to the number of lines.
  await page.getByRole("button", { name: "Call transcript · 2 lines", expanded: false }).click();
  expect(toggle).toHaveBeenCalledExactlyOnceWith("c");
});
