/*
 * Drives the composer's parts in a real browser with key presses, clipboard events, input-method
 * commands and undo, and checks what the field shows and what a send receives. `setUp` renders
 * `Owner`, which builds the model from the test's inputs and passes it out through a ref, so a
 * test can call actions beside what it types. Sends land in a mock, and an upload stays pending
 * until the test settles its promise. Since drawing, focus and uploads finish later than the key
 * press, many checks poll or wait for frames first.
 */
import "@/renderer/design/foundation/tokens/tokens.css";
import axe from "axe-core";
import { Profiler, StrictMode } from "react";
import { expect, onTestFinished, test, vi } from "vitest";
import { cdp, page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import type { MessageAttachment } from "@/renderer/chat/model/attachment";
import { EMPTY_DRAFT } from "@/renderer/chat/model/draft";
import { currentPlatform } from "@/renderer/design/foundation/current-platform";
import { ToastProvider } from "@/renderer/design/foundation/notices/toast-provider";
import { pressAtOnce } from "@/renderer/design/foundation/overlays/testing/press-at-once";
import type { ComposerInputs, ComposerModel } from "./composer-model";
import { ComposerParts } from "./composer-parts";
import { useMessageComposer } from "./use-message-composer";

const PEOPLE = [
  { id: "duvo-agent:1", username: "vesk", displayName: "Vesk" },
  { id: "ann", username: "ann", displayName: "Ann Lee" },
  { id: "anton", username: "anton", displayName: "Anton Berg" },
];
const REPLY = { messageId: "m1", senderId: "ann", kind: "text", preview: "Lunch?" } as const;
/**
 * Holds the platform's modifier around the keys, so `withMod("z")` becomes `{Meta>}z{/Meta}` on a
 * Mac and `{Control>}z{/Control}` elsewhere.
 */
const withMod = (keys: string) =>
  currentPlatform() === "mac" ? `{Meta>}${keys}{/Meta}` : `{Control>}${keys}{/Control}`;
const field = page.getByRole("textbox", { name: "Message" });
const sendButton = page.getByRole("button", { name: "Send" });

/**
 * The ref runs once the parts are in the page, and again on later renders. `setUp` passes a
 * promise's `resolve`, so the first model counts and later calls do nothing.
 */
function Owner({ inputs, onModel }: { inputs: ComposerInputs; onModel(model: ComposerModel): void }) {
  const model = useMessageComposer(inputs);
  return (
    <main ref={() => onModel(model)} style={{ paddingTop: 320, background: "var(--color-canvas)" }}>
      <ComposerParts.Provider value={model}>
        <ComposerParts.Notice />
        <ComposerParts.Frame>
          <ComposerParts.Mentions />
          <ComposerParts.Editing />
          <ComposerParts.Reply members={new Map(PEOPLE.map((each) => [each.id, each]))} viewerId="me" />
          <ComposerParts.Strip />
          <ComposerParts.Add offersPolls={false} />
          <ComposerParts.Field />
          <ComposerParts.Send />
        </ComposerParts.Frame>
      </ComposerParts.Provider>
    </main>
  );
}

/**
 * `given` is spread last over the defaults, so a test can replace any input. The field has the
 * focus when this returns, and the actions come back beside the helpers.
 */
async function setUp(given: Partial<ComposerInputs> = {}) {
  const onSend = vi.fn<ComposerInputs["onSend"]>(async () => {});
  // Called by the Profiler for each commit below it, which is how a test can prove that typing
  // rendered nothing.
  const onCommit = vi.fn();
  // Every upload of a test shares this promise, so files count as still uploading until the test
  // resolves it.
  const upload = Promise.withResolvers<MessageAttachment>();
  const made = Promise.withResolvers<ComposerModel>();

  const inputs: ComposerInputs = {
    draft: EMPTY_DRAFT,
    uploader: { upload: () => upload.promise, discard() {} },
    onDraftChange() {},
    onSend,
    takesSends: true,
    mentionable: PEOPLE,
    keys: { send: "Enter", attach: null },
    ...given,
  };

  await render(
    <StrictMode>
      <ToastProvider>
        <Profiler id="composer" onRender={onCommit}>
          <Owner inputs={inputs} onModel={made.resolve} />
        </Profiler>
      </ToastProvider>
    </StrictMode>,
  );
  const input = field.element() as HTMLTextAreaElement;
  input.focus();
  const sent = () => onSend.mock.calls.map(([{ text }]) => text);
  const { state, actions } = await made.promise;
  // A pasted file becomes an item and a long text becomes a card, so both are counted together.
  const attached = () => [...state.getSnapshot().items, ...state.getSnapshot().cards].length;
  return { ...actions, input, sent, attached, onSend, onCommit, upload };
}

/**
 * A browser inserts nothing for a paste event made by script, so whatever changes afterwards is
 * the composer's own doing. The event has to bubble to reach handlers further up, and be
 * cancelable for a handler to hold back the default.
 */
function paste(input: HTMLElement, fill: (data: DataTransfer) => void): void {
  const clipboardData = new DataTransfer();
  fill(clipboardData);
  input.dispatchEvent(new ClipboardEvent("paste", { clipboardData, bubbles: true, cancelable: true }));
}

test.each([
  ["Enter", "a{Shift>}{Enter}{/Shift}b{Enter}c{Enter}"],
  ["Mod+Enter", `a{Enter}b${withMod("{Enter}")}c${withMod("{Enter}")}`],
] as const)("with the send key %s, the other Enter breaks the line", async (send, keys) => {
  const { sent } = await setUp({ keys: { send, attach: null } });
  await userEvent.keyboard(keys);
  await expect.poll(sent).toEqual(["a\nb", "c"]);
  await expect.element(field).toHaveValue("");
});

// The space typed first lands behind "Hello", which proves where the caret stood.
test("a stored draft opens with the caret at its end, and plain typing renders nothing", async () => {
  const { onCommit } = await setUp({ draft: { ...EMPTY_DRAFT, text: "Hello" } });
  await userEvent.keyboard(" ");
  // Two frames let the work of opening and of the first key finish, so that its commits are
  // cleared below and not blamed on the typing that follows.
  await new Promise((resolve) => requestAnimationFrame(() => requestAnimationFrame(resolve)));
  onCommit.mockClear();
  // Two steps left from the end of "world" put the caret before "ld", so "ab" makes "worabld". A
  // field that was written anew during typing could lose that caret.
  await userEvent.keyboard("world{ArrowLeft}{ArrowLeft}ab");
  await expect.element(field).toHaveValue("Hello worabld");
  expect(onCommit).not.toHaveBeenCalled();
});

test("a mention is chosen by keyboard, heard, and undone in one step", async () => {
  const { input, sent } = await setUp();
  await userEvent.keyboard("hi @an{ArrowDown}");
  const anton = page.getByRole("option", { name: "Anton Berg, @anton", selected: true });
  await expect.element(anton).toBeVisible();
  expect(input).toHaveAttribute("aria-activedescendant", anton.element().id);
  await expect.element(page.getByRole("status")).toHaveTextContent("2 suggestions");
  // Colours in the middle of a fade could fail the contrast check, so running animations finish
  // first. Those on another timeline, such as a scroll, are left out because they may never
  // finish.
  await Promise.allSettled(
    document.getAnimations().flatMap((each) => (each.timeline === document.timeline ? each.finished : [])),
  );
  expect((await axe.run("main")).violations).toEqual([]);

  await userEvent.keyboard("{Enter}");
  // Enter went to the list: the name stands there with a space after it, and nothing was sent.
  expect([input.value, sent()]).toEqual(["hi @anton ", []]);
  document.execCommand("undo");
  expect(input.value).toBe("hi @an");
});

test("a click picks without taking the focus, and adds no second space", async () => {
  const { input } = await setUp({ draft: { ...EMPTY_DRAFT, text: " there" } });
  await userEvent.keyboard("{Home}@v");
  await page.getByRole("option", { name: "Vesk, @vesk" }).click();
  await userEvent.keyboard("hi ");
  expect(input.value).toBe("@vesk hi there");
});

test("Escape closes the list until the word changes, and only then cancels the reply", async () => {
  await setUp({ draft: { ...EMPTY_DRAFT, replyTo: REPLY } });
  await userEvent.keyboard("@a{Escape}");
  await expect.element(page.getByRole("listbox")).not.toBeInTheDocument();
  await userEvent.keyboard("n");
  await expect.element(page.getByRole("listbox", { name: "Members" })).toBeVisible();
  await userEvent.keyboard("{Escape}");
  await expect.element(page.getByText("Lunch?")).toBeVisible();
  await userEvent.keyboard("{Escape}");
  await expect.element(page.getByText("Lunch?")).not.toBeInTheDocument();
});

test("emoji come from the list and from a space, and Enter after an emoticon sends", async () => {
  const { sent } = await setUp();
  // The space after ":)" turns it into an emoji. Tab takes the first suggestion for ":tad" and
  // adds a space, ":fire:" changes with its closing space, and "10:10" is left alone. ":D" has no
  // space after it, so Enter sends it as typed.
  await userEvent.keyboard(":) :tad");
  await expect.element(page.getByRole("listbox", { name: "Emoji shortcuts" })).toBeVisible();
  await userEvent.keyboard("{Tab}:fire: 10:10 :D{Enter}");
  await expect.poll(sent).toEqual(["🙂 🎉 🔥 10:10 :D"]);
  // Here no space follows the shortcode, yet the emoji is sent, unlike the emoticon above. Control
  // and Enter send although the send key is plain Enter.
  await userEvent.keyboard("Done :tada:{Control>}{Enter}{/Control}");
  await expect.poll(() => sent().at(-1)).toBe("Done 🎉");
});

test("an input method keeps its Enter, and its text, while people are listed but no emoji", async () => {
  const { input, sent } = await setUp();
  // The browser's debugging protocol can hold a composition open, which ordinary key presses
  // can't. Without `aria-controls` no list belongs to the field, so no emoji are offered for the
  // unfinished ":tad".
  await cdp().send("Input.imeSetComposition", { text: ":tad", selectionStart: 4, selectionEnd: 4 });
  await expect.element(field).toHaveValue(":tad");
  expect(input).not.toHaveAttribute("aria-controls");
  await cdp().send("Input.imeSetComposition", { text: "@a", selectionStart: 2, selectionEnd: 2 });
  await expect.element(page.getByRole("listbox", { name: "Members" })).toBeVisible();
  await cdp().send("Input.dispatchKeyEvent", { type: "rawKeyDown", key: "Enter", code: "Enter" });
  await cdp().send("Input.insertText", { text: "日本" });
  expect([input.value, sent()]).toEqual(["日本", []]);
});

test("ArrowUp edits the last message, in which the assistant can't be called, and a double Enter only saves it", async () => {
  // Never settles, so the edit is still being saved while the test goes on.
  const onEdit = vi.fn(() => new Promise<void>(() => {}));
  const { input, sent, takeBack } = await setUp({
    onEdit,
    lastEditable: () => ({ messageId: "m1", text: "one\ntwo" }),
  });
  await userEvent.keyboard("{Shift>}{ArrowUp}{/Shift}");
  expect(input.value).toBe("");
  await userEvent.keyboard("{ArrowUp} @ve");
  // Arrives during the edit, so it waits behind it and shows in the field once the edit is saved.
  takeBack({ ...EMPTY_DRAFT, text: "a draft" });
  // The first Enter saves and brings "a draft" into the field. The second comes too soon to be
  // meant for that text and must not send it.
  await pressAtOnce("{Enter}{Enter}");
  expect([onEdit.mock.calls, sent()]).toEqual([[["m1", "one\ntwo @ve", "one\ntwo"]], []]);
  await userEvent.keyboard(" goes on{Enter}");
  await expect.poll(sent).toEqual(["a draft goes on"]);
});

test.each(["reply", "edit"])("Enter on the Cancel of a %s, and once more, sends nothing", async (kind) => {
  const { sent, startReply, startEdit } = await setUp({
    draft: { ...EMPTY_DRAFT, text: "Mine" },
    onEdit: async () => {},
  });
  if (kind === "reply") startReply(REPLY);
  else startEdit({ messageId: "m1", text: "one" });
  const cancel = page.getByRole("button", { name: "Cancel" });
  await expect.element(cancel).toBeVisible();
  // A request for the field takes the focus once more with the next frame.
  await new Promise((resolve) => requestAnimationFrame(() => requestAnimationFrame(resolve)));
  cancel.element().focus();
  await userEvent.keyboard("{Shift}{Enter}");
  await expect.element(cancel).not.toBeInTheDocument();
  // The focus moves on after the button is gone, so the next key waits for two frames.
  await new Promise((resolve) => requestAnimationFrame(() => requestAnimationFrame(resolve)));
  await userEvent.keyboard("{Shift}{Enter}");
  // The second Enter opens a menu, so the focus had gone to a control that can't send the draft by
  // mistake.
  await expect.element(page.getByRole("menu")).toBeVisible();
  expect(sent()).toEqual([]);
  await expect.poll(() => document.activeElement?.closest("[role=menu]")).toBeTruthy();
  await userEvent.keyboard("{Escape}");
  await expect.element(field).toHaveFocus();
  // Closing the menu leads back to the field with the caret at the end of "Mine", which outlived
  // the reply or the edit.
  await userEvent.keyboard("!");
  await expect.element(field).toHaveValue("Mine!");
});

test("Undo and Redo know only the text that the field shows, in which the person writes on", async () => {
  const { input, cancelEdit, insertIdea } = await setUp({
    onEdit: async () => {},
    lastEditable: () => ({ messageId: "m1", text: "one" }),
  });
  // Nine steps are more than any history in this test holds, so the result is as far back or
  // forward as the browser can go.
  const step = (command: "undo" | "redo") => {
    for (let count = 0; count < 9; count++) document.execCommand(command);
    return input.value;
  };
  await userEvent.keyboard("a secret");
  input.select();
  // ArrowUp starts an edit because the field is empty. Undo then stops at "one", the text the edit
  // began with, and never reaches "a secret", which belonged to the draft.
  await userEvent.keyboard("{Backspace}{ArrowUp} two");
  expect([step("undo"), step("redo")]).toEqual(["one", "one two"]);
  cancelEdit();
  expect(step("undo")).toBe("");
  await userEvent.keyboard("sent{Enter}");
  // A sent text can't be brought back by Undo.
  expect(step("undo")).toBe("");
  await userEvent.keyboard("so:");
  insertIdea({ ideaId: "i", prompt: "plan" });
  expect(input.value).toBe("so: plan");
  document.execCommand("undo");
  // The idea is one step, with the space before it: a single Undo leaves "so:", going on empties
  // the field, and Redo returns to "so: plan".
  expect([input.value, step("undo"), step("redo")]).toEqual(["so:", "", "so: plan"]);
});

test("pasted links and dropped text join the undo history", async () => {
  const { input, insert } = await setUp();
  paste(input, (data) => {
    data.setData("text/plain", "the plan");
    data.setData("text/html", 'the <a href="https://a.example/">plan</a>');
  });
  expect(input.value).toBe("the [plan](<https://a.example/>)");
  insert("more");
  expect(input.value).toMatch(/\) more$/);
  // Two steps for two insertions: the first takes "more" back, the second the whole link.
  document.execCommand("undo");
  document.execCommand("undo");
  expect(input.value).toBe("");
});

