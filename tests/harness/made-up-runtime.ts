import { mkdir, writeFile } from "node:fs/promises";
import { createRequire } from "node:module";
import { dirname, join } from "node:path";

/** For the libraries that the packager itself works with. */
export const packagerRequire = createRequire(createRequire(import.meta.url).resolve("app-builder-lib"));

/** Where the runtime keeps its fuses: behind this come a version, how many there are, and a character for each. */
const FUSE_MARKER = "dL7pKGdnNz796PbbjQWNKmHXBZaB9tsX";
const FUSES = Buffer.from(`${FUSE_MARKER}\x01\x0810110001`);

export function fusesOf(program: Buffer): string {
  const start = program.indexOf(FUSE_MARKER) + FUSE_MARKER.length;
  return program.toString("latin1", start + 2, start + 2 + program.readUInt8(start + 1));
}

const HELPERS = ["", " (Renderer)", " (GPU)", " (Plugin)"].map((kind) => `Electron Helper${kind}`);

/** Writes what the packager looks for in the desktop runtime, and a native module of Windows: all without any code. */
export async function makeUpRuntime(folder: string) {
  const bundle = "runtime/Electron.app/Contents";
  const module = "native/koffi-win32-x64";
  const files: Record<string, string | Buffer> = {
    "runtime/electron.exe": windowsProgram(),
    [`${bundle}/Info.plist`]: propertyList("Electron"),
    [`${bundle}/MacOS/Electron`]: "",
    [`${bundle}/Resources/electron.icns`]: "",
    [`${bundle}/Frameworks/Electron Framework.framework/Electron Framework`]: FUSES,
    [`${module}/package.json`]: "{}",
    [`${module}/win32_x64/koffi.node`]: "",
  };
  for (const helper of HELPERS) {
    files[`${bundle}/Frameworks/${helper}.app/Contents/Info.plist`] = propertyList(helper);
    files[`${bundle}/Frameworks/${helper}.app/Contents/MacOS/${helper}`] = "";
  }
  for (const [name, contents] of Object.entries(files)) {
    await mkdir(dirname(join(folder, name)), { recursive: true });
    await writeFile(join(folder, name), contents);
  }
  return { runtime: join(folder, "runtime"), nativeModules: join(folder, "native") };
}

function propertyList(program: string): string {
  return `<plist version="1.0"><dict>
    <key>CFBundleExecutable</key><string>${program}</string>
    <key>CFBundleIconFile</key><string>electron.icns</string>
  </dict></plist>`;
}

/** The packager writes into its resources, so it has to have some. */
function windowsProgram(): Buffer {
  const { NtExecutable, NtExecutableResource, Resource }: typeof import("resedit") =
    packagerRequire("resedit");
  const program = NtExecutable.createEmpty();
  const resources = NtExecutableResource.from(program);
  const version = Resource.VersionInfo.createEmpty();
  version.setStringValues({ lang: 1033, codepage: 1200 }, { ProductName: "Electron" });
  version.outputToResourceEntries(resources.entries);
  resources.outputResource(program);
  program.setExtraData(FUSES);
  return Buffer.from(program.generate());
}
