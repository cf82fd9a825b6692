import { expect, test } from "vitest";
import { validateImportedLogins } from "./imported-logins";
import { parsePasswordCsv, readPasswordFile } from "./password-csv";

// In a browser, which reads addresses otherwise than Node does.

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
  expect(await parsePasswordCsv(file)).toEqual({
    logins: [login("a.example", "a", "1")],
    leftOut: [{ name: "https://c.example", username: "", reason: "unreadable" }],
    skipped: 1,
  });
});

const codesOf = (text: string) => Array.from(text, (letter) => letter.charCodeAt(0));

test.each([
  ["UTF-8 with semicolons", (text: string) => text, ";"],
  ["UTF-16 with tabs", (text: string) => Uint16Array.from(codesOf(text)), "\t"],
] as const)("a table saved as %s is read", async (_, encode, separator) => {
  const rows = [
    ["Web Site", "Login Name", "Password"],
    ["käse.example", "jörg", "a,b"],
  ];
  const text = rows.map((row) => row.join(separator)).join("\r\n");
  const { logins } = await readPasswordFile(new File([encode(`\uFEFF${text}`)], "a.csv"));
  expect(logins).toEqual([login("xn--kse-qla.example", "jörg", "a,b")]);
});

test("letters that are in no known encoding spoil only their own logins", async () => {
  const rows = "url,username,password\nhttps://a.example,a,1\nhttps://b.example,b,p\xe4ss";
  const { logins, leftOut } = await readPasswordFile(new File([Uint8Array.from(codesOf(rows))], "a.csv"));
  expect([logins.length, leftOut]).toEqual([
    1,
    [{ name: "https://b.example", username: "b", reason: "unreadable" }],
  ]);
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

test("a login that the vault can't keep is left out and named", async () => {
  const raw = { label: " \t", url: "https://Shop.example./sign-in?next=1", username: "", password: "1" };
  const bad = [
    [{ url: "https://shop.example" }, "repeated"],
    [{ url: "https://robin:secret@other.example" }, "no_site"],
    [{ url: "ftp://other.example" }, "no_site"],
    [{ url: "http://[::1]/" }, "no_site"],
    [{ url: "Other" }, "no_site"],
    [{ url: "robin@other.example" }, "no_site"],
    [{ url: "android://" }, "no_site"],
    [{ username: "a", password: "" }, "no_password"],
    [{ username: "b", password: "x".repeat(4097) }, "unreadable"],
  ] as const;
  const long = { ...raw, username: "c", label: `a\n\t b${"🔑".repeat(70)}`, password: "🔑".repeat(4096) };
  const others = bad.map(([traits]) => ({ ...raw, ...traits }));
  const { logins, leftOut, skipped } = await validateImportedLogins([raw, ...others, long]);
  expect(logins).toEqual([
    login("shop.example", "", "1"),
    login("shop.example", "c", long.password, `a b${"🔑".repeat(57)}`),
  ]);
  expect(leftOut.map(({ reason }) => reason)).toEqual(bad.map(([, reason]) => reason));
  expect(leftOut[1]?.name).toBe("https://other.example");
  expect(skipped).toBe(bad.length);
});

const EXPORTS = import.meta.glob<string>("/stand-ins/password-exports/*.csv", {
  query: "?raw",
  import: "default",
  eager: true,
});
const MARKET = 'market.example robin@example.com apples, "pears" & 🔑';
const OLD_MARKET = "market.example robin@example.com an older password";
const BUS = "robin@example.com three stops";
const USUAL = [
  MARKET,
  "boats.example robin.ellery first line\nsecond line",
  "sailing.example robin   spaces around  ",
  "bus.example robin@example.com no site to keep it for",
  OLD_MARKET,
];

test.each<[name: string, logins: readonly string[], leftOut: readonly string[]]>([
  ["chrome", USUAL, []],
  ["apple", USUAL, []],
  ["1password", USUAL, []],
  [
    "bitwarden",
    [MARKET, `example.bus.tickets ${BUS}`, "library.example robin seven Herons"],
    ["Cabin: no_password", "Safe: no_site"],
  ],
  [
    "keepass",
    [MARKET, OLD_MARKET, "192.168.1.1 admin four walls"],
    ["Door code: no_site", "Router: repeated"],
  ],
  ["lastpass", [MARKET, `example.bus.tickets ${BUS}`], ["Cabin: no_password", "Safe: no_site"]],
  ["dashlane", [MARKET, "library.example robin seven Herons"], ["Sailing club: no_password"]],
  [
    "proton-pass",
    [MARKET, "library.example robin seven Herons"],
    ["Newsletters: no_password", "Travel card: no_password"],
  ],
])("of an export by %s every login arrives or is named", async (name, expected, left) => {
  const text = EXPORTS[`/stand-ins/password-exports/${name}.csv`] ?? "";
  const { logins, leftOut, skipped } = await readPasswordFile(new File([text], `${name}.csv`));
  expect(logins.map(({ site, username, password }) => `${site} ${username} ${password}`)).toEqual(expected);
  expect(leftOut.map((login) => `${login.name}: ${login.reason}`)).toEqual(left);
  expect(skipped).toBe(left.length);
});
