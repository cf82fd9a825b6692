/*
 * Keeps the unread count and whether a call is on, and passes them to the system: to the main
 * window's taskbar button on Windows, while elsewhere the count goes to the app's badge. The ends
 * of the account and of the page reset this through the same functions that set it. A click on a
 * call button travels the other way, as an event to the page.
 */
import { join } from "node:path";
import { app, type BrowserWindow, nativeImage } from "electron";
import type { CallControls } from "@/packages/desktop-contract/call-window";
import { sendEvent } from "@/src/main/bridge/send-event";
import type { CurrentAccount } from "@/src/main/lifecycle/current-account";
import { createMoment, type Listen } from "@/src/main/lifecycle/moment";
import { copy } from "@/src/main/localization/copy";
import { createDisplayWakeLock } from "@/src/main/media/display-wake-lock";
import type { InputMute } from "@/src/main/media/input-mute";
import type { MainWindow } from "@/src/main/windows/main-window";
import { callButtonPicture, callButtons } from "./call-buttons";

export type WindowStatus = Readonly<{
  /** How many messages wait unread. */
  setBadge(count: number): void;
  /** Says so, or nothing. */
  unreadText(): string;
  /**
   * Carries no count. The new one is already set when listeners hear of it, so they can ask
   * `unreadText()`.
   */
  onUnread: Listen;
  /** Windows forgets what lies on a taskbar button whenever the window hides. */
  showUnread(window: BrowserWindow | undefined): void;
  setDisplayAwake(awake: boolean): void;
  showCallControls(controls: CallControls): void;
  inCall(): boolean;
}>;

type Needs = Readonly<{
  account: Pick<CurrentAccount, "onEnding">;
  mainWindow: Pick<MainWindow, "window" | "onPageEnded">;
  /** The folder with the pictures that the taskbar shows. */
  pictures: string;
  /** Where a headset can mute a call. */
  inputMute?: InputMute;
}>;

/** What the system shows of the client beside its windows. */
export function createWindowStatus({ account, mainWindow, pictures, inputMute }: Needs): WindowStatus {
  const isWindows = process.platform === "win32";
  const setDisplayAwake = createDisplayWakeLock();
  const unreadChanged = createMoment();
  let unread = 0;
  let inCall = false;
  // Whether the window was last given call buttons. A null that follows another null then leaves
  // the taskbar alone.
  let hasCallButtons = false;

  const unreadText = () => (unread > 0 ? copy["taskbar.unread"]({ count: unread }) : "");

  const showUnread: WindowStatus["showUnread"] = (window) => {
    if (!isWindows || !window) return;
    // Null takes the picture off again.
    const picture = unread > 0 ? nativeImage.createFromPath(join(pictures, "unread.png")) : null;
    window.setOverlayIcon(picture, unreadText());
  };

  const showCallControls: WindowStatus["showCallControls"] = (controls) => {
    inCall = controls !== null;
    // Comes before the checks for Windows and for a window, since the headset has to hear of a
    // call without either.
    inputMute?.show(controls);
    if (!isWindows) return;
    const window = mainWindow.window();
    if (!window) {
      // No window has buttons now. If this stayed true, the next null would write an empty list to
      // a new window that never had any.
      hasCallButtons = false;
      return;
    }
    if (!inCall && !hasCallButtons) return;
    hasCallButtons = inCall;
    // The callbacks hold on to this window, so a click reaches the page for which the buttons were
    // made, even if `mainWindow.window()` has changed since.
    window.setThumbarButtons(
      callButtons(
        controls,
        (name) => callButtonPicture(pictures, name, window),
        (control) => sendEvent(window.webContents, "onCallControl", control),
      ),
    );
  };

  const setBadge: WindowStatus["setBadge"] = (count) => {
    unread = count;
    if (isWindows) showUnread(mainWindow.window());
    else app.setBadgeCount(count);
    unreadChanged.tell();
  };

  account.onEnding(() => {
    // An account can end before the runtime is ready, and then the badge is left alone and no
    // listener is told. Otherwise the count goes to 0 whether or not the person may return.
    if (app.isReady()) setBadge(0);
  });
  // Nothing that a page asked for may outlive it.
  mainWindow.onPageEnded(() => {
    setDisplayAwake(false);
    showCallControls(null);
  });

  return {
    setBadge,
    unreadText,
    onUnread: unreadChanged.listen,
    showUnread,
    setDisplayAwake,
    showCallControls,
    // A function, because a plain value would stay at the false of the start.
    inCall: () => inCall,
  };
}
