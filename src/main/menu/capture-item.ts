import type { MenuItemConstructorOptions } from "electron";
import type { Capture } from "@/src/main/capture/capture";
import type { CaptureShortcut } from "@/src/main/capture/capture-shortcut";
import { copy } from "@/src/main/localization/copy";

/** Opens quick capture from a menu, which only shows the keys: the system hears them everywhere. */
export function captureItem(
  shortcut: Pick<CaptureShortcut, "accelerator">,
  capture: Pick<Capture, "toggle">,
): MenuItemConstructorOptions {
  return {
    id: "quick-capture",
    label: copy["menu.quick_capture"],
    accelerator: shortcut.accelerator(),
    registerAccelerator: false,
    click: capture.toggle,
  };
}
