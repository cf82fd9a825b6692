import { createRequire } from "node:module";
import { join } from "node:path";
import type koffi from "koffi";
import { appFolder } from "@/stand-ins/desktop/app-folders";

/** Through which the host reaches the libraries of Windows. */
export type Koffi = typeof koffi;

/** Its native part is for this machine, so the first call comes before the process plays another. */
export const loadForeignFunctions = (): Koffi =>
  createRequire(join(appFolder, "package.json"))("koffi").default;
