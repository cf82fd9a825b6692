import { randomUUID } from "node:crypto";
import { once } from "node:events";
import { createServer, type IncomingMessage } from "node:http";
import type { AddressInfo } from "node:net";
import { json } from "node:stream/consumers";
import { desktopCallbackScheme } from "@/packages/desktop-contract/provider-sign-in";
import { isPackaged } from "./app-folders";
import { appEvents } from "./app-lifecycle";
import { isHeadless } from "./command-line";
import { passIfGone } from "./devtools-connection";
import { runningVersion } from "./installed-version";
import { notificationAccess } from "./notification-module";
import { settingsPage } from "./settings-page";
import { systemActions } from "./system-actions";
import { showInBrowser } from "./system-browser";
import page from "./system-page.html?raw";

/** The page and its answers must not end up anywhere else, and it needs nothing from elsewhere. */
const HEADERS = {
  "content-security-policy":
    "default-src 'none'; connect-src 'self'; style-src 'unsafe-inline'; script-src 'unsafe-inline'; frame-ancestors 'none'",
  "referrer-policy": "no-referrer",
  "cache-control": "no-store",
};

/**
 * Lets a person act as the system does around the client, which a test does through its own channel. Anything on this
 * machine may knock at the port, but only whoever reads this run's output knows the path. Answers the page's address.
 */
export async function offerSystemPage(service: string): Promise<string> {
  const path = `/${randomUUID()}/`;
  const server = createServer(async (request, response) => {
    // For the path `/<uuid>/`, a request to `/<uuid>/openLink` leaves `openLink`, one to the path
    // itself leaves an empty string, and all else stays undefined and gets 404.
    const wish = request.url?.startsWith(path) ? request.url.slice(path.length) : undefined;
    try {
      if (wish === undefined) response.writeHead(404).end();
      else if (wish === "") response.writeHead(200, { ...HEADERS, "content-type": "text/html" }).end(page);
      else {
        const answer = wish === "state" ? shownBySystem() : await act(wish, request, service);
        // Many actions return undefined, which has no JSON form, so they answer `null`. The body
        // is built before the head is written, so that a failure here can still become a 409.
        const body = JSON.stringify(answer ?? null);
        response.writeHead(200, { ...HEADERS, "content-type": "application/json" }).end(body);
      }
    } catch (error) {
      response.writeHead(409, HEADERS).end(error instanceof Error ? error.message : String(error));
    }
  });
  // Port 0 lets the system pick a free one, which can be read after "listening". Unreferenced, the
  // server doesn't keep the process running.
  server.listen(0, "127.0.0.1").unref();
  await once(server, "listening");
  const address = `http://127.0.0.1:${(server.address() as AddressInfo).port}${path}`;
  settingsPage.address = address;
  console.info(`The “System” page shows notifications and all else around the client: ${address}`);
  // Beside the client's own window, so only once that is there.
  if (!isHeadless()) appEvents.once("browser-window-created", () => showInBrowser(address).catch(passIfGone));
  return address;
}

/**
 * Collects what the page shows in one JSON object. Without an application menu `menu()` throws, so
 * the whole snapshot fails. The calls for the taskbar and the call buttons are made only when a
 * window exists, and the entries for macOS are left out elsewhere.
 */
function shownBySystem() {
  const isMac = process.platform === "darwin";
  const hasWindow = systemActions.windows().length > 0;
  const menus = systemActions.menu();
  // The same item on both, under whatever name it has just now.
  const updateMenu = isMac ? menus[0] : menus.at(-1);
  return {
    isMac,
    scheme: desktopCallbackScheme,
    version: runningVersion(),
    updatePath: isPackaged && [updateMenu?.label, updateMenu?.items?.[isMac ? 1 : 0]?.label],
    badge: isMac ? systemActions.dock().badge : hasWindow ? systemActions.taskbarButton().unread : "",
    tray: systemActions.tray()?.items,
    shortcuts: systemActions.globalShortcuts(),
    canNotify: notificationAccess() === "authorized",
    notifications: systemActions.notifications().map(({ toastXml, ...notification }) => notification),
    callButtons: hasWindow ? systemActions.callButtons() : [],
    jumpList: systemActions.jumpList().flatMap(({ items = [] }) => items),
    searchItems: systemActions.searchItems(),
    privacy: systemActions.access(),
    ...(isMac && {
      chromePasswords: systemActions.chromePasswords(),
      messagesChats: systemActions.messagesChats(),
      isT3CodeOpen: systemActions.isT3CodeOpen(),
    }),
  };
}

/**
 * A body of `["Alt+W"]` for `pressGlobalShortcut` becomes a call with "Alt+W". An action that
 * waits for something to appear, such as a dialog, holds the answer back for up to about ten
 * seconds before it fails.
 */
async function act(action: string, request: IncomingMessage, service: string): Promise<unknown> {
  const parameters = (await json(request)) as unknown[];
  if (action === "publish") return publish(service, String(parameters[0]));
  // Looking at own properties keeps inherited names such as `toString` from counting as actions.
  if (!Object.hasOwn(systemActions, action)) throw new Error(`The system can’t do “${action}”`);
  const perform = systemActions[action as keyof typeof systemActions] as (...given: unknown[]) => unknown;
  return perform(...parameters);
}

async function publish(service: string, version: string): Promise<void> {
  const headers = { "content-type": "application/json" };
  const body = JSON.stringify({ version });
  const { ok } = await fetch(`${service}stand-in/updates`, { method: "POST", headers, body });
  if (!ok) throw new Error("The service did not take the new version");
}
