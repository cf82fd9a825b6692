import { relative, sep } from "node:path";

/** The system asks the person before it lets the client read one of these. */
export const PROTECTED_FOLDERS = ["Desktop", "Documents", "Downloads"];

/** Where the system keeps files of the cloud. All else in the Library belongs to programs. */
const CLOUD_FOLDERS = ["Library/Mobile Documents/com~apple~CloudDocs/", "Library/CloudStorage/"];

/** Whether a path leads to what the person keeps in the home folder themselves, and lets the client read. */
export function isPersonalPath(path: string, home: string, readableFolders: readonly string[]): boolean {
  const segments = relative(home, path).split(sep);
  const [first = ""] = segments;
  // That also refuses the way up, out of the home folder.
  if (first === "" || segments.some((segment) => segment.startsWith("."))) return false;
  if (first === "Library") return CLOUD_FOLDERS.some((folder) => segments.join("/").startsWith(folder));
  return !PROTECTED_FOLDERS.includes(first) || readableFolders.includes(first);
}
