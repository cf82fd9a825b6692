/*
 * Checks in a real browser what becomes of words and files that the composer can't simply keep: a
 * waiting prompt, another window's draft, an unsaved edit, a draft set aside, or the text of a
 * composer that has gone. Tests of the two alert hooks go through showNotice, which renders them
 * over a stub conversation made of observable values, with "Mine" in the field. A test arranges
 * the set-aside store first, renders, and then clicks or changes those values. What it expects is
 * read from the field, the alerts and the store.
 */
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { render } from "vitest-browser-react";
import type { Conversation } from "@/renderer/chat/conversation/conversation";
import type { ConversationSnapshot } from "@/renderer/chat/conversation/conversation-snapshot";
import type { ConversationStatus } from "@/renderer/chat/conversation/timeline";
import { EMPTY_DRAFT, type OutgoingSend } from "@/renderer/chat/model/draft";
import type { Message } from "@/renderer/chat/model/message";
import type { DraftStatus } from "@/renderer/chat/outbox/drafts";
import { createUnfinished } from "@/renderer/chat/outbox/unfinished";
import { ComposerParts } from "@/renderer/composer/composer-parts";
import { createSetAside, type SetAside } from "@/renderer/composer/set-aside";
import { TestComposer } from "@/renderer/composer/testing/test-composer";
import { ToastProvider } from "@/renderer/design/foundation/notices/toast-provider";
import { PrefillReplacePrompt } from "@/renderer/pages/conversation/dialogs/prefill-replace-prompt";
import {
  ComposerPrefillContext,
  createComposerPrefill,
} from "@/renderer/pages/window-context/panes/composer-prefill";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { LeftDraft } from "./left-draft";
import { useDraftAlert } from "./use-draft-alert";
import { useSetAsideAlert } from "./use-set-aside-alert";

const field = page.getByRole("textbox", { name: "Message" });
const button = (name: string) => page.getByRole("button", { name, exact: true });
/**
 * Each call makes a store of its own, so nothing that one test sets aside turns up in another.
 */
const anyUnfinished = () => createUnfinished(undefined, new AbortController().signal);
const anySetAside = () => createSetAside(anyUnfinished(), "chat");

// Each row holds the draft, the button to press, the text left in the field and the text set
// aside. An empty draft has nothing to lose, so the prompt goes in without a question. Otherwise
// the text that isn't chosen is set aside.
test.each([
  ["", undefined, "A prompt", undefined],
  ["Mine", "Replace", "A prompt", "Mine"],
  ["Mine", "Keep my draft", "Mine", "A prompt"],
])("a waiting text meets the draft “%s” (%s), and is used up", async (draft, answer, left, aside) => {
  const unfinished = anyUnfinished();
  const prefill = createComposerPrefill(unfinished);
  const setAside = createSetAside(unfinished, "chat");
  // Put there before the render, so the prompt is already waiting when the composer appears.
  prefill.put("chat", "A prompt");
  await render(
    <ComposerPrefillContext value={prefill}>
      <TestComposer text={draft} setAside={setAside}>
        <PrefillReplacePrompt threadId="chat" showsComposer setAside={setAside} />
      </TestComposer>
    </ComposerPrefillContext>,
  );
  if (answer) await button(answer).click();
  await expect.element(field).toHaveValue(left);
  // The prompt must be gone from the prefill after either answer, or it would be offered again.
  expect([prefill.waitingFor("chat"), setAside.first()?.text]).toEqual([undefined, aside]);
});

// Each row holds the button, the field's text, the draft status afterwards and what was set aside.
// Only "Not now" leaves the conflict open, and only "Replace" sets the viewer's own text aside.
test.each([
  ["Replace", "Theirs", "saved", "Mine"],
  ["Keep my draft", "Mine", "saved", undefined],
  ["Not now", "Mine", "conflict", undefined],
])("another window's draft: %s", async (answer, left, state, aside) => {
  const other = { ...EMPTY_DRAFT, text: "Theirs" };
  const status = createObservableValue<DraftStatus>({ state: "conflict", other });
  const setAside = anySetAside();
  await showNotice({ status, setAside });

  await button("Choose").click();
  await expect.element(page.getByRole("dialog")).toHaveTextContent("Theirs");
  await button(answer).click();
  await expect.element(field).toHaveValue(left);
  expect([status.getSnapshot().state, setAside.first()?.text]).toEqual([state, aside]);
});

