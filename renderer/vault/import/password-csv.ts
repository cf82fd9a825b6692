import { csvParseRows } from "d3-dsv";
import { MAX_PASSWORD_FILE_SIZE, type PasswordRead, validateImportedLogins } from "./imported-logins";

/** Follows the last row, so that a quote which is never closed shows: it would run everything after it into one field. */
const END_OF_FILE = "end of file";

/** Reads what browsers and password managers export. Whatever else the file holds, such as notes, stays behind. */
export async function parsePasswordCsv(text: string): Promise<PasswordRead> {
  if (text.length > MAX_PASSWORD_FILE_SIZE) throw invalidImport();
  const [header = [], ...rows] = csvParseRows(
    `${text.replace(/^\uFEFF/, "")}\n${END_OF_FILE}`,
    (row, index) => (index === 0 || row.some((field) => field !== "") ? row : null),
  );
  if (rows.pop()?.[0] !== END_OF_FILE) throw invalidImport();

  const names = header.map((name) => name.trim().toLowerCase());
  const columnOf = (...wanted: string[]) => names.findIndex((name) => wanted.includes(name));
  const columns = {
    url: columnOf("url", "website"),
    username: columnOf("username"),
    password: columnOf("password"),
  };
  const label = columnOf("name", "title");
  if (new Set(names).size < names.length || Object.values(columns).includes(-1)) throw invalidImport();

  return validateImportedLogins(
    rows.map((row) => ({
      label: row[label] ?? "",
      // A separator that nobody quoted has moved the other fields, too.
      url: (row.length === names.length && row[columns.url]) || "",
      username: row[columns.username] ?? "",
      password: row[columns.password] ?? "",
    })),
  );
}

function invalidImport(): Error {
  return new Error("invalid_import");
}
