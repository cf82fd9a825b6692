/*
 * Makes unpacked desktop packages from the client build that the run provides and a made-up
 * runtime, then looks at what came out: the program's fuses, the texts beside it and the archive
 * with the client's code. The other two tests make no package. One compares the settings of a
 * release with those of a local build, and the other lets nameOldestMac change an update feed that
 * was written by hand. Each test that writes has a temporary folder of its own, removed when it
 * ends.
 */
import { mkdir, mkdtemp, readdir, readFile, rm, writeFile } from "node:fs/promises";
import { createRequire } from "node:module";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { expect, inject, onTestFinished, test } from "vitest";
import manifest from "@/package.json";
import { desktopCallbackScheme } from "@/packages/desktop-contract/provider-sign-in";
import { configure, nameOldestMac, packageClient } from "@/scripts/package.mjs";
import { fusesOf, makeUpRuntime, packagerRequire } from "./harness/made-up-runtime";

const { extractAll, listPackage }: typeof import("@electron/asar") = packagerRequire("@electron/asar");

/**
 * Relative to the output folder. The feed test lays out the same path by hand, since nameOldestMac
 * is told only that folder.
 */
const BUNDLE = "mac/Vesk.app/Contents";
const PACKAGES = [
  {
    system: "mac",
    isRelease: true,
    name: "Vesk",
    program: `${BUNDLE}/Frameworks/Electron Framework.framework/Electron Framework`,
    resources: `${BUNDLE}/Resources`,
    about: `${BUNDLE}/Info.plist`,
    says: [
      "Resources/app.asar",
      "CFBundleURLSchemes",
      `<string>${desktopCallbackScheme}</string>`,
      "NSMicrophoneUsageDescription",
      "NSContactsUsageDescription",
    ],
    hostPackages: ["electron-updater"],
  },
  {
    system: "win",
    isRelease: false,
    name: "Vesk Local",
    program: "win-unpacked/Vesk Local.exe",
    resources: "win-unpacked/resources",
    about: "win-unpacked/Vesk Local.exe",
    says: ["app.asar"],
    hostPackages: ["electron-updater", "koffi"],
  },
] as const;

/**
 * It has to match the whole path, and allows for folders because the listing names them too:
 * "dist/pages" belongs, "dist/other/a.js" doesn't.
 */
const BELONGS = /^(?:package\.json|dist|dist\/(?:host|pages)(?:\/.+)?|node_modules(?:\/.+)?)$/;
/**
 * Checked even for paths that belong, so "node_modules/a/index.d.ts" is still a stray.
 */
const UNWANTED = /\.map$|\.test\.|\.d\.ts$|\/\.env/;

test.each(
  // The packager refuses to make one for a Mac there.
  PACKAGES.filter(({ system }) => system !== "mac" || process.platform !== "win32"),
)("a package for $system holds the client and what it loads, and runs nothing else", async (expected) => {
  const { system, isRelease, name, program, resources, about, says, hostPackages } = expected;
  const folder = await mkdtemp(join(tmpdir(), "vesk-package-"));
  onTestFinished(() => rm(folder, { recursive: true }));
  const out = join(folder, "out");
  await packageClient({
    system,
    architectures: ["x64"],
    build: inject("clientFolder"),
    out,
    isRelease,
    isFolder: true,
    madeUp: await makeUpRuntime(folder),
  });

  // Neither as Node, with its options or under its inspector, but from the checked archive only.
  expect(fusesOf(await readFile(join(out, program)))).toBe("00001101");
  // Among it the archive's checksum.
  const information = await readFile(join(out, about), "latin1");
  // Read as latin1, each byte is one character, so plain text can be found in the Windows program
  // as well as in the plist. A failure lists the texts that are missing.
  expect(says.filter((text) => !information.includes(text))).toEqual([]);
  expect(await readdir(join(out, resources))).toEqual(expect.arrayContaining(["app-icons", "tray"]));

  const archive = join(out, resources, "app.asar");
  // The listing starts each path with a separator, a backslash on Windows: "\dist\host\main.js"
  // becomes "dist/host/main.js".
  const files = listPackage(archive, { isPack: false }).map((file) => file.slice(1).replaceAll("\\", "/"));
  expect(files).toEqual(
    expect.arrayContaining(["dist/host/main.js", "dist/host/bridge.cjs", "dist/pages/index.html"]),
  );
  const strays = files.filter((file) => !BELONGS.test(file) || UNWANTED.test(file));
  expect(strays).toEqual([]);
  const own = Object.keys({ ...manifest.dependencies, ...manifest.devDependencies });
  // Development packages count as well, so a tool that slipped in would show. The order is the
  // manifest's, and hostPackages has to follow it. What those packages need themselves isn't
  // compared.
  expect(own.filter((name) => files.includes(`node_modules/${name}`))).toEqual(hostPackages);

  const unpacked = join(folder, "unpacked");
  extractAll(archive, unpacked);
  expect(JSON.parse(await readFile(join(unpacked, "package.json"), "utf8"))).toMatchObject({
    productName: name,
  });
  // Nothing that it needs is missing.
  const load = createRequire(join(unpacked, "dist/host/main.js"));
  // Resolving starts at the unpacked main.js in the temporary folder, so the packages come from
  // the archive and not from the repository.
  expect(load("electron-updater")).toHaveProperty("MacUpdater", expect.any(Function));
});

test("a package for trying the client is installed beside the real one, neither over it nor in its place", async () => {
  const plan = { system: "win", architectures: ["x64"], build: "", out: "" } as const;
  const madeUp = { runtime: "", nativeModules: "" };
  const [real, own] = await Promise.all(
    [true, false].map((isRelease) => configure({ ...plan, isRelease, madeUp })),
  );
  // The installer removes whatever has its identity, and ends whatever runs in a folder that begins like its own.
  expect(own?.appId).not.toBe(real?.appId);
  const [ownFolder = "", realFolder = ""] = [own, real].map((each) => String(each?.extraMetadata?.name));
  // Either could be the beginning of the other, so both directions count: "app" and "app-local"
  // would fail, because the second starts with the first.
  expect([ownFolder.startsWith(realFolder), realFolder.startsWith(ownFolder)]).toEqual([false, false]);
});

// The feed counts in versions of the Darwin kernel. No fixed difference leads there: 12 becomes
// 21, which is nine more, but 26 becomes 25, which is one less.
test.each([
  ["12.0", "21.0.0"],
  ["26.0", "25.0.0"],
])("a Mac older than macOS %s isn't offered a version that it can't open", async (system, kernel) => {
  const out = await mkdtemp(join(tmpdir(), "vesk-feed-"));
  onTestFinished(() => rm(out, { recursive: true }));
  await mkdir(join(out, BUNDLE), { recursive: true });
  const about = `<dict>\n<key>LSMinimumSystemVersion</key>\n<string>${system}</string>\n</dict>`;
  await writeFile(join(out, BUNDLE, "Info.plist"), about);
  await writeFile(join(out, "latest-mac.yml"), "version: 7.0.1\n");
  await nameOldestMac(out);
  expect(await readFile(join(out, "latest-mac.yml"), "utf8")).toBe(
    `version: 7.0.1\nminimumSystemVersion: ${kernel}\n`,
  );
});
