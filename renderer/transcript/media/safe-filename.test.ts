/*
 * Checks, name by name, what is left of a stranger's filename.
 */
import { expect, test } from "vitest";
import { safeFilename } from "./safe-filename";

// In the last row, `….exe` takes 7 of the 200 bytes. The other 193 hold 48 emoji of 4 bytes each,
// and the one that would be cut in half is left out.
test.each([
  ["folders", "../../.ssh/authorized_keys", "authorized_keys"],
  ["Windows folders", "C:\\Windows\\System32\\run.dll", "run.dll"],
  ["Windows folders above", "..\\..\\run.dll", "run.dll"],
  ["a backslash", "back\\slash.txt", "back_slash.txt"],
  ["a turned direction", "holiday\u202Egpj.exe", "holidaygpj.exe"],
  ["isolates and marks", "a\u2067b\u2069\u200F\u061C.txt", "ab.txt"],
  ["control characters", "notes.txt\u0000\u001B.sh\r\n", "notes.txt.sh"],
  ["blanks that push the end away", `photo.jpg${" \u3164\u2800".repeat(80)}.exe`, "photo.jpg .exe"],
  ["an end that Windows drops", "setup.exe. .\u200D", "setup.exe"],
  ["nothing left", "../..", "File"],
  ["an honest name", "نامه\u200Cها 👩\u200D🚀 (2).tar.gz", "نامه\u200Cها 👩\u200D🚀 (2).tar.gz"],
  ["a name too long for a disk", `${"😀".repeat(500)}.exe`, `${"😀".repeat(48)}….exe`],
])("%s", (_, given, safe) => {
  expect(safeFilename(given)).toBe(safe);
});
