/*
 * Checks isPersonalPath against one home folder, with Desktop and Documents readable and Downloads
 * not.
 */
import { expect, test } from "vitest";
import { isPersonalPath } from "./personal-path";

// Paths are judged relative to the home folder: the folder itself gives an empty path, and
// "/Users/ada-backup" gives one that begins with "..", so both are refused. A dot at the start of
// any segment refuses too, however deep it lies.
test.each<[path: string, isPersonal: boolean]>([
  ["/Users/ada/Documents/Taxes/2026.pdf", true],
  ["/Users/ada/recipes.txt", true],
  ["/Users/ada/Projects/boat/plan.md", true],
  ["/Users/ada/Downloads/refused.txt", false],
  ["/Users/ada", false],
  ["/Users/grace/Documents/diary.txt", false],
  ["/Users/ada-backup/Documents/diary.txt", false],
  ["/Users/ada/Documents/../../grace/diary.txt", false],
  ["/Users/ada/.ssh/config.txt", false],
  ["/Users/ada/Projects/boat/.env/keys.txt", false],
  ["/Users/ada/Documents/.hidden.txt", false],
  ["/Users/ada/Library/Preferences/mail.xml", false],
  ["/Users/ada/Library/CloudStorage", false],
  ["/Users/ada/Library/CloudStorage-old/a.txt", false],
  ["/Users/ada/Library/CloudStorage/Drive/a.txt", true],
  ["/Users/ada/Library/Mobile Documents/com~apple~CloudDocs/a.txt", true],
  ["/Users/ada/Library/Mobile Documents/com~example~game/a.txt", false],
])("%s is a person's own file: %s", (path, isPersonal) => {
  expect(isPersonalPath(path, "/Users/ada", ["Desktop", "Documents"])).toBe(isPersonal);
});
