/*
 * Runs the chip field in a real browser on top of a real composer model, and checks that the
 * markdown in the model's state stays right whatever is typed, pasted or undone in the box. setUp
 * renders the field, waits for the model and puts the caret at the end. A test then acts through
 * keys, paste events or the browser's debugging protocol, and reads the state's text, the chips'
 * names and the sent texts. Undo and Redo go through execCommand, because the history under test
 * is the browser's own.
 */
import "@/renderer/design/foundation/tokens/tokens.css";
import { expect, test, vi } from "vitest";
import { cdp, page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { EMPTY_DRAFT } from "@/renderer/chat/model/draft";
import { ComposerContext } from "@/renderer/composer/composer-context";
import type { ComposerInputs, ComposerModel } from "@/renderer/composer/composer-model";
import { useMessageComposer } from "@/renderer/composer/use-message-composer";
import { LinkChipField } from "./link-chip-field";

const PLAN = "[plan](https://a.example/)";

/**
 * The ref callback hands the model out once the tree is mounted. It is a new function in each
 * render and so runs again, but the promise in setUp settles only once and keeps the first model.
 */
function Composer({ inputs, onModel }: { inputs: ComposerInputs; onModel(model: ComposerModel): void }) {
  const model = useMessageComposer(inputs);
  return (
    <main ref={() => onModel(model)}>
      <ComposerContext value={model}>
        <LinkChipField />
      </ComposerContext>
    </main>
  );
}

async function setUp(text: string, sendKey: "Enter" | "Mod+Enter" = "Mod+Enter") {
  const onSend = vi.fn<ComposerInputs["onSend"]>(async () => {});
  const made = Promise.withResolvers<ComposerModel>();
  const inputs: ComposerInputs = {
    draft: { ...EMPTY_DRAFT, text },
    uploader: { upload: () => new Promise(() => {}), discard() {} },
    onDraftChange() {},
    onSend,
    takesSends: true,
    mentionable: [],
    keys: { send: sendKey, attach: null },
  };
  await render(<Composer inputs={inputs} onModel={made.resolve} />);
  const { state, actions } = await made.promise;
  const box = page.getByRole("textbox", { name: "Message" }).element() as HTMLElement;
  box.focus();
  // The last child is the break element that keepLastLine holds there, so the caret goes in front
  // of it. For an “a” and a link, the children are the “a”, the chip's span, an empty text and the
  // break, which makes the offset 3.
  getSelection()?.collapse(box, box.childNodes.length - 1);
  return {
    box,
    state,
    actions,
    text: () => state.getSnapshot().text,
    chips: () => [...box.querySelectorAll("a")].map((chip) => chip.text),
    sent: () => onSend.mock.calls.map(([draft]) => draft.text),
  };
}

/**
 * An event made by a script has no default action, so whatever arrives in the box was put there by
 * the field's own paste handler.
 */
function paste(box: HTMLElement, plain: string, html = ""): void {
  const clipboardData = new DataTransfer();
  clipboardData.setData("text/plain", plain);
  clipboardData.setData("text/html", html);
  box.dispatchEvent(new ClipboardEvent("paste", { clipboardData, bubbles: true, cancelable: true }));
}

test.each([
  [
    "links in any form",
    `*a* [b *c*]( <https://a.example/x_y> 'T' ) <https://b.example/>`,
    ["b c", "https://b.example/"],
  ],
  ["links on lines of their own", `${PLAN}\n\n- ${PLAN}${PLAN}\n`, ["plan", "plan", "plan"]],
  ["a link in HTML", `<div>${PLAN}</div>`, ["plan"]],
  ["a link without a name", "[](https://a.example/)", ["https://a.example/"]],
  ["markup", "<img src=x onerror=alert(1)> &lt;  <a href='https://a.example/'>b</a>\t\u00a0", []],
  [
    "what no message links to",
    "[a](javascript:alert(1)) ![b](https://a.example/) `[c](https://a.example/)`",
    [],
  ],
  ["what takes too long to read", "[a](<".repeat(5_000), []],
])("%s: links show as chips, and all reads back as it was written", async (_, markdown, names) => {
  const stored = await setUp(markdown);
  expect(stored.chips()).toEqual(names);
  // Typing one letter makes the box read its whole content back through textOfForm. Without it,
  // the state would still hold the draft as it was given, and the comparison would prove nothing.
  await userEvent.keyboard("x");
  expect(stored.text()).toBe(`${markdown}x`);
});

test("pasted links become chips, and pasted markup stays text", async () => {
  const { box, text, chips, state } = await setUp("()");
  await userEvent.keyboard("{ArrowLeft}");
  paste(box, "the plan", 'the <a href="https://a.example/" onclick="alert(1)">plan</a>');
  const link = "the [plan](<https://a.example/>)";
  expect([text(), chips()]).toEqual([`(${link})`, ["plan"]]);

  const markup = `\n<b onclick="alert(1)">b</b>&amp; <a href="https://a.example/">a</a>\n`;
  paste(box, markup);
  await userEvent.keyboard("x");
  expect([text(), chips(), box.querySelector("b, [onclick]")]).toEqual([
    `(${link}${markup}x)`,
    ["plan"],
    null,
  ]);

  paste(box, "word ".repeat(2_000));
  expect([text(), state.getSnapshot().cards.length]).toEqual([`(${link}${markup}x)`, 1]);
  // The link, the markup and the typed x are one step each. The long paste became a card and left
  // the text alone, so it adds none.
  for (let step = 0; step < 3; step++) document.execCommand("undo");
  expect(text()).toBe("()");
  getSelection()?.selectAllChildren(box);
  paste(box, "word ".repeat(2_000));
  expect([text(), state.getSnapshot().cards.length]).toEqual(["", 2]);
});

test.each([
  ["a line ends before a chip", "{ArrowLeft}{Enter}x{Enter}y", `a\nx\ny${PLAN}`],
  ["a line ends after a chip", "{Enter}{Enter}x{Enter}", `a${PLAN}\n\nx\n`],
  ["a chip is deleted as a whole", "x{ArrowLeft}{Backspace}{Backspace}y", "yx"],
  ["from either side", "x{ArrowLeft}{ArrowLeft}{Delete}", "ax"],
  ["a selection across chips is typed over", "b{Shift>}{ArrowLeft}{ArrowLeft}{/Shift}x", "ax"],
  ["a mark before a chip doesn’t change the link", "{ArrowLeft}!", `a\\!${PLAN}`],
  ["no text is formatted", "{Control>}a{/Control}{Control>}b{/Control}{End}x", `a${PLAN}x`],
])("%s, and Undo and Redo know", async (_, keys, expected) => {
  const { box, text } = await setUp(`a${PLAN}`);
  await userEvent.keyboard(keys);
  // A b element would come from the browser's own bold command, a div or p from its own way of
  // breaking lines. keepToText cancels both.
  expect([text(), box.querySelector("b, div, p")]).toEqual([expected, null]);
  // No row makes more than four edits, so nine steps run past the first one and must stop at the
  // text that setUp put in.
  for (let step = 0; step < 9; step++) document.execCommand("undo");
  expect(text()).toBe(`a${PLAN}`);
  for (let step = 0; step < 9; step++) document.execCommand("redo");
  expect(text()).toBe(expected);
});

test("a press on a chip opens nothing, and the next key replaces the chip", async () => {
  const { text } = await setUp(`a${PLAN}b`);
  const chip = page.getByText("plan");
  const opened = vi.fn();
  // The window hears the event after the box's handlers, so a default that is still allowed here
  // would open the link.
  const ask = (event: Event) => !event.defaultPrevented && opened();
  for (const type of ["click", "auxclick"]) window.addEventListener(type, ask);
  await chip.click({ button: "middle" });
  await chip.click();
  for (const type of ["click", "auxclick"]) window.removeEventListener(type, ask);
  expect(opened).not.toHaveBeenCalled();
  await userEvent.keyboard("x");
  expect(text()).toBe("axb");
});

test.each([
  ["Enter", "a{Shift>}{Enter}{/Shift}b{Enter}"],
  ["Mod+Enter", "a{Enter}b{Control>}{Enter}{/Control}"],
] as const)(
  "with the send key %s, the other Enter breaks the line, and the next text is gone on with",
  async (sendKey, keys) => {
    const { box, sent, actions } = await setUp("", sendKey);
    await userEvent.keyboard(keys);
    expect(sent()).toEqual(["a\nb"]);
    await expect.element(box).toHaveTextContent("");
    // This text comes from outside the box, so fillBox writes it anew and, as the box has the
    // focus, moves the caret behind it. That is why the d lands after the c.
    actions.setText("c");
    await expect.element(box).toHaveTextContent("c");
    await userEvent.keyboard("d{Control>}{Enter}{/Control}");
    expect(sent()).toEqual(["a\nb", "cd"]);
  },
);

test("an input method writes beside a chip, and keeps its Enter", async () => {
  const { text, sent } = await setUp(PLAN, "Enter");
  await cdp().send("Input.imeSetComposition", { text: "に", selectionStart: 1, selectionEnd: 1 });
  await cdp().send("Input.imeSetComposition", { text: "にほん", selectionStart: 3, selectionEnd: 3 });
  await expect.poll(text).toBe(`${PLAN}にほん`);
  // Enter is the send key here, but during a composition it belongs to the input method, and
  // sendByKey lets it pass.
  await cdp().send("Input.dispatchKeyEvent", { type: "rawKeyDown", key: "Enter", code: "Enter" });
  await cdp().send("Input.insertText", { text: "日本" });
  await expect.poll(text).toBe(`${PLAN}日本`);
  expect(sent()).toEqual([]);
});
