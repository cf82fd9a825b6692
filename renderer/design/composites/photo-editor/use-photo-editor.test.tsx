/*
 * Runs the photo editor in a real browser, from the file input through the dialog to a stubbed
 * upload, and looks at the JPEG that comes out. `renderEditor` mounts a small owner, `open` feeds
 * it a file and waits for the stage, and `lookAt` reduces the result to its side and one colour.
 * The picture is a flag of three squares, so the colour tells which part was framed. Those steps
 * have to run in this order, since `pick` needs the owner's input to be in the page.
 */
import "@/renderer/design/foundation/tokens/tokens.css";
import { afterEach, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { cleanup, render } from "vitest-browser-react";
import type { ConvertHeif } from "@/renderer/platform/host/photo-library";
import { ConvertHeifContext } from "@/renderer/platform/media/drawable-picture";
import { usePhotoEditor } from "./use-photo-editor";
// Otherwise the first test waits for the development server to prepare it.
import "./photo-editor-dialog";

const dialog = page.getByRole("dialog", { name: "Edit photo" });
const stage = dialog.getByRole("application");
const save = dialog.getByRole("button", { name: "Save" });
const choose = page.getByRole("button", { name: "Choose" });

// Puts back `toBlob`, which one test replaces on the prototype for the whole page.
afterEach(() => vi.restoreAllMocks());

// At the start the square covers the flag's middle third, so 1200 wide gives a side of 400 and
// 3600 gives 1200, which is cut to 1024. Fifty arrow steps are 600 px, and clamping stops them at
// the red edge. Full zoom leaves 400 / 5 = 80.
test.each([
  ["the middle, with white for transparent", 1200, "", { side: 400, colour: "white" }],
  ["what the arrow keys bring in", 1200, "{ArrowRight>50/}", { side: 400, colour: "red" }],
  ["a fifth of the side at full zoom", 1200, "{Tab}{End}", { side: 80, colour: "white" }],
  ["at most 1024 px", 3600, "", { side: 1024, colour: "white" }],
])("saves %s", async (_, width, keys, expected) => {
  const { upload, onSaved } = await renderEditor();
  await open(await flag(width));
  // The dialog itself has the focus, so the first Tab reaches the stage and a second one the
  // slider.
  await userEvent.keyboard(`{Tab}${keys}`);
  await save.click();
  await expect.element(dialog).not.toBeInTheDocument();
  expect(await lookAt(upload.mock.lastCall?.[0])).toEqual(expected);
  // Exactly one call, with the photo that was uploaded.
  expect(onSaved.mock.calls).toEqual([[upload.mock.lastCall?.[0]]]);
  await expect.element(choose).toHaveFocus();
});

test("dragging moves the picture, and the wheel zooms it instead of scrolling", async () => {
  const { upload } = await renderEditor();
  await open(await flag());
  await userEvent.dragAndDrop(stage, stage, {
    sourcePosition: { x: 400, y: 300 },
    targetPosition: { x: 5, y: 300 },
  });
  // The factor is exp(10), far past the limit, so the zoom ends at 5. Without `cancelable`,
  // `defaultPrevented` would stay false whatever the listener does.
  const wheel = new WheelEvent("wheel", { deltaY: -5000, clientX: 200, clientY: 400, cancelable: true });
  stage.element().dispatchEvent(wheel);
  expect(wheel.defaultPrevented).toBe(true);
  await expect.element(dialog.getByRole("slider", { name: "Zoom" })).toHaveValue("5");
  await save.click();
  await expect.element(dialog).not.toBeInTheDocument();
  expect(await lookAt(upload.mock.lastCall?.[0])).toEqual({ side: 80, colour: "blue" });
});

test("an upload holds the dialog, and its failure keeps the framing for another try", async () => {
  const { upload, onSaved } = await renderEditor();
  const answer = Promise.withResolvers<void>();
  // Just the first upload hangs on `answer`. The second try falls back to the stub, which
  // succeeds.
  upload.mockReturnValueOnce(answer.promise);
  await open(await flag());
  await userEvent.keyboard("{Tab}{Tab}{End}");
  await save.click();
  await expect.poll(() => upload).toHaveBeenCalled();
  // Save still has the focus from the click. Enter must not start a second upload, and Escape must
  // not close the dialog.
  await userEvent.keyboard("{Enter}{Escape}");
  answer.reject(new Error("Offline"));
  await expect.element(dialog.getByRole("alert")).toHaveTextContent("Not saved");
  expect(onSaved).not.toHaveBeenCalled();

  await userEvent.keyboard("{Enter}");
  await expect.element(dialog).not.toBeInTheDocument();
  // One for the failed try and one for this; the Enter pressed during the upload would have made
  // it three.
  expect(upload).toHaveBeenCalledTimes(2);
  // 80 px shows that the zoom set before the failure was still in use.
  expect(await lookAt(onSaved.mock.lastCall?.[0])).toMatchObject({ side: 80 });
});

test("a picture that can’t be encoded shows the failure too", async () => {
  const { upload } = await renderEditor();
  await open(await flag());
  // `null` is how `toBlob` reports that it couldn't encode.
  vi.spyOn(HTMLCanvasElement.prototype, "toBlob").mockImplementation((done) => done(null));
  await save.click();
  await expect.element(dialog.getByRole("alert")).toHaveTextContent("Not saved");
  // The failure comes from making the JPEG, which happens before the upload.
  expect(upload).not.toHaveBeenCalled();
});

test("a file that is no picture is told to the owner, unless another has replaced it", async () => {
  await renderEditor();
  const broken = new File(["text"], "broken.png", { type: "image/png" });
  // Made beforehand, so that nothing is awaited between picking the broken file and its
  // replacement below.
  const picture = await flag();
  pick(broken);
  await expect.element(page.getByText("Not a picture")).toBeVisible();
  // The next pick follows at once and aborts this reading, whose failure must then stay silent.
  pick(broken);
  await open(picture);
  await expect.element(page.getByText("Not a picture")).not.toBeInTheDocument();
});

test("a phone’s picture is converted where the system can, and isn’t offered where it can’t", async () => {
  // Name and type say JPEG, but the content starts with the `ftyp` mark of a HEIC file.
  const heic = new File(["\0\0\0\x18ftypheic"], "IMG_1.JPG", { type: "image/jpeg" });
  await renderEditor();
  const accepted = () => document.querySelector<HTMLInputElement>("input[type=file]")?.accept;
  expect(accepted()).not.toContain("heic");
  pick(heic);
  await expect.element(page.getByText("Not a picture")).toBeVisible();
  // The first owner has to go, or `querySelector` would find its input instead of the next one's.
  await cleanup();

  const picture = await flag();
  await renderEditor(async () => picture);
  expect(accepted()).toContain("heic");
  await open(heic);
});

test("an owner that goes away aborts its upload and hears nothing more", async () => {
  const { upload, onSaved, unmount } = await renderEditor();
  const answer = Promise.withResolvers<void>();
  upload.mockReturnValueOnce(answer.promise);
  await open(await flag());
  await save.click();
  await expect.poll(() => upload).toHaveBeenCalled();
  await unmount();
  // The signal is the second argument of `upload`.
  expect(upload.mock.lastCall?.[1].aborted).toBe(true);
  // The upload succeeds after all, so that the code behind it runs on and has to notice the abort
  // by itself.
  answer.resolve();
  // Gives that code a frame to run; checking at once would pass even if `onSaved` were still to
  // come.
  await new Promise(requestAnimationFrame);
  expect(onSaved).not.toHaveBeenCalled();
});

/**
 * Without `convertHeif` the owner behaves as on a system that can't convert.
 */
async function renderEditor(convertHeif?: ConvertHeif) {
  const upload = vi.fn<(photo: Blob, signal: AbortSignal) => Promise<void>>(async () => {});
  const onSaved = vi.fn<(photo: Blob) => void>();
  const { unmount } = await render(
    <ConvertHeifContext value={convertHeif}>
      <Owner upload={upload} onSaved={onSaved} />
    </ConvertHeifContext>,
  );
  // `pick` goes round the button, so it gets the focus here, to which the closing dialog can
  // return it.
  choose.element().focus();
  return { upload, onSaved, unmount };
}

/**
 * The owner shows the loading error itself, while the saving error appears inside the dialog.
 */
function Owner(options: Omit<Parameters<typeof usePhotoEditor>[0], "messages">) {
  const photo = usePhotoEditor({ ...options, messages: { load: "Not a picture", save: "Not saved" } });
  return (
    <>
      <button type="button" onClick={photo.choose}>
        Choose
      </button>
      <p>{photo.loadError}</p>
      {photo.input}
      {photo.editor}
    </>
  );
}

/** Three squares in a row: red, transparent, blue. */
async function flag(width = 1200): Promise<File> {
  // The flag is three times as wide as it is high, so its height is the side of one square.
  const side = width / 3;
  const canvas = new OffscreenCanvas(width, side);
  const context = contextOf(canvas);
  context.fillStyle = "red";
  context.fillRect(0, 0, side, side);
  context.fillStyle = "blue";
  context.fillRect(2 * side, 0, side, side);
  // `convertToBlob` makes a PNG by default, which keeps the middle square transparent.
  return new File([await canvas.convertToBlob()], "flag.png", { type: "image/png" });
}

function pick(file: File): void {
  const input = document.querySelector<HTMLInputElement>("input[type=file]");
  if (!input) throw new Error("No file input");
  // An input's `files` takes a `FileList`, and a `DataTransfer` is the way to build one in a
  // script.
  const transfer = new DataTransfer();
  transfer.items.add(file);
  input.files = transfer.files;
  input.dispatchEvent(new Event("change", { bubbles: true }));
}

async function open(file: File): Promise<void> {
  pick(file);
  await expect.element(dialog).toHaveFocus();
  // The picture is drawn once the stage has been measured. Keys pressed before that would be
  // dropped.
  await expect.poll(() => stage.element().querySelector("img")).not.toBeNull();
}

/**
 * Draws the whole photo into one pixel, so the colour is that of the photo at large.
 */
async function lookAt(photo: Blob | undefined) {
  if (photo?.type !== "image/jpeg") throw new Error("No JPEG");
  const bitmap = await createImageBitmap(photo);
  expect(bitmap.height).toBe(bitmap.width);
  const context = contextOf(new OffscreenCanvas(1, 1));
  context.drawImage(bitmap, 0, 0, 1, 1);
  // Rounding each channel to 0 or 1 hides the small errors of JPEG: 254, 0, 0 becomes "100", which
  // is red.
  const channels = Array.from(context.getImageData(0, 0, 1, 1).data.slice(0, 3), (value) =>
    Math.round(value / 255),
  ).join("");
  // A mixture that isn't listed comes back as its digits, so a failing test shows what was there.
  return {
    side: bitmap.width,
    colour: { "111": "white", "100": "red", "001": "blue" }[channels] ?? channels,
  };
}

function contextOf(canvas: OffscreenCanvas): OffscreenCanvasRenderingContext2D {
  const context = canvas.getContext("2d");
  if (!context) throw new Error("No drawing context");
  return context;
}
