/*
 * Builds the parts of a call that depend on the system: sharing a screen or window, and following
 * the mute of the recording input. Each is left undefined where this computer can't offer it. The
 * rest connects them to the signed-in account and the main window, whose endings drop a prepared
 * choice and whose page receives the presses.
 */
import { desktopCapturer, systemPreferences } from "electron";
import { sendEvent } from "@/src/main/bridge/send-event";
import type { CurrentAccount } from "@/src/main/lifecycle/current-account";
import type { NativeInputMute } from "@/src/main/native/native-module";
import { disableFeature } from "@/src/main/run/disable-feature";
import type { SourceNeeds } from "@/src/main/sources/device-sources";
import type { MainWindow } from "@/src/main/windows/main-window";
import { createDisplaySharing, type DisplaySharing } from "./display-sharing";
import { createInputMute, type InputMute } from "./input-mute";

/** What a call can take from this computer beside its microphone and camera. */
export type CallSources = Readonly<{
  /**
   * Set on macOS only. Without it, no operation for the display is registered.
   */
  displaySharing?: DisplaySharing;
  inputMute?: InputMute;
}>;

export function createCallSources({ native, platform, account, mainWindow }: SourceNeeds): CallSources {
  return {
    displaySharing: platform === "darwin" ? createSystemDisplaySharing(account, mainWindow) : undefined,
    inputMute: native.inputMute && createSystemInputMute(native.inputMute, mainWindow),
  };
}

const THUMBNAIL = { width: 160, height: 100 };

function createSystemDisplaySharing(account: CurrentAccount, mainWindow: MainWindow): DisplaySharing {
  const displaySharing = createDisplaySharing({
    sources: () =>
      desktopCapturer.getSources({
        types: ["screen", "window"],
        thumbnailSize: THUMBNAIL,
        fetchWindowIcons: true,
      }),
    access: () => systemPreferences.getMediaAccessStatus("screen"),
    // The generation changes what a choice is bound to, so one made under an earlier sign-in no
    // longer matches. Undefined makes the listing unavailable and a preparation throw.
    binding() {
      const snapshot = account.snapshot();
      return snapshot.kind === "authenticated" ? snapshot.binding.generation : undefined;
    },
  });
  // Clearing also outdates a search that is under way, so its result isn't handed out after the
  // account or page has ended.
  account.onEnding(displaySharing.clear);
  mainWindow.onPageEnded(displaySharing.clear);
  return displaySharing;
}

function createSystemInputMute(native: NativeInputMute, mainWindow: MainWindow): InputMute {
  // The system asks the process that records, which must therefore be the one with the native module.
  disableFeature("AudioServiceOutOfProcess");
  // The window is looked up at each press, as it may be absent or another one by then.
  return createInputMute(native, (control) =>
    sendEvent(mainWindow.window()?.webContents, "onCallControl", control),
  );
}
