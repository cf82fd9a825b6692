/*
 * Tests the menu of a message in a real browser, from opening it to what its items do. Rows are
 * shown through `showRows`, the menu is opened by key or right-click, and the tests then look at
 * the names of the items, the calls to the mocked handlers, the clipboard, the saves and the
 * focus. The helpers wait for the menu to open and to close, since both take time, and a step
 * taken too early would meet the menu before. Spies and the selection are reset after each test.
 */
import { afterEach, describe, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { ConfirmDialog } from "@/renderer/design/foundation/overlays/confirm-dialog";
import { pressAndSee } from "@/renderer/design/foundation/overlays/testing/press-and-see";
import { createObservableValue, type ObservableValue } from "@/renderer/platform/state/observable";
import { useStore } from "@/renderer/platform/state/use-store";
import { attachment, watchSaves } from "@/renderer/transcript/media/testing/sample-media";
import { sampleAttachment, sampleRows, sampleSend } from "@/renderer/transcript/rows/testing/sample-messages";
import type { MessageRow, PendingSend } from "@/renderer/transcript/rows/transcript-row";
import { TYPED_TEXT, writeCopied } from "@/renderer/transcript/selection/copy-selection";
import type { TranscriptActions } from "@/renderer/transcript/transcript-actions";
import { attachmentsRow, showRows, textRow } from "./testing/show-rows";

const article = page.getByRole("article");
const menu = page.getByRole("menu");
const field = page.getByRole("textbox", { name: "Composer" });
const item = (name: string) => page.getByRole("menuitem", { name, exact: true });
/**
 * Reads `textContent`, which joins an item's name and its note without a space; hence “DismissIt
 * may still have been sent.” further down. Items without text are left out.
 */
const itemNames = () =>
  [...document.querySelectorAll("[role=menuitem]")].flatMap((each) => each.textContent || []);

afterEach(() => {
  vi.restoreAllMocks();
  // Copy prefers selected text, so a selection left over from one test would change what the next
  // one copies.
  getSelection()?.empty();
});

/**
 * Makes new mocks at each call, so the counts of one test don't reach another.
 */
function allActions() {
  return {
    sendActions: { cancel: vi.fn(), retry: vi.fn(), dismiss: vi.fn(), discard: vi.fn(), takeBack: vi.fn() },
    onReact: vi.fn(),
    onReply: vi.fn(),
    onForward: vi.fn(),
    onEdit: vi.fn(),
    onDelete: vi.fn(),
    onReportMessage: vi.fn(),
    messageLink: (id: string) => `https://vesk.test/${id}`,
  } satisfies TranscriptActions;
}

/**
 * A negative number puts the end of editing in the past: -1 gives a message whose time ran out a
 * millisecond ago.
 */
const own = (editableForMs = 600_000) =>
  textRow("**Dinner** at eight", {
    author: "me",
    forwardable: true,
    deletable: true,
    editableUntil: Date.now() + editableForMs,
  });

/**
 * Has a `clientId` but no `messageId`, which makes it a row that hasn't arrived.
 */
const send = (delivery: PendingSend["delivery"]) =>
  textRow("Dinner", { author: "me", messageId: undefined, pending: { clientId: "c1", delivery } });

/**
 * Built from a send instead of with `textRow`, so that the row gets its fields the way a real
 * forward does.
 */
function failedForward(): MessageRow {
  const attachments = [sampleAttachment("notes")];
  const sends = [sampleSend("c1", { forwarded: true, deliveryState: "failed", attachments })];
  return sampleRows({ sends }).at(-1) as MessageRow;
}

/**
 * Waits until the focus is inside the menu, because keys pressed before that would still go to the
 * row.
 */
async function openByKey(keys = "{Enter}") {
  article.element().focus();
  await userEvent.keyboard(keys);
  await expect.poll(() => menu.query()?.contains(document.activeElement)).toBe(true);
}

/** Whether the page took the click, which keeps the system's menu away. */
function rightClick(target: Element): boolean {
  // `dispatchEvent` returns false when a listener has called `preventDefault`, so the negation
  // gives true for a click that the page handled.
  return !target.dispatchEvent(new PointerEvent("contextmenu", { bubbles: true, cancelable: true }));
}

const closed = () => expect.poll(() => document.querySelector("[role=menu]")).toBeNull();

/**
 * Stands for the screen's own question after Delete. It reads an observable, so a handler outside
 * React can open it.
 */
function Question({ asking }: Readonly<{ asking: ObservableValue<boolean> }>) {
  const open = useStore(asking);
  return (
    <ConfirmDialog
      open={open}
      onOpenChange={asking.set}
      title="Sure?"
      confirmLabel="Yes"
      onConfirm={() => {}}
    />
  );
}

describe("what it offers", () => {
  const SHARE = ["Reply", "Forward", "Copy", "Copy link to message"];
  const preview = { url: "https://a.test/", title: "A", additionalPreviews: [], placement: "only" } as const;

  // The third column replaces some of the handlers. Without `onReact`, Reply, Forward and both
  // kinds of Copy are expected to go as well, although the other handlers are still passed. The
  // failed forward lacks Edit, which the failed text has.
  test.for<[string, MessageRow, Partial<TranscriptActions>, string[]]>([
    ["an own message", own(), {}, [...SHARE, "Edit", "Delete"]],
    ["one past its time for edits", own(-1), {}, [...SHARE, "Delete"]],
    ["one where nobody can react", own(), { onReact: undefined }, ["Edit", "Delete"]],
    [
      "another's link",
      textRow("https://a.test/", { linkPreview: preview }),
      {},
      ["Reply", "Copy", "Copy link to message", "Copy link to page", "Report"],
    ],
    [
      "another's where the viewer can't write",
      textRow("Dinner"),
      { onReact: undefined, onDelete: undefined },
      ["Report"],
    ],
    ["a slow send", send("slow"), {}, ["Cancel sending"]],
    ["a failed send", send("failed"), {}, ["Try again", "Edit", "Delete"]],
    ["a failed forward of a file", failedForward(), {}, ["Try again", "Delete"]],
    ["an unconfirmed send", send("unconfirmed"), {}, ["Try again", "DismissIt may still have been sent."]],
  ])("for %s", async ([, row, without, names]) => {
    await showRows({ rows: [row], actions: { ...allActions(), ...without } });
    await openByKey();
    expect(itemNames()).toEqual(names);
  });

  test("none of it changes under the pointer while the message arrives, or is written on", async () => {
    const write = vi.spyOn(navigator.clipboard, "writeText").mockResolvedValue();
    const actions = allActions();
    // The menu opens on a message being sent, which then arrives. The old item has to stay, and a
    // click on it has to act on what is there by then: the message is deleted by its new id, as
    // there is no send left to cancel.
    const { change } = await showRows({ rows: [send("sending")], actions });
    await openByKey();
    await change({ rows: [own()] });
    await expect.element(article).toHaveTextContent("at eight");
    expect(itemNames()).toEqual(["Cancel sending"]);
    await item("Cancel sending").click();
    expect(actions.onDelete).toHaveBeenCalledExactlyOnceWith("m1");
    expect(actions.sendActions.cancel).not.toHaveBeenCalled();
    await closed();

    // The same for a text still being written: Forward isn't added to the open menu, though the
    // finished row allows it, but Copy takes “Mild days” and not the “Mild” it was opened on.
    await change({ rows: [textRow("Mild", { isInProgress: true })] });
    await openByKey();
    await change({ rows: [textRow("Mild days", { forwardable: true })] });
    await expect.element(article).toHaveTextContent("Mild days");
    expect(itemNames()).toEqual(["Reply", "Copy", "Copy link to message", "Report"]);
    await item("Copy").click();
    expect(write).toHaveBeenCalledExactlyOnceWith("Mild days");
  });

  test("the system keeps its menu on a link in the text, and on a row without actions", async () => {
    const rows = [textRow("See [this](https://a.test/)")];
    const { change } = await showRows({ rows, actions: allActions() });
    expect(rightClick(page.getByRole("link").element())).toBe(false);
    await change({ actions: {} });
    expect(rightClick(article.element())).toBe(false);
    // This preview leaves no remaining text, so the row has no bubble and the link found is the
    // one of the card. There the page does take the click, unlike on a link within a text.
    await change({ rows: [textRow("https://a.test/", { linkPreview: preview })] });
    expect(rightClick(page.getByRole("link").element())).toBe(true);
  });
});

describe("the focus", () => {
  test.for(["{Enter}", "{Shift>}{F10}{/Shift}", "{ContextMenu}"])(
    "%s opens it at the bubble, and Escape returns to the row",
    async (keys) => {
      // The text starts with a link, so the test also covers a row that has something else in it
      // that could take the focus.
      await showRows({
        rows: [{ ...own(), text: "[Dinner](https://a.test/) at eight" }],
        actions: allActions(),
      });
      await openByKey(keys);
      const bubble = page.getByText("at eight").element().getBoundingClientRect();
      // Compares the top of the menu with the bottom of the bubble, and polls because the menu may
      // still be moving into place.
      await expect
        .poll(() => Math.abs(menu.element().getBoundingClientRect().top - bubble.bottom))
        .toBeLessThan(20);
      await userEvent.keyboard("{Escape}");
      await closed();
      await expect.element(article).toHaveFocus();
    },
  );

  // The last column is how the screen moves the focus, either within the handler or a frame later.
  // In the second case the menu is already closing, and must not pull the focus back to the row
  // afterwards.
  test.for<[string, string, MessageRow, (focus: () => void) => void]>([
    ["Reply", "at once", own(), (focus) => focus()],
    ["Edit", "a frame later", own(), requestAnimationFrame.bind(window)],
    ["Edit", "for a failed send", send("failed"), (focus) => focus()],
  ])("after %s it stays where the screen puts it %s", async ([name, , row, when]) => {
    const actions = allActions();
    // Edit on a failed send runs `takeBack`, so that handler is prepared along with the two for
    // messages that have arrived.
    for (const action of [actions.onReply, actions.onEdit, actions.sendActions.takeBack])
      action.mockImplementation(() => when(() => field.element().focus()));
    await showRows({ rows: [row], actions, after: <input aria-label="Composer" /> });
    await article.click({ button: "right" });
    await item(name).click();
    await closed();
    await expect.element(field).toHaveFocus();
  });

  test("after Delete it is in the dialog, and comes back to the row from there", async () => {
    const asking = createObservableValue(false);
    const actions = { ...allActions(), onDelete: () => asking.set(true) };
    await showRows({ rows: [own()], actions, after: <Question asking={asking} /> });
    await openByKey();
    // End goes to the last item, which for one's own message is Delete.
    await userEvent.keyboard("{End}{Enter}");
    await closed();
    // The selector matches roles that end in “dialog”, so it finds an `alertdialog` too.
    await expect.poll(() => document.activeElement?.closest("[role$=dialog]")).toBeTruthy();
    await userEvent.keyboard("{Escape}");
    await expect.element(article).toHaveFocus();
  });
});

test("Report is about the picture or the video that was clicked, and else about the message", async () => {
  const { onReportMessage } = allActions();
  // The capital in “Video/mp4” checks that the type is compared without regard to case. The zip is
  // neither picture nor video, so its report has to be about the whole message, even though its
  // tile carries an id of its own.
  const files = [
    attachment("a.png"),
    attachment("b.mp4", { mimeType: "Video/mp4" }),
    attachment("c.zip", { mimeType: "application/zip" }),
  ];
  const row = attachmentsRow(files);
  await showRows({ rows: [row], actions: { onReportMessage } });
  for (const { id } of files) {
    // Each round closes the menu before the next click, so that Report is found in the new menu
    // and not in the old one.
    rightClick(document.querySelector(`[data-media-id="${id}"]`) ?? article.element());
    await item("Report").click();
    await closed();
  }
  expect(onReportMessage.mock.calls).toEqual([
    ["m1", { kind: "attachment", attachmentId: "a.png", isVideo: false }],
    ["m1", { kind: "attachment", attachmentId: "b.mp4", isVideo: true }],
    ["m1", { kind: "message" }],
  ]);
});

describe("Copy", () => {
  const watchClipboard = () => vi.spyOn(navigator.clipboard, "writeText").mockResolvedValue();
  const selectDinner = () =>
    getSelection()?.selectAllChildren(page.getByText("Dinner", { exact: true }).element());

  test("takes the text as written, and says so only when it worked", async () => {
    // Only the first write is refused; later ones succeed, so the same test sees the failure and
    // then the success.
    const write = watchClipboard().mockRejectedValueOnce(new DOMException("No", "NotAllowedError"));
    await showRows({ rows: [own()], actions: allActions() });
    await openByKey();
    await pressAndSee(item("Copy"), page.getByText("The text couldn’t be copied."));
    expect(page.getByText("Copied", { exact: true }).query()).toBeNull();

    await closed();
    await openByKey();
    await pressAndSee(item("Copy"), page.getByText("Copied", { exact: true }));
    // The asterisks are kept: with nothing selected, Copy gives the source of the message and not
    // what is seen.
    expect(write).toHaveBeenLastCalledWith("**Dinner** at eight");
  });

  // The send would otherwise offer only the cancelling, so it also shows that a selection is
  // enough to bring Copy into the menu.
  test.for<[string, MessageRow]>([
    ["a message", own()],
    ["a send", send("sending")],
  ])("takes the selection in %s, in the forms that the keys copy", async ([, row]) => {
    const copied = new AbortController();
    // Plays the part of the transcript's own listener for copying, and supplies three forms of the
    // selected word.
    document.addEventListener(
      "copy",
      (event) => writeCopied(event, { text: "Dinner", typed: "## Dinner", markup: "<h2>Dinner</h2>" }),
      { signal: copied.signal },
    );
    await showRows({ rows: [row], actions: allActions() });
    selectDinner();
    await page.getByText("Dinner", { exact: true }).click({ button: "right" });
    // Takes the listener away before Copy is pressed. The forms can then only come from what was
    // gathered when the menu opened.
    copied.abort();
    // Records the pairs of type and value given to `setData`, which `Object.fromEntries` below
    // turns into one object to compare.
    const write = vi.spyOn(DataTransfer.prototype, "setData");
    await pressAndSee(item("Copy"), page.getByText("Copied", { exact: true }));
    expect(Object.fromEntries(write.mock.calls)).toEqual({
      "text/plain": "Dinner",
      [TYPED_TEXT]: "## Dinner",
      "text/html": "<h2>Dinner</h2>",
    });
  });

  test("ignores the word that a Mac selects under a right-click", async () => {
    const write = watchClipboard();
    await showRows({ rows: [own()], actions: allActions() });
    // The order is the point: the button goes down before the word is selected, as on a Mac, so
    // the selection comes from the click and not from the person. The whole message has to be
    // copied.
    article.element().dispatchEvent(new PointerEvent("pointerdown", { bubbles: true, button: 2 }));
    selectDinner();
    rightClick(article.element());
    await item("Copy").click();
    expect(write).toHaveBeenCalledExactlyOnceWith("**Dinner** at eight");
  });
});

test("of two pages, the link of the one that was clicked is copied; by keyboard it asks which", async () => {
  const write = vi.spyOn(navigator.clipboard, "writeText").mockResolvedValue();
  const previewOf = (name: string) => ({
    url: `https://a.test/${name}`,
    title: name,
    additionalPreviews: [],
  });
  // Hotel is the main preview and Tram hangs on it as an additional one, so the two cards come
  // from one message.
  const linkPreview = {
    ...{ ...previewOf("Hotel"), placement: "only" as const },
    additionalPreviews: [{ ...previewOf("Tram"), placement: "only" as const }],
  };
  await showRows({ rows: [textRow("https://a.test/Hotel", { linkPreview })], actions: allActions() });
  await page.getByText("Tram").click({ button: "right" });
  await item("Copy link to page").click();
  await closed();

  // From the keyboard no card was clicked, so the item leads on to a choice by title.
  await openByKey();
  await item("Copy link to page").click();
  await item("Hotel").click();
  expect(write.mock.calls).toEqual([["https://a.test/Tram"], ["https://a.test/Hotel"]]);
});

describe("Save", () => {
  const files = [attachment("a.png"), attachment("b.zip", { mimeType: "application/zip" })];

  test("takes the file that was clicked; by keyboard it asks which", async () => {
    const saves = watchSaves();
    // No actions are passed, which shows that saving doesn't depend on the handlers of the screen.
    await showRows({ rows: [attachmentsRow(files)] });
    // The picture goes to the strip, so the zip is the one entry in the list of files.
    await page.getByRole("listitem").click({ button: "right" });
    await item("Save").click();
    await expect.poll(() => saves.length).toBe(1);
    await closed();

    await openByKey();
    // Save is the last item here; the arrow to the right opens its list of files, with the focus
    // on the first.
    await userEvent.keyboard("{End}{ArrowRight}");
    await expect.element(item("a.png")).toHaveFocus();
    await userEvent.keyboard("{Enter}");
    // The zip comes first because it was saved by the click above, and the picture follows from
    // the keyboard.
    await expect.poll(() => saves.map(({ filename }) => filename)).toEqual(["b.zip", "a.png"]);
    await closed();
    await expect.element(article).toHaveFocus();
  });

  const missing = attachmentsRow([attachment("missing.zip", { mimeType: "application/zip" })]);

  test("that fails says so under the message", async () => {
    await showRows({ rows: [missing] });
    await openByKey();
    await item("Save").click();
    await expect.element(article.getByRole("alert")).toHaveTextContent("Something went wrong");
    // Exactly one alert: the failure is told under the message and not a second time elsewhere on
    // the page.
    expect(page.getByRole("alert").elements()).toHaveLength(1);
  });

  test("that fails after the person has left the message tells them all the same", async () => {
    // Holds the download open, so that the test decides when it ends.
    const { promise: arrival, resolve } = Promise.withResolvers<void>();
    const { change } = await showRows({ rows: [missing], arrival });
    await openByKey();
    await item("Save").click();
    await closed();
    // The row has to be gone before the download is let go, or the failure could still be shown
    // under it. The alert then ends with the name of the file, as no message is left to show which
    // one it was.
    await change({ rows: [] });
    resolve();
    await expect
      .element(page.getByRole("alert"))
      .toHaveTextContent("Something went wrong. Try again.missing.zip");
  });
});