/**
 * At 5000 characters this is long enough to become a card, so the field itself stays empty.
 */
const longText = (data: DataTransfer) => data.setData("text/plain", "word ".repeat(1000));
const plan = (data: DataTransfer) => data.items.add(new File(["x"], "plan.pdf", { type: "application/pdf" }));

// `textAfter` is what the field holds after a paste over the selected "see". A card takes the
// place of the selection, while a file leaves it alone.
test.each([
  ["a long text, which replaces what is selected", longText, ""],
  ["a file, which doesn’t", plan, "see"],
])("Undo takes back and Redo repeats the paste of %s", async (_, fill, textAfter) => {
  const { input, attached } = await setUp();
  const step = async (keys: string) => {
    await userEvent.keyboard(withMod(keys));
    return [input.value, attached()];
  };
  const [undo, redo] = ["z", "{Shift>}z{/Shift}"];
  paste(input, fill);
  expect(attached()).toBe(1);
  expect(await step(undo)).toEqual(["", 0]);
  expect(await step(redo)).toEqual(["", 1]);

  // Whatever leaves the page while somebody types ends a step of the browser's history.
  await expect.poll(() => document.querySelector("[data-leaving]")).toBeNull();
  await userEvent.keyboard("see");
  input.select();
  paste(input, fill);
  expect([input.value, attached()]).toEqual([textAfter, 2]);
  expect(await step(undo)).toEqual(["see", 1]);
  expect(await step(redo)).toEqual([textAfter, 2]);
  // Text and attachments share one order of steps. From here Undo takes back the second paste,
  // then the typed "see", then the first paste.
  expect(await step(undo)).toEqual(["see", 1]);
  expect(await step(undo)).toEqual(["", 1]);
  expect(await step(undo)).toEqual(["", 0]);
});

