// Makes what people install, on the system that it is for: `npm run package`, or with `--dir` only the application.
// The environment names the certificate to sign with: CSC_LINK and CSC_KEY_PASSWORD, or CSC_NAME for one that the
// system keeps. Without one it is “Vesk Local”, for trying the client, with its own data and without updates.
import { createHash } from "node:crypto";
import { existsSync, readFileSync } from "node:fs";
import { appendFile, copyFile, mkdir, readFile, rm } from "node:fs/promises";
import { createRequire } from "node:module";
import { join, relative } from "node:path";
import { pathToFileURL } from "node:url";
import { parseArgs } from "node:util";
import { buildClient } from "./build.mjs";
import { ensurePackages, ROOT, run, runScript, SetupError } from "./setup.mjs";

/**
 * @typedef {"mac" | "win"} System
 * @typedef {"x64" | "arm64"} Architecture
 * @typedef {{
 *   system: System,
 *   architectures: readonly Architecture[],
 *   build: string,
 *   out: string,
 *   isRelease: boolean,
 *   isFolder?: boolean | undefined,
 *   madeUp?: { runtime: string, nativeModules: string },
 * }} Plan `build` is a folder that `buildClient` has filled. What is made up for a test can't be signed.
 */

/** What the host loads as packages. All else is in its script. @type {Record<System, string[]>} */
const HOST_PACKAGES = { mac: ["electron-updater"], win: ["electron-updater", "koffi"] };

const FILES_TEXT =
  "Vesk finds your files when you ask the assistant to. What it reads is sent to its service.";
const REMINDERS_TEXT =
  "Vesk finds and writes reminders when you ask the assistant to. What it finds is sent to its service.";
const LOCATION_TEXT = "Vesk tells others or the assistant where you are when you let it.";

/** What a Mac tells the person when it asks. It ends a client that asks for anything without a text. */
const USAGE_TEXTS = {
  NSMicrophoneUsageDescription: "Vesk listens when you dictate a message or talk in a call.",
  NSCameraUsageDescription: "Vesk shows you to the others in a call.",
  NSAppleEventsUsageDescription:
    "Vesk finds and writes notes and sends texts when you ask for it. What it finds is sent to its service.",
  NSContactsUsageDescription:
    "Vesk sends a copy of your contacts to its service. It finds people you know there, and the assistant knows who you mean.",
  NSPhotoLibraryUsageDescription:
    "Vesk offers your latest photos when you write a message. Only those that you choose are sent.",
  NSDesktopFolderUsageDescription: FILES_TEXT,
  NSDocumentsFolderUsageDescription: FILES_TEXT,
  NSDownloadsFolderUsageDescription: FILES_TEXT,
  // The names changed with macOS 14 and 11.
  NSRemindersUsageDescription: REMINDERS_TEXT,
  NSRemindersFullAccessUsageDescription: REMINDERS_TEXT,
  NSLocationUsageDescription: LOCATION_TEXT,
  NSLocationWhenInUseUsageDescription: LOCATION_TEXT,
};

/** For the program and its helpers. */
const ENTITLEMENTS = `${ROOT}resources/package/entitlements.plist`;

/** The files in `out` then belong into the folder `download` of the update host. @param {Plan} plan */
export async function packageClient(plan) {
  const { system, architectures, out, isRelease, isFolder } = plan;
  const { Arch, build, Platform } = await import("electron-builder");
  const platform = system === "mac" ? Platform.MAC : Platform.WINDOWS;
  const kinds = isFolder ? ["dir"] : system === "mac" ? ["dmg", "zip"] : ["nsis"];
  const files = await build({
    projectDir: ROOT,
    targets: platform.createTarget(kinds, ...architectures.map((architecture) => Arch[architecture])),
    config: await configure(plan),
    publish: "never",
  });
  // People find the newest under one name. The update feed wants the version in it.
  const { version } = readJson("package.json");
  const installers = files.filter((file) => file.endsWith(".exe"));
  await Promise.all(installers.map((file) => copyFile(file, file.replace(`-${version}-`, "-"))));
  if (system === "mac" && isRelease && !isFolder) await nameOldestMac(out);
}

