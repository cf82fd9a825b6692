/*
 * Tests searching and reading on a real temporary folder, with the system's programs replaced by
 * `run`. That mock prints the paths in `listed`, whatever the query, so a test decides what the
 * search finds and checks what createFiles makes of it. Files get rising modification times, which
 * makes the newest-first order predictable.
 */
import { mkdir, mkdtemp, realpath, rm, symlink, utimes, writeFile } from "node:fs/promises";
import { tmpdir } from "node:os";
import { dirname, join } from "node:path";
import { beforeEach, expect, test, vi } from "vitest";
import { createFiles } from "./files";

let home: string;
let outside: string;
/** What the system's search lists. */
let listed: string[];
/**
 * The trailing line break matches a tool that ends its lines, so the code must cope with an empty
 * last entry.
 */
const run = vi.fn(async (_program: string, _parameters: readonly string[]) => `${listed.join("\n")}\n`);

beforeEach(async () => {
  // The temporary folder can itself lie behind a link, as on macOS. Found files carry real paths,
  // so the expected ones have to be real too.
  const folder = await realpath(await mkdtemp(join(tmpdir(), "vesk-files-")));
  home = join(folder, "ada");
  outside = join(folder, "grace");
  await mkdir(join(home, "Documents"), { recursive: true });
  await mkdir(outside);
  listed = [];
  run.mockClear();
  // Vitest runs a function returned from beforeEach as the cleanup after the test.
  return () => rm(folder, { recursive: true });
});

/**
 * Isn't reset between tests. Only the order within one test matters, and that holds as the number
 * keeps rising.
 */
let written = 0;
/** Each file is newer than the one before. */
async function write(path: string, content: string | Buffer = "") {
  const file = join(home, path);
  await mkdir(dirname(file), { recursive: true });
  await writeFile(file, content);
  // The time is set by hand, since files written in quick succession could otherwise share one and
  // sort either way.
  await utimes(file, 0, 1_700_000_000 + written++);
  listed.push(file);
  return file;
}

const files = () => createFiles({ home, run });

async function readFound(path: string, content: string | Buffer) {
  await write(path, content);
  const { search, read } = files();
  const [found] = (await search("word", 1)).files;
  return read(found?.id ?? "");
}

test("a search answers the newest of the person's own files, without links out of the home folder", async () => {
  await write("Documents/Taxes/Receipt.PDF", "12345");
  await write("boat.txt");
  await write("old/README");
  await write("Library/Preferences/mail.xml");
  await writeFile(join(outside, "diary.txt"), "Dear diary");
  for (const [name, target] of Object.entries({
    "leads-out.txt": join(outside, "diary.txt"),
    "to-settings.txt": join(home, "Library/Preferences/mail.xml"),
    "to-boat.txt": join(home, "boat.txt"),
  })) {
    // Links go into `listed` without a call to `write`, so what counts for the order is the time
    // of the file they lead to.
    await symlink(target, join(home, name));
    listed.push(join(home, name));
  }
  // One path no longer exists and the other is a folder; both must vanish without failing the
  // search.
  listed.push(join(home, "gone.txt"), join(home, "Documents"));

  const { access, files: found } = await files().search("boat", 25);
  expect(access).toBe("allowed");
  // Of nine listed paths four are left. boat.txt is there twice, once by its own path and once
  // through to-boat.txt, while the settings file, both links to forbidden places, the missing path
  // and the folder are gone.
  expect(found.map(({ folder, name }) => `${folder} ${name}`)).toEqual([
    "~/old README",
    "~ boat.txt",
    "~ boat.txt",
    "~/Documents/Taxes Receipt.PDF",
  ]);
  expect(found.at(-1)).toMatchObject({
    kind: "pdf",
    size: 5,
    modified: expect.stringMatching(/^2023-11-14T/),
  });
  expect(found[0]?.kind).toBeNull();
  expect((await files().search("boat", 2)).files).toHaveLength(2);
});

test.each([
  ["-live", "live"],
  [" --count -0 x", "count -0 x"],
  ["boat -old", "boat -old"],
])("“%s” is looked for as text", async (query, words) => {
  // Spaces and hyphens are stripped at the front only, so " --count -0 x" keeps its inner "-0".
  await files().search(query, 1);
  expect(run.mock.lastCall?.slice(0, 2)).toEqual(["/usr/bin/mdfind", ["-onlyin", home, words]]);
});

