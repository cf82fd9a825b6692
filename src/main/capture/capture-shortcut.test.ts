/*
 * Runs the shortcut against a real file in a temporary folder and a played registry. After each
 * step the tests compare the keys held, the chord in memory and the saved text, which have to
 * agree whether a change succeeds, is refused or fails.
 */
import { mkdir, mkdtemp, readFile, rm, writeFile } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { createCaptureShortcut } from "./capture-shortcut";

let folder: string;
let file: string;
beforeEach(async () => {
  folder = await mkdtemp(join(tmpdir(), "vesk-capture-"));
  file = join(folder, "capture-shortcut.json");
});
afterEach(() => rm(folder, { recursive: true }));

function start({ platform = "darwin", elsewhere = [] as string[] } = {}) {
  const held: string[] = [];
  const onChange = vi.fn();
  const shortcut = createCaptureShortcut({
    file,
    platform: platform as NodeJS.Platform,
    registry: {
      register(keys) {
        // Keys that this run holds already are refused too, so registering them a second time
        // would show up as "taken".
        if (elsewhere.includes(keys) || held.includes(keys)) return false;
        held.push(keys);
        return true;
      },
      unregister: (keys) => void held.splice(held.indexOf(keys), 1),
      unregisterAll() {},
    },
    quit: { onEnd() {} },
    onPress() {},
  });
  shortcut.onChanged(onChange);
  return { shortcut, held, elsewhere, onChange };
}

const saved = () => readFile(file, "utf8").catch(() => undefined);

// A null chord holds nothing and still counts as registered. A record that the schema refuses, for
// its chord or for an extra field, gives way to the default.
test.each([
  ["no file", undefined, "Alt+W"],
  ["a removed shortcut", '{"chord":null}', undefined],
  ["an own shortcut", '{"chord":"Mod+Shift+ArrowUp"}', "Command+Shift+Up"],
  ["keys that don't exist", '{"chord":"Mod+Wheel"}', "Alt+W"],
  ["another record", '{"chord":"Mod+K","since":1}', "Alt+W"],
])("a start with %s", async (_, content, keys) => {
  if (content) await writeFile(file, content);
  const { shortcut, held } = start();
  expect(shortcut.register()).toBe(true);
  expect([held, shortcut.accelerator()]).toEqual([keys ? [keys] : [], keys]);
});

test("a change holds the new keys first, and lets the old ones go only once it is saved", async () => {
  const { shortcut, held, onChange } = start({ elsewhere: ["Alt+Q"] });
  shortcut.register();
  // Alt+W is the default and already held, so set returns before it writes and no file appears.
  expect(await shortcut.set("Alt+W")).toBe("saved");
  expect(await saved()).toBeUndefined();

  expect(await shortcut.set("Alt+Q")).toBe("taken");
  expect([held, shortcut.get(), await saved()]).toEqual([["Alt+W"], "Alt+W", undefined]);

  // A folder can't be replaced by a file.
  await mkdir(join(file, "in the way"), { recursive: true });
  // Command+K was registered before the write failed, and has to be released again.
  await expect(shortcut.set("Mod+K")).rejects.toThrow();
  expect([held, shortcut.get()]).toEqual([["Alt+W"], "Alt+W"]);
  expect(onChange).not.toHaveBeenCalled();
  await rm(file, { recursive: true });

  // The second change runs after the first. Both chords give Command+K on a Mac, so it registers
  // nothing and only saves the new spelling.
  expect(await Promise.all([shortcut.set("Mod+K"), shortcut.set("Meta+K")])).toEqual(["saved", "saved"]);
  expect([held, await saved()]).toEqual([["Command+K"], '{"chord":"Meta+K"}']);
  expect(await shortcut.set(null)).toBe("saved");
  expect([held, await saved()]).toEqual([[], '{"chord":null}']);
  // Mod+K, Meta+K and the removal count. The unchanged, refused and failed calls told nobody.
  expect(onChange).toHaveBeenCalledTimes(3);
});

test("keys that another application held at the start can be asked for again", async () => {
  const { shortcut, held, elsewhere } = start({ platform: "win32", elsewhere: ["Alt+W"] });
  expect(shortcut.register()).toBe(false);
  expect(shortcut.accelerator()).toBe("Alt+W");
  elsewhere.pop();
  // The chord is the same as before, but nothing is held yet, so set doesn't return early and
  // registers it.
  expect(await shortcut.set("Alt+W")).toBe("saved");
  expect(held).toEqual(["Alt+W"]);
});