test("what Undo brings back stays while one writes on, and an emoticon stays one", async () => {
  const { input } = await setUp();
  await userEvent.keyboard("hi :) all");
  // Takes back "all" alone, and the next Undo turns the emoji back into ":)". The words typed
  // after that don't convert it again.
  await userEvent.keyboard(withMod("z"));
  expect(input.value).toBe("hi 🙂 ");
  await userEvent.keyboard(`${withMod("z")}or @an`);
  await expect.element(page.getByRole("listbox", { name: "Members" })).toBeVisible();
  await userEvent.keyboard(`{Tab}${withMod("z")}y `);
  expect(input.value).toBe("hi :) or @any ");
});

test("a request for the field leaves whoever writes in another one by the next frame", async () => {
  const { startReply } = await setUp();
  const search = document.createElement("input");
  document.body.append(search);
  onTestFinished(() => search.remove());
  // Holds the first frame that is asked for, so it must be in place before `startReply`. The real
  // function is back right after, and later frames run as usual.
  let showNext = () => {};
  // As in a window that was hidden, where it comes late.
  const frames = vi.spyOn(window, "requestAnimationFrame").mockImplementationOnce((draw) => {
    showNext = () => draw(0);
    return 0;
  });
  startReply(REPLY);
  frames.mockRestore();
  await expect.element(field).toHaveFocus();
  await userEvent.click(search);
  await userEvent.keyboard("th");
  // The late frame runs while somebody types in the search. If it took the focus, "eo" would land
  // in the message.
  showNext();
  await userEvent.keyboard("eo");
  expect(search.value).toBe("theo");
});

