import { existsSync, mkdirSync, readFileSync, rmSync, statSync, writeFileSync } from "node:fs";
import { join } from "node:path";

/** Where the browser writes its open tabs, with all that is typed into them. */
const TAB_FOLDERS = ["Sessions", "Sessions_Encrypted"];

/** Unlike the desktop runtime, a browser remembers what people type: for its next start, and to fill it in again. */
export function makeForgetful(profileFolder: string): void {
  const folder = join(profileFolder, "Default");
  mkdirSync(folder, { recursive: true });
  for (const path of TAB_FOLDERS.map((name) => join(folder, name))) {
    if (statSync(path, { throwIfNoEntry: false })?.isFile()) continue;
    // With a file in its place the browser can't make the folder, and does without.
    rmSync(path, { recursive: true, force: true });
    writeFileSync(path, "");
  }
  const file = join(folder, "Preferences");
  const preferences = existsSync(file) ? JSON.parse(readFileSync(file, "utf8")) : {};
  const { autofill } = preferences;
  if (preferences.credentials_enable_service === false && autofill?.credit_card_enabled === false) return;
  preferences.credentials_enable_service = false;
  preferences.autofill = { ...autofill, profile_enabled: false, credit_card_enabled: false };
  writeFileSync(file, JSON.stringify(preferences));
}
