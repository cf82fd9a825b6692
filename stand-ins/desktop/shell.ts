import type { Shell } from "electron";
import { isLoopbackHost } from "@/packages/desktop-contract/loopback-host";
import { playedAddress } from "./outside-addresses";
import { showInBrowser } from "./system-browser";
import { recordRequest } from "./system-record";

export const shell = {
  async openExternal(address) {
    if (!URL.canParse(address)) throw new Error(`“${address}” is no address`);
    recordRequest({ kind: "open-address", address });
    // A page of this computer is one where somebody signs in to a server that runs here.
    const shown = playedAddress(address) ?? (isLoopbackHost(new URL(address).hostname) ? address : undefined);
    if (shown) await showInBrowser(shown);
  },
  async openPath(path) {
    recordRequest({ kind: "open-path", path });
    return "";
  },
  showItemInFolder: (path) => recordRequest({ kind: "reveal-file", path }),
  beep: () => recordRequest({ kind: "beep" }),
} satisfies Partial<Shell>;
