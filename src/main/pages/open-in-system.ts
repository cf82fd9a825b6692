import { shell } from "electron";
import { createLogger } from "@/packages/log/logger";
import { isExternalLinkUrl } from "./trusted-addresses";

const log = createLogger("window");

/** Hands a link to the application that the system opens it in. Other addresses go nowhere. */
export function openInSystem(url: string): void {
  if (!isExternalLinkUrl(url)) return;
  // The system itself tells the person when nothing opens such an address.
  shell.openExternal(url).catch((error) => log.info("The system did not open a link", { error }));
}
