/// <reference types="@vitest/browser-playwright" />
import "@/renderer/design/foundation/tokens/tokens.css";
import { StrictMode } from "react";
import { describe, expect, onTestFinished, test, vi } from "vitest";
import { cdp, page, server, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { EMPTY_DRAFT } from "@/renderer/chat/model/draft";
import { CARD_CHANGES } from "@/renderer/chat/outbox/draft-parts";
import { createUnfinished } from "@/renderer/chat/outbox/unfinished";
import type { ComposerInputs, ComposerModel } from "@/renderer/composer/composer-model";
import { ComposerParts } from "@/renderer/composer/composer-parts";
import type { Uploader } from "@/renderer/composer/upload-item";
import { useMessageComposer } from "@/renderer/composer/use-message-composer";
import { ToastProvider } from "@/renderer/design/foundation/notices/toast-provider";
import type { PhotoLibrary } from "@/renderer/platform/host/photo-library";
import { createMediaLoader } from "@/renderer/platform/media/media-loader";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { HostCapabilitiesProvider } from "@/renderer/transcript/host-capabilities";
import { MediaLoaderContext } from "@/renderer/transcript/media/media-contexts";
import type { AddMenuInputs } from "./add-menu";
import { AttachmentDropHint } from "./attachment-drop-hint";
import { PastedTextEditor } from "./pasted-text-editor";
import { fileAt, testPictureUrl } from "./testing/sample-pictures";
import { useAttachmentDrop } from "./use-attachment-drop";
import type { ConnectedItemSource } from "./use-connected-sources";

/**
 * A JPEG named like a PNG. Once attached it is listed as `sea.jpg`, which the tests below expect.
 */
const PICTURE = fileAt(testPictureUrl(60, 40, "image/jpeg"), "sea.png");
/**
 * Its `\r\n` is there on purpose: a text area turns it into `\n`, which must not pass for an edit.
 */
const CARD = { id: "card", text: "Some long\r\nnotes", preview: "Some long notes", wordCount: 3 };

const field = page.getByRole("textbox", { name: "Message" });
/**
 * Without `exact`, “Attach” would match “Remove attachment” as well.
 */
const button = (name: string | RegExp) => page.getByRole("button", { name, exact: true });
const row = (name: string) => page.getByRole("menuitem", { name, exact: true });
/**
 * The texts of one menu's rows from top to bottom. An open submenu is a menu too, hence the index;
 * 0 is the add menu itself.
 */
const rowsOf = (menu: number) =>
  page
    .getByRole("menu")
    .nth(menu)
    .getByRole("menuitem")
    .elements()
    .map((each) => each.textContent);

/**
 * What a test wants to be different: inputs that replace the defaults of the composer, and `add`
 * for its menu.
 */
type Given = Partial<ComposerInputs> & Readonly<{ add?: AddMenuInputs }>;

/**
 * A small chat around the composer's own hook and parts, so that a key, a drop or a paste takes
 * its whole way to the draft. The paragraph above the composer is a place to drop on outside the
 * field.
 */
function Chat({
  inputs,
  add,
  onModel,
}: {
  inputs: ComposerInputs;
  add?: AddMenuInputs;
  /**
   * Called from the ref of `main`, so not before the chat is on the page, and again after later
   * renders, as the ref is a new function each time.
   */
  onModel(model: ComposerModel): void;
}) {
  const model = useMessageComposer(inputs);
  // Files go to `attach` and dropped text to `insert`, the same actions that the composer itself
  // offers.
  const drop = useAttachmentDrop(model.actions.attach, model.actions.insert);
  return (
    <main
      ref={() => onModel(model)}
      {...drop.handlers}
      style={{ position: "relative", background: "var(--color-canvas)" }}
    >
      <p style={{ height: 400, margin: 0 }}>Earlier messages</p>
      <ComposerParts.Provider value={model}>
        <ComposerParts.Notice />
        <ComposerParts.Frame>
          <ComposerParts.Strip />
          <ComposerParts.Add {...add} />
          <ComposerParts.Field />
          <ComposerParts.Send />
        </ComposerParts.Frame>
      </ComposerParts.Provider>
      {drop.isDragging && <AttachmentDropHint />}
    </main>
  );
}

/**
 * Renders the chat and answers what the tests steer and read it by. The given inputs are spread
 * last and so win over the defaults.
 */
async function setUp({ add, ...given }: Given = {}) {
  // Succeeds at once, with a fresh id for each file, so that equal files stay apart. Single calls
  // can be made to fail.
  const upload = vi.fn<Uploader["upload"]>(async ({ type, size }, filename) => ({
    id: crypto.randomUUID(),
    filename,
    mimeType: type,
    sizeBytes: size,
  }));
  const inputs: ComposerInputs = {
    draft: EMPTY_DRAFT,
    uploader: { upload, discard() {} },
    onDraftChange() {},
    onSend: async () => {},
    takesSends: true,
    mentionable: [],
    keys: { send: "Enter", attach: "F8" },
    ...given,
  };
  // Answers each request with the sample picture, so that a stored attachment needs no service.
  const loader = createMediaLoader({
    apiOrigin: location.origin,
    getToken: async () => "",
    fetch: async () => new Response(PICTURE),
  });
  // Settles with the first model; later calls do nothing to a settled promise. This relies on
  // `actions` and `state` serving for as long as the composer lives.
  const made = Promise.withResolvers<ComposerModel>();
  const { unmount } = await render(
    <StrictMode>
      <MediaLoaderContext value={loader}>
        <HostCapabilitiesProvider openPhoto={add?.photos?.open}>
          <ToastProvider>
            <Chat inputs={inputs} add={add} onModel={made.resolve} />
          </ToastProvider>
        </HostCapabilitiesProvider>
      </MediaLoaderContext>
    </StrictMode>,
  );
  const { actions, state } = await made.promise;
  // Reads the state anew at each call, as one string per item such as “plan.pdf failed”, so that a
  // poll compares names, phases and order together.
  const items = () => state.getSnapshot().items.map(({ filename, phase }) => `${filename} ${phase}`);
  return { actions, state, upload, items, unmount };
}

/**
 * Waits for “Attach files”, the row that is there in every kind of menu, since the menu's code may
 * still be loading when the key is pressed.
 */
async function openMenu(): Promise<void> {
  button("Attach").element().focus();
  // Without another key before it, this would be the second press of a double one.
  await userEvent.keyboard("{Shift}{Enter}");
  await expect.element(row("Attach files")).toBeVisible();
}

describe("the tray", () => {
  test("a file that can't be kept tells so once that has failed, and until it can", async () => {
    const full = new DOMException("The disk is full", "QuotaExceededError");
    // Refuses the first write and takes those after it: the first flush brings the notice up, and
    // the second takes it away.
    const put = vi.fn(async () => {}).mockRejectedValueOnce(full);
    const records = { entries: new Map(), read: async () => undefined, put, close() {} };
    const draftParts = createUnfinished(records, new AbortController().signal);
    // Never settles, so that the file stays unsent while its storing is tested.
    const uploader = { upload: () => new Promise<never>(() => {}), discard() {} };
    const { actions } = await setUp({ draftParts, uploader });
    actions.attach([new File(["x"], "plan.pdf")]);
    await expect.element(button(/^plan\.pdf/)).toBeVisible();
    const alert = page.getByRole("alert");
    // Attaching alone must not raise the notice; that takes a write that has failed.
    await expect.element(alert).not.toBeInTheDocument();
    await draftParts.flush();
    await expect.element(alert).toHaveTextContent(/^What you write here can’t be saved/);
    await draftParts.flush();
    await expect.element(alert).not.toBeInTheDocument();
  });

  test("failed uploads are tried again, and removing one leads back to the field", async () => {
    const { actions, upload, items } = await setUp();
    // One failure for each of the two files. The calls made by trying again come after these and
    // succeed.
    upload.mockRejectedValueOnce(new Error("Offline")).mockRejectedValueOnce(new Error("Offline"));
    actions.attach([new File(["x"], "plan.pdf"), PICTURE]);
    await expect.poll(items).toEqual(["plan.pdf failed", "sea.jpg failed"]);
    await button("plan.pdf, failed to upload").click();
    await button("Upload again").click();
    // The button for trying again had the focus, which has to pass to the picture's own button and
    // not be lost.
    await expect.element(button("sea.jpg")).toHaveFocus();
    await expect.poll(items).toEqual(["plan.pdf uploaded", "sea.jpg uploaded"]);
    const tray = page.getByRole("list", { name: "Attachments" });

    // By pointer, so the focus goes to the field, although another tile is left.
    await button("Remove attachment").first().click();
    await expect.element(field).toHaveFocus();
    // The removed tile stays in the list until its animation has ended, hence the poll.
    await expect.poll(() => tray.element().children.length).toBe(1);
    expect(items()).toEqual(["sea.jpg uploaded"]);

    await button("Undo").click();
    // It is back in its old place and not at the end, and counts as uploaded without another try.
    expect(items()).toEqual(["plan.pdf uploaded", "sea.jpg uploaded"]);
  });

  test("no key that removes something sends the rest, and letters find the field from there", async () => {
    const onSend = vi.fn(async () => {});
    const { actions, items } = await setUp({ onSend });
    actions.attach(["one", "two", "three"].map((name) => new File(["x"], `${name}.txt`)));
    await expect.poll(items).toEqual(["one.txt uploaded", "two.txt uploaded", "three.txt uploaded"]);
    // Starts in the middle to cover each case: “two” leads on to “three”, that one has no
    // successor and leads back to “one”, and after the last the add button is focused.
    button("Remove attachment").nth(1).element().focus();
    for (const next of ["three.txt", "one.txt", "Attach"]) {
      // Without another key before it, this would be the second press of a double one.
      await userEvent.keyboard("{Shift}{Enter}");
      const focused = document.activeElement;
      // A remove button is known by its description, which is the name of its tile. The add button
      // has none and is known by its label.
      expect(focused?.getAttribute("aria-description") ?? focused?.ariaLabel).toBe(next);
    }
    // The focus is still on the add button here, so the first letter has to find its own way to
    // the field.
    await userEvent.keyboard("Never mind");
    await expect.element(field).toHaveValue("Never mind");
    // Enter is also the key that sends. Had a press on a remove button reached the composer as
    // well, there would be a call here.
    expect([items(), onSend.mock.calls]).toEqual([[], []]);
  });

  test("a stored draft's picture loads from the service, and opens in the gallery", async () => {
    // Has an address but no local file, so its picture can come only through the media loader. Its
    // name stays as stored.
    const stored = {
      id: "1",
      url: `${location.origin}/media/1`,
      filename: "sea.png",
      mimeType: "image/png",
      sizeBytes: 9,
    };
    await setUp({ draft: { ...EMPTY_DRAFT, attachments: [stored] } });
    // The sample is 60 wide, so this proves that the picture was decoded and not merely that an
    // `img` is there.
    await expect.poll(() => button("sea.png").element().querySelector("img")?.naturalWidth).toBe(60);
    await button("sea.png").click();
    await expect.element(page.getByRole("dialog")).toBeVisible();
  });

  test("a pasted text is edited: not to nothing, and not lost by a slip", async () => {
    const onSend = vi.fn(async () => {});
    const { state } = await setUp({ draft: { ...EMPTY_DRAFT, pastedTexts: [CARD] }, onSend });
    const area = page.getByRole("textbox", { name: "Edit pasted text" });
    await button(/^Pasted text/).click();
    await expect.element(area).toHaveFocus();
    // Nothing was typed yet. The line break that the text area has changed must not enable the
    // button.
    await expect.element(button("Save")).toBeDisabled();
    // White space alone counts as nothing, and nothing can't be saved.
    await area.fill("  ");
    await expect.element(button("Save")).toBeDisabled();

    // The outer spaces are to be gone after saving: “ Short now ” becomes “Short now”, with a
    // count of 2.
    await area.fill(" Short now ");
    // With changes in the field, Escape asks before it closes. “Keep editing” returns to them, as
    // the saved text then shows.
    await userEvent.keyboard("{Escape}");
    await button("Keep editing").click();
    await button("Save").click();
    await expect.element(area).not.toBeInTheDocument();
    expect(state.getSnapshot().cards).toMatchObject([{ text: "Short now", wordCount: 2 }]);
    // The card's text has changed, yet the focus finds the chip from which the editor was opened.
    await expect.element(button(/^Pasted text/)).toHaveFocus();
    expect(onSend).not.toHaveBeenCalled();
  });

  test("a text that is too much for one field is edited in several, and further after a restart and a slip", async () => {
    // With its line break this has 16 characters, so the 7000 lines below make 112,000.
    const line = "Some long notes\n";
    const draft = { ...EMPTY_DRAFT, pastedTexts: [{ ...CARD, text: line.repeat(7000) }] };
    // Shared by both renders, the way stored changes outlast a restart.
    const draftParts = createUnfinished(undefined, new AbortController().signal);
    const first = await setUp({ draft, draftParts });
    await button(/^Pasted text/).click();
    const last = page.getByRole("textbox", { name: "Edit pasted text" }).last();
    await expect.element(last).toBeVisible();
    await last.click();
    await last.fill("The end");
    // Stands for the restart. The editor goes without being closed, so its unsaved changes are not
    // cleared.
    await first.unmount();

    const { state } = await setUp({ draft, draftParts });
    // The slip: the card is removed while it has unsaved changes. Undo must bring back both, or
    // the save below would keep the old text.
    await button("Remove pasted text").click();
    expect(state.getSnapshot().cards).toEqual([]);
    await button("Undo").click();
    await button(/^Pasted text/).click();
    await button("Save").click();
    // The last field held what came after 6250 lines, which are 100,000 characters. Filling it
    // replaced the other 750 lines and left those before them as they were.
    expect(state.getSnapshot().cards).toMatchObject([{ text: `${line.repeat(6250)}The end` }]);
    // Saving closes the editor, and with that the unsaved changes are cleared; otherwise they
    // would turn up again at the next opening.
    expect(draftParts.find(CARD_CHANGES)).toEqual([]);
  });

  test("an edit that is refused stays open, and says why until the next key", async () => {
    const onClose = vi.fn();
    // Rendered without the composer, as a refusal is no more than a false from `onSave`.
    await render(<PastedTextEditor text="Notes" onSave={() => false} onClose={onClose} />);
    await page.getByRole("textbox").fill("More notes");
    await button("Save").click();
    await expect.element(page.getByRole("alert")).toHaveTextContent("too long");
    // The message goes with the next input, without another attempt to save.
    await page.getByRole("textbox").fill("More");
    await expect.element(page.getByRole("alert")).not.toBeInTheDocument();
    expect(onClose).not.toHaveBeenCalled();
  });
});

describe("the add menu", () => {
  test("by keyboard: the last used comes first, and a suggestion lands in the field", async () => {
    // The image entry goes by the id `media`. Its 9 is later than the 5 of video, so it comes
    // first; widget and poll have no time and follow.
    const usage = createObservableValue<Record<string, number>>({ video: 5, media: 9 });
    // Listed by the kind of an entry and not by its id: `image` here, `media` in the usage above.
    const suggestions = async () => ({
      image: [],
      widget: [],
      poll: [],
      video: [{ label: "A recap", prompt: "Sum it up" }],
    });
    await setUp({ add: { usage: { ...usage, publish: usage.set }, suggestions, offersPolls: true } });
    await openMenu();
    expect(rowsOf(0)).toEqual([
      "All photos",
      "Make an image",
      "Make a video",
      "Make a widget",
      "Start a poll",
      "Attach files",
    ]);
    await expect.element(row("All photos")).toHaveFocus();

    // Two rows down from “All photos” is “Make a video”, and the right arrow opens its submenu,
    // with the focus on the starter.
    await userEvent.keyboard("{ArrowDown}{ArrowDown}{ArrowRight}");
    await expect.element(row("Make a video of…")).toHaveFocus();
    await userEvent.keyboard("{ArrowDown}{Enter}");
    await expect.element(page.getByRole("menu")).not.toBeInTheDocument();
    // `offersPolls` alone is enough to put the assistant's name in front, as nobody is mentionable
    // here. The space at the end lets the person write on.
    await expect.element(field).toHaveValue("@vesk Sum it up ");
    await expect.element(field).toHaveFocus();

    await openMenu();
    // The use was recorded with the current time, far above the 9 of the image entry, so the two
    // have changed places.
    expect(rowsOf(0).slice(1, 3)).toEqual(["Make a video", "Make an image"]);
  });

  test("suggestions and photos that can't be read don't hold it up", async () => {
    // Serves every loader in this test, so that each of them fails in its own place.
    const fail = () => Promise.reject(new Error("Offline"));
    await setUp({ add: { suggestions: fail, photos: { recent: fail, open: fail, openSettings: fail } } });
    await openMenu();
    await row("Make a widget").click();
    // Not from the call, which has failed: there are suggestions to fall back on, and the waiting
    // row doesn't stay.
    await expect.element(row("A countdown")).toBeVisible();
    // Without any usage the entries keep their own order, with widget before video, and without
    // `offersPolls` there is no poll.
    expect(rowsOf(0)).toEqual([
      "All photos",
      "Make an image",
      "Make a widget",
      "Make a video",
      "Attach files",
    ]);
  });

  test("what can be picked in outside accounts comes when it has loaded, and a failure says so", async () => {
    const opened = document.createElement("input");
    onTestFinished(() => opened.remove());
    // Behaves like a source that opens something of its own and focuses it a moment later, when
    // the menu is already closing.
    const open = vi.fn(() => {
      document.body.append(opened);
      setTimeout(() => opened.focus());
    });
    // Settled by the test itself, so that the waiting row can be seen before the sources come.
    const loading = Promise.withResolvers<readonly ConnectedItemSource[]>();
    const connectors = vi.fn(() => loading.promise);
    const onOpenConnectors = vi.fn();
    await setUp({ add: { connectors, onOpenConnectors } });
    await openMenu();
    await expect.element(row("Checking…")).toBeVisible();
    loading.resolve([{ id: "drive", title: "Google Drive", brand: "drive", open }]);
    await expect.element(row("Google Drive")).toBeVisible();
    // The sources stand between the files and the way to the connectors, which stays last.
    expect(rowsOf(0).slice(-3)).toEqual(["Attach files", "Google Drive", "Connectors"]);
    await row("Google Drive").click();
    await expect.element(page.getByRole("menu")).not.toBeInTheDocument();
    // The menu doesn't take the focus from what has opened.
    expect(document.activeElement).toBe(opened);

    // The rows are mounted anew at each opening and load again, so the second opening meets this
    // failure.
    connectors.mockRejectedValue(new Error("Offline"));
    await openMenu();
    await expect.element(row("Your connections couldn’t be loaded")).toBeVisible();
    // The way to the connectors has to work just when their sources could not be loaded.
    await row("Connectors").click();
    expect(onOpenConnectors).toHaveBeenCalledOnce();
  });

  test("a recent photo is attached, written to and taken out again, and without access the settings open", async () => {
    const photos = {
      recent: vi.fn<PhotoLibrary["recent"]>(async () => ({
        access: "limited",
        photos: [{ id: "p", thumbnail: PICTURE }],
      })),
      // The picture to be attached comes from here; the list above holds only thumbnails.
      open: async () => PICTURE,
      openSettings: vi.fn(async () => {}),
    };
    const { items } = await setUp({ add: { photos } });
    const photo = page.getByRole("menuitemcheckbox", { name: "Photo" });
    await openMenu();
    await photo.click();
    await expect.poll(items).toEqual(["sea.jpg uploaded"]);
    await expect.element(photo).toBeChecked();
    // Its line is written at once. Here the menu has moved with the tray, from under the resting pointer.
    (photo.element() as HTMLElement).focus();
    // A letter typed on the photo's row closes the menu and moves the focus in time for the field
    // to get the whole text, its first letter included.
    await userEvent.keyboard("All the sea");
    await expect.element(field).toHaveValue("All the sea");
    await expect.element(photo).not.toBeInTheDocument();

    // The menu was closed in between, yet the photo is still known as attached, so choosing it
    // again takes it out and doesn't add a second one.
    await openMenu();
    await photo.click();
    expect(items()).toEqual([]);

    // Here the menu moves with the closing tray, and the resting pointer may open a submenu, which takes an Escape.
    await vi.waitUntil(async () => {
      await userEvent.keyboard("{Escape}");
      return page.getByRole("menu").elements().length === 0;
    }, 30_000);
    // Access is asked for again at the next opening, so the new answer needs no new render of the
    // chat.
    photos.recent.mockResolvedValue({ access: "denied", photos: [] });
    await openMenu();
    await row("Allow access to photos").click();
    expect(photos.openSettings).toHaveBeenCalledOnce();
  });

  test("its chord opens the chooser, which takes the same file twice", async () => {
    const { items } = await setUp();
    // The picker has two file inputs. The one without `accept` takes any file, and the command has
    // to open that one.
    const input = document.querySelector("input[type=file]:not([accept])") as HTMLInputElement;
    // Prevents the default, so that the click is counted but no real chooser opens over the test.
    const opened = vi.fn((event: Event) => event.preventDefault());
    input.addEventListener("click", opened);
    await field.click();
    await userEvent.keyboard("{F8}");
    expect(opened).toHaveBeenCalledOnce();
    await userEvent.upload(input, "package.json");
    // A browser reports no change if an input still holds the file that is chosen again, so the
    // input has to be emptied after each choice.
    await userEvent.upload(input, "package.json");
    await expect.poll(items).toEqual(Array(2).fill("package.json uploaded"));
  });
});

describe("a drop", () => {
  const hint = page.getByText("Drop files to attach them");

  // `dispatchEvent` answers false once a handler has prevented the default. Turned round, true
  // means that the chat has claimed the event.
  function drag(type: string, target: Element, dataTransfer: DataTransfer): boolean {
    return !target.dispatchEvent(new DragEvent(type, { dataTransfer, bubbles: true, cancelable: true }));
  }

  test("the hint stays from one element to the next, and a text from elsewhere is taken, but in the field", async () => {
    await setUp();
    const [messages, input] = [page.getByText("Earlier messages").element(), field.element()];
    const files = new DataTransfer();
    files.items.add(PICTURE);
    // In the order of a browser: the next element is entered before the last one is left. Two
    // enters and one leave must keep the hint; the second leave hides it.
    drag("dragenter", messages, files);
    drag("dragenter", input, files);
    drag("dragleave", messages, files);
    await expect.element(hint).toBeVisible();
    drag("dragleave", input, files);
    await expect.element(hint).not.toBeInTheDocument();

    const text = new DataTransfer();
    text.setData("text/plain", "Dropped");
    // Over the field the drop is left to the browser, which inserts nothing for an event made by
    // script. The single “Dropped” below is therefore the one from the messages.
    expect([drag("drop", input, text), drag("drop", messages, text)]).toEqual([false, true]);
    await expect.element(field).toHaveValue("Dropped");

    // A text or a link that slips from under the pointer, here or in a panel beside the chat.
    for (const source of [messages.firstChild, document.body]) {
      const slipped = new DataTransfer();
      slipped.setData("text/plain", "Earlier");
      // What starts within the page is no text from elsewhere. Neither the drag nor the drop is
      // claimed then, and the field keeps what it had.
      source?.dispatchEvent(new DragEvent("dragstart", { dataTransfer: slipped, bubbles: true }));
      expect([drag("dragover", messages, slipped), drag("drop", messages, slipped)]).toEqual([false, false]);
    }
    await expect.element(field).toHaveValue("Dropped");
  });

  test("a folder is refused in words, and the file beside it is attached", async () => {
    const { items } = await setUp();
    // Real paths on the disk, because a script can't put a folder into a `DataTransfer`. The
    // browser's own drag events are used for the same reason.
    const { root } = server.config;
    const data = { items: [], files: [`${root}/scripts`, `${root}/package.json`], dragOperationsMask: 1 };
    // The tests run in a frame, but the positions are counted from the corner of the outer page,
    // so the frame's own place is added.
    const { left = 0, top = 0 } = window.frameElement?.getBoundingClientRect() ?? {};
    // In the order of a real drag, each sent after the one before has been answered.
    for (const type of ["dragEnter", "dragOver", "drop"] as const)
      await cdp().send("Input.dispatchDragEvent", { type, x: left + 30, y: top + 30, data });
    await expect.element(page.getByText(/A folder can’t be attached/)).toBeVisible();
    await expect.poll(items).toEqual(["package.json uploaded"]);
    await expect.element(hint).not.toBeInTheDocument();
  });
});

test("cells pasted with a picture of them arrive as a table, on lines of its own and without the picture", async () => {
  const { items } = await setUp();
  // Ends without a line break, so the table has to bring its own to begin on a new line.
  await field.fill("Costs:");
  const clipboardData = new DataTransfer();
  // Three forms of one copy: text with a tab, HTML and a picture. One of them may arrive; the
  // picture must not be attached beside the table.
  clipboardData.setData("text/plain", "Tea\t2");
  clipboardData.setData("text/html", "<table><tr><td>Tea<td>2</table>");
  clipboardData.items.add(PICTURE);
  field
    .element()
    .dispatchEvent(new ClipboardEvent("paste", { clipboardData, bubbles: true, cancelable: true }));
  // The only row becomes the heading, as a Markdown table needs one above its ruler. The empty
  // lines keep “Costs:” and whatever is written next out of the table.
  await expect.element(field).toHaveValue("Costs:\n\n| Tea | 2 |\n| --- | --- |\n\n");
  expect(items()).toEqual([]);
});
