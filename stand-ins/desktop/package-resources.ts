import { mkdirSync, readdirSync, rmSync, symlinkSync, writeFileSync } from "node:fs";
import { homedir } from "node:os";
import { join, relative } from "node:path";
import { folderOf, isPackaged } from "./app-folders";

let folder: string | undefined;

/**
 * Where a packaged client finds its files. Beside those of the checkout, a published one has the address of its new
 * versions, which the service stand-in plays as well.
 */
export function packageResources(): string {
  const service = process.env.VESK_SERVICE_STAND_IN;
  const files = join(process.cwd(), "resources");
  folder ??= isPackaged && service ? publishedResources(files, service) : files;
  return folder;
}

function publishedResources(files: string, service: string): string {
  const resources = join(folderOf("userData"), "package-resources");
  rmSync(resources, { recursive: true, force: true });
  mkdirSync(resources);
  for (const name of readdirSync(files)) symlinkSync(join(files, name), join(resources, name), "junction");
  // Downloads would lie among the caches of whoever runs this.
  const updaterCacheDirName = relative(userCaches(), join(folderOf("userData"), "updates"));
  const feed = { provider: "generic", url: `${service}updates/`, updaterCacheDirName };
  // Whoever reads YAML reads JSON.
  writeFileSync(join(resources, "app-update.yml"), JSON.stringify(feed));
  return resources;
}

/** What the client of the feed starts from, on the system that is played. */
function userCaches(): string {
  if (process.platform !== "win32") return join(homedir(), "Library/Caches");
  return process.env.LOCALAPPDATA || join(homedir(), "AppData/Local");
}
