import type { App } from "electron";
import { desktopCallbackScheme } from "@/packages/desktop-contract/provider-sign-in";
import { createLogger } from "@/packages/log/logger";
import { openedAtLoginArgument } from "@/src/main/background/background";
import { sendEvent } from "@/src/main/bridge/send-event";
import type { Capture } from "@/src/main/capture/capture";
import type { CurrentAccount } from "@/src/main/lifecycle/current-account";
import type { Quit } from "@/src/main/lifecycle/quit";
import type { MenuCommands } from "@/src/main/menu/menu-commands";
import { openNotified } from "@/src/main/notifications/open-notified";
import { isExternalLinkUrl } from "@/src/main/pages/trusted-addresses";
import type { IntentOpener } from "@/src/main/requests/intent-relay";
import type { Requests } from "@/src/main/requests/requests";
import type { MainWindow } from "@/src/main/windows/main-window";
import {
  type DesktopLink,
  desktopLinks,
  findLink,
  linkHost,
  parseDesktopLink,
  pushedMessage,
  spotlightThread,
  webLink,
} from "./desktop-link";

export type Links = Readonly<{
  /** Opens a web link here when it leads to something of the client's, and otherwise in the browser. */
  openWebLink(url: string): void;
  /** Whether the person started the client to use its window. */
  focusesAtLaunch(): boolean;
}>;

type Needs = Readonly<{
  app: Pick<App, "on" | "once" | "isReady" | "setAsDefaultProtocolClient">;
  /** Whether people installed this client. Any other must not take the system's links from it. */
  isRelease: boolean;
  /** What this run was started with. */
  commandLine: readonly string[];
  account: Pick<CurrentAccount, "snapshot" | "onChanged">;
  mainWindow: Pick<MainWindow, "window" | "showWindow">;
  intents: IntentOpener;
  menuCommands: Pick<MenuCommands, "pick">;
  capture: Pick<Capture, "toggle">;
  requests: Pick<Requests, "take">;
  quit: Pick<Quit, "leavesToNextRun">;
  openExternal(url: string): Promise<void>;
}>;

const log = createLogger("main");

/** Takes whatever the system hands the client to open. What comes before there is a page waits for it. */
export function routeLinks({ app, account, mainWindow, intents, openExternal, ...needs }: Needs): Links {
  let capturesAtLaunch = false;
  let launchedForRequest = false;

  if (needs.isRelease) app.setAsDefaultProtocolClient(desktopCallbackScheme);

  // This is how a Mac delivers a link.
  app.on("open-url", (event, link) => {
    event.preventDefault();
    openLink(link);
  });
  // Elsewhere the system starts the client with it. Beside a running one, that start hands its command line over.
  app.on("second-instance", (_event, commandLine) => {
    const link = findLink(commandLine);
    if (link !== undefined) openLink(link);
    // It was the system's start at login, which is nobody's wish to see the client.
    else if (!commandLine.includes(openedAtLoginArgument)) mainWindow.showWindow(true);
  });
  const launchLink = findLink(needs.commandLine);
  if (launchLink !== undefined) openLink(launchLink);

  app.once("ready", (_event, launchInfo) => {
    const message = pushedMessage(launchInfo);
    if (message) openNotified(intents, message.threadId, message.messageId);
  });
  app.on("continue-activity", (event, type, userInfo, { webpageURL }) => {
    if (type === "com.apple.corespotlightitem") {
      event.preventDefault();
      const link = spotlightThread(userInfo);
      if (link) openLink(desktopLinks.thread(link.threadId));
    } else if (type === "NSUserActivityTypeBrowsingWeb" && webpageURL) {
      event.preventDefault();
      openWebLink(webpageURL);
    }
  });

  account.onChanged(({ kind }) => {
    if (!capturesAtLaunch || kind === "restoring") return;
    capturesAtLaunch = false;
    needs.capture.toggle();
  });

  return { openWebLink, focusesAtLaunch: () => !capturesAtLaunch && !launchedForRequest };

  function openLink(candidate: string): void {
    const link = parseDesktopLink(candidate);
    if (!link) log.warning("Dropped a link Vesk does not open", { metadata: { host: linkHost(candidate) } });
    else if (!needs.quit.leavesToNextRun(candidate)) open(link);
  }

  function openWebLink(url: string): void {
    const link = webLink(url);
    if (link) {
      open(link);
      return;
    }
    const metadata = { host: linkHost(url) };
    log.info("Passed a web link Vesk does not open to the browser", { metadata });
    if (!isExternalLinkUrl(url)) return;
    // Not with the error, which may name the whole address.
    openExternal(url).catch(() => log.warning("The browser did not open a web link", { metadata }));
  }

  function open(link: DesktopLink): void {
    if (link.kind === "requests") {
      if (!app.isReady()) launchedForRequest = true;
      needs.requests.take();
      return;
    }
    if (link.kind === "quickCapture") {
      if (app.isReady()) needs.capture.toggle();
      else capturesAtLaunch = true;
      return;
    }
    if (link.kind === "callback") sendEvent(mainWindow.window()?.webContents, "onOAuthCallback", link.href);
    if (link.kind === "thread") intents.openThread(link.threadId, { messageId: link.messageId });
    if (link.kind === "groupLink") intents.openGroupLink(link.token, { call: link.call });
    if (link.kind === "link") intents.openLink(link.link);
    mainWindow.showWindow(true);
    if (link.kind === "newChat" && account.snapshot().kind !== "signed-out") {
      needs.menuCommands.pick("new-chat");
    }
  }
}
