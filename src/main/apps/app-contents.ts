import { BrowserWindow, WebContentsView, type WebPreferences } from "electron";
import { APP_LEFT_EVENT, APP_PRESS_EVENT } from "@/packages/desktop-contract/app-press";
import { copy } from "@/src/main/localization/copy";
import { attachContextMenu } from "@/src/main/menu/context-menu";
import { confineNavigation } from "@/src/main/pages/confine-navigation";
import { openInSystem } from "@/src/main/pages/open-in-system";
import { runInPage } from "@/src/main/pages/run-in-page";
import { PARTITION } from "./apps-storage";
import { type HostedAppView, isAlive } from "./hosted-app-view";

/** How long after an input an app may open a link. */
const ACTIVATION_MS = 5000;
const ACTIVATING_INPUTS = new Set(["mouseDown", "rawKeyDown", "keyDown", "touchEnd"]);

const WIDGET_SIDE = 180;
/** The pictures are twice as large, for screens that show them sharply. */
const WIDGET_SCALE = 2;
export const WIDGET_PICTURE_SIDE = WIDGET_SIDE * WIDGET_SCALE;
const WIDGET_FRAMES_PER_SECOND = 5;

export function createView(isDevelopment: boolean): WebContentsView {
  const view = new WebContentsView({ webPreferences: preferences(isDevelopment) });
  // The client's page shows through until the app does.
  view.setBackgroundColor(TRANSPARENT);
  view.setVisible(false);
  return view;
}

/** A window that nobody sees, since only what is drawn offscreen comes as pictures. */
export function createOffscreen(isDevelopment: boolean): BrowserWindow {
  const window = new BrowserWindow({
    width: WIDGET_SIDE,
    height: WIDGET_SIDE,
    useContentSize: true,
    show: false,
    frame: false,
    skipTaskbar: true,
    hiddenInMissionControl: true,
    transparent: true,
    backgroundColor: TRANSPARENT,
    webPreferences: {
      ...preferences(isDevelopment),
      // Nobody would know whose message it is.
      disableDialogs: true,
      offscreen: { deviceScaleFactor: WIDGET_SCALE },
      backgroundThrottling: false,
    },
  });
  const { webContents: contents } = window;
  contents.setAudioMuted(true);
  contents.setFrameRate(WIDGET_FRAMES_PER_SECOND);
  contents.stopPainting();
  return window;
}

const TRANSPARENT = "#00000000";

/** An app is somebody else's code: its page gets no bridge script, and a web session of its own. */
const preferences = (isDevelopment: boolean): WebPreferences => ({
  partition: PARTITION,
  sandbox: true,
  contextIsolation: true,
  nodeIntegration: false,
  webSecurity: true,
  webviewTag: false,
  spellcheck: false,
  devTools: isDevelopment,
  focusOnNavigation: false,
  // An app that shows one message after the other would keep the person from closing it.
  safeDialogs: true,
  safeDialogsMessage: copy["app_view.no_more_messages"],
  v8CacheOptions: "bypassHeatCheck",
});

/** Holds an app's page on its own origin. A link leads out only right after the person did something in the app. */
export function confineApp(record: HostedAppView): void {
  const { contents, origin } = record;
  const isOwn = (url: string) => URL.parse(url)?.origin === origin;

  contents.on("input-event", (_event, { type }) => {
    if (!ACTIVATING_INPUTS.has(type)) return;
    record.activatedAt = Date.now();
    record.usedAt = record.activatedAt;
  });
  contents.setWindowOpenHandler(({ url }) => {
    const isActivated = Date.now() - record.activatedAt < ACTIVATION_MS;
    record.activatedAt = 0;
    if (isActivated && !isOwn(url)) openInSystem(url);
    return { action: "deny" };
  });
  confineNavigation(contents, isOwn);
  // It would otherwise keep the client from quitting.
  contents.on("will-prevent-unload", (event) => event.preventDefault());
  attachContextMenu(contents, undefined, false);
}

/** Two presses of Escape with more between them are for the app, one after the other. */
const ESCAPES_MS = 500;
/** A page that hangs never hears of a press. */
const TELLING_MS = 1000;

/**
 * Escape is the app's own, which may close something with it. Pressed twice in a row, it also leads back to the client's
 * page, and no app can keep it from that.
 */
export function followKeys(record: HostedAppView): void {
  const { contents } = record;
  let escapedAt = 0;
  let isComposed = false;
  contents.on("input-event", (_event, { type }) => {
    // A finger or a pen presses no mouse button here.
    if (type !== "mouseDown" && type !== "touchStart") return;
    escapedAt = 0;
    tellPage(APP_PRESS_EVENT);
  });
  // As the key comes up: a held one would go on in the page, and close the app there.
  contents.on("before-input-event", (_event, { type, key, isComposing }) => {
    // One that ends a composition comes up after it.
    if (type === "keyDown") isComposed = isComposing;
    if (type !== "keyUp") return;
    const isEscape = key === "Escape" && !isComposed;
    const leaves = isEscape && Date.now() - escapedAt < ESCAPES_MS;
    escapedAt = isEscape && !leaves ? Date.now() : 0;
    if (!leaves || !isAlive(record.owner)) return;
    record.owner.focus();
    tellPage(APP_LEFT_EVENT);
  });

  function tellPage(type: string): void {
    if (isAlive(record.owner))
      void runInPage(record.owner, `dispatchEvent(new Event("${type}"))`, TELLING_MS);
  }
}

export function closeContents({ contents, offscreen }: HostedAppView): void {
  if (contents.isDestroyed()) return;
  if (offscreen) offscreen.destroy();
  else contents.close();
}