test("where nothing can be stored, one notice tells why a message can't be sent", async () => {
  const status = createObservableValue<DraftStatus>({ state: "failing" });
  const onSend = () => Promise.reject(new Error("The disk is full"));
  await showNotice({ status, setAside: anySetAside(), onSend });
  await button("Send").click();
  await expect.element(field).toHaveValue("Mine\n");
  const alerts = page.getByRole("alert");
  await expect.element(alerts).toHaveTextContent(/can’t be sent either\. Check that there’s free space/);
  // With the storage trouble over, its notice must give way to the plain one about the failed
  // send. Comparing the whole list proves that exactly one alert is left.
  status.set({ state: "saved" });
  await expect
    .poll(() => alerts.elements().map((alert) => alert.textContent))
    .toEqual(["Something went wrong. Try again."]);
});

const OLD: Partial<Message> = { blocks: [{ type: "text", text: "Old" }] };

// Each row holds what the message is like, the text expected in the field, and whether the edit is
// still kept. A deadline of new Date(0) lies in 1970, so it has passed whatever the clock says.
// Text that can't be an edit any more goes in front of the draft with a blank line between, as in
// "New", then "Mine".
test.each<[string, Partial<Message>, string, isEdit: boolean]>([
  ["goes on as an edit", OLD, "New", true],
  [
    "joins the draft when it is too late for an edit",
    { ...OLD, editableUntil: new Date(0) },
    "New\n\nMine",
    false,
  ],
  ["joins the draft when its message is deleted", { deletedAt: new Date() }, "New\n\nMine", false],
])("the new text of a message %s", async (_, message, text, isEdit) => {
  const setAside = anySetAside();
  const edited = { messageId: "m1", text: "Old", editableUntil: message.editableUntil };
  setAside.keepEdit(edited, "New");
  // A field that could still save it would show it, and offer nothing.
  if (message.editableUntil) setAside.noteOpen(edited);
  await showNotice({ setAside, message });
  await button("Restore text").click();
  await expect.element(field).toHaveValue(text);
  await expect.element(button("Restore text")).not.toBeInTheDocument();
  // Text restored as an edit stays in the store while it is being edited. Text that joined the
  // draft has been taken out.
  expect(setAside.first() !== undefined).toBe(isEdit);
});

test("nobody hears that a text wasn't saved before its chat was read", async () => {
  const setAside = anySetAside();
  setAside.keepEdit({ messageId: "m1", text: "Old" }, "New");
  const { read } = await showNotice({
    setAside,
    message: { blocks: [{ type: "text", text: "Old" }] },
    isRestored: true,
  });
  // Reads the page once, without retrying, since here the absence of an alert is the point.
  expect(page.getByRole("alert").elements()).toEqual([]);
  // Only the status changes, from restored to live. The messages are the same, so it is the status
  // that held the alert back.
  read();
  await expect.element(page.getByRole("alert")).toHaveTextContent("Your edit wasn’t saved.");
});

test("each draft that was set aside is deleted by itself, can be had back, and gives its files back after that", async () => {
  const setAside = anySetAside();
  // The message below already reads what this edit wanted, and the checks expect only the two
  // drafts to be announced.
  setAside.keepEdit({ messageId: "m1", text: "Old" }, "Saved after all");
  setAside.add({ ...EMPTY_DRAFT, text: "An older one" });
  const file = { id: "a", filename: "list.txt", mimeType: "text/plain", sizeBytes: 4 };
  // Added last and announced first. Having no text, it is named by its file.
  setAside.add({ ...EMPTY_DRAFT, attachments: [file] });
  const message = { blocks: [{ type: "text" as const, text: "Saved after all" }] };
  const { discardAttachment } = await showNotice({ setAside, message });
  const alert = page.getByRole("alert");
  await expect.element(alert).toHaveTextContent("Set aside: “list.txt”");
  await button("Delete").click();
  await expect.element(alert).toHaveTextContent("Set aside: “An older one”");
  await expect.element(page.getByText("Deleted list.txt")).toBeVisible();
  // While the deletion can be undone the file has to stay, or Undo would bring back a draft
  // without it.
  expect(discardAttachment).not.toHaveBeenCalled();
  await button("Undo").click();
  await expect.element(alert).toHaveTextContent("Set aside: “list.txt”");
  await expect.poll(() => discardAttachment.mock.calls).toEqual([["a"]]);
});

