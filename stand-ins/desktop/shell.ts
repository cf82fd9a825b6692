import type { Shell } from "electron";
import { isLoopbackHost } from "@/packages/desktop-contract/loopback-host";
import { playedAddress } from "./outside-addresses";
import { settingsPage } from "./settings-page";
import { showInBrowser } from "./system-browser";
import { recordRequest } from "./system-record";

export const shell = {
  async openExternal(address) {
    if (!URL.canParse(address)) throw new Error(`“${address}” is no address`);
    recordRequest({ kind: "open-address", address });
    const shown = shownAddress(new URL(address));
    if (shown) await showInBrowser(shown);
  },
  async openPath(path) {
    recordRequest({ kind: "open-path", path });
    return "";
  },
  showItemInFolder: (path) => recordRequest({ kind: "reveal-file", path }),
  beep: () => recordRequest({ kind: "beep" }),
} satisfies Partial<Shell>;

/** What the person's browser would show of it. Nothing here leads out of this computer. */
function shownAddress({ href, protocol, hostname }: URL): string | undefined {
  if (protocol === "x-apple.systempreferences:" || protocol === "ms-settings:") return settingsPage.address;
  // Somebody signs in to a server that runs here.
  return playedAddress(href) ?? (isLoopbackHost(hostname) ? href : undefined);
}