test("a pasted file holds the send back, with the reason, and a failed send says so", async () => {
  const { input, upload, onSend } = await setUp();
  paste(input, plan);
  // With the upload pending, Enter sends nothing and breaks the line instead, which leaves "see"
  // and an empty line in the field.
  await userEvent.keyboard("see{Enter}");
  await expect.element(sendButton).toHaveAccessibleDescription(/once the attachments have uploaded/);
  await expect.element(page.getByRole("status").filter({ hasText: "You can send once" })).toBeVisible();

  upload.resolve({ id: "a", filename: "plan.pdf", mimeType: "application/pdf" } as MessageAttachment);
  // Must be set before the click. This one send fails, and its text and focus come back.
  onSend.mockRejectedValueOnce(new Error("Refused"));
  await sendButton.click();
  await expect.element(page.getByRole("alert")).toHaveTextContent("Something went wrong");
  // What is written next is another message.
  await expect.element(field).toHaveValue("see\n");
  await expect.element(field).toHaveFocus();
});

test("what is written after a send that has to wait begins a line, which isn't sent empty", async () => {
  const { input, upload, sent } = await setUp();
  paste(input, plan);
  // The first Enter starts a line, and the second adds none because that line is still empty. The
  // break left at the very end isn't part of what is sent.
  await userEvent.keyboard("see{Enter}{Enter}it’s great{Enter}");
  expect(input.value).toBe("see\nit’s great\n");
  upload.resolve({ id: "a", filename: "plan.pdf", mimeType: "application/pdf" } as MessageAttachment);
  await expect.element(sendButton).not.toHaveAccessibleDescription(/uploaded/);
  await userEvent.keyboard("{Enter}");
  expect(sent()).toEqual(["see\nit’s great"]);
});

