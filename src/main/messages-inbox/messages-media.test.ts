/*
 * Sends requests to `serve` and reads a real file in a temporary folder, while the sign-in, the
 * lookup and both converters are fakes. Tests steer these through `account` and `file`, which are
 * read anew at each call. All tests share one `media`, so its token and the voice note it
 * remembers can outlast a test, and each test takes its address from `addressOf`.
 */
import { mkdir, mkdtemp, rm, writeFile } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { beforeEach, expect, test, vi } from "vitest";
import { createMessagesMedia } from "./messages-media";

let folder: string;
let account: string | undefined;
/** The file that every address stands for. */
let file: { path: string; type: string } | null;

/**
 * The added 1 tells a converted picture from its original: 9 becomes 9, 1.
 */
const convertPicture = vi.fn(async (picture: Uint8Array) => new Uint8Array([...picture, 1]));
const convertAudio = vi.fn(async (): Promise<Uint8Array<ArrayBuffer> | null> => Uint8Array.from([5, 6, 7]));
const find = vi.fn(async () => file);
const media = createMessagesMedia({ session: () => account, find, convertPicture, convertAudio });

beforeEach(async () => {
  folder = await mkdtemp(join(tmpdir(), "vesk-media-"));
  account = "ada";
  // Forgets the recorded calls but keeps the implementations given above.
  vi.clearAllMocks();
  await store("0123456789", "image/png");
  // Vitest runs the returned function after each test.
  return () => rm(folder, { recursive: true });
});

/**
 * The path is the same each time, so a second call in a test replaces the content and the type.
 */
async function store(content: string | Uint8Array, type: string) {
  file = { path: join(folder, "attachment"), type };
  await writeFile(file.path, content);
}

const ask = (address: string, init?: RequestInit) => media.serve(new Request(address, init));

// Of ten bytes, the last four start at 10 - 4 = 6. The last byte is number 9, so a range from 10
// on has nothing to give.
test.each([
  ["the whole file", undefined, 200, "0123456789", null],
  ["its end", "bytes=-4", 206, "6789", "bytes 6-9/10"],
  ["all that is left", "bytes=0-", 206, "0123456789", "bytes 0-9/10"],
  ["more than there is", "bytes=10-", 416, "", "bytes */10"],
])("a player that asks for %s gets it", async (_case, range, status, content, contentRange) => {
  const address = media.addressOf("1", "2");
  expect(address).toMatch(/^vesk:\/\/app\/_messages\/[\da-f-]{36}\/1\/2$/);
  const headers: HeadersInit = range ? { Range: range } : {};
  const answer = await ask(address, { headers });
  expect([answer.status, await answer.text()]).toEqual([status, content]);
  expect(answer.headers.get("Content-Range")).toBe(contentRange);

  const head = await ask(address, { method: "HEAD", headers });
  expect(head.body).toBeNull();
  expect([...head.headers]).toEqual([...answer.headers]);
  // A 416 answer has no Content-Length, so only the successful ones are compared.
  if (status < 300) expect(head.headers.get("Content-Length")).toBe(String(content.length));
  expect(find).toHaveBeenLastCalledWith("1", "2");
});

// The type comes with the file and can't be relied on. Pictures, sound and video keep theirs
// unless it mentions XML, in whatever case, and so does PDF; the rest is served as plain bytes.
test.each([
  ["image/png", "image/png"],
  ["video/quicktime", "video/quicktime"],
  ["application/pdf", "application/pdf"],
  ["text/html", "application/octet-stream"],
  ["image/svg+xml", "application/octet-stream"],
  ["image/SVG+XML", "application/octet-stream"],
  ["application/xhtml+xml", "application/octet-stream"],
  ["text/javascript", "application/octet-stream"],
])("a file that a stranger calls %s never opens as a page", async (type, servedType) => {
  await store("<script>alert(1)</script>", type);
  const { headers } = await ask(`${media.addressOf("1", "2")}?original=1`);
  expect(Object.fromEntries(headers)).toMatchObject({
    "content-type": servedType,
    "content-disposition": "attachment",
    "content-security-policy": "default-src 'none'; sandbox",
    "x-content-type-options": "nosniff",
    "cache-control": "no-store",
  });
});

