import { describe, expect, onTestFinished, test, vi } from "vitest";
import type { MessageAttachment } from "@/renderer/chat/model/attachment";
import { WAITING_FILE } from "@/renderer/chat/outbox/draft-parts";
import { createUnfinished } from "@/renderer/chat/outbox/unfinished";
import type { UploadNotice } from "@/renderer/composer/upload-item";
import { libraryPhoto } from "./file-kind";
import { fileAt, lookAt, testPictureUrl } from "./testing/sample-pictures";
import { createUploadQueue } from "./upload-queue";

const SOON = { timeout: 20_000, interval: 10 };
const GIF = "data:image/gif;base64,R0lGODlhAQABAIAAAAAAAP///yH5BAEAAAAALAAAAAABAAEAAAIBRAA7";
const text = (name: string) => new File(["x"], name, { type: "text/plain" });
const receipt = (id: string): MessageAttachment => ({
  id,
  filename: id,
  mimeType: "text/plain",
  sizeBytes: 1,
});

type Options = Partial<Parameters<typeof createUploadQueue>[0]> & Readonly<{ finishesSent?: boolean }>;

function setUp({ finishesSent, ...options }: Options = {}) {
  type Upload = { content: Blob; filename: string; signal: AbortSignal; finish(): void; fail(): void };
  const uploads: Upload[] = [];
  const discarded: string[] = [];
  const notices: UploadNotice[] = [];
  const queue = createUploadQueue({
    uploader: {
      finishesSent,
      upload: (content, filename, signal) =>
        new Promise((resolve, reject) => {
          const fail = () => reject(new Error("Offline"));
          uploads.push({ content, filename, signal, finish: () => resolve(receipt(filename)), fail });
        }),
      discard: (id) => void discarded.push(id),
    },
    onNotice: (notice) => notices.push(notice),
    ...options,
  });
  onTestFinished(queue.dispose);
  const shown = () => queue.getItems().map(({ filename, phase }) => `${filename} ${phase}`);
  return {
    queue,
    uploads,
    discarded,
    notices,
    shown,
    idAt: (index: number) => queue.getItems()[index]?.id ?? "",
    becomes: (...items: string[]) => expect.poll(shown, SOON).toEqual(items),
    upload: (index: number) => vi.waitUntil(() => uploads[index], SOON),
    /** Files go up as each is read, in any order. */
    uploadOf: (name: string) => vi.waitUntil(() => uploads.find(({ filename }) => filename === name), SOON),
  };
}

test("refused files take no place, and only the first refusal is told", async () => {
  const { queue, shown, notices } = setUp({ restored: ["a", "b"].map(receipt) });
  queue.add(["c", "d", "e", "f"].map(text));
  expect(shown()).toEqual(["a uploaded", "b uploaded", "c uploading", "d uploading"]);

  for (const { id } of queue.getItems()) queue.remove(id);
  queue.add([new File([new Uint8Array(20 * 1024 * 1024 + 1)], "big.zip"), text("g")]);
  queue.add([new File(["x"], "IMG.HEIC")]);
  expect(shown()).toEqual(["g uploading"]);
  expect(notices.map(({ reason }) => reason)).toEqual(["limit", "tooLarge", "unsupportedImage"]);
});

test("a removed upload is aborted, and discarded if the service answers anyway", async () => {
  const { queue, upload, idAt, discarded, shown } = setUp({ restored: [receipt("a")] });
  queue.add([text("b")]);
  const { signal, finish } = await upload(0);
  queue.remove(idAt(1));
  queue.remove(idAt(0));
  finish();
  await expect.poll(() => discarded).toEqual(["a", "b"]);
  expect([signal.aborted, shown()]).toEqual([true, []]);
});

