import { join } from "node:path";
import { app } from "electron";

/** A folder of files that ship beside the client's code. A run from the source tree takes them from there. */
export function resourceFolder(name: string): string {
  return join(app.isPackaged ? process.resourcesPath : join(app.getAppPath(), "resources"), name);
}
