import { machinePlatform, machineProgram } from "./machine-platform";
import { loadForeignFunctions } from "./windows-libraries/foreign-functions";

// The client shows itself as on a Mac, also where it is built and tested on something else.
const platform = process.env.VESK_PLATFORM ?? "darwin";
/** Windows names a person's folder after them, mostly with a space. */
const WINDOWS_PROGRAM = "C:\\Users\\Ada Lovelace\\AppData\\Local\\Programs\\vesk\\Vesk.exe";
const SYSTEM_VERSIONS: Readonly<Record<string, string>> = { darwin: "26.1.0", win32: "10.0.26100" };

if (platform === "win32") loadForeignFunctions();

/** What the desktop runtime adds to a process. */
Object.defineProperties(process, {
  platform: { value: platform },
  type: { value: "browser" },
  execPath: { value: platform === "win32" ? WINDOWS_PROGRAM : machineProgram },
  getSystemVersion: { value: () => SYSTEM_VERSIONS[platform] ?? machinePlatform },
  /** Unknown here, which the runtime's own answer allows for. */
  getCreationTime: { value: () => null },
});
Object.defineProperty(process.versions, "electron", { value: "stand-in", enumerable: true });