test("what was taken out by a slip is had back as it was, and discarded only once nobody can", async () => {
  const { queue, upload, idAt, discarded, shown, becomes } = setUp({ restored: [receipt("a")] });
  queue.add([text("b")]);
  const first = await upload(0);
  const taken = [queue.takeOut(idAt(0)), queue.takeOut(idAt(0))];
  expect([first.signal.aborted, shown()]).toEqual([true, []]);
  for (const each of taken) each?.restore();
  for (const each of taken) each?.forget();
  (await upload(1)).finish();
  await becomes("a uploaded", "b uploaded");
  expect(discarded).toEqual([]);
  queue.takeOut(idAt(0))?.forget();
  expect(discarded).toEqual(["a"]);
});

describe("a send", () => {
  test("waits for every upload, and keeps its places until it is settled", async () => {
    const { queue, upload, becomes, notices, discarded } = setUp({ restored: ["a", "b"].map(receipt) });
    queue.add([text("c")]);
    expect(queue.take()).toBeUndefined();
    (await upload(0)).finish();
    await becomes("a uploaded", "b uploaded", "c uploaded");

    const taken = queue.take();
    expect(taken?.attachments.map(({ id }) => id)).toEqual(["a", "b", "c"]);
    queue.add(["d", "e"].map(text));
    taken?.commit();
    taken?.restore();
    queue.add([text("f")]);
    await becomes("d uploading", "f uploading");
    expect([notices, discarded]).toEqual([[{ reason: "limit" }], []]);
  });

  test("takes along what its owner finishes, in the shape that it will have, and gives it back if it fails", async () => {
    const draftParts = createUnfinished(undefined, new AbortController().signal);
    const { queue, uploadOf, becomes, shown, notices } = setUp({ draftParts, finishesSent: true });
    const measured = vi.spyOn(URL, "revokeObjectURL");
    onTestFinished(() => measured.mockRestore());
    queue.add([fileAt(testPictureUrl(8, 4, "image/jpeg"), "IMG.jpg"), text("b")]);
    await uploadOf("b");
    await expect.poll(() => measured).toHaveBeenCalled();
    const taken = queue.take();
    expect(taken?.attachments).toMatchObject([
      { isWaiting: true, mimeType: "image/jpeg", width: 8, height: 4 },
      { isWaiting: true, mimeType: "text/plain", filename: "b" },
    ]);
    (await uploadOf("b")).finish();
    (await uploadOf("IMG.jpg")).fail();
    expect([shown(), notices]).toEqual([[], []]);
    taken?.restore();
    await becomes("IMG.jpg uploading", "b uploading");
  });

  test("that failed comes back once and in front, however many there are then", () => {
    const { queue, shown, discarded } = setUp({ restored: ["a", "b"].map(receipt) });
    const taken = queue.take();
    queue.add([text("c")]);
    taken?.restore();
    taken?.restore();
    queue.putBack(["x", "y", "b"].map(receipt));
    expect(shown()).toEqual(["x uploaded", "y uploaded", "b uploaded", "a uploaded", "c uploading"]);
    expect(discarded).toEqual([]);
  });
});

test("the end of the queue stops its work and frees its pictures, but discards nothing", async () => {
  const { queue, upload, discarded } = setUp({ restored: [receipt("a")] });
  queue.add([fileAt(GIF, "b.gif")]);
  const { signal } = await upload(0);
  const preview = queue.getItems()[1]?.objectUrl ?? "";
  expect((await fetch(preview)).ok).toBe(true);
  queue.dispose();
  expect([signal.aborted, discarded]).toEqual([true, []]);
  await expect(fetch(preview)).rejects.toThrow();
});

test("what isn't uploaded when the queue ends goes on in the next one, in its place and once", async () => {
  const draftParts = createUnfinished(undefined, new AbortController().signal);
  const openPhoto = async () => fileAt(testPictureUrl(8, 8, "image/jpeg"), "IMG_1.jpg");
  const before = setUp({ draftParts, restored: [receipt("a")], openPhoto });
  before.queue.add([text("b"), text("c"), libraryPhoto("photo")]);
  (await before.uploadOf("c")).finish();
  await before.becomes("a uploaded", "b uploading", "c uploaded", "IMG_1.jpg uploading");
  before.queue.dispose();

  const restored = before.queue.getAttachments();
  const { queue, uploadOf, becomes, uploads, discarded } = setUp({ draftParts, restored, openPhoto });
  queue.resume();
  queue.resume();
  (await uploadOf("b")).finish();
  (await uploadOf("IMG_1.jpg")).finish();
  await becomes("a uploaded", "b uploaded", "c uploaded", "IMG_1.jpg uploaded");
  expect(uploads).toHaveLength(2);
  const waited = restored.flatMap(({ id, isWaiting }) => (isWaiting ? id : []));
  expect(discarded).toEqual(waited);
});