test("the pill becomes a box just before its text would wrap, and a pill again", async () => {
  const { input } = await setUp();
  // The pill is measured with its first frame, which a busy machine draws late.
  for (const _ of [1, 2]) await new Promise(requestAnimationFrame);
  const mode = () => input.form?.dataset.mode;
  let room = 0;
  // Every fifth character is a space, as in "mmmm mmmm ", so there are places to wrap. The limit
  // of 200 ends the loop if the box never opens.
  for (let count = 0; mode() === "compact" && count < 200; count++) {
    expect(input.offsetHeight).toBe(36);
    // Ends as the width that the text had in the pill before the last key.
    room = input.clientWidth;
    await userEvent.keyboard(count % 5 === 4 ? " " : "m");
  }
  expect(mode()).toBe("expanded");
  const ruler = new OffscreenCanvas(1, 1).getContext("2d");
  if (ruler) ruler.font = getComputedStyle(input).font;
  // Measured in the field's own font, the text must come within 8 pixels of that width, which
  // proves that the pill didn't give way too early.
  expect(ruler?.measureText(input.value).width).toBeGreaterThan(room - 8);
  await userEvent.keyboard("{Backspace}");
  expect(mode()).toBe("compact");
});

// One text runs from left to right and the other from right to left, where the scroll bar may
// stand on the other side.
test.each(["Some words for", "כמה מילים בשביל"])(
  "the mentions' ink wraps and scrolls with %j",
  async (words) => {
    const { input } = await setUp({ draft: { ...EMPTY_DRAFT, text: `${words} you, `.repeat(40) } });
    // The layer that draws mentions isn't there until the text has one.
    expect(input.nextElementSibling).toBeNull();
    // The text ends in an empty line, which a text area gives a height and an ordinary element may
    // drop.
    await userEvent.keyboard("@ann {Shift>}{Enter}{/Shift}");
    const measures = (element: Element | null) =>
      element && [element.clientLeft, element.clientWidth, element.scrollHeight, element.scrollTop];
    // Without any scrolling, the equal `scrollTop` below would prove nothing.
    expect(input.scrollTop).toBeGreaterThan(0);
    await expect.poll(() => measures(input.nextElementSibling)).toEqual(measures(input));
    expect(input.nextElementSibling?.querySelector("span")).toHaveTextContent(/^@ann$/);
  },
);
