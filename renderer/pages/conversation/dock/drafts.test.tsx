import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { render } from "vitest-browser-react";
import type { Conversation } from "@/renderer/chat/conversation/conversation";
import { EMPTY_DRAFT } from "@/renderer/chat/model/draft";
import type { DraftStatus } from "@/renderer/chat/outbox/drafts";
import { ComposerParts } from "@/renderer/composer/composer-parts";
import { TestComposer } from "@/renderer/composer/testing/test-composer";
import { PrefillReplacePrompt } from "@/renderer/pages/conversation/dialogs/prefill-replace-prompt";
import {
  ComposerPrefillContext,
  createComposerPrefill,
} from "@/renderer/pages/window-context/panes/composer-prefill";
import {
  createUnsavedEdits,
  type UnsavedEdit,
  UnsavedEditsContext,
} from "@/renderer/pages/window-context/panes/unsaved-edits";
import { createObservableValue, type ObservableValue } from "@/renderer/platform/state/observable";
import { useDraftAlert } from "./use-draft-alert";

const field = page.getByRole("textbox", { name: "Message" });
const button = (name: string) => page.getByRole("button", { name, exact: true });

test.each([
  ["", undefined, "A prompt"],
  ["Mine", "Replace", "A prompt"],
  ["Mine", "Keep my draft", "Mine"],
])("a waiting text meets the draft “%s” (%s), and is used up", async (draft, answer, left) => {
  const prefill = createComposerPrefill();
  prefill.put("chat", "A prompt");
  await render(
    <ComposerPrefillContext value={prefill}>
      <TestComposer text={draft}>
        <PrefillReplacePrompt threadId="chat" showsComposer />
      </TestComposer>
    </ComposerPrefillContext>,
  );
  if (answer) await button(answer).click();
  await expect.element(field).toHaveValue(left);
  expect(prefill.waitingFor("chat")).toBeUndefined();
});

test.each([
  ["Replace", "Theirs", "saved"],
  ["Keep my draft", "Mine", "saved"],
  ["Not now", "Mine", "conflict"],
])("another window's draft: %s", async (answer, left, state) => {
  const other = { ...EMPTY_DRAFT, text: "Theirs" };
  const status = createObservableValue<DraftStatus>({ state: "conflict", other });
  await showNotice(status);

  await button("Choose").click();
  await expect.element(page.getByRole("dialog")).toHaveTextContent("Theirs");
  await button(answer).click();
  await expect.element(field).toHaveValue(left);
  expect(status.getSnapshot().state).toBe(state);
});

test.each<[string, Partial<UnsavedEdit>, string]>([
  ["goes on as an edit", { before: "Old" }, "New"],
  ["joins the draft when its message is closed", {}, "New\n\nMine"],
])("the text of an edit that wasn't saved %s", async (_, rest, text) => {
  const edits = createUnsavedEdits();
  edits.put({ threadId: "chat", messageId: "m1", text: "Newer", before: "Old" });
  edits.put({ threadId: "other", messageId: "m2", text: "Elsewhere" });
  edits.put({ threadId: "chat", messageId: "m1", text: "New", ...rest });
  await showNotice(createObservableValue<DraftStatus>({ state: "saved" }), edits);
  await button("Restore text").click();
  await expect.element(field).toHaveValue(text);
  await expect.element(button("Restore text")).not.toBeInTheDocument();
  expect(edits.getSnapshot()).toMatchObject([{ threadId: "other" }]);
});

function DraftNotice({ conversation }: Readonly<{ conversation: Parameters<typeof useDraftAlert>[0] }>) {
  const { alert, dialog } = useDraftAlert(conversation);
  return (
    <>
      <ComposerParts.Notice alert={alert} />
      {dialog}
    </>
  );
}

async function showNotice(status: ObservableValue<DraftStatus>, edits = createUnsavedEdits()) {
  const keepDraft = () => status.set({ state: "saved" });
  const conversation = {
    threadId: "chat",
    storage: createObservableValue("current" as const),
    getDraftStatus: status.getSnapshot,
    subscribeDraftStatus: status.subscribe,
    keepDraft,
    takeOtherDraft() {
      const conflict = status.getSnapshot();
      keepDraft();
      return conflict.state === "conflict" ? conflict.other : undefined;
    },
  } satisfies Partial<Conversation>;
  await render(
    <UnsavedEditsContext value={edits}>
      <TestComposer text="Mine">
        <DraftNotice conversation={conversation} />
      </TestComposer>
    </UnsavedEditsContext>,
  );
}
