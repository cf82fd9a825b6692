import { expect, test } from "vitest";
import { validateImportedLogins } from "./imported-logins";
import { parsePasswordCsv } from "./password-csv";

const login = (site: string, username: string, password: string, label = site) => ({
  label,
  site,
  username,
  password,
});

test("lines may end in any way, also within one file", async () => {
  const file =
    "name,url,username,password\r\nA,https://a.example,a,1\nB,https://b.example,b,2\r\n\r\n,,,\nC,https://c.example,c,3\r";
  const { logins, skipped } = await parsePasswordCsv(file);
  expect([logins.map(({ password }) => password), skipped]).toEqual([["1", "2", "3"], 0]);
});

test("columns are known by their names, the first of several", async () => {
  const file =
    "Website , PASSWORD,url,username\nhttps://a.example,1,https://b.example,a\nhttps://c.example,2,3";
  expect(await parsePasswordCsv(file)).toEqual({ logins: [login("a.example", "a", "1")], skipped: 1 });
});

test.each([
  ["nothing", ""],
  ["no password column", "name,url,username\nA,https://a.example,a"],
  ["two columns of one name", "url,username,password,,\n"],
  ["a quote that never closes", 'url,username,password\nhttps://a.example,a,"1\nhttps://b.example,b,2\n'],
  ["too many logins", `url,username,password\n${"https://a.example,a,1\n".repeat(10_001)}`],
  ["too long a text", `url,username,password\n${" ".repeat(10 * 1024 * 1024)}`],
])("a file with %s is refused", async (_, file) => {
  await expect(parsePasswordCsv(file)).rejects.toThrow(/^invalid_import$/);
});

test("a login that the vault can't keep is left out and counted", async () => {
  const raw = { label: " \t", url: "https://Shop.example./sign-in?next=1", username: "", password: "1" };
  const bad = [
    { ...raw, url: "https://shop.example" },
    { ...raw, url: "https://robin:secret@other.example" },
    { ...raw, url: "ftp://other.example" },
    { ...raw, url: "http://[::1]/" },
    { ...raw, url: "android://hash@com.example/" },
    { ...raw, url: "other.example" },
    { ...raw, username: "a", password: "" },
    { ...raw, username: "b", password: "x".repeat(4097) },
  ];
  const long = { ...raw, username: "c", label: `a\n\t b${"🔑".repeat(70)}`, password: "🔑".repeat(4096) };
  expect(await validateImportedLogins([raw, ...bad, long])).toEqual({
    logins: [
      login("shop.example", "", "1"),
      login("shop.example", "c", long.password, `a b${"🔑".repeat(57)}`),
    ],
    skipped: bad.length,
  });
});
