import type { Shell } from "electron";
import { recordRequest } from "./system-record";

export const shell = {
  async openExternal(address) {
    if (!URL.canParse(address)) throw new Error(`“${address}” is no address`);
    recordRequest({ kind: "open-address", address });
  },
  async openPath(path) {
    recordRequest({ kind: "open-path", path });
    return "";
  },
  showItemInFolder: (path) => recordRequest({ kind: "reveal-file", path }),
  beep: () => recordRequest({ kind: "beep" }),
} satisfies Partial<Shell>;
