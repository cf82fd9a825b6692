import type { App, BrowserWindow } from "electron";
import { desktopCallbackHosts, desktopCallbackScheme } from "@/packages/desktop-contract/provider-sign-in";
import { createLogger } from "@/packages/log/logger";
import { sendEvent } from "@/src/main/bridge/send-event";

type Needs = Readonly<{
  app: Pick<App, "on">;
  window(): BrowserWindow | undefined;
  showWindow(focus: boolean): void;
}>;

const log = createLogger("main");

const LINK_PROTOCOL = `${desktopCallbackScheme}:`;
const CALLBACK_HOSTS: readonly string[] = Object.values(desktopCallbackHosts);

/** Takes the links that the system hands to the client. A provider's callback goes to the page that waits for it. */
export function routeLinks({ app, window, showWindow }: Needs): void {
  // This is how a Mac delivers a link.
  app.on("open-url", (event, link) => {
    event.preventDefault();
    open(link);
  });
  // Elsewhere the system starts the client a second time, which hands its command line over and ends.
  app.on("second-instance", (_event, commandLine) => {
    const link = commandLine.find((argument) => argument.startsWith(LINK_PROTOCOL));
    if (link) open(link);
    else showWindow(true);
  });

  function open(link: string): void {
    const url = URL.parse(link);
    if (url?.protocol === LINK_PROTOCOL && CALLBACK_HOSTS.includes(url.host)) {
      sendEvent(window()?.webContents, "onOAuthCallback", url.href);
      showWindow(true);
      return;
    }
    // The rest of a link may be a secret.
    log.info("Dropped a link that the client can't open", { metadata: { host: url?.host || "unreadable" } });
  }
}
