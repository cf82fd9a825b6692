import { dsvFormat } from "d3-dsv";
import { markedEncoding } from "@/renderer/platform/read-text";
import { MAX_PASSWORD_FILE_SIZE, type PasswordRead, validateImportedLogins } from "./imported-logins";

/** Follows the last row, so that a quote which is never closed shows: it would run everything after it into one field. */
const END_OF_FILE = "end of file";

/** Tables leave their programs with any of them. */
const SEPARATORS = [",", ";", "\t"];

/** A letter that isn't UTF-8 shows as unreadable: in a password, a guess would be worse. */
export async function readPasswordFile(file: File): Promise<PasswordRead> {
  const bytes = new Uint8Array(await file.arrayBuffer());
  return parsePasswordCsv(new TextDecoder(markedEncoding(bytes)).decode(bytes));
}

/** Reads what browsers and password managers export. Whatever else the file holds, such as notes, stays behind. */
export async function parsePasswordCsv(text: string): Promise<PasswordRead> {
  if (text.length > MAX_PASSWORD_FILE_SIZE) throw invalidImport();
  const table = text.replace(/^\uFEFF/, "");
  const [firstLine = ""] = table.split(/[\r\n]/, 1);
  const format = SEPARATORS.map(dsvFormat).find(({ parseRows }) => columnsIn(parseRows(firstLine)[0]));
  const [header, ...rows] =
    format?.parseRows(`${table}\n${END_OF_FILE}`, (row, index) =>
      index === 0 || row.some((field) => field !== "") ? row : null,
    ) ?? [];
  const columns = columnsIn(header);
  if (!header || !columns || rows.pop()?.[0] !== END_OF_FILE) throw invalidImport();

  return validateImportedLogins(
    rows.map((row) => {
      // A separator that nobody quoted has moved its fields, and any of them may be the password.
      if (row.length !== header.length) return brokenLogin(row.find((field) => field.includes("://")));
      const valueIn = (places: readonly number[]) => places.map((place) => row[place]).find(Boolean) ?? "";
      return {
        label: valueIn(columns.label),
        url: valueIn(columns.url),
        username: valueIn(columns.username),
        password: valueIn(columns.password),
      };
    }),
  );
}

const brokenLogin = (url = "") => ({ label: "", url, username: "", password: "", isBroken: true });

/** Where each value can stand, by the names that browsers and password managers give their columns. */
function columnsIn(header: readonly string[] = []) {
  const names = header.map((name) => name.trim().toLowerCase());
  const placesOf = (...wanted: string[]) =>
    names.flatMap((name, place) => (wanted.includes(name) ? place : []));
  const columns = {
    label: placesOf("name", "title", "account"),
    url: placesOf("url", "website", "web site", "login_uri"),
    // Some have the address apart, and no other name beside it.
    username: [...placesOf("username", "login_username", "login name", "login"), ...placesOf("email")],
    password: placesOf("password", "login_password", "pwd"),
  };
  const { url, username, password } = columns;
  const isComplete = [url, username, password].every((places) => places.length > 0);
  return isComplete && new Set(names).size === names.length ? columns : undefined;
}

function invalidImport(): Error {
  return new Error("invalid_import");
}