test("without a folder that it may list, or without a word, nothing is searched", async () => {
  await write("notes.txt", "text");
  const { access, search, read } = files();
  // "---" is nothing but hyphens, so no word is left and the tool isn't started.
  expect(await search("---", 1)).toEqual({ access: "allowed", files: [] });
  expect(run).not.toHaveBeenCalled();
  const [found] = (await search("text", 1)).files;
  run.mockClear();

  // Documents is the one protected folder in this home, so removing it leaves nothing that can be
  // listed. The id found before is still known, yet reading it is refused.
  await rm(join(home, "Documents"), { recursive: true });
  expect(await access()).toBe("denied");
  expect(await search("text", 1)).toEqual({ access: "denied", files: [] });
  expect(await read(found?.id ?? "")).toMatchObject({ access: "denied", found: false });
  expect(run).not.toHaveBeenCalled();
});

test.each<[name: string, content: string | Buffer, text: string | null, truncated: boolean]>([
  ["letter.txt", "  Dear Ada \n", "Dear Ada", false],
  ["photo.png", Buffer.from([137, 80, 78, 71]), null, false],
  ["empty.md", " \n", null, false],
  ["long.log", "é".repeat(1.5 * 1024 * 1024 + 1), "é".repeat(100_000), true],
  ["cut.txt", `${"a".repeat(99_999)}🙂`, `${"a".repeat(99_999)}\uFFFD`, true],
])("of %s it reads the text", async (name, content, text, truncated) => {
  expect(await readFound(name, content)).toEqual({ access: "allowed", found: true, name, text, truncated });
});

test("a letter goes through the system's converter, a PDF through the native module", async () => {
  const letter = await write("letter.docx");
  const paper = await write("paper.pdf");
  const documents = {
    pdfText: (path: string, limit: number) => JSON.stringify({ text: `${path} ${limit}`, truncated: true }),
  };
  const { search, read } = createFiles({ home, documents, run });
  // The PDF was written last, so it is the newer one and comes first.
  const [pdf, word] = (await search("word", 2)).files;
  expect(await read(pdf?.id ?? "")).toMatchObject({ text: `${paper} 100000`, truncated: true });
  // Set after the search, which would otherwise use up this one answer. Reading the PDF doesn't
  // call `run`.
  run.mockResolvedValueOnce("Dear Ada");
  expect(await read(word?.id ?? "")).toMatchObject({ text: "Dear Ada", truncated: false });
  expect(run.mock.lastCall?.slice(0, 2)).toEqual([
    "/usr/bin/textutil",
    ["-convert", "txt", "-stdout", letter],
  ]);
});

test("a file that has become a link since is not read", async () => {
  const path = await write("plan.txt", "Plan");
  await write("Documents/other.txt", "Other");
  const { search, read } = files();
  const plan = (await search("plan", 2)).files.at(-1);
  expect((await read(plan?.id ?? "")).text).toBe("Plan");
  await rm(path);
  // The new target is a file the person may read, but its real path differs from the remembered
  // one, and that alone is enough to refuse it.
  await symlink(join(home, "Documents/other.txt"), path);
  expect(await read(plan?.id ?? "")).toEqual({
    access: "allowed",
    found: false,
    name: null,
    text: null,
    truncated: false,
  });
});

test("only the last 500 found files can be read, and none once they are forgotten", async () => {
  for (let count = 0; count < 25; count++) await write(`${count}.txt`);
  const { search, read, forget } = files();
  const ids: string[] = [];
  const find = async (limit: number) => ids.push(...(await search("one", limit)).files.map(({ id }) => id));
  const areFound = (...found: readonly (string | undefined)[]) =>
    Promise.all(found.map(async (id = "") => (await read(id)).found));
  // 20 searches with 25 results make 500 ids, exactly the limit, as a file found again gets a new
  // id. One more search then pushes out ids[0] and leaves ids[1].
  for (let searches = 0; searches < 20; searches++) await find(25);
  expect(await areFound(ids[0], "made-up")).toEqual([true, false]);
  await find(1);
  expect(await areFound(ids[0], ids[1], ids[500])).toEqual([false, true, true]);

  // The search has already taken hold of the old map when `forget` replaces it. Its id, ids[501],
  // lands in the discarded map and can't be read.
  const late = find(1);
  forget();
  await late;
  expect(await areFound(ids[500], ids[501])).toEqual([false, false]);
});
