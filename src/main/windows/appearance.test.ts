/*
 * Checks that a choice of appearance is applied, saved and read back, and that neither an
 * unreadable file nor a failed save alters what shows. Each test has its own temporary folder and
 * a plain object for the theme.
 */
import { mkdtemp, readFile, rm, writeFile } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import type { NativeTheme } from "electron";
import { afterEach, beforeEach, expect, test } from "vitest";
import { createAppearance } from "./appearance";

let folder: string;
let file: string;
let nativeTheme: Pick<NativeTheme, "themeSource">;

beforeEach(async () => {
  folder = await mkdtemp(join(tmpdir(), "vesk-appearance-"));
  file = join(folder, "appearance.json");
  nativeTheme = { themeSource: "system" };
});

afterEach(() => rm(folder, { recursive: true, force: true }));

test("The last choice shows at once and at the next start", async () => {
  const appearance = createAppearance({ file, nativeTheme });
  expect(appearance.get()).toBe("system");
  // The second choice is made before the first is saved, and has to win in memory, in the theme
  // and in the file.
  await Promise.all([appearance.set("dark"), appearance.set("light")]);
  expect(appearance.get()).toBe("light");
  expect(nativeTheme.themeSource).toBe("light");

  // A new theme object and a second instance on the same file play the next start.
  nativeTheme = { themeSource: "system" };
  expect(createAppearance({ file, nativeTheme }).get()).toBe("light");
  expect(nativeTheme.themeSource).toBe("light");
  expect(JSON.parse(await readFile(file, "utf8"))).toEqual({ mode: "light" });
});

// No JSON, an unknown mode, and a known mode beside a key that the strict schema rejects.
test.each(["", `{"mode":"sepia"}`, `{"mode":"dark","since":1}`])(
  "A saved choice that reads %j leaves it to the system",
  async (text) => {
    await writeFile(file, text);
    expect(createAppearance({ file, nativeTheme }).get()).toBe("system");
  },
);

test("A choice that can't be saved changes nothing", async () => {
  const appearance = createAppearance({ file, nativeTheme });
  await appearance.set("dark");
  await rm(folder, { recursive: true });
  await expect(appearance.set("light")).rejects.toThrow("ENOENT");
  expect(appearance.get()).toBe("dark");
  expect(nativeTheme.themeSource).toBe("dark");
});