/** Without that, older Macs would replace their client by one that they can't open. @param {string} out */
export async function nameOldestMac(out) {
  const about = await readFile(join(out, "mac/Vesk.app/Contents/Info.plist"), "utf8");
  const [, version] = /<key>LSMinimumSystemVersion<\/key>\s*<string>(\d+)/.exec(about) ?? [];
  if (!version) throw new Error("The runtime doesn't say which Macs it runs on");
  // The update feed counts as the system's kernel does, which stood nine ahead before macOS 26, and then one behind.
  const kernel = Number(version) + (Number(version) < 26 ? 9 : -1);
  await appendFile(join(out, "latest-mac.yml"), `minimumSystemVersion: ${kernel}.0.0\n`);
}

/** @param {Plan} plan @returns {Promise<import("electron-builder").Configuration>} */
export async function configure({ system, architectures, build, out, isRelease, madeUp }) {
  const { CHECKOUT_APP_ID, DESKTOP_APP_ID, PHONE_APP_ID, UPDATE_ORIGIN } = await readAddresses();
  const name = isRelease ? "Vesk" : "Vesk Local";
  const fileName = name.replace(" ", "-");

  const packages = packageFolders(HOST_PACKAGES[system]).map((from) => codeOf(from, relative(ROOT, from)));
  if (system === "win") {
    const folder = madeUp?.nativeModules ?? (await fetchNativeModules(architectures, join(out, "native")));
    const module = `koffi-win32-\${arch}`;
    packages.push(codeOf(join(folder, module), `node_modules/@koromix/${module}`));
  }

  return {
    appId: isRelease ? DESKTOP_APP_ID : CHECKOUT_APP_ID,
    // Windows installs into a folder of this name, whatever the product is called. The installer first ends all that
    // runs in folders whose names begin like its own.
    extraMetadata: { name: isRelease ? "vesk" : "local-vesk", productName: name, author: "Vesk" },
    directories: { output: out, buildResources: "resources/package" },
    files: [
      "package.json",
      { from: join(build, "host"), to: "dist/host" },
      { from: join(build, "pages"), to: "dist/pages" },
      ...packages,
    ],
    protocols: { name, schemes: [PHONE_APP_ID] },
    // The packager would otherwise add all that the pages were built from.
    beforeBuild: async () => false,
    asarUnpack: "**/*.node",
    extraResources: [{ from: "resources", to: ".", filter: ["**/*", "!package", "!icon-dev.png"] }],
    electronFuses: {
      runAsNode: false,
      enableNodeOptionsEnvironmentVariable: false,
      enableNodeCliInspectArguments: false,
      enableEmbeddedAsarIntegrityValidation: true,
      onlyLoadAppFromAsar: true,
    },
    // An update fetches only what has changed, and finds the former file by the version in its name.
    artifactName: `${fileName}-\${version}-\${os}-\${arch}.\${ext}`,
    // With it, a client on Windows takes only installers that are signed by its own publisher.
    publish: isRelease ? { provider: "generic", url: `${UPDATE_ORIGIN}/download/` } : null,
    forceCodeSigning: isRelease && !madeUp,
    mac: {
      category: "public.app-category.social-networking",
      extendInfo: USAGE_TEXTS,
      entitlements: ENTITLEMENTS,
      entitlementsInherit: ENTITLEMENTS,
      // A Mac starts nothing without any signature.
      ...(!isRelease && { identity: "-", hardenedRuntime: false }),
      ...(madeUp && { identity: null }),
    },
    // A Mac updates from the other archive.
    dmg: { artifactName: `${fileName}-mac-\${arch}.\${ext}`, writeUpdateInfo: false },
    win: {
      ...(process.env.CSC_NAME && { signtoolOptions: { certificateSubjectName: process.env.CSC_NAME } }),
      ...(madeUp && { signExecutable: false }),
    },
    // Everyone installs it for themselves. An administrator's password would install it for that administrator instead.
    nsis: { buildUniversalInstaller: false, packElevateHelper: false },
    ...(madeUp && { electronDist: madeUp.runtime }),
  };
}

