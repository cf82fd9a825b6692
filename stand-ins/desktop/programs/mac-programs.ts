/*
 * Finds the function that plays a program by the path it is started with. The person's shell comes
 * first, then files in the home folder, then the fixed paths of the system, and a path that fits
 * none gives undefined.
 */
import { existsSync } from "node:fs";
import { basename } from "node:path";
import { folderOf } from "@/stand-ins/desktop/app-folders";
import { t3 } from "@/stand-ins/desktop/t3-code/pairing";
import { afconvert } from "./afconvert";
import { claude } from "./claude";
import { ioreg } from "./ioreg";
import { loginShell } from "./login-shell";
import { mdfind } from "./mdfind";
import { osascript } from "./osascript";
import type { Program } from "./play-programs";
import { scriptWith } from "./script";
import { sips } from "./sips";
import { textutil } from "./textutil";
import { xattr } from "./xattr";

/**
 * `findMacProgram` can be passed on here, above its own declaration, because it is hoisted and
 * reads the tables only once it is called.
 */
const SYSTEM: Readonly<Record<string, Program>> = {
  "/usr/bin/afconvert": afconvert,
  "/usr/bin/mdfind": mdfind,
  "/usr/bin/osascript": osascript,
  "/usr/bin/script": scriptWith(findMacProgram),
  "/usr/bin/sips": sips,
  "/usr/bin/textutil": textutil,
  "/usr/bin/xattr": xattr,
  "/usr/sbin/ioreg": ioreg,
  "/bin/zsh": loginShell,
};

/** What the person has installed in the made-up home folder, by the names of the files. */
const INSTALLED: Readonly<Record<string, Program>> = { claude, t3 };

export function findMacProgram(file: string): Program | undefined {
  if (file === process.env.SHELL) return loginShell;
  // Only the last part of the path counts, but the file must exist: without it, an installed
  // program is not found.
  if (file.startsWith(folderOf("home")) && existsSync(file)) return INSTALLED[basename(file)];
  return SYSTEM[file];
}