// The encoded slashes of the fourth row stay encoded in the path, so the last part is no longer a
// number and the address doesn't match.
test.each<[name: string, change: (address: string) => string, init: RequestInit, status: number]>([
  ["another token", (address) => address.replace(/[\da-f]{8}-/, "00000000-"), {}, 403],
  ["no token", () => "vesk://app/_messages//1/2", {}, 403],
  ["another host", (address) => address.replace("app", "other"), {}, 403],
  ["a path in the place of an id", (address) => `${address}%2F..%2F3`, {}, 403],
  ["something to store", (address) => address, { method: "POST", body: "x" }, 405],
])("a request with %s is refused", async (_name, change, init, status) => {
  expect((await ask(change(media.addressOf("1", "2")), init)).status).toBe(status);
  // The refusal has to come before the lookup.
  expect(find).not.toHaveBeenCalled();
});

test("an address ends with its account, also in the middle of a file", async () => {
  // This is more than four pieces of 65,536 bytes, so the file is still unfinished when the
  // account changes.
  await store(new Uint8Array(300_000), "video/mp4");
  const address = media.addressOf("1", "2");
  const reader = (await ask(address)).body?.getReader();
  expect((await reader?.read())?.value?.length).toBe(65_536);
  account = "grace";
  await expect(reader?.read()).rejects.toThrow("Messages media session ended");
  expect((await ask(address)).status).toBe(403);
  account = "ada";
  // The return of an account makes a new token, so its earlier address stays dead.
  expect((await ask(address)).status).toBe(403);

  const renewed = media.addressOf("1", "2");
  // The account ends while the lookup runs, which only a second check after it can notice.
  find.mockImplementationOnce(async () => {
    account = undefined;
    return file;
  });
  expect((await ask(renewed)).status).toBe(403);
  expect((await ask(media.addressOf("1", "2"))).status).toBe(403);
});

test("what no page can show is converted, and kept as it is for a download", async () => {
  await store(Uint8Array.from([9]), "image/heic");
  const picture = await ask(media.addressOf("1", "2"));
  expect([picture.headers.get("Content-Type"), [...(await picture.bytes())]]).toEqual(["image/jpeg", [9, 1]]);
  const original = await ask(`${media.addressOf("1", "2")}?original=1`);
  expect([original.headers.get("Content-Type"), [...(await original.bytes())]]).toEqual(["image/heic", [9]]);

  await store("caff", "audio/x-caf");
  // From the three converted bytes 5, 6, 7, this range takes 6 and 7.
  const listen = () => ask(media.addressOf("1", "2"), { headers: { Range: "bytes=1-" } });
  // Two requests at once share one conversion, because its promise is remembered and not just its
  // result.
  const [note] = await Promise.all([listen(), listen()]);
  expect([note.headers.get("Content-Type"), [...(await note.bytes())]]).toEqual(["audio/mp4", [6, 7]]);
  expect(convertAudio).toHaveBeenCalledTimes(1);
  // A change of account drops the remembered note, so the next request converts again.
  account = "grace";
  convertAudio.mockResolvedValueOnce(null);
  expect((await listen()).status).toBe(415);
  // The failed conversion was not remembered, so this request gets a new try.
  expect((await listen()).status).toBe(206);
});

test("without a file there is nothing", async () => {
  const statusOf = async () => (await ask(media.addressOf("1", "2"))).status;
  find.mockRejectedValueOnce(new Error("Messages did not answer"));
  expect(await statusOf()).toBe(404);
  file = null;
  expect(await statusOf()).toBe(404);
  file = { path: join(folder, "gone"), type: "image/png" };
  expect(await statusOf()).toBe(404);
  // Now something exists at the path, but it is a folder, which is refused rather than reported as
  // missing.
  await mkdir(file.path);
  expect(await statusOf()).toBe(403);
});
