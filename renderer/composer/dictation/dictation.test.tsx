import "@/renderer/design/foundation/tokens/tokens.css";
import axe from "axe-core";
import { StrictMode } from "react";
import { beforeEach, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import type { MicrophoneAccess } from "@/packages/desktop-contract/microphone";
import type { MessageAttachment } from "@/renderer/chat/model/attachment";
import { type Draft, EMPTY_DRAFT } from "@/renderer/chat/model/draft";
import { createUnfinished } from "@/renderer/chat/outbox/unfinished";
import type { ComposerInputs } from "@/renderer/composer/composer-model";
import { ComposerParts } from "@/renderer/composer/composer-parts";
import { useMessageComposer } from "@/renderer/composer/use-message-composer";
import { ToastProvider } from "@/renderer/design/foundation/notices/toast-provider";
import { recordingsOf, type ThreadRecordings } from "./recordings";
import { useRecordingAlert } from "./use-recording-alert";

const field = page.getByRole("textbox", { name: "Message" });
const level = page.getByRole("img", { name: "Recording" });
const button = (name: string) => page.getByRole("button", { name, exact: true });

const PLAN = { id: "a", filename: "plan.pdf", mimeType: "application/pdf" } as MessageAttachment;

let now: number;

// The returned function runs after each test and puts the real clock back.
beforeEach(() => {
  now = 0;
  // A recording is never a slip here, however quick the machine is.
  vi.spyOn(performance, "now").mockImplementation(() => (now += 1000));
  return () => vi.restoreAllMocks();
});

type OwnerProps = Readonly<{ inputs: ComposerInputs; recordings: ThreadRecordings }>;

/**
 * The search box gives the focus somewhere else to be, and the button replaces the draft from
 * outside the composer.
 */
function Owner({ inputs, recordings }: OwnerProps) {
  const model = useMessageComposer(inputs);
  const takePrompt = () => model.actions.replaceDraft({ ...EMPTY_DRAFT, text: "A prompt:" });
  return (
    <main style={{ paddingTop: 200, background: "var(--color-canvas)" }}>
      <ComposerParts.Provider value={model}>
        <RecordingNotice recordings={recordings} />
        <ComposerParts.Frame>
          <ComposerParts.Strip />
          <ComposerParts.Add offersPolls={false} />
          <ComposerParts.Field />
          <ComposerParts.Voice />
          <ComposerParts.Send />
        </ComposerParts.Frame>
      </ComposerParts.Provider>
      <input aria-label="Search" />
      <button type="button" onClick={takePrompt}>
        Use a prompt
      </button>
    </main>
  );
}

/**
 * An alert comes before the offer to have a recording back, and the offer shows when there is no
 * alert.
 */
function RecordingNotice({ recordings }: Pick<OwnerProps, "recordings">) {
  const { alert, offer } = useRecordingAlert(recordings);
  return <ComposerParts.Notice alert={alert ?? offer} />;
}

/**
 * Access and transcript can be settled in any order. A test that resolves access before the click
 * skips the wait for the system.
 */
async function setUp(draft: Partial<Draft> = {}) {
  const access = Promise.withResolvers<MicrophoneAccess>();
  const transcript = Promise.withResolvers<string>();
  // Each call gets the same promise, so once it resolves, later recordings bring the same words. A
  // test makes the first try fail with `mockRejectedValueOnce`, and the next one falls back to
  // this.
  const transcribe = vi.fn(() => transcript.promise);
  const recorded = () => ({ clip: new Blob(["sound"]), filename: "a.webm" });
  const recording = { level: () => 0.5, soFar: recorded, stop: async () => recorded(), cancel: vi.fn() };
  // The latest draft, written both by the composer through `onDraftChange` and by the recordings
  // through `setDraft`.
  let stored: Draft = { ...EMPTY_DRAFT, ...draft };
  const recordings = recordingsOf({
    unfinished: createUnfinished(undefined, new AbortController().signal),
    flush: async () => {},
    conversation: () => ({
      transcribe,
      // Reads the variable at the time of the call, so words are added to what was written last
      // and not to the draft of the start.
      getDraft: () => stored,
      setDraft(changed) {
        stored = changed;
      },
      send: vi.fn(),
    }),
  }).of("chat");
  const requestAccess = vi.fn(() => access.promise);
  const openSettings = vi.fn(async () => {});
  const record = vi.fn(async () => recording);
  const onSend = vi.fn<ComposerInputs["onSend"]>(async () => {});
  const inputs: ComposerInputs = {
    draft: stored,
    uploader: { upload: vi.fn(), discard() {} },
    onDraftChange(changed) {
      stored = changed;
    },
    onSend,
    voice: { microphone: { requestAccess, record, openSettings }, recordings },
    takesSends: true,
    mentionable: [],
    keys: { send: "Enter", attach: null },
  };
  // Builds the same tree with some inputs changed, for a rerender that keeps the composer and its
  // mocks.
  const show = (rest: Partial<ComposerInputs> = {}) => (
    <StrictMode>
      <ToastProvider>
        <Owner inputs={{ ...inputs, ...rest }} recordings={recordings} />
      </ToastProvider>
    </StrictMode>
  );
  const screen = await render(show());
  // A function, because `stored` is replaced with each change and its value here would soon be
  // old.
  const storedText = () => stored.text;
  return {
    screen,
    show,
    access,
    requestAccess,
    transcript,
    transcribe,
    record,
    recording,
    openSettings,
    onSend,
    storedText,
  };
}

test("what was typed while the system asked stays, and what is said comes after it", async () => {
  const { access, transcript } = await setUp();
  await button("Dictate").click();
  // Access is still pending, so the field stays open for typing. The text in it takes the Dictate
  // button away, but the recording still starts once access is given.
  await userEvent.type(field, "Note: ");
  await expect.element(button("Dictate")).not.toBeInTheDocument();
  access.resolve("allowed");
  await expect.element(level).toBeVisible();
  await expect.element(button("Stop dictation")).toHaveFocus();
  await expect.element(field).not.toBeInTheDocument();
  expect((await axe.run("main")).violations).toEqual([]);

  // Stop has the focus, so Enter ends the recording without the mouse. The words then follow
  // "Note: " without a second space.
  await userEvent.keyboard("{Enter}");
  await expect.element(page.getByRole("status", { name: "Transcribing" })).toBeVisible();
  transcript.resolve("water the plants");
  await expect.element(field).toHaveValue("Note: water the plants");
  await expect.element(field).toHaveFocus();
});

test("the send button sends what was said, with its attachment", async () => {
  const { access, transcript, onSend } = await setUp({ attachments: [PLAN] });
  access.resolve("allowed");
  await button("Dictate").click();
  await expect.element(level).toBeVisible();
  await button("Send").click();
  // The composer is free again before the words are there. The send goes out when the transcript
  // arrives.
  await expect.element(button("Dictate")).toBeVisible();
  transcript.resolve("The plan");
  const sent = { text: "The plan", source: "voice", attachments: [PLAN] };
  // Compares just the three named properties, so the draft may carry others.
  await expect.poll(() => onSend.mock.lastCall?.[0]).toMatchObject(sent);
});

// After Stop the words go in front of what was typed meanwhile. After Send they leave by
// themselves, and the field keeps the typed word.
test.each([
  ["Stop dictation", "water the plants today"],
  ["Send", "today"],
])("whoever types right after “%s” loses no letter, and goes on where they were", async (end, written) => {
  const { access, transcript, onSend } = await setUp();
  access.resolve("allowed");
  await button("Dictate").click();
  await expect.element(level).toBeVisible();
  await button(end).click();
  // Leaves the caret between "d" and "y" of "tody". When the words arrive, the caret has to move
  // along with its letters, so that the "a" typed later makes "today".
  await userEvent.keyboard("tody{ArrowLeft}");
  await expect.element(field).toHaveValue("tody");
  transcript.resolve("water the plants");
  await expect.element(field).toHaveValue(written.replace("today", "tody"));
  await userEvent.keyboard("a");
  await expect.element(field).toHaveValue(written);
  await userEvent.keyboard("{Enter}");
  // After Send this is the second message. `lastCall` skips the one with the dictated words.
  await expect.poll(() => onSend.mock.lastCall?.[0].text).toBe(written);
});

test("Escape gives up what is being transcribed", async () => {
  const { access, transcribe } = await setUp();
  access.resolve("allowed");
  await button("Dictate").click();
  await expect.element(button("Stop dictation")).toHaveFocus();
  await userEvent.keyboard("{Enter}");
  // Waits until the recording has really gone to be transcribed, so that Escape gives up the
  // transcription and not the recording. The transcript never resolves here.
  await expect.poll(() => transcribe.mock.calls.length).toBe(1);
  await userEvent.keyboard("{Escape}");
  await expect.element(field).toHaveFocus();
  await expect.element(page.getByText("Transcribing…")).not.toBeInTheDocument();
});

test("what was said is still sent as said when the first try failed", async () => {
  const { access, transcript, onSend } = await setUp();
  // The first send fails and its text returns to the field. The second must still name the voice
  // as its source, though it is an ordinary send by then.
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
  // The first click empties the field, which brings up Dictate. The second click must not count
  // for that button, so access is never asked for.
  await button("Send").dblClick();
  await expect.element(button("Dictate")).toBeVisible();
  expect([onSend.mock.calls.length, requestAccess.mock.calls.length]).toEqual([1, 0]);
});

test("a recording that couldn't be written down waits while the person writes on, and whoever is busy elsewhere keeps the focus", async () => {
  const { access, transcript, transcribe } = await setUp();
  // Just the first try fails. "Try again" gets the shared transcript.
  transcribe.mockRejectedValueOnce(new Error("Offline"));
  access.resolve("allowed");
  await button("Dictate").click();
  await button("Stop dictation").click();
  await expect.element(page.getByRole("alert")).toHaveTextContent("Your recording couldn’t be transcribed.");
  await userEvent.type(field, "A note:");
  await button("Try again").click();
  await expect.element(page.getByText("Transcribing…")).toBeVisible();
  const search = page.getByRole("textbox", { name: "Search" });
  await search.click();
  // The words join the note with a space between, but the focus stays in the search because the
  // person has moved there.
  transcript.resolve("water the plants");
  await expect.element(field).toHaveValue("A note: water the plants");
  await expect.element(search).toHaveFocus();
  await expect.element(page.getByText("Transcribing…")).not.toBeInTheDocument();
});

test("words that arrive beside somebody who writes leave the caret where it is", async () => {
  const { access, transcript, transcribe } = await setUp();
  transcribe.mockRejectedValueOnce(new Error("Offline"));
  access.resolve("allowed");
  await button("Dictate").click();
  await button("Stop dictation").click();
  await button("Try again").click();
  // The caret stands behind "A no" when the words are added after it. It must stay there, so that
  // "te:" completes "note:" and doesn't end up behind "plants".
  await userEvent.type(field, "A no");
  transcript.resolve("water the plants");
  await expect.element(field).toHaveValue("A no water the plants");
  await userEvent.keyboard("te:");
  await expect.element(field).toHaveValue("A note: water the plants");
});

test("a discarded recording is gone, unless that was a slip", async () => {
  const { access, transcribe, transcript } = await setUp();
  transcribe.mockRejectedValueOnce(new Error("Offline"));
  access.resolve("allowed");
  await button("Dictate").click();
  await button("Stop dictation").click();
  await button("Delete").click();
  await expect.element(page.getByRole("alert")).not.toBeInTheDocument();
  // Deleting doesn't start another try.
  expect(transcribe).toHaveBeenCalledOnce();
  transcript.resolve("Hello");
  // Undo brings the recording back and has it transcribed again, with no click on "Try again".
  await button("Undo").click();
  await expect.element(field).toHaveValue("Hello");
});

// The second case has an attachment, so that Enter has something to send with an empty field.
test.each<[string, Partial<Draft>, string]>([
  ["writes", {}, "a"],
  ["sends", { attachments: [PLAN] }, "{Enter}"],
])("a recording that was given up is offered until the person %s something", async (_, draft, keys) => {
  const { access } = await setUp(draft);
  access.resolve("allowed");
  await button("Dictate").click();
  await expect.element(button("Stop dictation")).toHaveFocus();
  await userEvent.keyboard("{Escape}");
  await expect.element(button("Restore text")).toBeVisible();
  await expect.element(field).toHaveFocus();
  await userEvent.keyboard(keys);
  await expect.element(button("Restore text")).not.toBeInTheDocument();
});

test("access that is off leads to the system's settings", async () => {
  const { access, openSettings } = await setUp();
  access.resolve("denied");
  await button("Dictate").click();
  await button("Not now").click();
  expect(openSettings).not.toHaveBeenCalled();
  // Asked again, the dialog comes back, since "Not now" settles nothing for the next time.
  await button("Dictate").click();
  await button("Open settings").click();
  await expect.element(page.getByRole("alertdialog")).not.toBeInTheDocument();
  expect(openSettings).toHaveBeenCalledOnce();
});

test("without a microphone it says so, until one is there", async () => {
  const { access, record } = await setUp();
  access.resolve("allowed");
  // Access is given, but the recording itself can't start. The next click gets the working one,
  // which also clears the alert.
  record.mockRejectedValueOnce(new DOMException("Requested device not found", "NotFoundError"));
  await button("Dictate").click();
  await expect.element(page.getByRole("alert")).toHaveTextContent("The microphone isn’t available");
  await button("Dictate").click();
  await expect.element(level).toBeVisible();
  await expect.element(page.getByRole("alert")).not.toBeInTheDocument();
});

test("Escape gives a recording up, which can be had back; a call, a prompt and leaving end it with its words in the draft", async () => {
  const { screen, show, access, transcript, recording, storedText } = await setUp();
  access.resolve("allowed");
  await button("Dictate").click();
  await expect.element(button("Stop dictation")).toHaveFocus();
  await userEvent.keyboard("{Escape}");
  await expect.element(field).toHaveFocus();
  expect(recording.cancel).toHaveBeenCalledOnce();
  // Stays resolved for the rest of the test, so each later recording ends in "Hello" too.
  transcript.resolve("Hello");
  await button("Restore text").click();
  await expect.element(field).toHaveValue("Hello");

  await userEvent.clear(field);
  await button("Dictate").click();
  await expect.element(level).toBeVisible();
  // Switching voice off ends the recording as Stop would, and its words are kept.
  await screen.rerender(show({ voiceEnabled: false }));
  await expect.element(field).toHaveValue("Hello");

  await screen.rerender(show());
  await userEvent.clear(field);
  await button("Dictate").click();
  await expect.element(level).toBeVisible();
  await button("Use a prompt").click();
  // The prompt replaces the draft at once, and the words that were being said come after it.
  await expect.element(field).toHaveValue("A prompt: Hello");

  await userEvent.clear(field);
  await button("Dictate").click();
  await expect.element(level).toBeVisible();
  await screen.unmount();
  // The field is gone with the composer, so the words must have reached the stored draft.
  await expect.poll(storedText).toBe("Hello");
  // Still the one call from Escape. The other three endings kept what was recorded.
  expect(recording.cancel).toHaveBeenCalledOnce();
});
