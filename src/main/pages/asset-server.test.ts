/*
 * Runs serveAsset against a real folder of pages on disk, because its answers depend on links,
 * missing files and names outside ASCII. One setup fills the folder before the tests, which only
 * read it, so their order doesn't matter. Each request goes through ask, and the tests compare
 * status, headers and body. The last test calls withSources on plain strings and needs no files.
 */
import { mkdir, mkdtemp, rm, symlink, writeFile } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterAll, beforeAll, expect, test } from "vitest";
import { serveAsset, withSources } from "./asset-server";

/**
 * Holds two of the directives that withSources extends. Without extra sources the page must come
 * back exactly like this.
 */
const INDEX = `<meta http-equiv="Content-Security-Policy" content="img-src 'self'; frame-src blob:">Vesk`;

let folder: string;
let pages: string;

beforeAll(async () => {
  folder = await mkdtemp(join(tmpdir(), "vesk-assets-"));
  pages = join(folder, "pages");
  await mkdir(join(pages, "assets"), { recursive: true });
  // Lies above the served root. Its kind is one that is served, so a refusal has to come from
  // where it lies.
  await writeFile(join(folder, "secret.js"), "outside");
  await writeFile(join(pages, "index.html"), INDEX);
  // Inside the root and of a served kind, so only the check for "/assets/" keeps it back.
  await writeFile(join(pages, "other.js"), "beside the index page");
  await writeFile(join(pages, "assets/main.css"), "body {}");
  await writeFile(join(pages, "assets/größe.js"), "export {}");
  await writeFile(join(pages, "assets/notes.txt"), "notes");
  // The link's own path lies inside the root. Only the real path behind it shows that the file is
  // outside.
  await symlink(join(folder, "secret.js"), join(pages, "assets/link.js"));
});

afterAll(() => rm(folder, { recursive: true }));

const ask = (url: string, init?: RequestInit, extraSources: string[] = []) =>
  serveAsset(new Request(url, init), pages, extraSources);

test.each(["vesk://app/", "vesk://app/sign-in?next=%2F", "vesk://app/threads/abc_123", "vesk://app/explore"])(
  "Reloading %s shows the page that was there",
  async (url) => {
    const answer = await ask(url);
    expect(answer.status).toBe(200);
    // Compares the whole set, so a header that is added or lost fails here too.
    expect(Object.fromEntries(answer.headers)).toEqual({
      "content-type": "text/html; charset=utf-8",
      "x-content-type-options": "nosniff",
      "cache-control": "no-cache",
    });
    expect(await answer.text()).toBe(INDEX);
  },
);

test("Assets keep for good, since their names change with their contents", async () => {
  const answer = await ask("vesk://app/assets/main.css");
  expect(answer.headers.get("Content-Type")).toBe("text/css; charset=utf-8");
  expect(answer.headers.get("Cache-Control")).toBe("public, max-age=31536000, immutable");
  expect(await answer.text()).toBe("body {}");

  const head = await ask("vesk://app/assets/main.css", { method: "HEAD" });
  // HEAD has to describe the same answer as GET and leave out only the body.
  expect([...head.headers]).toEqual([...answer.headers]);
  expect(head.body).toBeNull();

  // The address carries the UTF-8 bytes of "größe.js", which must be decoded once before the file
  // is looked up.
  expect((await ask("vesk://app/assets/gr%C3%B6%C3%9Fe.js")).status).toBe(200);
});

// The status tells which step refused. 400 means that the path can't be decoded, or holds a
// backslash, a NUL or a ".." part once decoded. A plain "../../" gives 404 instead: URL parsing
// has already turned the path into "/secret.js", which is neither a route nor an asset. Encoded
// twice, "%252E" decodes only to "%2E", so the path names a file that doesn't exist.
test.each([
  ["another host", "vesk://other/", 403],
  ["a path that can't be decoded", "vesk://app/assets/%E0%A4%A", 400],
  ["an encoded way up", "vesk://app/assets/%2E%2E%2F%2E%2E%2Fsecret.js", 400],
  ["an encoded backslash", "vesk://app/assets/..%5C..%5Csecret.js", 400],
  ["a backslash", "vesk://app/assets/..\\..\\secret.js", 400],
  ["a NUL character", "vesk://app/assets/main.css%00.js", 400],
  ["a way up", "vesk://app/assets/../../secret.js", 404],
  ["a way up that is encoded twice", "vesk://app/assets/%252E%252E%252Fother.js", 404],
  ["a link out of the folder", "vesk://app/assets/link.js", 403],
  ["a file beside the assets", "vesk://app/other.js", 404],
  ["a kind of file that isn't served", "vesk://app/assets/notes.txt", 404],
  ["a missing file", "vesk://app/assets/missing.js", 404],
  ["a folder", "vesk://app/assets/", 404],
  ["a path below a route", "vesk://app/threads/abc/extra", 404],
])("Refuses %s", async (_case, url, status) => {
  const answer = await ask(url);
  expect(answer.status).toBe(status);
  expect(answer.body).toBeNull();
});

test("Refuses to take anything", async () => {
  expect((await ask("vesk://app/", { method: "POST", body: "x" })).status).toBe(405);
});

test("The index page admits a developer's own backend", async () => {
  // New sources go straight after the directive's name, so "img-src 'self'" keeps its own value
  // behind them.
  const answer = await ask("vesk://app/", {}, ["http://localhost:7810"]);
  expect(await answer.text()).toContain("img-src http://localhost:7810 'self'");
});

test("Further sources join only the page's policy", () => {
  // The policy tag has its attributes in the other order, in capitals and with mixed quotes, and
  // must still be found. The description names two directives but has to stay as it is.
  const html = (policy: string) => `
    <META content="${policy}" HTTP-EQUIV='content-security-policy'>
    <meta name="description" content="connect-src frame-src">`;
  const before = html(
    "connect-src 'self'; img-src data:; media-src blob:; frame-src blob:; script-src 'self'",
  );
  // The first host contains "frame-src" itself. Inserted text isn't searched again, so it isn't
  // taken for a directive. Frames get only each source's document.html, and script-src gains
  // nothing.
  expect(withSources(before, ["https://frame-src.example", "https://*.cdn.example"])).toBe(
    html(
      [
        "connect-src https://frame-src.example https://*.cdn.example 'self'",
        "img-src https://frame-src.example https://*.cdn.example data:",
        "media-src https://frame-src.example https://*.cdn.example blob:",
        "frame-src https://frame-src.example/document.html https://*.cdn.example/document.html blob:",
        "script-src 'self'",
      ].join("; "),
    ),
  );
  // A raw semicolon would end img-src and start a base-uri directive. Written as %3B it stays part
  // of the source.
  expect(
    withSources(`<meta http-equiv="Content-Security-Policy" content="img-src">`, ["http://a;base-uri"]),
  ).toContain(`"img-src http://a%3Bbase-uri"`);
});
