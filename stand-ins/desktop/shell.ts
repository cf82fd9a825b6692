import type { Shell } from "electron";
import { playedAddress } from "./outside-addresses";
import { showInBrowser } from "./system-browser";
import { recordRequest } from "./system-record";

export const shell = {
  async openExternal(address) {
    if (!URL.canParse(address)) throw new Error(`“${address}” is no address`);
    recordRequest({ kind: "open-address", address });
    const played = playedAddress(address);
    if (played) await showInBrowser(played);
  },
  async openPath(path) {
    recordRequest({ kind: "open-path", path });
    return "";
  },
  showItemInFolder: (path) => recordRequest({ kind: "reveal-file", path }),
  beep: () => recordRequest({ kind: "beep" }),
} satisfies Partial<Shell>;
