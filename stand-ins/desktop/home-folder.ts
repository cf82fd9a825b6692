import { existsSync, mkdirSync, symlinkSync, utimesSync, writeFileSync } from "node:fs";
import { dirname, join } from "node:path";
import { HOME_FILES, LINK_OUTSIDE, OUTSIDE_FILES } from "./world/home-files";

const HOUR_MS = 3_600_000;

/**
 * The client sees a made-up home folder beside its own data, and so never that of whoever runs this. It is filled when
 * somebody first asks for it.
 */
export function homeFolder(userData: string): string {
  const home = join(userData, "Home");
  if (existsSync(home)) return home;
  const outside = join(userData, "Outside the home folder");
  writeFiles(home, HOME_FILES);
  writeFiles(outside, OUTSIDE_FILES);
  symlinkSync(outside, join(home, LINK_OUTSIDE), "junction");
  return home;
}

/** Each was last changed an hour before the one above it, since searches give the latest first. */
function writeFiles(folder: string, files: Readonly<Record<string, string | Buffer>>): void {
  let changed = Date.now();
  for (const [name, content] of Object.entries(files)) {
    const path = join(folder, name);
    mkdirSync(dirname(path), { recursive: true });
    writeFileSync(path, content, { mode: dirname(path).endsWith("bin") ? 0o755 : 0o644 });
    changed -= HOUR_MS;
    utimesSync(path, new Date(changed), new Date(changed));
  }
}