// Each row holds the sends under way, the alert expected and the field's text. A send that already
// carries "New" leaves nothing to tell. One that still says "Old" can be edited, and with no send
// at all the text can only join the draft.
test.each<[string, Partial<OutgoingSend>[], shown: string | undefined, text: string]>([
  ["waits with its message", [{ text: "New" }], undefined, "Mine"],
  ["goes on as an edit of a message on its way", [{ text: "Old" }], "Your edit wasn’t saved.", "New"],
  ["joins the draft when its message was given up", [], "Your edit wasn’t saved.", "New\n\nMine"],
])("the new text of a message that never arrived %s", async (_, sends, shown, text) => {
  const setAside = anySetAside();
  // The message goes by its client id, and the stub's only message is m1, so nothing but a send
  // can match it.
  setAside.keepEdit({ messageId: "c", clientId: "c", text: "Old" }, "New");
  await showNotice({ setAside, sends: sends.map((send) => ({ clientId: "c", ...send })) });
  expect(
    page
      .getByRole("alert")
      .elements()
      .map((alert) => alert.textContent),
  ).toEqual(shown ? [expect.stringContaining(shown)] : []);
  if (shown) await button("Restore text").click();
  await expect.element(field).toHaveValue(text);
});

test("what stood in a composer that has gone can be copied", async () => {
  const write = vi.spyOn(navigator.clipboard, "writeText").mockResolvedValue();
  // Long and with a blank line in it, so the notice can only show a shortened, one-line form,
  // while the copy must be the whole text with its line breaks.
  const text = `Dear Maya,\n\n${"I meant to say this earlier. ".repeat(5)}`;
  await render(
    <ToastProvider>
      <TestComposer text={text}>
        <LeftDraft />
      </TestComposer>
    </ToastProvider>,
  );
  await expect.element(page.getByText("Set aside: “Dear Maya, I meant")).toBeVisible();
  await button("Copy").click();
  expect(write.mock.calls).toEqual([[text]]);
});

type Shown = Readonly<{
  setAside: SetAside;
  status?: ReturnType<typeof createObservableValue<DraftStatus>>;
  message?: Partial<Message>;
  sends?: readonly Partial<OutgoingSend>[];
  isRestored?: boolean;
  onSend?(): Promise<void>;
}>;

function DraftNotice({
  conversation,
  setAside,
}: Readonly<{
  /**
   * Must satisfy both hooks, so a new need in either one fails type checking here.
   */
  conversation: Parameters<typeof useDraftAlert>[0] & Parameters<typeof useSetAsideAlert>[0];
  setAside: SetAside;
}>) {
  const { alert, dialog } = useDraftAlert(conversation);
  // The draft's own alert comes before a text set aside, the same order as in the dock.
  const waiting = useSetAsideAlert(conversation, setAside);
  return (
    <>
      <ComposerParts.Notice alert={alert ?? waiting} />
      {dialog}
    </>
  );
}

/**
 * Renders both hooks with a live conversation, a saved draft and one message from the user, unless
 * told otherwise. It returns the discard mock and read, which turns a restored conversation live.
 */
async function showNotice({
  setAside,
  status = createObservableValue<DraftStatus>({ state: "saved" }),
  message,
  sends = [],
  isRestored,
  onSend,
}: Shown) {
  const keepDraft = () => status.set({ state: "saved" });
  // The overrides are spread last, so a test names only the fields it cares about.
  const messages = [{ id: "m1", role: "user", ...message } as Message];
  const snapshotOf = (status: ConversationStatus) =>
    ({ status, messages, sends }) as unknown as ConversationSnapshot;
  // Its getSnapshot and subscribe are spread into the stub below, which makes the conversation
  // itself a store.
  const snapshot = createObservableValue(snapshotOf(isRestored ? "restored" : "live"));
  const discardAttachment = vi.fn();
  const conversation = {
    ...snapshot,
    discardAttachment,
    storage: createObservableValue("current" as const),
    getDraftStatus: status.getSnapshot,
    subscribeDraftStatus: status.subscribe,
    keepDraft,
    takeOtherDraft() {
      // Taken before keepDraft, which overwrites the status and with it the other window's draft.
      const conflict = status.getSnapshot();
      keepDraft();
      return conflict.state === "conflict" ? conflict.other : undefined;
    },
  } satisfies Partial<Conversation>;
  await render(
    <ToastProvider>
      <TestComposer text="Mine" setAside={setAside} onSend={onSend}>
        <DraftNotice conversation={conversation} setAside={setAside} />
      </TestComposer>
    </ToastProvider>,
  );
  return { discardAttachment, read: () => snapshot.set(snapshotOf("live")) };
}