test("a file goes up as it was when it was attached, or says that it doesn't", async () => {
  const draftParts = createUnfinished(undefined, new AbortController().signal);
  const { queue, upload, becomes, notices } = setUp({ draftParts });
  const changed = async () => Promise.reject(new DOMException("It has changed", "NotReadableError"));
  const later = text("saved later");
  const read = later.arrayBuffer();
  later.arrayBuffer = () => read.finally(() => Object.assign(later, { arrayBuffer: changed }));
  const meanwhile = Object.assign(text("saved meanwhile"), { slice: () => ({ arrayBuffer: changed }) });
  queue.add([later, meanwhile]);
  const { content } = await upload(0);
  await becomes("saved later uploading", "saved meanwhile failed");
  const [waiting] = draftParts.find(WAITING_FILE).map(({ value }) => value);
  expect(await Promise.all([content, waiting].map((file) => file?.arrayBuffer()))).toEqual([
    await read,
    await read,
  ]);
  expect(notices).toEqual([{ reason: "fileFailed", filename: "saved meanwhile" }]);
});

test("a file that was lost with the last page says so, and blocks the send until it is removed", async () => {
  const draftParts = createUnfinished(undefined, new AbortController().signal);
  const lost = { ...receipt("lost"), isWaiting: true };
  draftParts.set({ kind: WAITING_FILE, id: lost.id }, new File([], lost.filename));
  const { queue, becomes, notices, idAt } = setUp({ draftParts, restored: [lost] });
  queue.resume();
  await becomes("lost failed");
  expect([notices, queue.take()]).toEqual([[{ reason: "fileFailed", filename: "lost" }], undefined]);
  queue.remove(idAt(0));
  expect(queue.take()?.attachments).toEqual([]);
});

