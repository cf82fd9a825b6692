import "@/renderer/design/foundation/tokens/tokens.css";
import axe from "axe-core";
import { StrictMode } from "react";
import { beforeEach, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import type { MicrophoneAccess } from "@/packages/desktop-contract/microphone";
import type { MessageAttachment } from "@/renderer/chat/model/attachment";
import { type Draft, EMPTY_DRAFT } from "@/renderer/chat/model/draft";
import type { ComposerInputs } from "@/renderer/composer/composer-model";
import { ComposerParts } from "@/renderer/composer/composer-parts";
import { useMessageComposer } from "@/renderer/composer/use-message-composer";

const field = page.getByRole("textbox", { name: "Message" });
const level = page.getByRole("img", { name: "Recording" });
const button = (name: string) => page.getByRole("button", { name, exact: true });

let now: number;

beforeEach(() => {
  now = 0;
  // A recording is never a slip here, however quick the machine is.
  vi.spyOn(performance, "now").mockImplementation(() => (now += 1000));
  return () => vi.restoreAllMocks();
});

function Owner({ inputs }: Readonly<{ inputs: ComposerInputs }>) {
  return (
    <main style={{ paddingTop: 200, background: "var(--color-canvas)" }}>
      <ComposerParts.Provider value={useMessageComposer(inputs)}>
        <ComposerParts.Notice />
        <ComposerParts.Frame>
          <ComposerParts.Strip />
          <ComposerParts.Add offersPolls={false} />
          <ComposerParts.Field />
          <ComposerParts.Voice />
          <ComposerParts.Send />
        </ComposerParts.Frame>
      </ComposerParts.Provider>
      <input aria-label="Search" />
    </main>
  );
}

async function setUp(draft: Partial<Draft> = {}) {
  const access = Promise.withResolvers<MicrophoneAccess>();
  const transcript = Promise.withResolvers<string>();
  const recording = {
    level: () => 0.5,
    stop: async () => ({ clip: new Blob(["sound"]), filename: "a.webm" }),
    cancel: vi.fn(),
  };
  const requestAccess = vi.fn(() => access.promise);
  const openSettings = vi.fn(async () => {});
  const onSend = vi.fn<ComposerInputs["onSend"]>(async () => {});
  const onVoiceLate = vi.fn();
  const inputs: ComposerInputs = {
    draft: { ...EMPTY_DRAFT, ...draft },
    uploader: { upload: vi.fn(), discard() {} },
    onDraftChange() {},
    onSend,
    onVoiceLate,
    voice: {
      microphone: { requestAccess, record: async () => recording, openSettings },
      transcribe: () => transcript.promise,
    },
    takesSends: true,
    mentionable: [],
    keys: { send: "Enter", attach: null },
  };
  const screen = await render(
    <StrictMode>
      <Owner inputs={inputs} />
    </StrictMode>,
  );
  return { screen, inputs, access, requestAccess, transcript, recording, openSettings, onSend, onVoiceLate };
}

test("what was typed while the system asked stays, and what is said comes after it", async () => {
  const { access, transcript } = await setUp();
  await button("Dictate").click();
  await userEvent.type(field, "Note: ");
  await expect.element(button("Dictate")).not.toBeInTheDocument();
  access.resolve("allowed");
  await expect.element(level).toBeVisible();
  await expect.element(button("Stop dictation")).toHaveFocus();
  await expect.element(field).not.toBeInTheDocument();
  expect((await axe.run("main")).violations).toEqual([]);

  await userEvent.keyboard("{Enter}");
  await expect.element(page.getByRole("status", { name: "Transcribing" })).toBeVisible();
  transcript.resolve("water the plants");
  await expect.element(field).toHaveValue("Note: water the plants");
  await expect.element(field).toHaveFocus();
});

test("the send button sends what was said, with its attachment", async () => {
  const attachment = { id: "a", filename: "plan.pdf", mimeType: "application/pdf" } as MessageAttachment;
  const { access, transcript, onSend } = await setUp({ attachments: [attachment] });
  access.resolve("allowed");
  await button("Dictate").click();
  await expect.element(level).toBeVisible();
  await button("Send").click();
  await expect.element(button("Send")).toBeDisabled();
  transcript.resolve("The plan");
  const sent = { text: "The plan", source: "voice", attachments: [attachment] };
  await expect.poll(() => onSend.mock.lastCall?.[0]).toMatchObject(sent);
  await expect.element(button("Dictate")).toBeVisible();
});

test("what was said is still sent as said when the first try failed", async () => {
  const { access, transcript, onSend } = await setUp();
  onSend.mockRejectedValueOnce(new Error("The disk is full"));
  access.resolve("allowed");
  transcript.resolve("The plan");
  await button("Dictate").click();
  await expect.element(level).toBeVisible();
  await button("Send").click();
  await expect.element(field).toHaveValue("The plan");
  await button("Send").click();
  await expect.poll(() => onSend.mock.calls.map(([{ source }]) => source)).toEqual(["voice", "voice"]);
});

test("a double click on the send button sends, and doesn't go on to dictate", async () => {
  const { requestAccess, onSend } = await setUp({ text: "Hello" });
  await button("Send").dblClick();
  await expect.element(button("Dictate")).toBeVisible();
  expect([onSend.mock.calls.length, requestAccess.mock.calls.length]).toEqual([1, 0]);
});

test("a failure is told and costs no text, and whoever is busy elsewhere keeps the focus", async () => {
  const { access, transcript } = await setUp();
  await button("Dictate").click();
  await userEvent.type(field, "Typed");
  access.resolve("allowed");
  await button("Stop dictation").click();
  const search = page.getByRole("textbox", { name: "Search" });
  await search.click();
  transcript.reject(new Error("Offline"));
  await expect.element(page.getByRole("alert")).toHaveTextContent("Something went wrong");
  await expect.element(field).toHaveValue("Typed");
  await expect.element(search).toHaveFocus();
});

test("access that is off leads to the system's settings", async () => {
  const { access, openSettings } = await setUp();
  access.resolve("denied");
  await button("Dictate").click();
  await button("Not now").click();
  expect(openSettings).not.toHaveBeenCalled();
  await button("Dictate").click();
  await button("Open settings").click();
  await expect.element(page.getByRole("alertdialog")).not.toBeInTheDocument();
  expect(openSettings).toHaveBeenCalledOnce();
});

test("Escape, a call and leaving end a recording, and what was said before that is handed over", async () => {
  const { screen, inputs, access, transcript, recording, onVoiceLate } = await setUp();
  access.resolve("allowed");
  await button("Dictate").click();
  await expect.element(button("Stop dictation")).toHaveFocus();
  await userEvent.keyboard("{Escape}");
  await expect.element(field).toHaveFocus();
  expect(recording.cancel).toHaveBeenCalledTimes(1);

  await button("Dictate").click();
  await expect.element(level).toBeVisible();
  await screen.rerender(<Owner inputs={{ ...inputs, voiceEnabled: false }} />);
  await expect.element(button("Send")).toBeVisible();
  expect(recording.cancel).toHaveBeenCalledTimes(2);

  await screen.rerender(<Owner inputs={inputs} />);
  await button("Dictate").click();
  await button("Stop dictation").click();
  await screen.unmount();
  transcript.resolve("Hello");
  await expect.poll(() => onVoiceLate.mock.calls).toEqual([[{ text: "Hello", sends: false }]]);
});
