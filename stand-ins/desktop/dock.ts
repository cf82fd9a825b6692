import type { Dock } from "electron";
import { NativeImage, requirePicture } from "./native-image";

let badge = "";
let icon = "";

export const dock = {
  getBadge: () => badge,
  setBadge(text) {
    badge = text;
  },
  /** An empty picture gives the application its own icon back. */
  setIcon(image) {
    if (typeof image === "string") requirePicture(image);
    icon = image instanceof NativeImage ? (image.isEmpty() ? "" : image.toDataURL()) : String(image);
  },
  show: async () => {},
} satisfies Partial<Dock>;

/** The icon's path or data address, or nothing while the Dock shows the application's own. */
export const dockPicture = () => ({ badge, icon });