describe("a picture", () => {
  const black = [0, 0, 0, 255];
  test.each([
    ["a photo", 6144, 3072, "image/jpeg", { width: 3072, height: 1536, corner: black }],
    ["a page from head to foot", 300, 6000, "image/jpeg", { width: 300, height: 6000, corner: black }],
    ["a logo on no ground", 60, 40, "image/png", { width: 60, height: 40, corner: [0, 0, 0, 0] }],
  ])("arrives as it looked: %s", async (_, width, height, type, expected) => {
    const { queue, upload } = setUp();
    queue.add([fileAt(testPictureUrl(width, height, type), "Picture.X")]);
    const { content, filename } = await upload(0);
    expect([content.type, filename]).toEqual([type, type === "image/png" ? "Picture.png" : "Picture.jpg"]);
    expect(await lookAt(content)).toEqual(expected);
  });

  test("is prepared once, however often it is tried", async () => {
    const { queue, upload, becomes, idAt, notices } = setUp();
    queue.add([fileAt(testPictureUrl(60, 40, "image/jpeg"), "Wide shot.JPEG")]);
    const first = await upload(0);

    first.fail();
    await becomes("Wide shot.jpg failed");
    queue.retry(idAt(0));
    expect([(await upload(1)).content === first.content, notices]).toEqual([true, []]);
  });

  test.each([
    ["phone.jpg", "image/jpeg"],
    ["phone.jpeg_large", ""],
    ["phone.txt", "text/plain"],
  ])("is turned upright, and no longer says what its file did: %s", async (name, type) => {
    const { queue, upload } = setUp();
    const jpeg = fileAt(testPictureUrl(40, 20, "image/jpeg"), "");
    const turnRight = "ffe100224578696600004d4d002a00000008000101120003000000010006000000000000";
    const exif = Uint8Array.from(turnRight.match(/../g) ?? [], (byte) => Number.parseInt(byte, 16));
    queue.add([new File([jpeg.slice(0, 2), exif, jpeg.slice(2)], name, { type })]);
    const { content } = await upload(0);
    expect(await lookAt(content)).toMatchObject({ width: 20, height: 40 });
    expect(await content.text()).not.toContain("Exif");
    expect(queue.getItems()).toMatchObject([{ kind: "image", filename: "phone.jpg" }]);
  });

  test("is converted where only the system can read it, whatever its name says", async () => {
    const convertHeif = vi.fn(async () => fileAt(testPictureUrl(8, 8, "image/jpeg"), "converted"));
    const { queue, upload } = setUp({ convertHeif });
    const head = (brands: string) =>
      new File([`\0\0\0\x18ftyp${brands}`], "IMG_1.JPG", { type: "image/jpeg" });
    queue.add([head("heic\0\0\0\0mif1heic"), head("mif1\0\0\0\0avifmif1")]);
    expect([(await upload(0)).filename, convertHeif.mock.calls.length]).toEqual(["IMG_1.jpg", 1]);
  });

  test.each([
    ["a GIF", fileAt(GIF, "dance.gif"), "image", "dance.gif"],
    ["a GIF under another name", fileAt(GIF.replace("gif", "png"), "dance.png"), "image", "dance.gif"],
    [
      "an SVG drawing",
      new File(["<svg onload='x()'/>"], "logo.svg", { type: "image/svg+xml" }),
      "file",
      "logo.svg",
    ],
    ["a file with a hostile name", text("../../in\u202Egpj\0.exe"), "file", "ingpj.exe"],
  ])("is not made of %s", async (_, file, kind, filename) => {
    const { queue, upload } = setUp();
    queue.add([file]);
    const sent = await upload(0);
    expect([sent.filename, await sent.content.text()]).toEqual([filename, await file.text()]);
    expect(queue.getItems()).toMatchObject([{ kind, filename }]);
  });

  const gif = fileAt(GIF, "");
  test.each([
    ["noise", ["not a picture"], "a.png", "image/png"],
    [
      "a drawing in disguise",
      ['<svg xmlns="http://www.w3.org/2000/svg" width="9" height="9"/>'],
      "a.png",
      "",
    ],
    [
      "billions of pixels",
      [gif.slice(0, 6), new Uint8Array([0, 80, 0, 80]), gif.slice(10)],
      "a.gif",
      "image/gif",
    ],
    ["a HEIF that doesn't convert", ["\0\0\0\x18ftypheic"], "a.heic", "image/heic"],
  ])(
    "that is %s fails by name, again on a retry, and is never uploaded",
    async (_, parts, filename, type) => {
      const { queue, becomes, notices, uploads, idAt, shown } = setUp({ convertHeif: async () => undefined });
      queue.add([new File(parts, filename, { type })]);
      await becomes(`${filename} failed`);
      queue.retry(idAt(0));
      expect(shown()).toEqual([`${filename} preparing`]);
      await becomes(`${filename} failed`);
      expect([notices, uploads]).toEqual([Array(2).fill({ reason: "fileFailed", filename }), []]);
    },
  );

  test("from the library takes its own name, and leaves nothing when it is gone or given up", async () => {
    const slow = Promise.withResolvers<null>();
    const { queue, becomes, notices, idAt } = setUp({
      async openPhoto(id) {
        if (id === "slow") return slow.promise;
        return id === "fine" ? fileAt(testPictureUrl(8, 8, "image/jpeg"), "IMG_1.jpg") : null;
      },
    });
    queue.add(["slow", "gone", "fine"].map(libraryPhoto));
    queue.remove(idAt(0));
    slow.resolve(null);
    await becomes("IMG_1.jpg uploading");
    expect([notices, queue.getItems()[0]?.source]).toEqual([[{ reason: "photoFailed" }], "fine"]);
  });
});
