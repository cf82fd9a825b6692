import { setTimeout as wait } from "node:timers/promises";
import { modifiersOf } from "./accelerator";
import { shownJumpList } from "./app";
import { readAppMetrics, readWrittenBytes } from "./app-metrics";
import { chromePasswords } from "./chrome-passwords";
import { clipboard } from "./clipboard";
import { crashHost } from "./crash-reporter";
import { frontFileDialog, frontMessageBox } from "./dialog";
import { dockPicture } from "./dock";
import { extensions } from "./extensions";
import { heldShortcuts, pressGlobalShortcut, takeShortcutElsewhere } from "./global-shortcut";
import { headset } from "./headset";
import { frontMenu, Menu } from "./menu";
import { findByKeys, findByLabels, pictureOf } from "./menu-choice";
import { actOnNotification } from "./notification";
import { listedNotifications } from "./notification-center";
import { setNotificationAccess } from "./notification-module";
import { presence } from "./power-monitor";
import { isDisplayKeptAwake } from "./power-save-blocker";
import { privacy } from "./privacy";
import { slowShell } from "./programs/power-shell";
import { isRegisteredForPush } from "./push-notifications";
import { setKeychainAvailable } from "./safe-storage";
import { openSearchItem, searchItems } from "./search-items";
import { endSession } from "./session-end";
import { sourceActions } from "./source-actions";
import { openLink } from "./system-browser";
import { recordedRequests } from "./system-record";
import { frontSheet, type SheetAnswer } from "./system-sheet";
import { t3Code } from "./t3-code/t3-code";
import { shownTray } from "./tray";
import { windowActions } from "./window-actions";

/** What a test does in the place of the person and of the system. */
export const systemActions = {
  /** Everything that the client asked of the system so far. */
  requests: recordedRequests,

  menu: () => pictureOf(applicationMenu()),
  async chooseMenuItem(...labels: string[]) {
    const item = await patiently(() => findByLabels(applicationMenu(), labels));
    item.click();
  },
  /** With the arrow keys and Return, in the menu that is open. */
  async chooseMenuItemByKeyboard(...labels: string[]) {
    const item = await patiently(() => findByLabels(applicationMenu(), labels));
    item.click({ triggeredByAccelerator: true });
  },
  /** Keys that the page has left alone. */
  async pressMenuKeys(accelerator: string) {
    const item = await patiently(() => findByKeys(applicationMenu(), accelerator));
    item.click({ triggeredByAccelerator: true, ...modifiersOf(accelerator) });
  },

  contextMenu: async () => pictureOf(await shown(frontMenu, "No menu is open")),
  async chooseContextMenuItem(...labels: string[]) {
    const menu = await shown(frontMenu, "No menu is open");
    const item = findByLabels(menu, labels);
    menu.closePopup();
    item.click();
  },
  closeContextMenu: () => frontMenu()?.closePopup(),

  async answerMessageBox(button: string) {
    const box = await shown(frontMessageBox, "No message box is open");
    const index = box.buttons.indexOf(button);
    if (index < 0) throw new Error(`The message box has no “${button}”, only: ${box.buttons.join(", ")}`);
    box.answer(index);
  },
  /** Without paths the person cancels. */
  async answerFileDialog(...paths: string[]) {
    const dialog = await shown(frontFileDialog, "No file dialog is open");
    dialog.answer(paths);
  },

  tray: () => {
    const tray = shownTray();
    return tray && { toolTip: tray.toolTip, items: tray.menu ? pictureOf(tray.menu) : [] };
  },
  async clickTray() {
    const tray = await shown(shownTray, "No tray icon is shown");
    tray.emit("click");
  },
  async chooseTrayItem(...labels: string[]) {
    const menu = await shown(() => shownTray()?.menu, "No tray icon with a menu is shown");
    findByLabels(menu, labels).click();
  },

  dock: dockPicture,
  jumpList: shownJumpList,
  copiedText: clipboard.readText,
  isDisplayKeptAwake,
  crashHost,
  endSession,
  /** What all processes of the client have computed so far. */
  processorSeconds: () => readAppMetrics().reduce((sum, { cpu }) => sum + (cpu.cumulativeCPUUsage ?? 0), 0),
  writtenBytes: readWrittenBytes,

  ...windowActions,
  ...headset,
  ...presence,
  globalShortcuts: heldShortcuts,
  pressGlobalShortcut,
  takeShortcutElsewhere,
  /** What the system asks the person in a window of its own, such as whether a passkey may be used. */
  sheet: () => frontSheet()?.sheet,
  /** Without an answer the question stays until the client takes it back. */
  async answerSheet(answer: SheetAnswer) {
    (await shown(frontSheet, "The system asks nothing")).answer(answer);
  },
  ...chromePasswords,
  setKeychainAvailable,
  openLink,

  ...privacy,
  ...sourceActions,
  ...t3Code,

  ...extensions,
  notifications: listedNotifications,
  setNotificationAccess,
  slowShell,
  isRegisteredForPush,
  searchItems,
  openSearchItem,
  /** A notification is named by its id or any of its texts. */
  clickNotification: async (text: string) => actOnNotification(await shownNotification(text), "body"),
  replyToNotification: async (text: string, reply: string) =>
    actOnNotification(await shownNotification(text), "reply", reply),
  chooseNotificationAction: async (text: string, index: number) =>
    actOnNotification(await shownNotification(text), index),
};

export type SystemActions = typeof systemActions;

function applicationMenu(): Menu {
  const menu = Menu.getApplicationMenu();
  if (!menu) throw new Error("The application has no menu");
  return menu;
}

const shownNotification = (text: string) =>
  shown(
    () =>
      listedNotifications().findLast(({ id, title, subtitle, body }) =>
        [id, title, subtitle, body].includes(text),
      ),
    `No notification “${text}” is shown`,
  );

function shown<Value>(find: () => Value | null | undefined, absence: string): Promise<Value> {
  return patiently(() => {
    const value = find();
    if (value === null || value === undefined) throw new Error(absence);
    return value;
  });
}

const PATIENCE_MS = 10_000;
const LOOK_AGAIN_MS = 10;

/** A person waits for a dialog to open or a menu item to wake up; a test then needs no timing. */
async function patiently<Value>(find: () => Value): Promise<Value> {
  const deadline = Date.now() + PATIENCE_MS;
  for (;;) {
    try {
      return find();
    } catch (error) {
      if (Date.now() > deadline) throw error;
    }
    await wait(LOOK_AGAIN_MS);
  }
}
