/*
 * Runs the loader against small scripts written to a temporary folder in place of the compiled
 * module. For that the suite swaps Node's handler for ".node" files, and puts the old one back at
 * the end. The cases go from a complete module, through ones that are absent, broken or
 * incomplete, to runs on which nothing may be loaded at all.
 */
import { mkdir, mkdtemp, rm, writeFile } from "node:fs/promises";
import { createRequire } from "node:module";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterAll, beforeAll, expect, onTestFinished, test } from "vitest";
import { loadNativeModule } from "./native-module";

// Lets a script stand where the native module lies.
const { extensions } = createRequire(import.meta.url);
const loadNative = extensions[".node"];
beforeAll(() => {
  // With the handler for ".js", `require` runs the text of a ".node" file as a CommonJS script.
  extensions[".node"] = extensions[".js"];
});
afterAll(() => {
  extensions[".node"] = loadNative;
});

/** Loads the module as a packaged Mac client. Without a source there is none. */
async function load(source?: string) {
  // `require` caches by path, so a new folder for each load makes sure that the given source is
  // run.
  const resourcesPath = await mkdtemp(join(tmpdir(), "vesk-resources-"));
  onTestFinished(() => rm(resourcesPath, { recursive: true }));
  await mkdir(join(resourcesPath, "native"));
  if (source !== undefined) await writeFile(join(resourcesPath, "native", "vesk_native.node"), source);
  return loadNativeModule({ platform: "darwin", isPackaged: true, resourcesPath });
}

const FUNCTIONS = [
  "applicationIsActive",
  "walletAuthentication",
  "cancelWalletAuthentication",
  "reloadWidgets",
  "observe",
  "post",
];
/**
 * Each plain function answers its own name, which shows that the right one was bound. The group is
 * stringified a second time because the module answers a JSON text, while null stays null.
 */
const moduleWith = (appGroup: string | null) => `
  for (const name of ${JSON.stringify(FUNCTIONS)}) exports[name] = () => name;
  exports.spotlight = (...given) => JSON.stringify(given[0] === "index" ? {} : { failed: given.join(" ") });
  exports.appGroup = () => ${JSON.stringify(appGroup)};`;

test("a packaged client on a Mac gets the module's binding", async () => {
  const group = { id: "group.vesk", path: "/groups/vesk" };
  const native = await load(moduleWith(JSON.stringify(group)));
  if (native.kind !== "loaded") throw new Error(native.reason);
  const { appGroup, pushEnvironment, applicationIsActive, spotlight } = native.module;
  expect({ appGroup, pushEnvironment }).toEqual({ appGroup: group, pushEnvironment: null });
  expect(applicationIsActive()).toBe("applicationIsActive");
  await expect(spotlight("delete", ["one"])).rejects.toThrow('Spotlight did not answer: delete ["one"]');
  // The payload is null here, and `join` turns null into nothing, so the reason ends in a space.
  await expect(spotlight("deleteAll")).rejects.toThrow(/deleteAll $/);
  await spotlight("index", []);
});

test.each<[string, source: string | undefined, reason: string]>([
  ["no module", undefined, "the module did not load: Cannot find module"],
  ["a broken module", "throw new Error('Wrong architecture')", "the module did not load: Wrong architecture"],
  ["a module of another version", "exports.appGroup = () => '{}'", "the module is another version"],
  ["an unsigned client", moduleWith(null), "the application is not signed with its app group"],
  ["a group without a name", moduleWith('{"id":"","path":"/"}'), "the module did not load: "],
])("with %s a run goes on without it", async (_case, source, reason) => {
  expect(await load(source)).toEqual({ kind: "unavailable", reason: expect.stringContaining(reason) });
});

test("an unsigned client still has the parts that need no container", async () => {
  const native = await load(`${moduleWith(null)} exports.glass = () => "glass";`);
  // The missing group costs only the binding. A part whose functions are absent is left out.
  expect([native.kind, native.windowCoverage]).toEqual(["unavailable", undefined]);
  expect(native.glass?.glass(Buffer.alloc(8), "#FBFAF740", "#FBFAF7FF", true)).toBe("glass");
});

test.each<[NodeJS.Platform, isPackaged: boolean]>([
  ["win32", true],
  ["darwin", false],
])("nothing is loaded on %s when packaged is %s", (platform, isPackaged) => {
  // The platform and packaging are checked before the path is used, so "/" is never searched.
  expect(loadNativeModule({ platform, isPackaged, resourcesPath: "/" })).toEqual({
    kind: "unavailable",
    reason: "only a packaged macOS application has it",
  });
});
