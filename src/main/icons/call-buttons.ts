import { join } from "node:path";
import { type BrowserWindow, type NativeImage, nativeImage, screen, type ThumbarButton } from "electron";
import type { CallControl, CallControls } from "@/packages/desktop-contract/call-window";
import { copy } from "@/src/main/localization/copy";

type CallPicture = "call-mute" | "call-unmute" | "call-end";

/** What the taskbar shows of a call under the window's preview. Without a call, nothing. */
export function callButtons(
  controls: CallControls,
  picture: (name: CallPicture) => NativeImage,
  press: (control: CallControl) => void,
): ThumbarButton[] {
  if (!controls) return [];
  const { muted, canMute, group } = controls;
  return [
    {
      tooltip: copy[muted ? "call.unmute" : "call.mute"],
      icon: picture(muted ? "call-unmute" : "call-mute"),
      flags: [canMute ? "enabled" : "disabled"],
      click: () => press(muted ? "unmute" : "mute"),
    },
    {
      tooltip: copy[group ? "call.leave" : "call.end"],
      icon: picture("call-end"),
      click: () => press("end"),
    },
  ];
}

const BUTTON_PX = 32;

/** As large as the buttons are on the display where the window lies. */
export function callButtonPicture(pictures: string, name: CallPicture, window: BrowserWindow): NativeImage {
  const { scaleFactor } = screen.getDisplayMatching(window.getBounds());
  const side = Math.round(BUTTON_PX * scaleFactor);
  const picture = nativeImage.createFromPath(join(pictures, `${name}.png`));
  return picture.resize({ width: side, height: side, quality: "best" });
}