/** @returns {Promise<typeof import("@/packages/app-config/service-addresses")>} */
async function readAddresses() {
  const { runnerImport } = await import("vite");
  return (await runnerImport(`${ROOT}packages/app-config/service-addresses.ts`)).module;
}

/**
 * Where packages lie, with all that they need.
 * @param {readonly string[]} names @param {string} [owner] the folder of the one that needs them @returns {string[]}
 */
function packageFolders(names, owner = ROOT) {
  return names.flatMap((name) => {
    const places = createRequire(join(owner, "package.json")).resolve.paths(name) ?? [];
    const folder = places.map((place) => join(place, name)).find((path) => existsSync(path));
    if (!folder) throw new Error(`The package “${name}” is missing`);
    const { dependencies = {} } = JSON.parse(readFileSync(join(folder, "package.json"), "utf8"));
    return [folder, ...packageFolders(Object.keys(dependencies), folder)];
  });
}

/** What of a package runs, and its licence. @param {string} from @param {string} to */
function codeOf(from, to) {
  return { from, to, filter: ["**/*.{js,cjs,json,node}", "LICENSE*"] };
}

/**
 * npm installs native modules only for the machine that it runs on.
 * @param {readonly Architecture[]} architectures @param {string} folder
 */
async function fetchNativeModules(architectures, folder) {
  const { packages } = readJson("package-lock.json");
  for (const architecture of architectures) {
    const name = `koffi-win32-${architecture}`;
    const { version, integrity } = packages[`node_modules/@koromix/${name}`];
    const target = join(folder, name);
    await mkdir(target, { recursive: true });
    run(`npm pack @koromix/${name}@${version} --pack-destination "${folder}" --loglevel=error`);
    const archive = join(folder, `koromix-${name}-${version}.tgz`);
    const checksum = createHash("sha512").update(readFileSync(archive)).digest("base64");
    if (integrity !== `sha512-${checksum}`) throw new Error(`${name} isn't the one of the lock file`);
    run(`tar -xzf "${archive}" -C "${target}" --strip-components=1`);
  }
  return folder;
}

/** @param {string} file */
function readJson(file) {
  return JSON.parse(readFileSync(`${ROOT}${file}`, "utf8"));
}

/** @type {Partial<Record<NodeJS.Platform, System>>} */
const SYSTEMS = { darwin: "mac", win32: "win" };

if (import.meta.url === pathToFileURL(process.argv[1] ?? "").href) {
  await runScript(async () => {
    const { dir: isFolder } = parseArgs({ options: { dir: { type: "boolean" } } }).values;
    const system = SYSTEMS[process.platform];
    if (!system) throw new SetupError("Packages are made on the system that they are for: a Mac or Windows.");
    const isRelease = ["CSC_LINK", "WIN_CSC_LINK", "CSC_NAME"].some((name) => process.env[name]);
    // The packager only warns, and people can't open what Apple hasn't seen.
    const isNotarized = ["APPLE_API_KEY", "APPLE_ID", "APPLE_KEYCHAIN_PROFILE"].some(
      (name) => process.env[name],
    );
    if (isRelease && system === "mac" && !isFolder && !isNotarized)
      throw new SetupError("Apple has to notarize a release for the Mac. The README says what it needs.");
    ensurePackages();
    const out = join(ROOT, "dist/packages");
    const build = join(out, "client");
    await rm(out, { recursive: true, force: true });
    await buildClient({ mode: "production", out: build });

    /** @type {Architecture[]} */
    const architectures = isRelease ? ["x64", "arm64"] : [process.arch === "arm64" ? "arm64" : "x64"];
    await packageClient({ system, architectures, build, out, isRelease, isFolder });
  });
}
